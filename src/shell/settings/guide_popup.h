// The lobby's "how to play" popup, which offers the board tutorial.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cGuidePopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cGuidePopup, node, InitGuide)
  bool InitGuide();

 private:
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
