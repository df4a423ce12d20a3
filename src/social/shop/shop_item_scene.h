// One item's card in the shop: icon, name, price and the badges of a sale. A currency's card has a back, with the
// description.
#pragma once

#include "rules/item_info.h"
#include "social/shop/offers.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

class cShopScene;
struct _EVENT_STORE_INFO;

// In the order in which the shop shows them.
inline constexpr ShopCategory kShopCategories[]{ShopCategory::Coins, ShopCategory::Money, ShopCategory::Clovers,
                                                ShopCategory::CardPacks};

class cShopItemScene : public Layer {
 public:
  QZ_NODE(cShopItemScene)
  // A null item leaves the card empty. In `friendGiftMode` a press only selects the item.
  void InitItemShop(const _ITEM_INFO* item, cShopScene* shop, bool friendGiftMode);

  // True when the player can NOT pay for the item.
  bool CheckMoney() const;
  bool CheckGiftButtonVisible() const;

  QZ_PROPERTY(CCVxUILayerEx*, UILayer);
  QZ_PROPERTY(CCVxUILayerEx*, UILayerBack);
  QZ_PROPERTY(cShopScene*, ShopScene);
  QZ_PROPERTY(const _ITEM_INFO*, ItemInfo);
  QZ_PROPERTY(bool, IsNew);
  QZ_PROPERTY(bool, IsHot);
  QZ_PROPERTY(int64_t, BonusDuration);  // what a sale adds to the item's amount
  QZ_PROPERTY(bool, IsFriendGiftMode);

 private:
  void buildSides(const _ITEM_INFO& item);
  CCVxUILayerEx* addSide(std::string_view layout);
  void fill(const _ITEM_INFO& item);
  void showSale(const _EVENT_STORE_INFO& sale);
  void moveIntoButton(std::string_view badge);
  void ShowContentFront(bool shown);
  void ShowContentBack(bool shown);

  void OnCommand(Node* sender, const std::string& command);
  void offer(ShopPopupType type);

  // The flip: one side's button folds, then the other's unfolds.
  void turnToBack();
  void EndAniFront1();
  void EndAniFront2() { ShowContentBack(true); }
  void turnToFront();
  void EndAniBack1();
  void EndAniBack2() { ShowContentFront(true); }
  void scaleButton(Node* button, float from, float to, void (cShopItemScene::*then)());
  Node* frontButton() const;
  Node* backButton() const;
};

}  // namespace quenza
