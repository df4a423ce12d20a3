/*
 * Shows a week's prizes: a box, an item if there is one, and, where the feature is on, a reward
 * for games played. The feature flag picks the layout first and later decides whether
 * showPlayReward runs, so both uses must agree.
 */
#include "lobby/popups/extend_last_week_rank_reward.h"

#include "protocol/rank_info.h"
#include "state/inventory.h"
#include "state/localize_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

constexpr auto kItemCaption = "s2371";
constexpr auto kNoMoneyText = "s2372";
constexpr auto kGamesPlayedText = "s2345";
constexpr int kFewestRewardedGames = 10;

// Compared with box ids from the catalogue, so the values must not shift: bronze to diamond run
// from 2 to 5, and the consolation box jumps to 10.
enum BoxKind { kChampionBox = 1, kBronzeBox, kSilverBox, kGoldBox, kDiamondBox, kConsolationBox = 10 };

struct BoxName {
  int kind;
  std::string_view text;
};
constexpr BoxName kBoxNames[] = {{kChampionBox, "s2036"}, {kBronzeBox, "s2032"},  {kSilverBox, "s2033"},
                                 {kGoldBox, "s2034"},     {kDiamondBox, "s2035"}, {kConsolationBox, "s2037"}};

}  // namespace

void cExtendLastWeekRankReward::InitExtendLastWeekRankReward(const RESULT_REWARD_INFO& reward) {
  const bool rewardsPlay = isFeatureOn(eLOCALIZE_FUNCID::WeekPlayReward);
  if (!build(kLobbyNoticeFile, rewardsPlay ? "event_weekrewardpop" : "event_weekrewardpop_0")) return;
  const _BOX_TYPE_INFO* box = itemCatalogue().GetBoxTypeInfo(reward.boxKind);
  // For a box kind the catalogue lacks, nothing below runs, the change of touch priority included.
  if (!box) return;

  showIcon("<layer>goods2", box->iconScene);
  // A box id without an entry leaves the layout's own text in place.
  const auto* name = std::ranges::find(kBoxNames, box->id, &BoxName::kind);
  if (name != std::end(kBoxNames)) setText("<text>goods2", tr(name->text));

  const _ITEM_INFO* item = inventory().GetItemInfo(reward.itemId);
  setControlVisible("<scene>noreward", !item);
  if (item) showIcon("<layer>goods1", item->iconScene);
  setText("<text>goods1", tr(kItemCaption));

  if (rewardsPlay) showPlayReward(reward);
  changeTouchPriority(touch_priority::kRankReward);
}

void cExtendLastWeekRankReward::showIcon(std::string_view layer, std::string_view icon) {
  cUtil::AddItemIcon(getControl(layer), icon, kNoTag, false);
}

// With 9 games just the count is written. From 10 on the "no reward" text gives way to the coin
// icon and the amount, or to kNoMoneyText when the amount is 0.
void cExtendLastWeekRankReward::showPlayReward(const RESULT_REWARD_INFO& reward) {
  setText("<text>playnum", trf(kGamesPlayedText, +reward.gamesPlayed));
  if (reward.gamesPlayed < kFewestRewardedGames) return;
  setControlVisible("<text>noreward", false);
  showIcon("<layer>goods3", "Coin_2");
  setText("<text>goods3", reward.amount > 0 ? std::to_string(reward.amount) : tr(kNoMoneyText));
}

}  // namespace quenza
