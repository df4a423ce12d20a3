// The box of mail and received clovers.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cGiftScene : public Layer {
 public:
  QZ_NODE(cGiftScene)
  bool init() { return false; }  // TODO(social)
  void InitGift() {}             // TODO(social)
  void UpdateList() {}           // TODO(social)
};

}  // namespace quenza
