// A layer that shows its descendants through a window, as lists do. Buttons inside it react only where they can be
// seen, and never keep a touch from it, whichever of them the dispatcher happens to ask first.
#pragma once

#include "engine/layer.h"

namespace quenza {

class TouchWindow : public Layer {
 public:
  // The nearest window among the node's ancestors, or null.
  static TouchWindow* around(const Node* node) {
    for (Node* ancestor = node->getParent(); ancestor; ancestor = ancestor->getParent()) {
      if (auto* window = dynamic_cast<TouchWindow*>(ancestor)) return window;
    }
    return nullptr;
  }

  virtual bool showsPoint(Vec2 worldPoint) const = 0;
  // Whether it has claimed the touch in progress.
  virtual bool isFollowingTouch() const { return false; }
};

}  // namespace quenza
