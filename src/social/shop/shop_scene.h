// The shop: its four categories, or the item cards of one. It also concludes every purchase, whichever screen began
// it (shop_scene_replies.cpp).
#pragma once

#include "shell/scene_base.h"
#include "social/shop/offers.h"

namespace quenza {

class cShopPopUp;
struct GiftSentReply;
struct SC_RESULT_BUY_QUENZA_ITEM;

class cShopScene : public cSceneBase {
 public:
  QZ_SCREEN(cShopScene, SCENE::Shop)
  bool init();

  void StartScene() override;
  void OnReceive(Packet& packet) override;
  void keyBackClicked() override;
  int returnState() const override { return static_cast<int>(getState()); }

  QZ_PROPERTY(ShopState, State, ShopState::None);
  void UpdateState(ShopState state);
  // Replaces the open popup, except that a second confirmation leaves the first in place.
  void ShowPopUp(ShopPopupType type, const _ITEM_INFO* item, bool sale = false) override;
  void SelectGiftFriend(std::string_view uid);

 private:
  enum class Child { List = 0, Coupon = 1, PopUp = 2, CouponPage = 3 };

  void addCornerButton(std::string_view layout, Vec2 position, Tag tag);
  Node* makeCategories();
  Node* makeShelf(ShopState state);
  cShopPopUp* openPopUp() const;

  void OnCommand(Node* sender, const std::string& command);
  void OnLobbyBackBtn();
  void leave();
  void showCouponPage();
  void showCardInfo();

  void onItemBought(const SC_RESULT_BUY_QUENZA_ITEM& reply);
  void onGiftSent(const GiftSentReply& reply);
};

// Opens a shop popup over the current screen, in that screen's way. Those without an info bar, such as a game, get
// none.
void showShopPopUpHere(ShopPopupType type, const _ITEM_INFO* item, bool sale = false);

}  // namespace quenza
