/*
 * Shows a new level with its reward, which is either an amount of gold or diamonds, or an item
 * with an icon and a name. init picks the layout by the kind of reward, and SetLevelUpRewardInfo
 * then fills it by the same tests on the scene's score result. That result must therefore not
 * change between the two calls.
 */
#include "result/follow_ups/level_up.h"

#include "game/scene_game.h"
#include "result/result_art.h"
#include "rules/item_info.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr auto kMessengerShareButton = "<btn>ok_2";
constexpr auto kGoldIcon = "<scene>icon";
constexpr auto kDiamondIcon = "<scene>icon2";
constexpr int kLastBonusLevel = 50;
constexpr int kItemIconTag = 1;
constexpr int kLowestStake = 0;

int rewardMoney() { return sceneGame().getScoreResult().levelUpMoney; }
const _ITEM_INFO* rewardItem() { return global().GetItemInfo(sceneGame().getScoreResult().levelUpItemId); }
bool isDiamonds(const _ITEM_INFO* item) { return item && item->shopCategory == ShopCategory::Coins; }

// otherIcon is the one that does not fit the reward, and it is hidden. The amount replaces %d as
// text, because NumToMoney has already formatted it.
void showAmount(CCVxPopupX& popup, int64_t amount, std::string_view otherIcon) {
  constexpr auto kAmountControl = "<text>reward_1";
  VxString text(popup.getLayoutText(kAmountControl));
  text.Replace("%d", cUtil::NumToMoney(amount));
  popup.setText(kAmountControl, text);
  popup.setControlVisible(otherIcon, false);
}

void showReward(CCVxPopupX& popup) {
  // Money comes first: when an item is set as well, the item is not shown.
  if (rewardMoney() > 0) return showAmount(popup, rewardMoney(), kDiamondIcon);
  const _ITEM_INFO* item = rewardItem();
  if (isDiamonds(item)) return showAmount(popup, item->amount, kGoldIcon);
  Node* holder = popup.getControl("<layer>item");
  if (!item || !holder) return;
  cUtil::AddItemIcon(holder, item->iconScene.view(), kItemIconTag, false);
  popup.setText("<text>itemname", tr(item->nameId.view()));
}

void showScoreBonus(CCVxPopupX& popup, int level) {
  constexpr auto kBonusControl = "<text>levelBonus";
  // Level 50 still shows the bonus and level 51 hides it. The percentage grows with the level: an
  // option value of 2 gives 20 at level 10.
  popup.setControlsVisible({"<scene>icon_ranking", kBonusControl}, level <= kLastBonusLevel);
  popup.formatControlText(kBonusControl, global().GetOptionData(kLowestStake, OptionId::LevelBonusPercent) * level);
}

}  // namespace

bool cLevelUp::init() {
  InitLevelUp(rewardMoney() > 0 || isDiamonds(rewardItem()));
  return true;
}

void cLevelUp::InitLevelUp(bool rewardIsAmount) {
  const auto share = [] { postPhoto({}); };
  build(kResultFile, rewardIsAmount ? "popLevelup" : "popLevelup_2",
        {{"<btn>ok", share}, {kMessengerShareButton, share}, {"<btn>popClose"}});
  showOnMessengerOnly(kMessengerShareButton);
}

void cLevelUp::SetLevelUpRewardInfo(int newLevel, int oldLevel) {
  setCurLevel(newLevel);
  setOldLevel(oldLevel);
  CCVxPopupX* popup = getPopup();
  if (!popup) return;
  popup->setText("<_imgNum>level", std::to_string(newLevel));
  popup->setControlChild("<layer>leveleffect", result_art::playLooping("Effect_LevelupRotate"));
  showReward(*popup);
  showScoreBonus(*popup, newLevel);
}

}  // namespace quenza
