// Tells of the free top-up of money. It takes the place of the event popup, so cUtil::closeEventPopup() closes it too.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cFreeChargePopup : public CCVxPopupEx {
 public:
  QZ_NODE(cFreeChargePopup)
  bool init();

 private:
  void OnCommand();
};

}  // namespace quenza
