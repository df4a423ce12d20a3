// The room's bar of boosters and tickets.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cRoomItemScene : public Layer {
 public:
  QZ_NODE(cRoomItemScene)
  bool init() { return false; }  // TODO(room)
  void UpdateRoomMoney() {}      // TODO(room)
};

}  // namespace quenza
