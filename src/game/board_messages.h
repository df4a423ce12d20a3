// The server's messages about what happens on the board: arrivals, squares, money, cards and the side games.
#pragma once

#include "protocol/message_table.h"

namespace quenza {

class CSceneGame;

// Called only while there is a board. Anything but Dropped and Declined releases a tutorial that waits.
Dispatch dispatchBoardMessage(CSceneGame& scene, Packet& packet);

}  // namespace quenza
