// The player's dice.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

class cInventoryDiceScene : public cSceneBase {
 public:
  void UpdateEquipDice(bool) {}  // TODO(collection)
  void UpdateDiceScene() {}      // TODO(collection)
};

}  // namespace quenza
