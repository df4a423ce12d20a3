// One of the four seats of a room: the server's record of the player, and what the player has in this game.
#pragma once

#include <cstdint>

#include "protocol/seat_state.h"
#include "protocol/user_info.h"

namespace quenza {

class cPlayer {
 public:
  // These forget the player; the seat keeps its numbers.
  void Reset() { *this = {.serverSeat = serverSeat, .clientSeat = clientSeat}; }
  void Clear() { Reset(); }
  // Forgets the client seat too.
  void ClearPlayerProcess() { *this = {.serverSeat = serverSeat}; }
  void SetNewPlayer(const USERINFO& newUser) {
    *this = {.user = newUser, .serverSeat = serverSeat, .clientSeat = clientSeat};
  }
  void SetPlayerNum(int seat) { clientSeat = seat; }

  void ChanceCardDel(int card) {
    if (state.heldCard == card) state.heldCard = 0;
  }
  // 0 to 5: the server seat, or the team's colour in a team game.
  int GetPlayerColor() const;
  int64_t GetHaveCoin() const { return user.coins(); }

  USERINFO user{};
  int serverSeat = 0;
  int clientSeat = 0;
  SeatState state{};

  // Kept for the local player only.
  int doublesInARow = 0;
  int diceBoosterCount = 0;
  int oddEvenUsesAtStart = 0;
};

}  // namespace quenza
