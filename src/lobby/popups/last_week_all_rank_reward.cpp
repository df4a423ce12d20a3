/*
 * Fills the popup with the prize amount, the place and a currency icon once its layout has loaded.
 */
#include "lobby/popups/last_week_all_rank_reward.h"

#include "lobby/rank_display.h"
#include "state/sprite_files.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

constexpr auto kPlaceText = "s2959";
constexpr auto kPercentText = "s3058";
constexpr int kNoCurrency = -1;

}  // namespace

void cLastWeekAllRankReward::InitLastWeekAllRankReward(int rank, int totalUsers, int currency, int64_t amount, int,
                                                       int) {
  if (!build(kLobbyNoticeFile, "event_rankingrewardpop2")) return;
  // A currency of -1 leaves the amount as the layout has it; the place is shown either way.
  if (currency != kNoCurrency) setText("<text>goods", std::to_string(amount));
  // The total serves places too low to be shown by number.
  setText("<text>rank", allRankText(rank, totalUsers, kPlaceText, kPercentText));
  showRewardIcon(*this, "<layer>goods", Currency{currency});
  changeTouchPriority(touch_priority::kRankReward);
}

}  // namespace quenza
