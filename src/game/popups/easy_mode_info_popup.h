// The tips that slide in from the left in easy mode.
#pragma once

#include "engine/node.h"

namespace quenza {

// A tip's number is also the tag of its slide.
enum class EasyTip { None = -1, Throw = 218, ThirdDouble = 219, RivalResort = 224, Island = 225 };
enum class EasyTipMode { Show, Stop, Reset, Touched };

// TODO(advisor): no slide is shown yet.
class cEasyModeInfoPopup {
 public:
  static Node* ShowEasyModeInfoPopup(Tag /*tip*/, EasyTipMode = EasyTipMode::Show, bool /*flag*/ = false) {
    return nullptr;
  }
};

}  // namespace quenza
