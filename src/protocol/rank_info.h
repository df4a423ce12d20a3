// The weekly rankings: among friends and among all users.
#pragma once

#include "protocol/user_info.h"

namespace quenza {

#pragma pack(push, 1)

struct _WEEK_DATA {
  Reserved<12> reserved{};
  WireTime endTime{};
};
static_assert(sizeof(_WEEK_DATA) == 20);

struct _UserScoreInfo {
  std::int32_t dbConnectId = -1;
  WireLevel level{};
  std::int64_t uid{};
  WireAmount weekScore{};
  WireAmount lastWeekScore{};
  WireTime updateTime{};  // 0 for never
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
  WireLevel cardGrade{};
  std::int32_t skinItemId{};
  NameText nickname;
  WireCount rank{};
  WireAmount score{};
};
static_assert(sizeof(AllRankEntry) == 101);

// The prize for last week's place among friends.
struct RESULT_REWARD_INFO {
  WireBool hasReward;
  std::int32_t itemId{};
  std::int32_t boxKind{};
  WireCount gamesPlayed{};
  WireAmount amount{};  // of money, for the games played
};
static_assert(sizeof(RESULT_REWARD_INFO) == 21);

#pragma pack(pop)

}  // namespace quenza
