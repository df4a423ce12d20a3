// The choice of stake.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

class cMatchModeScene : public cSceneBase {
 public:
  void SelectSeed(int) {}      // TODO(room)
  void UpdateTicketCount() {}  // TODO(room)
};

}  // namespace quenza
