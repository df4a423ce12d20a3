// Tells of gift points just earned.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cGiftInfoPopup : public Layer {
 public:
  QZ_NODE(cGiftInfoPopup)
  bool init() { return false; }                // TODO(social)
  void SetMsg(int /*way*/, int /*points*/) {}  // TODO(social)
};

}  // namespace quenza
