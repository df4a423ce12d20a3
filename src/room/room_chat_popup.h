// The chat view of a room and of a running game.
#pragma once

#include <string_view>

#include "engine/layer.h"

namespace quenza {

class CTextField;

// TODO(room): it shows nothing yet.
class cRoomChatPopup : public Layer {
 public:
  QZ_NODE(cRoomChatPopup)
  bool InitChatPopup() { return true; }
  void ShowChat(bool /*open*/) {}
  void AddChat(bool /*mine*/, std::string_view /*name*/, std::string_view /*text*/, std::string_view /*account*/) {}
  CTextField* getTextField() const { return nullptr; }
};

}  // namespace quenza
