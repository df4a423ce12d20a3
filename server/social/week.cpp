/*
 * Builds the score record that other services send about a player, and makes up a plausible week
 * for accounts that haven't played one. Both work on the account's Week together with the score in
 * its USERINFO, so the two must be kept in step.
 */
#include "server/social/week.h"

#include "base/clock.h"
#include "rules/rule_book.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr int kScorePerWin = 300;
constexpr int kMoneyPerPoint = 2;
constexpr int kGamesPerTeamGame = 3;

}  // namespace

_UserScoreInfo scoreInfoOf(World& world, Account& account) {
  const USERINFO& user = account.user;
  const Week& week = account.data<Week>();
  return {.dbConnectId = user.dbConnectId,
          .level = world.rules().boards.GetExpToLevel(user.experience),
          .uid = user.uid,
          .weekScore = user.weekScore,
          .lastWeekScore = week.lastWeekScore,
          .updateTime = week.lastGameTime,
          .playedLastWeek = week.lastWeekGames > 0,
          .dormant = week.dormant,
          .options = user.options,
          .loginId = user.loginId};
}

void inventWeek(World& world, Account& account, std::int64_t score, std::int64_t lastWeekScore) {
  Week& week = account.data<Week>();
  week.lastWeekScore = lastWeekScore;
  // Reckons two games for every 300 points, as if half of them were won.
  week.lastWeekGames = static_cast<int>(2 * lastWeekScore / kScorePerWin);
  // With no score, the running week stays untouched, but the last-week fields above are already
  // set.
  if (score == 0) return;

  // A score of 4270 gives 14 + 1 = 15 wins, 5 of them in teams, and 8540 money. The losses are
  // drawn between 7 and 16.
  const int wins = static_cast<int>(score / kScorePerWin) + 1;
  const int losses = world.random().between(wins / 2, wins + 1);
  week.lastGameTime = Clock::epochSeconds();
  week.money = score * kMoneyPerPoint;
  week.results = {wins, losses, wins / kGamesPerTeamGame, losses / kGamesPerTeamGame};
  account.user.weekScore = score;
  account.user.bestWeekScore = std::max(score, lastWeekScore);
}

}  // namespace quenza::server
