// Shows the prize of a gift box, and offers another of the same grade for coins.
#pragma once

#include "social/gift_boxes/box_prize.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cFreeRondomBoxResultPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cFreeRondomBoxResultPopup)
  bool init();

  void SetIcon(const BoxPrize& prize, eFreeRandomBox type);
  void OnCommand(Node* sender, const std::string& command);

 private:
  eFreeRandomBox boxType_ = eFreeRandomBox::Normal;
};

}  // namespace quenza
