// The overlay on which a tutorial or guide shows its messages, arrows and masks.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cScriptLayer : public Layer {
 public:
  static cScriptLayer* createScriptLayer() { return nullptr; }  // TODO(script)
};

}  // namespace quenza
