// The limits that no table sets, on which client and practice server agree.
#pragma once

#include "rules/ability.h"

namespace quenza {

inline constexpr int kIslandTurns = 3;
inline constexpr int kTopResortLevel = 3;

// Time refills clovers no further than this; gifts and purchases do.
inline constexpr int kFullClovers = 5;
inline constexpr int kCloverGiftSeconds = 3 * 24 * 60 * 60;  // then a clover from a friend has wilted
inline constexpr int kMaxBookmarks = 20;
inline constexpr int kLongestGreeting = 20;  // in characters
inline constexpr int kSpecialBoxTickets = 5;
// The rate at which the enhancement of a lucky item cannot fail.
inline constexpr int kCertainRate = kPerMille;

}  // namespace quenza
