// Congratulates on a card that has reached its top level, and leads on to the lucky item that it gives.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cMaxEnchantMsgPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cMaxEnchantMsgPopup)
  void initMaxEnchantMsgPopup();
  void onCommand(Node* sender, const std::string& command) override;
};

}  // namespace quenza
