// The players of the running game, each with what stands for them on the screen.
#pragma once

#include <vector>

namespace quenza {

class CObjectPlayer;
class cPlayer;
class CUIHud;

struct SeatedPlayer {
  int seat = 0;  // the client's
  cPlayer* record = nullptr;
  CObjectPlayer* piece = nullptr;  // these two are null when their art is missing
  CUIHud* panel = nullptr;
};

// The occupied seats in order; none without a board.
std::vector<SeatedPlayer> seatedPlayers();
// Null for an empty seat, and for what is no seat.
CObjectPlayer* pieceOnSeat(int seat);
// As the piece knows it. A seat's record may still hold the mark of an earlier game.
bool isBankrupt(int seat);

}  // namespace quenza
