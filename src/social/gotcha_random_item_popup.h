// Offers the gift boxes that gift points earn.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cGotchaRandomItemPopup : public Layer {
 public:
  QZ_NODE(cGotchaRandomItemPopup)
  bool init() { return false; }  // TODO(social)
  void setTiketNum(int) {}       // TODO(social)
};

}  // namespace quenza
