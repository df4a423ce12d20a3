// One kind of dice in the dice screen's list: owned, equipped, or with its prices.
#pragma once

#include "widgets/ui_layer_ex.h"

namespace quenza {

struct _ITEM_INFO;

inline constexpr auto kDiceLayoutFile = "spr/lobby_dice.vxspr";

// Whether the player's level lets money pay for it as well as coins.
bool isSoldForMoney(const _ITEM_INFO& dice);

class cInventoryDiceInfo : public CCVxUILayerEx {
 public:
  // A press equips an owned dice; any other goes to `onShow`.
  QZ_CREATOR(cInventoryDiceInfo, node, InitInvenDice)
  bool InitInvenDice(const _ITEM_INFO& dice, Handler<> onShow);
  void UpdateEquipInfo(int selectedId);

  // That of the money price. Beyond 0 and 255 it makes one of the prices rest.
  QZ_PROPERTY(float, SubUiOpacity, kOpaque);
  QZ_PROPERTY(bool, FadeOutGold, true);

 private:
  void hidePrices();
  void drawCoinPrice(const _ITEM_INFO& dice);
  void drawDirectBuyInfo(const _ITEM_INFO& dice);
  void flickeringDicePrice(float dt);
  void OnCommand(Node* sender, const std::string& command);

  int itemInfoId_ = 0;
  Handler<> onShow_;
  WeakRef<CCVxUILayerEx> prices_;  // the two that take turns
  bool onSale_ = false;
};

}  // namespace quenza
