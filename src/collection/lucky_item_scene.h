// The player's lucky items.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

class cLuckyItemScene : public cSceneBase {
 public:
  void UpdateSkillItemList() {}  // TODO(collection)
};

}  // namespace quenza
