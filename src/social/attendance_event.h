// The attendance board.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cAttendanceEvent : public Layer {
 public:
  QZ_NODE(cAttendanceEvent)
  bool init() { return false; }  // TODO(social)
  void showPopup() {}            // TODO(social)
};

}  // namespace quenza
