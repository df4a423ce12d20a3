// Says that a currency is short and offers the way to the shop, from any screen. cSceneManager::BuildGotoShop() opens
// it.
#pragma once

#include "rules/item_info.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cGotoShopPopUp : public CCVxPopupEx {
 public:
  QZ_NODE(cGotoShopPopUp)
  bool init();
  void InitGotoShopPopUp(Currency lacking);

  QZ_PROPERTY(Currency, CurrencyType, Currency::None);

 private:
  void OnCommand(Node* sender, const std::string& command);
  void goShopping();
};

}  // namespace quenza
