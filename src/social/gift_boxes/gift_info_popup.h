// A passing notice of gift points just earned. As it closes, the next one that the lobby has queued takes its place.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cGiftInfoPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cGiftInfoPopup)
  bool init();

  void SetMsg(int way, int points);
  void closePopup(Action* action = nullptr) override;

 private:
  void OutputText();
  void CloseTime() { closePopup(); }

  int way_ = 0;
  int points_ = 0;
};

}  // namespace quenza
