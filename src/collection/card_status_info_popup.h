// Explains a card's abilities.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cCardStatusInfoPopup : public Layer {
 public:
  QZ_NODE(cCardStatusInfoPopup)
  bool init() { return false; }    // TODO(collection)
  void InitCardStatusInfo(int) {}  // TODO(collection)
};

}  // namespace quenza
