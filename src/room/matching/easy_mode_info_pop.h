// Explains how easy mode differs from the other stakes.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cEasyModeInfoPop : public CCVxPopupEx {
 public:
  QZ_NODE(cEasyModeInfoPop)
  bool init();

 private:
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
