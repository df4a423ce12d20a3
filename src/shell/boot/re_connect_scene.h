// Shown after a lost connection while the client logs in again as the same player. The lobby carries that login
// through, and the platform bridge then returns to the screen that was left.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

class cReConnectScene : public cSceneBase {
 public:
  QZ_SCREEN(cReConnectScene, SCENE::Reconnect)
  bool init();
  void StartScene() override;

 private:
  void StartReConnect();

  CCVxUILayerEx* uiLayer_ = nullptr;
};

}  // namespace quenza
