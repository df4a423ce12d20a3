// Shows the player's gift points and the ways to earn them, and offers the gift boxes that their tickets open.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cGotchaRandomItemPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cGotchaRandomItemPopup)
  bool init();

  // Disables the boxes that so many tickets cannot pay for. It never enables one.
  void setTiketNum(int tickets);
  void OnCommand(Node* sender, const std::string& command);

 private:
  void showGiftPoints();
  void showWays();
  void buySpecialBox();
};

}  // namespace quenza
