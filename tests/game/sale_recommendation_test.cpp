/*
 * Checks which squares recommendSale gives up for a debt, and in which order. The expected results
 * fit a sale from the cheapest up that then drops what the total can spare: 50, 60 and 2000
 * against 500 leave just the 2000.
 */
#include "game/popups/sale_recommendation.h"

#include <gtest/gtest.h>

namespace quenza {
namespace {

TEST(SaleRecommendation, CoversTheDebtWithoutNeedlessSquares) {
  const struct {
    std::vector<int64_t> values;  // by square
    int64_t debt;
    std::vector<int> sold;
  } kCases[] = {
      {{900, 200, 600, 300}, 1000, {1, 3, 2}},  // the dearest is kept
      {{100, 1000}, 1000, {1}},                 // exactly the debt counts as covered
      {{50, 60, 2000}, 500, {2}},
      {{200, 300}, 600, {}},
      {{}, 1, {}},
  };
  for (const auto& test : kCases) {
    std::vector<SELL_BLOCK_TYP> candidates;
    // The size before the insertion serves as the square number, so it equals the value's position
    // in the row.
    for (const int64_t value : test.values) candidates.push_back({static_cast<int>(candidates.size()), value});
    std::vector<int> sold;
    for (const SELL_BLOCK_TYP& entry : recommendSale(candidates, test.debt)) sold.push_back(entry.square);
    EXPECT_EQ(sold, test.sold) << "debt " << test.debt;
  }
}

}  // namespace
}  // namespace quenza
