// Server messages about weekly scores and rankings.
#pragma once

#include <vector>

#include "protocol/rank_info.h"

namespace quenza {

#pragma pack(push, 1)

// Games won and lost in a week. The team games are among them.
struct WeekResults {
  std::int32_t wins{};
  std::int32_t losses{};
  std::int32_t teamWins{};
  std::int32_t teamLosses{};
};

// A place in the ranking of all users.
struct AllRankPlace {
  std::int32_t rank{};  // 0 for none
  std::int32_t rankedUsers{};
};

struct OwnScoreReply {
  static constexpr MessageId kId = MessageId::OwnScore;
  static constexpr std::int32_t kPlayed = 1;
  Reserved<8> reserved1{};
  std::int64_t weekScore{};
  std::int64_t lastWeekScore{};
  std::int64_t updateTime{};
  std::int64_t rewardMark{};  // 0 while last week's reward among friends is unclaimed
  std::int32_t playedLastWeek{};
  Reserved<4> reserved2{};
  WeekResults results;
  AllRankPlace place;
  AllRankPlace lastWeekPlace;
  std::int32_t allRankRewardWaits{};
  std::int64_t profileScore{};
  std::int64_t profileMoney{};
  USER_OPTION options;
};
static_assert(sizeof(OwnScoreReply) == 103);

struct OwnScoreUpdatedReply {
  static constexpr MessageId kId = MessageId::OwnScoreUpdated;
  std::int64_t weekScore{};
  Reserved<4> reserved{};
  WeekResults results;
  AllRankPlace place;
  std::int64_t profileScore{};
  std::int64_t profileMoney{};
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
