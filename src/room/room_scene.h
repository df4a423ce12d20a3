// The screen on which the players of a room wait for their game.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

class cRoomScene : public cSceneBase {
 public:
  void SetChatMsg(int64_t /*uid*/, std::string_view /*text*/) {}  // TODO(room)
};

}  // namespace quenza
