// Shows for a moment the experience that the player has gained since the last game began, if any.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cGetXPNum : public Layer {
 public:
  QZ_CREATOR(cGetXPNum, node, InitGetXPNum)
  bool InitGetXPNum();

 private:
  void EndExp() { removeFromParent(); }
};

}  // namespace quenza
