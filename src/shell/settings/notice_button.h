// The lobby's button for the page of game notices.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cNoticeButton : public CCVxPopupEx {
 public:
  QZ_CREATOR(cNoticeButton, node, InitNoticeButton)
  bool InitNoticeButton();
  // Hides the button, and fades it in after the delay.
  void ShowAction(float delay, float fade);

 private:
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
