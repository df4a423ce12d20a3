// The server's messages of a turn: play order, whose turn it is, dice and moves.
#pragma once

#include "protocol/message_table.h"

namespace quenza {

class CSceneGame;

// Needs a board.
Dispatch dispatchTurnMessage(CSceneGame& scene, Packet& packet);

}  // namespace quenza
