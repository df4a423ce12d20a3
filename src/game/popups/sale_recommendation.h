// Which squares a player had best sell to cover a debt.
#pragma once

#include <cstdint>
#include <vector>

namespace quenza {

struct SELL_BLOCK_TYP {
  int square = 0;
  int64_t value = 0;
};

inline bool compare_SellBlock(const SELL_BLOCK_TYP& a, const SELL_BLOCK_TYP& b) { return a.value < b.value; }

// Takes the cheapest squares until they reach the debt, then spares the cheapest of those that are not needed after
// all. Empty when even all of them fall short.
std::vector<SELL_BLOCK_TYP> recommendSale(std::vector<SELL_BLOCK_TYP> candidates, int64_t debt);

}  // namespace quenza
