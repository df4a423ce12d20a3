// The rows of the price-tier, box and reward tables.
#pragma once

#include <array>
#include <cstdint>

#include "protocol/wire_types.h"
#include "rules/item_info.h"

namespace quenza {

inline constexpr int kRankRewardCount = 4;
inline constexpr int kPlayRewardCount = 6;
inline constexpr int kAllRankRewardCount = 13;

struct _PRICE_TIER_INFO {
  int32_t id;
  Reserved<16> reserved;
  FixedText<16> label;
};
static_assert(sizeof(_PRICE_TIER_INFO) == 36);

struct _BOX_TYPE_INFO {
  int32_t id;
  FixedText<64> iconScene;
  int32_t openAnimation;  // number of a multi-scene of "spr/Store_Goods.vxspr", -1 for none
};
static_assert(sizeof(_BOX_TYPE_INFO) == 72);

// The weekly reward among friends, by how many friends played. The rewards are box type ids.
struct RankRewardInfo {
  int32_t minFriends;
  int32_t maxFriends;  // -1 for no bound
  int32_t rankBound;
  int32_t percentBound;
  std::array<int32_t, 55> reserved1;
  int32_t firstPlaceReward;
  int32_t reward;
  int32_t reserved2;
};
static_assert(sizeof(RankRewardInfo) == 248);

// The weekly reward for the number of games played.
struct PlayRewardInfo {
  int32_t minGames;
  int32_t boxType;
  int32_t itemInfoId;
  std::array<int32_t, 10> reserved;
};
static_assert(sizeof(PlayRewardInfo) == 52);

// The weekly reward among all players, for a range of places or of percentages.
struct _ALLRANK_REWARD_INFO {
  int32_t low;
  int32_t high;
  Currency currency;
  int32_t amount;
  int32_t itemInfoId;
  int32_t boxType;
  std::array<int32_t, 9> reserved;
};
static_assert(sizeof(_ALLRANK_REWARD_INFO) == 60);

#pragma pack(push, 1)
struct _TERM_DAILY_EVENT_REWARD_ITEM_INFO {
  int32_t day;
  int32_t itemInfoId;  // -1 for none
  int32_t reserved;
  Currency currency;
  int32_t amount;
  FixedText<15> labelId;
};
#pragma pack(pop)
static_assert(sizeof(_TERM_DAILY_EVENT_REWARD_ITEM_INFO) == 35);

struct _TERM_DEAILY_REWARD_PROBABILITY_TABLE {
  int32_t group;
  int32_t weight;
  int32_t itemInfoId;
  std::array<int32_t, 3> reserved;
};
static_assert(sizeof(_TERM_DEAILY_REWARD_PROBABILITY_TABLE) == 24);

// One prize of a gift box: a lucky-item store entry or an item; the other id is -1.
struct _RANDOM_BOX_INFO {
  int32_t cumulativeWeight;
  int32_t skillStoreId;
  int32_t itemInfoId;
};
static_assert(sizeof(_RANDOM_BOX_INFO) == 12);

}  // namespace quenza
