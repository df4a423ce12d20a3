#include "game/popups/sale_recommendation.h"

#include <algorithm>

namespace quenza {

std::vector<SELL_BLOCK_TYP> recommendSale(std::vector<SELL_BLOCK_TYP> candidates, int64_t debt) {
  std::ranges::stable_sort(candidates, compare_SellBlock);
  int64_t surplus = -debt;
  auto last = candidates.begin();
  while (surplus < 0 && last != candidates.end()) surplus += (last++)->value;
  if (surplus < 0) return {};

  auto first = candidates.begin();
  while (first != last && surplus >= first->value) surplus -= (first++)->value;
  return {first, last};
}

}  // namespace quenza
