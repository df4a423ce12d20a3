// The server's messages that start a game or bring it back in line, and those about scores and chat.
#pragma once

#include "protocol/message_table.h"

namespace quenza {

class CSceneGame;

// May be called with or without a board.
Dispatch dispatchSessionMessage(CSceneGame& scene, Packet& packet);

}  // namespace quenza
