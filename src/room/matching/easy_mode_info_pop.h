// Explains how easy mode differs from the other stakes.
#pragma once

#include "widgets/plain_popup.h"

namespace quenza {

class cEasyModeInfoPop : public AcknowledgedPopup {
 public:
  QZ_NODE(cEasyModeInfoPop)
  bool init();
};

}  // namespace quenza
