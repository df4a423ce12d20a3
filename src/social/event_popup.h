// The full-screen notice of an event, laid over the current scene by cUtil::showEventPopup().
#pragma once

#include "ui/node.h"

namespace quenza {

enum class eventType { DiceEvent = 0, RecommendedItem = 2 };

// The free-charge popup takes the same place on the scene.
inline constexpr int kEventPopupTag = 1500;

class cEventPopup : public CCVxLayer {
 public:
  QZ_NODE(cEventPopup)

  void showPopup(eventType /*page*/) {}  // TODO(social)
  void closePopup() { removeFromParent(); }
};

}  // namespace quenza
