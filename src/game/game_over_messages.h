// The server's messages that end a game.
#pragma once

#include "protocol/message_table.h"

namespace quenza {

class CSceneGame;

// Needs a board.
Dispatch dispatchGameOverMessage(CSceneGame& scene, Packet& packet);

}  // namespace quenza
