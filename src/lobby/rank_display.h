// How places, scores and ranking rewards are shown, in the hub and in its popups alike.
#pragma once

#include <cstdint>
#include <string>

#include "rules/item_info.h"

namespace quenza {

class CCVxUILayer;
class cFriendInfo;
class cFriendInfoScene;

inline constexpr int kMedals = 3;
inline constexpr auto kAllPlaceText = "s2956";
inline constexpr auto kTopPercentText = "s3057";

// The share of the ranked users that reaches down to this rank: 1 to 100, and 100 when there are none.
int topPercent(int rank, int rankedUsers);
// The rank through `placeText`, or beyond the first thousand its percentage through `percentText`. Empty for no rank.
std::string allRankText(int rank, int rankedUsers, std::string_view placeText = kAllPlaceText,
                        std::string_view percentText = kTopPercentText);

// The parts of the player's own row under a ranking.
void showMyProfile(CCVxUILayer& row, bool hasScore, int64_t score);
void showMyFriendPlace(CCVxUILayer& row, int rank);
void showMyAllRankPlace(CCVxUILayer& row, int rank);

// Rankings pay diamonds or gold; any other currency gives no text and no icon.
std::string rewardText(Currency currency, int64_t amount, std::string_view diamondsText, std::string_view goldText);
void showRewardIcon(CCVxUILayer& layout, std::string_view layer, Currency currency);

// The friend's row in the list that is shown, or null.
cFriendInfoScene* rowOf(const cFriendInfo* person);

}  // namespace quenza
