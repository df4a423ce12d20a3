// The shop's questions and notices about one item, which other screens show too.
#pragma once

#include <optional>

#include "social/shop/offers.h"
#include "state/scene_id.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cFriendInfo;
class cMailBoxInfo;
class cSceneBase;

class cShopPopUp : public CCVxPopupEx {
 public:
  QZ_NODE(cShopPopUp)

  // `item` may be null. With `sale`, a dice is bought at the dice test's price. AcceptMail shows the mail that
  // cGlobal::getSelectGiftOwnedMailUid() names.
  void InitShopPopUp(Node* parent, ShopPopupType type, const _ITEM_INFO* item, bool sale = false);
  void SelectGiftFriend(std::string_view uid);
  void CloseShopPopUp() { closePopup(); }

  QZ_PROPERTY(SCENE, ParentSceneID, SCENE::None);
  QZ_PROPERTY(WeakRef<Node>, ParentScene);
  QZ_PROPERTY(ShopPopupType, PopupType, ShopPopupType::None);
  QZ_PROPERTY(bool, Sale);
  const _ITEM_INFO* getItemInfo() const;

 private:
  void UpdatePopUpInfo();
  void fillConfirmation(const _ITEM_INFO& item);
  void showPrice(std::string_view text, Currency currency);
  void showItemIcon(const _ITEM_INFO& item);

  void OnCommand(Node* sender, const std::string& command);
  void confirm();
  void payWithMoney();
  void payWithCoins();
  void showInstead(ShopPopupType type);
  void leadToShop(ShopState target);
  void closeEventPopupOpener();
  bool hasGoods() const;

  // Gifts and mail (shop_pop_up_gifts.cpp).
  void fillFriendChoice(const _ITEM_INFO& item);
  void fillGiftSent(const _ITEM_INFO& item);
  void showFriend(std::string_view nameControl, const cFriendInfo& person);
  void fillMail();
  void showSpGotchaReceiveMail(const cMailBoxInfo* mail);
  static void acceptMail();

  std::optional<int> itemId_;  // the popup may outlive the loaded catalogue
};

// What the screens' ShowPopUp functions share: the popup opens over the screen's root, in place of the last one.
void showShopPopUp(cSceneBase& screen, ShopPopupType type, const _ITEM_INFO* item, bool sale = false);
// For a price that is no longer true.
void closeQuestionAbout(cSceneBase& screen, int itemId);

// Fills the controls of the layout "shopGoStore".
void showShortage(CCVxUILayer& layout, Currency currency);

}  // namespace quenza
