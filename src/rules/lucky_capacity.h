// How the bag of lucky items grows.
#pragma once

#include <algorithm>

#include "rules/game_limits.h"
#include "rules/quenza_item_manager.h"

namespace quenza {

inline constexpr int kLuckyCapacityStep = 5;

struct LuckyExtension {
  int itemId;
  int64_t coinPrice;
};

inline int maxLuckyCapacity(const GameLimits& limits) {
  constexpr int kDefault = 50;
  return limits.MAX_SKILL_INVENTORY < 1 ? kDefault : limits.MAX_SKILL_INVENTORY;
}

// What enlarges a bag of that capacity. The last item also serves for all larger bags.
inline LuckyExtension luckyExtensionFor(int capacity, const QuenzaItemManager& catalogue) {
  constexpr int kFirstCapacity = 20;
  constexpr std::array kFallbackPrices{10, 10, 15, 20, 25, 30};
  const int step = std::clamp<int>((capacity - kFirstCapacity) / kLuckyCapacityStep, 0, kFallbackPrices.size() - 1);
  const int itemId = item_id::kFirstLuckyCapacity + step;
  const _ITEM_INFO* item = catalogue.GetItemInfo(itemId);
  return {itemId, item ? item->wholePrice() : kFallbackPrices[step]};
}

}  // namespace quenza
