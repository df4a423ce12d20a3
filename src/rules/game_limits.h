// The caps, allowances and intervals that the options set, by name. The values here hold until the options load.
#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "rules/option_id.h"

namespace quenza {

// A plain value that is replaced as a whole when options are applied, so a copy taken earlier does
// not follow later changes. Each field's width must match the table that binds it in fromOptions.
struct GameLimits {
  int64_t MIN_GAME_PLAY_QUENZA_MONEY = 4'000'000;
  int64_t MAX_INIT_MONEY = 0;
  int64_t MAX_QUENZA_MONEY = 100'000'000'000;
  int64_t MAX_COIN = 1'000'000'000;
  int64_t MAX_S_POINT = 200;
  int64_t MAX_RECV_S_POINT = 50;
  int32_t MAX_INVENTORY_CHARACTERCARD = 200;
  int32_t MAX_INVENTORY_DICE = 200;
  int64_t MAX_LOGIN_REWARD = 0;
  int32_t MAX_SEND_SPOINT_EXP = 0;
  int64_t MAX_GOLD = 0;
  int32_t MAX_INSTANT_ITEM = 0;
  int32_t MAX_CHANGE_FRIEND_PLAY_TICKET = 0;
  int64_t LIMIT_SEND_SPOINT_TIME = 0;
  int64_t LIMIT_INVITE_FRIEND_TIME = 0;
  int64_t MAX_APP_REVIEW_REWARD = 0;
  int64_t LIMIT_RECV_SPOINT_COUNT = 0;
  int32_t MAX_CHANGE_SEND_SPOINT_COUNT = 0;
  int32_t MAX_CHANGE_SEND_SPOINT_QUIESCENCE_COUNT = 0;
  int32_t MAX_LOSE_CONSECUTIVE_COUNT = 0;
  int32_t MAX_SKILL_INVENTORY = 0;
  int64_t MAX_GETGOLD_TEAM = 0;
  int64_t MAX_GETGOLD_PRIVATE2 = 0;
  int64_t MAX_GETGOLD_PRIVATE3 = 0;
  int64_t MAX_GETGOLD_PRIVATE4 = 0;
  int64_t MAX_GETRANK_TEAM = 0;
  int64_t MAX_GETRANK_PRIVATE2 = 0;
  int64_t MAX_GETRANK_PRIVATE3 = 0;
  int64_t MAX_GETRANK_PRIVATE4 = 0;
  int64_t MAX_ABUSEDEFENCE_RANKSCORE = 0;
  int64_t MAX_ABUSEDEFENCE_PLAYCOUNT = 0;
  int64_t MAX_ABUSEDEFENCE_TIME = 0;
  int64_t INIT_COIN = 0;
  int64_t INIT_GOLD = 0;
  int64_t INIT_SPOINT = 0;
  // These three hold whether the option is anything but 0.
  bool FIRST_USE_COIN_P = false;
  bool FIRST_USE_GOLD_P = false;
  bool FIRST_USE_SPOINT_P = false;
  int32_t MAX_EASYMODE_LEVEL = 0;
  // In seconds, so the default is 40 minutes.
  int64_t SOCIAL_RECHARGE_TIME = 2'400;

  // All three come from the one daily reset option and are equal once it is applied.
  int64_t RESET_FRIEND_PLAY_TICKET_DATE = 0;  // these three in seconds
  int64_t RESET_SEND_SPOINT_COUNT_DATE = 0;
  int64_t RESET_LOSE_CONSECUTIVE_COUNT_DATE = 0;

  // Indexed by GiftPointWay, which starts at 1, so place 0 belongs to no way.
  std::array<int32_t, 14> SEND_SPOINT_EXP{};  // gift points, by the way they are earned
  std::array<int32_t, 4> FREE_RANDOMBOX_ITEMINFO_UID{};
  // Same index as the item ids above; only the first two places are filled from the options.
  std::array<int32_t, 4> FREE_RANDOMBOX_ITEMINFO_PRICE{};

  // Takes the options of a single stake grade and starts from the defaults above, not from earlier
  // limits.
  static GameLimits fromOptions(std::span<const int64_t, kOptionCount> options);
};

}  // namespace quenza
