// The draw among gift boxes.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cFreeRondomBoxChoicePopup : public Layer {
 public:
  QZ_NODE(cFreeRondomBoxChoicePopup)
  bool init() { return false; }                    // TODO(social)
  void GettedItem(int /*id*/, bool /*isItem*/) {}  // TODO(social)
};

}  // namespace quenza
