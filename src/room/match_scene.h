// The choice of map, mode and number of players.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

class cMatchScene : public cSceneBase {
 public:
  int getMulti() const { return 0; }  // TODO(room)
};

}  // namespace quenza
