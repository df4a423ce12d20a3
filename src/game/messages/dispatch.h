// The way from a server message to its handler. Anything but Dropped and Declined releases a tutorial that waits.
#pragma once

#include "protocol/message_table.h"

namespace quenza {

class CSceneGame;

// The start of a game, its refresh, scores and chat. These are handled in every scene.
Dispatch dispatchSessionMessage(CSceneGame& scene, Packet& packet);
// All that happens on the board, from the play order to game over. Declined when no game runs.
Dispatch dispatchBoardMessage(CSceneGame& scene, Packet& packet);

}  // namespace quenza
