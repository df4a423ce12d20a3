/*
 * Fills one row of a reward table with a badge or a written range, then the reward's text and
 * icon. The row number decides both whether there is a badge and whether the range is read as
 * places or as percentages.
 */
#include "lobby/popups/all_rank_reward_info_scene.h"

#include "lobby/rank_display.h"
#include "rules/reward_records.h"
#include "state/sprite_files.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kLastPlaceText = "s3060";
constexpr auto kDiamondsText = "s3061";
constexpr auto kGoldText = "s3062";
constexpr auto kLastPercentText = "s3063";
constexpr std::string_view kBadges[] = {"RewardPop_rank1", "RewardPop_rank2-10", "RewardPop_rank11-50",
                                        "RewardPop_rank51-100"};

// A low of 11 and a high of 50 give "11~" followed by the end text for 50. A percentage range that
// starts at 0 shows just its end.
std::string rangeText(const _ALLRANK_REWARD_INFO& reward, bool byPercent) {
  const std::string end = trf(byPercent ? kLastPercentText : kLastPlaceText, reward.high);
  return byPercent && reward.low == 0 ? end : formatText("%d~%s", reward.low, end);
}

}  // namespace

bool cAllRankRewardInfoScene::InitAllRankRewardInfo(int row, const _ALLRANK_REWARD_INFO& reward, bool textOnly) {
  if (!initWithMultiSceneOfFile(kHubFile, "Ranking_Rewardlist")) return false;
  // Rows 0 to 3 have an entry in kBadges; from row 4 on the range is written out.
  const bool hasBadge = !textOnly && row < std::ssize(kBadges);
  setControlVisible("<scene>rank", hasBadge);
  setControlVisible("<text>rank", !hasBadge);
  if (hasBadge) setControlScene("<scene>rank", kBadges[row]);
  setText("<text>rank", rangeText(reward, row >= kAllRankRewardCount));
  setText("<text>rewardinfo", rewardText(reward.currency, reward.amount, kDiamondsText, kGoldText));
  showRewardIcon(*this, "<layer>reward", reward.currency);
  return true;
}

}  // namespace quenza
