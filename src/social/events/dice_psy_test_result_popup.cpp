/*
 * Presents the dice of one group, lets the player select one that is not yet owned, and leads to
 * buying it or to the coin shop. show() creates the popup and loads the group; after that group_,
 * selected_ and bought_ steer the buttons. The same popup serves as a plain recommendation when
 * random is true, with other texts and no reward request on closing.
 */
#include "social/events/dice_psy_test_result_popup.h"

#include "net/net.h"
#include "rules/item_info.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "social/shop/shop_scene.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr int kAllOwnedBoxTag = 53;
constexpr auto kDiscountText = "s2201";
constexpr auto kAllOwnedText = "s3196";
constexpr auto kResultTitle = "s3202";
constexpr auto kRecommendationTitle = "s3203";
constexpr auto kRecommendationText = "s3204";

}  // namespace

void cDicePsyTestResultPopup::show(int group, bool random) {
  Node* root = sceneManager().currentRoot();
  cDicePsyTestResultPopup* popup = root ? node() : nullptr;
  if (!popup) return;
  root->addChild(popup, kDiceTestDepth, kDiceTestResultTag);
  popup->setDiceGroupNumberAndLoadDiceGroup(group, random);
}

void cDicePsyTestResultPopup::setDiceGroupNumberAndLoadDiceGroup(int group, bool random) {
  const RecommendItemManager* tables = global().getRecommendItemMgr();
  const _stPsyDiceGroup* record = tables ? tables->GetPsyDiceGroup(group) : nullptr;
  // Keeps a copy, so the popup does not depend on the table afterwards. For an unknown group it
  // stays empty, and the methods that need a group return early.
  group_ = record ? std::optional(*record) : std::nullopt;
  random_ = random;
  bought_ = false;
  if (!group_) return;
  checkHaveDiceAndBtn(1);
  for (int slot = 1; slot <= kSlots; ++slot) fillSlot(slot);
  setText("<text>title", tr(random ? kRecommendationTitle : kResultTitle));
  setText("<text>result", random ? tr(kRecommendationText) : tr(group_->resultId));
}

// Gives null for a slot outside 1 to kSlots, for an unknown item and for one that is not a dice,
// so callers need just one check.
const _ITEM_INFO* cDicePsyTestResultPopup::diceIn(int slot) const {
  if (!group_ || slot < 1 || slot > kSlots) return nullptr;
  const _ITEM_INFO* item = global().GetItemInfo(group_->dice[slot - 1].itemInfoId);
  return item && item->type == ItemType::Dice ? item : nullptr;
}

void cDicePsyTestResultPopup::fillSlot(int slot) {
  const _ITEM_INFO* dice = diceIn(slot);
  if (!dice) return;
  setText(formatText("<text>name%d", slot), itemName(*dice));
  setText(formatText("<_text>sale%d", slot), trf(kDiscountText, +dice->salePercent));
  setText(formatText("<text>cost%d", slot), std::to_string(dice->saleCoinPrice));
  setText(formatText("<text>stat%d_info", slot), tr(group_->dice[slot - 1].descriptionId));
  cUtil::AddItemIcon(getControl(formatText("<layer>dice_%d", slot)), dice->iconScene, kNoTag, false);
}

// Goes through every slot once and selects the last one found that is not owned, so start sets the
// preference. With three slots, 1 visits 2, 3, 1 and favours slot 1, while 0 visits 1, 2, 3 and
// favours the highest. group_ must be set.
void cDicePsyTestResultPopup::checkHaveDiceAndBtn(int start) {
  int lastOffered = kNoSlot;
  for (int step = 0; step < kSlots; ++step) {
    const int slot = (start + step) % kSlots + 1;
    const bool owned = global().GetItemForItemInfoUID(group_->dice[slot - 1].itemInfoId) != nullptr;
    setControlVisible(formatText("<scene>holdbg%d", slot), owned);
    setControlEnabled(formatText("<btn>check_%d", slot), !owned);
    if (!owned) lastOffered = slot;
  }
  select(lastOffered);
  if (lastOffered != kNoSlot) return;
  // With nothing left to buy, closing should not ask for confirmation, so this counts as bought.
  bought_ = true;
  setControlVisible("<btn>go", false);
  cMessageBox::ShowMessageBox(BoxType::Ok, kAllOwnedText)->setTag(kAllOwnedBoxTag);
}

// Refreshes the owned marks and moves the selection to a dice that is still on offer. For a test
// result it also lets the popup close without a question.
void cDicePsyTestResultPopup::checkBuyDice() {
  if (!group_) return;
  checkHaveDiceAndBtn(0);
  if (!random_) bought_ = true;
}

void cDicePsyTestResultPopup::select(int slot) {
  selected_ = slot;
  for (int other = 1; other <= kSlots; ++other) setControlVisible(formatText("<btn>checked_%d", other), other == slot);
  const _ITEM_INFO* dice = diceIn(slot);
  // Without a dice in the slot the check marks are cleared but the prices stay as they were.
  if (!dice) return;
  setText("<_text>salecost1", std::to_string(dice->coinPrice));
  setText("<_text>salecost2", std::to_string(dice->saleCoinPrice));
}

void cDicePsyTestResultPopup::onCommand(Node* sender, const std::string& command) {
  static const CommandTable<cDicePsyTestResultPopup> kCommands{
      {"<btn>check_%d", &cDicePsyTestResultPopup::select},
      {"<btn>go", &cDicePsyTestResultPopup::buy},
      {"<btn>close", &cDicePsyTestResultPopup::askToClose},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cDicePsyTestResultPopup::buy() {
  const _ITEM_INFO* dice = diceIn(selected_);
  if (!dice) return;
  // The discounted price decides. With enough coins the purchase opens and this popup stays; with
  // too few the player is taken to the coin shop and it closes.
  if (myPlayer().GetHaveCoin() >= dice->saleCoinPrice) return showShopPopUpHere(ShopPopupType::Buy, dice, true);
  sceneManager().BuildGotoShop(Currency::Coins);
  closePopup();
}

void cDicePsyTestResultPopup::askToClose() {
  // The player is asked before leaving an offer that was not taken up.
  if (bought_) return finish();
  askToQuit({this, &cDicePsyTestResultPopup::finish});
}

void cDicePsyTestResultPopup::finish() {
  closePopup();
  // A recommendation has no test behind it, so it ends without asking for the reward.
  if (random_) return;
  cNet::sharedClass()->SendCS_MENTALITYTEST_REWARD();
  // Records that the request was sent, not that the reward has arrived.
  global().setDiceTestRewardRequested(true);
}

}  // namespace quenza
