// The price of buying back the weekly score that a lost game cost.
#pragma once

#include <cstdint>

namespace quenza {

// Points are sold in bundles of this many, for as much gold.
inline constexpr int64_t kScoreShieldBundle = 100;

constexpr int64_t scoreShieldBundles(int64_t pointsLost) {
  return (pointsLost + kScoreShieldBundle - 1) / kScoreShieldBundle;
}
constexpr int64_t scoreShieldCost(int64_t pointsLost) { return scoreShieldBundles(pointsLost) * kScoreShieldBundle; }

}  // namespace quenza
