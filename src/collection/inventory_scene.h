// The player's character cards and skins.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

class cInventoryScene : public cSceneBase {
 public:
  void UpdateEquipCard() {}  // TODO(collection)
};

}  // namespace quenza
