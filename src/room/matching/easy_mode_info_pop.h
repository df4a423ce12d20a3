// Explains how easy mode differs from the other stakes.
#pragma once

#include "lobby/popups/lobby_popup.h"

namespace quenza {

class cEasyModeInfoPop : public AcknowledgedPopup {
 public:
  QZ_NODE(cEasyModeInfoPop)
  bool init();
};

}  // namespace quenza
