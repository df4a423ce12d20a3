// The weekly rankings: among friends and among all users.
#pragma once

#include "protocol/user_info.h"

namespace quenza {

#pragma pack(push, 1)

struct _WEEK_DATA {
  Reserved<12> reserved{};
  std::int64_t endTime{};
};
static_assert(sizeof(_WEEK_DATA) == 20);

struct _UserScoreInfo {
  std::int32_t dbConnectId = -1;
  std::int32_t level{};
  std::int64_t uid{};
  std::int64_t weekScore{};
  std::int64_t lastWeekScore{};
  std::int64_t updateTime{};  // 0 for never
  WireBool playedLastWeek;
  WireBool dormant;
  USER_OPTION options;
  NameText loginId;
};
static_assert(sizeof(_UserScoreInfo) == 110);

struct AllRankEntry {
  std::int64_t uid{};
  std::int32_t dbConnectId{};
  std::int32_t cardItemId{};
  std::int32_t cardGrade{};
  std::int32_t skinItemId{};
  NameText nickname;
  std::int32_t rank{};
  std::int64_t score{};
};
static_assert(sizeof(AllRankEntry) == 101);

// The prize for last week's place among friends.
struct RESULT_REWARD_INFO {
  WireBool hasReward;
  std::int32_t itemId{};
  std::int32_t boxKind{};
  std::int32_t gamesPlayed{};
  std::int64_t amount{};  // of money, for the games played
};
static_assert(sizeof(RESULT_REWARD_INFO) == 21);

#pragma pack(pop)

}  // namespace quenza
