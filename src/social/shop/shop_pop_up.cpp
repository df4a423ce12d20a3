/*
 * Shows the question or notice that a ShopPopupType stands for and carries out the answer.
 * InitShopPopUp() picks the layout and UpdatePopUpInfo() fills it; OnCommand() then passes the
 * buttons on to confirm() or payWithCoins(), which request a purchase, have the dice inventory
 * show another popup, or lead to the shop. The popup keeps the item's id and a weak reference to
 * its parent, so the effect of an answer depends on whether both can still be found.
 */
#include "social/shop/shop_pop_up.h"

#include "collection/dice/inventory_dice_scene.h"
#include "rules/item_info.h"
#include "social/events/event_popup.h"
#include "social/shop/shop_scene.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/sales.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr int kPopUpTag = 0;
constexpr int kPopUpDepth = 5;
constexpr auto kBuyForPointsText = "s3358";
constexpr auto kBuyText = "s3251";

// By ShopPopupType, from 1.
constexpr std::array kLayouts{"shopBuy",   "shopBuy2",       "shopGoStore",     "shopGoStore",   "shopSuccess",
                              "shopErorr", "shopGiftFriend", "shopGiftSuccess", "shopGiftAccept"};

}  // namespace

void showShopPopUp(cSceneBase& screen, ShopPopupType type, const _ITEM_INFO* item, bool sale) {
  Layer* root = screen.getRoot();
  // The tag finds the last popup, so the new one is added under the same tag.
  root->removeChild(root->getChildByTag<cShopPopUp>(kPopUpTag));
  auto* popup = cShopPopUp::node();
  popup->InitShopPopUp(&screen, type, item, sale);
  // leadToShop() goes by this id when the parent is not a cShopScene.
  popup->setParentSceneID(screen.getSceneID());
  root->addChild(popup, kPopUpDepth, kPopUpTag);
}

void closeQuestionAbout(cSceneBase& screen, int itemId) {
  for (Node* child : screen.getRoot()->getChildren()) {
    auto* popup = dynamic_cast<cShopPopUp*>(child);
    const _ITEM_INFO* item = popup ? popup->getItemInfo() : nullptr;
    if (!item || item->id != itemId) continue;
    // Other popups about the item stay open, since these two are the ones whose buttons request a
    // purchase.
    if (popup->getPopupType() != ShopPopupType::Buy && popup->getPopupType() != ShopPopupType::BuyWithChoice) continue;
    return popup->CloseShopPopUp();
  }
}

void showShortage(CCVxUILayer& layout, Currency currency) {
  const CurrencyLook look = lookOf(currency);
  // A currency without a look leaves the layout's own picture and text.
  if (look.picture.empty()) return;
  layout.setControlScene("<scene>icon", look.picture, true);
  layout.setText("<text>popInfor", tr(look.shortageText));
}

void cShopPopUp::InitShopPopUp(Node* parent, ShopPopupType type, const _ITEM_INFO* item, bool sale) {
  // None is 0 and wraps round to the largest size_t, which the range check refuses, as it does a
  // type past AcceptMail. AcceptMail is 9 and takes index 8, "shopGiftAccept".
  const auto layout = static_cast<size_t>(type) - 1;
  if (layout >= kLayouts.size() || !initWithMultiSceneOfFile(kLobbyPopupFile, kLayouts[layout])) return;
  setParentScene(parent);
  setPopupType(type);
  if (item) itemId_ = +item->id;
  setSale(sale);
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cShopPopUp::OnCommand);
  UpdatePopUpInfo();
}

// Looked up at each call, so the result can be null although an id is set.
const _ITEM_INFO* cShopPopUp::getItemInfo() const { return itemId_ ? global().GetItemInfo(*itemId_) : nullptr; }

void cShopPopUp::UpdatePopUpInfo() {
  // These two come before the test for an item, because they can do without one.
  if (getPopupType() == ShopPopupType::AcceptMail) return fillMail();
  if (getPopupType() == ShopPopupType::CoinsShort) return showShortage(*this, Currency::Coins);
  if (!getItemInfo()) return;
  const _ITEM_INFO& item = *getItemInfo();
  showItemIcon(item);
  switch (getPopupType()) {
    case ShopPopupType::Buy:
    case ShopPopupType::BuyWithChoice: return fillConfirmation(item);
    case ShopPopupType::CannotPay: return showShortage(*this, currencyOf(item));
    case ShopPopupType::Success: return setText("<text>popInfor_1", itemName(item));
    case ShopPopupType::ChooseFriend: return fillFriendChoice(item);
    case ShopPopupType::GiftSent: return fillGiftSent(item);
    default: return;
  }
}

void cShopPopUp::fillConfirmation(const _ITEM_INFO& item) {
  const std::string name = itemName(item);
  formatControlText("<text>popTitle", name);
  const bool earnsPoints = hasSocialPoints() && item.socialPoints > 0;
  setText("<text>popInfor", earnsPoints ? trf(kBuyForPointsText, name, +item.socialPoints) : trf(kBuyText, name));
  setText("<text>popBtnText2", cUtil::NumToMoney(coinPriceOf(item)));
  setControlCosts("<btn>okBtn");
  setControlCosts("<btn>okBtn2");

  const bool isDice = item.type == ItemType::Dice;
  // A dice on sale costs coins at any level. Without a sale the level decides: with moneySaleLevel
  // 20, a player at level 15 sees coinPriceOf() and the coin icon, and a player at level 20 sees
  // the catalogue's price in Money.
  if (isDice && (getSale() || currencyOf(item) == Currency::Coins)) {
    showPrice(cUtil::NumToMoney(getSale() ? +item.saleCoinPrice : coinPriceOf(item)), Currency::Coins);
  } else {
    showPrice(priceText(item, !isDice && item.shopCategory == ShopCategory::Coins), currencyOf(item));
  }
}

void cShopPopUp::showPrice(std::string_view text, Currency currency) {
  setText("<text>popBtnText", text);
  if (const auto icon = lookOf(currency).popupIcon; !icon.empty()) setControlScene("<_scene>icon_", icon);
}

void cShopPopUp::showItemIcon(const _ITEM_INFO& item) {
  cUtil::AddItemIcon(getControl("<layer>itemicon"), item.iconScene, kNoTag, false);
}

void cShopPopUp::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cShopPopUp> kCommands{
      {"<btn>closeBtn", &cShopPopUp::CloseShopPopUp},
      {"<btn>okBtn", &cShopPopUp::confirm},
      {"<btn>okBtn2", &cShopPopUp::payWithCoins},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cShopPopUp::confirm() {
  closeEventPopupOpener();
  // There is no request that sends a gift, so a chosen recipient leads nowhere.
  const bool hasRecipient = global().GetFriendInfo(global().getSelectGiftFriendUID()) != nullptr;
  if (getPopupType() == ShopPopupType::ChooseFriend && hasRecipient) return;

  CloseShopPopUp();
  switch (getPopupType()) {
    case ShopPopupType::Buy:
      if (hasGoods()) requestPurchase(*getItemInfo(), getSale());
      return;
    case ShopPopupType::BuyWithChoice: return payWithMoney();
    case ShopPopupType::CannotPay:
      // An item that is no longer in the catalogue has no currency to ask for, hence
      // ShopState::None.
      return leadToShop(getItemInfo() ? shopStateSelling(currencyOf(*getItemInfo())) : ShopState::None);
    case ShopPopupType::CoinsShort: return leadToShop(shopStateSelling(Currency::Coins));
    case ShopPopupType::AcceptMail: return acceptMail();
    default: return;
  }
}

void cShopPopUp::payWithMoney() {
  if (!hasGoods()) return;
  // checkMoney() answers true when the player cannot pay; its flag asks about coins instead of
  // money.
  if (cUtil::checkMoney(getItemInfo(), false)) return showInstead(ShopPopupType::CannotPay);
  requestPurchase(*getItemInfo(), getSale());
}

void cShopPopUp::payWithCoins() {
  closeEventPopupOpener();
  // The second button counts in the popup with a choice and is ignored in the others.
  if (getPopupType() != ShopPopupType::BuyWithChoice || !hasGoods()) return;
  if (cUtil::checkMoney(getItemInfo(), true)) {
    // confirm() has closed the popup before payWithMoney() runs, but here it is still open and is
    // closed before the notice appears.
    CloseShopPopUp();
    return showInstead(ShopPopupType::CoinsShort);
  }
  // The popup stays until the reply replaces it, and must not buy again meanwhile.
  setControlEnabled("<btn>okBtn", false);
  setControlEnabled("<btn>okBtn2", false);
  requestPurchase(*getItemInfo(), getSale(), true);
}

void cShopPopUp::showInstead(ShopPopupType type) {
  // Works for the dice inventory alone: with another parent, or one that is gone, no second popup
  // opens.
  if (auto* dice = dynamic_cast<cInventoryDiceScene*>(getParentScene().get())) dice->ShowPopUp(type, getItemInfo());
}

void cShopPopUp::leadToShop(ShopState target) {
  if (auto* shop = dynamic_cast<cShopScene*>(getParentScene().get())) {
    // The page being left is recorded before UpdateState() changes it, so that the way back leads
    // to it.
    global().AddPrevScene(SCENE::Shop, shop->returnState());
    shop->UpdateState(target);
  } else if (getParentSceneID() == SCENE::InventoryDice) {
    // From the dice inventory the shop is another scene, so the inventory is recorded and the
    // popup removed before the shop opens. From other screens nothing happens.
    global().AddPrevScene(SCENE::InventoryDice);
    removeFromParent();
    openShop(target);
  }
}

void cShopPopUp::closeEventPopupOpener() {
  // An event popup that opened this one closes along with the answer; a parent of another type is
  // left alone.
  if (auto* event = dynamic_cast<cEventPopup*>(getParentScene().get())) event->closePopup();
}

bool cShopPopUp::hasGoods() const { return getItemInfo() && getItemInfo()->type != ItemType::None; }

}  // namespace quenza
