/*
 * Builds an item's card from one or two layouts, fills them from the catalogue and a running sale,
 * and handles the presses. InitItemShop() works in a fixed order: sides, texts, sale, badges,
 * visibility. A press on the front goes through offer() to the shop scene's popup, or in gift mode
 * ends with the item selected. The flip is a chain of two animations, in which the callback of the
 * first half starts the second.
 */
#include "social/shop/shop_item_scene.h"

#include "engine/actions.h"
#include "rules/item_info.h"
#include "social/shop/shop_scene.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/sales.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "ui/sprite.h"

namespace quenza {
namespace {

constexpr auto kBonusItemText = "s3420";
constexpr auto kHotBadge = "<scene>badge_hot";
constexpr auto kNewBadge = "<scene>_new";
constexpr float kHalfFlipSeconds = 0.075f;
// Shorter texts are the tables' placeholders, such as "-1".
constexpr size_t kShortestLayoutName = 4;
constexpr size_t kShortestItemName = 3;

// Takes the pack's own layout if its name is long enough and the shop file has a scene of that
// name, otherwise the shared one. A pack without a record has an empty name and ends at the shared
// layout too; "-1" fails with 2 of the required 4 characters.
std::string packLayout(int itemId) {
  const _CardPackSpr* record = global().GetCardPackSpr(itemId);
  const std::string name = record ? record->shopSlotLayout.str() : "";
  const bool hasOwn = name.size() >= kShortestLayoutName && CCVxSprite::fileHasMultiScene(kShopFile, name);
  return hasOwn ? name : "slotShop_cardpack";
}

}  // namespace

void cShopItemScene::InitItemShop(const _ITEM_INFO* item, cShopScene* shop, bool friendGiftMode) {
  if (!item) return;
  setItemInfo(item);
  setShopScene(shop);
  setIsFriendGiftMode(friendGiftMode);
  buildSides(*item);
  if (!getUILayer()) return;

  fill(*item);
  // Must come before ShowContentFront(), which reads the IsHot, IsNew and BonusDuration stored
  // here.
  if (const _EVENT_STORE_INFO* sale = runningSale(item->id)) showSale(*sale);
  moveIntoButton(kHotBadge);
  moveIntoButton(kNewBadge);
  ShowContentFront(true);
  ShowContentBack(false);
  if (getUILayerBack()) getUILayer()->setControlVisible("<btn>inforBtn", false);
}

void cShopItemScene::buildSides(const _ITEM_INFO& item) {
  // A card pack has one side, so UILayerBack stays null, and code that may meet a card pack has to
  // test for that.
  if (item.shopCategory >= ShopCategory::CardPacks) return setUILayer(addSide(packLayout(item.id)));
  const std::string back = item.shopCategory == ShopCategory::Clovers ? "slotShopB" : "slotShopG";
  setUILayer(addSide(back + "_1"));
  setUILayerBack(addSide(back));
  if (getUILayerBack()) getUILayerBack()->setIsVisible(false);
}

CCVxUILayerEx* cShopItemScene::addSide(std::string_view layout) {
  auto* side = CCVxUILayerEx::simpleUI(kShopFile, layout);
  if (side) side->setCommandTarget(this, &cShopItemScene::OnCommand);
  addChild(side);
  return side;
}

void cShopItemScene::fill(const _ITEM_INFO& item) {
  CCVxUILayerEx& front = *getUILayer();
  cUtil::AddItemIcon(front.getControl("<layer>ItemIcon"), item.iconScene, kNoTag, false);
  front.setText("<text>itemName", itemName(item));
  // The coins page shows the label of a price tier, the others a number.
  front.setText("<text>itemPrice", priceText(item, item.shopCategory == ShopCategory::Coins));
  if (const auto icon = lookOf(item.priceKind).cardIcon; !icon.empty()) {
    front.setControlScene("<scene>icon", icon);
    front.setControlScene("<scene>icon_b", icon);
  }
  // The description goes on the back; a card without a back shows it on the front.
  CCVxUILayerEx& described = getUILayerBack() ? *getUILayerBack() : front;
  described.setText("<text>itemName", itemName(item));
  described.setText("<text>itemDesc", tr(item.descriptionId));
}

void cShopItemScene::showSale(const _EVENT_STORE_INFO& sale) {
  setIsHot(sale.hotBadge > 0);
  setIsNew(sale.newBadge > 0);
  // The sale's amount includes the item's own, so the bonus is the difference: 130 in the sale
  // against 100 in the catalogue gives "+30".
  setBonusDuration(static_cast<int>(int64_t{sale.amount} - getItemInfo()->amount));
  getUILayer()->setText("<text>badgeInfor", formatText("+%d", getBonusDuration()));

  const _ITEM_INFO* bonus = sale.bonusItemId > 0 ? global().GetItemInfo(sale.bonusItemId) : nullptr;
  // A shorter name is a placeholder, and without the front button there is nothing to hang the
  // line on.
  if (!bonus || itemName(*bonus).size() < kShortestItemName || !frontButton()) return;
  auto* line = CCVxUILayerEx::simpleUI(kShopFile, "event_info");
  if (line) line->setText("<text>event", trf(kBonusItemText, itemName(*bonus)));
  frontButton()->addChild(line, 1);
}

// There it follows the button's flip.
void cShopItemScene::moveIntoButton(std::string_view badge) {
  Node* sprite = getUILayer()->getControl(badge);
  if (!sprite || !frontButton()) return;
  // The place is read in world space while the badge still has its old parent, then converted to
  // the button's space, so that the badge does not move on the screen.
  const Vec2 place = sprite->getParent()->convertToWorldSpace(sprite->getPosition());
  frontButton()->addChild(sprite, 1);
  sprite->setPosition(frontButton()->convertToNodeSpace(place));
}

void cShopItemScene::ShowContentFront(bool shown) {
  CCVxUILayerEx& front = *getUILayer();
  front.setControlsVisible({"<layer>ItemIcon", "<scene>icon", "<text>itemName", "<text>itemPrice", "<btn>inforBtn"},
                           shown);
  // A sale that adds nothing to the amount shows no bonus badge, even if it is marked hot or new.
  front.setControlsVisible({"<text>badgeInfor", "<scene>badge", "<scene>icon_b"}, shown && getBonusDuration() > 0);
  front.setControlVisible("<btn>giftBtn", shown && CheckGiftButtonVisible());
  // Hidden first, so that a badge appears again only if the front is shown and its flag is set.
  front.setControlsVisible({kHotBadge, kNewBadge}, false);
  if (shown && getIsHot()) front.playControl(kHotBadge, true);
  if (shown && getIsNew()) front.playControl(kNewBadge, true);
}

void cShopItemScene::ShowContentBack(bool shown) {
  if (getUILayerBack()) getUILayerBack()->setControlVisible("<text>itemName", shown);
}

bool cShopItemScene::CheckMoney() const {
  // A balance equal to the price suffices: with 500 clovers, a price of 500 gives false and 501
  // gives true. Real money has no balance to compare with and falls to the default.
  const int64_t price = getItemInfo()->wholePrice();
  switch (getItemInfo()->priceKind) {
    case Currency::Coins: return price > myPlayer().GetHaveCoin();
    case Currency::BankMoney: return price > myUser().bankMoney;
    case Currency::Clovers: return price > myUser().clovers;
    case Currency::Money: return price > myUser().money;
    default: return false;
  }
}

bool cShopItemScene::CheckGiftButtonVisible() const {
  return getItemInfo()->giftable != 0 && isPlatformLogin() && hasSocialPoints() && !getIsFriendGiftMode();
}

void cShopItemScene::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cShopItemScene> kCommands{
      {"<btn>slotShop", &cShopItemScene::offer, ShopPopupType::Buy},
      {"<btn>giftBtn", &cShopItemScene::offer, ShopPopupType::ChooseFriend},
      {"<btn>inforBtn", &cShopItemScene::turnToBack},
      {"<btn>slotShopBack_B", &cShopItemScene::turnToFront},
      {"<btn>slotShopBack_G", &cShopItemScene::turnToFront},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cShopItemScene::offer(ShopPopupType type) {
  // A purchase chooses its item when it is requested. Until then, the answer to another may still come.
  const bool isGift = getIsFriendGiftMode() || type == ShopPopupType::ChooseFriend;
  if (isGift) global().setSelectItemInfoUID(getItemInfo()->id);
  if (getIsFriendGiftMode() || !getShopScene()) return;
  // A gift is checked against the giver's balance as well, so CannotPay can take the place of
  // ChooseFriend.
  getShopScene()->ShowPopUp(CheckMoney() ? ShopPopupType::CannotPay : type, getItemInfo());
}

void cShopItemScene::turnToBack() {
  if (!frontButton() || !backButton()) return;
  // The contents are hidden before the fold and come back in EndAniBack2(), when the front has
  // unfolded again.
  ShowContentFront(false);
  scaleButton(frontButton(), 1, 0, &cShopItemScene::EndAniFront1);
}

void cShopItemScene::EndAniFront1() {
  // The sides change places while the button's width is 0, so the exchange is not seen.
  getUILayer()->setIsVisible(false);
  getUILayerBack()->setIsVisible(true);
  scaleButton(backButton(), 0, 1, &cShopItemScene::EndAniFront2);
}

void cShopItemScene::turnToFront() {
  ShowContentBack(false);
  scaleButton(backButton(), 1, 0, &cShopItemScene::EndAniBack1);
}

void cShopItemScene::EndAniBack1() {
  getUILayerBack()->setIsVisible(false);
  getUILayer()->setIsVisible(true);
  scaleButton(frontButton(), 0, 1, &cShopItemScene::EndAniBack2);
}

void cShopItemScene::scaleButton(Node* button, float from, float to, void (cShopItemScene::*then)()) {
  // Ends an unfinished half on this button before a new one starts.
  button->stopAllActions();
  button->setScale(from, 1);
  // The width alone changes. Two halves of 0.075 s make a flip of 0.15 s.
  button->runAction(act::sequence(act::scaleTo(kHalfFlipSeconds, to, 1), act::call(this, then)));
}

Node* cShopItemScene::frontButton() const { return getUILayer()->getControl("<btn>slotShop"); }

Node* cShopItemScene::backButton() const {
  if (!getUILayerBack()) return nullptr;
  // Clovers have the B layout and the other two-sided cards the G layout, so both names are tried.
  Node* button = getUILayerBack()->getControl("<btn>slotShopBack_B");
  return button ? button : getUILayerBack()->getControl("<btn>slotShopBack_G");
}

}  // namespace quenza
