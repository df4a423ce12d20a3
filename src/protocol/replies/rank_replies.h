// Server messages about weekly scores and rankings.
#pragma once

#include <vector>

#include "protocol/rank_info.h"

namespace quenza {

#pragma pack(push, 1)

// Games won and lost in a week. The team games are among them.
struct WeekResults {
  WireCount wins{};
  WireCount losses{};
  WireCount teamWins{};
  WireCount teamLosses{};
};

// A place in the ranking of all users.
struct AllRankPlace {
  WireCount rank{};  // 0 for none
  WireCount rankedUsers{};
};

struct OwnScoreReply {
  static constexpr MessageId kId = MessageId::OwnScore;
  static constexpr std::int32_t kPlayed = 1;
  Reserved<8> reserved1{};
  WireAmount weekScore{};
  WireAmount lastWeekScore{};
  WireTime updateTime{};
  std::int64_t rewardMark{};  // 0 while last week's reward among friends is unclaimed
  std::int32_t playedLastWeek{};
  Reserved<4> reserved2{};
  WeekResults results;
  AllRankPlace place;
  AllRankPlace lastWeekPlace;
  std::int32_t allRankRewardWaits{};
  WireAmount profileScore{};
  WireAmount profileMoney{};
  USER_OPTION options;
};
static_assert(sizeof(OwnScoreReply) == 103);

struct OwnScoreUpdatedReply {
  static constexpr MessageId kId = MessageId::OwnScoreUpdated;
  WireAmount weekScore{};
  Reserved<4> reserved{};
  WeekResults results;
  AllRankPlace place;
  WireAmount profileScore{};
  WireAmount profileMoney{};
};
static_assert(sizeof(OwnScoreUpdatedReply) == 52);

struct ScoreChangedReply {
  static constexpr MessageId kId = MessageId::ScoreChanged;
  _UserScoreInfo score;
};
static_assert(sizeof(ScoreChangedReply) == 110);

#pragma pack(pop)

struct CSC_RESULT_RANK_INFO {
  static constexpr MessageId kId = MessageId::RankPage;
  std::vector<AllRankEntry> entries;

  void fields(auto& wire) { wire(entries); }
};

struct CSC_RESULT_SCORE_RANK_INFO_LIST {
  static constexpr MessageId kId = MessageId::FriendScores;
  std::vector<_UserScoreInfo> scores;

  void fields(auto& wire) { wire(scores); }
};

}  // namespace quenza
