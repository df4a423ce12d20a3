// Helpers that every screen uses: number and money texts, and checks of the account against the rule tables.
#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "base/vx_string.h"

namespace quenza {

class cQuenzaItem;
struct _ALLRANK_REWARD_INFO;
struct _ITEM_INFO;

class cUtil {
 public:
  static VxString NumToString(int64_t value, int minWidth = 0, std::string_view pad = "0");
  // 1,234,567
  static VxString NumToMoney(int64_t value, int minWidth = 0, std::string_view pad = "0");
  // 12.3M
  static VxString NumToAccountMoney(int64_t value, int groupDigits);
  // 1234万5678, or with `letters` 1234K5678 for the digit images.
  static VxString NumToKorAccountMoney(int64_t value, int decimals = 4, bool letters = false);
  // A string id.
  static VxString GetStringForResultCode(int code);

  static int CalcCardEnchantAddExp(const cQuenzaItem* card, std::span<cQuenzaItem* const> materials);
  static int64_t CalcCardEnchantCost(const cQuenzaItem* card, std::span<cQuenzaItem* const> materials);
  static bool isMaxEnchantCard(const cQuenzaItem* card);

  // True when the player can NOT pay for the item, in coins or else in money.
  static bool checkMoney(const _ITEM_INFO* item, bool coins);
  // True once the waiting time after the last purchase is over.
  static bool checkRebuyDate();
  static bool checkNewDice(int itemInfoId);
  // The reward for the player's place among all players, or null.
  static const _ALLRANK_REWARD_INFO* GetAllRankReward(bool currentWeek);
};

}  // namespace quenza
