// A player's week, as the rankings and the profiles tell it. The score itself is in the account's `USERINFO`.
#pragma once

#include "protocol/replies/rank_replies.h"

namespace quenza::server {

class Account;
class World;

// Kept with an account (`Account::data`).
struct Week {
  std::int64_t lastGameTime = 0;  // 0 until the first game
  std::int64_t money = 0;
  WeekResults results;
  bool dormant = false;

  std::int64_t lastWeekScore = 0;
  int lastWeekGames = 0;
  AllRankPlace lastWeekPlace;
  bool friendRewardWaits = false;
  bool allRankRewardWaits = false;
};

_UserScoreInfo scoreInfoOf(World& world, Account& account);
// Makes up a week's play that has led to this score, and a week before it.
void inventWeek(World& world, Account& account, std::int64_t score, std::int64_t lastWeekScore);

}  // namespace quenza::server
