// Who is ahead, and in which order a finished game ranks its players.
#pragma once

#include "server/game/rules/game_state.h"

namespace quenza::server {

// The player whose side is worth most. Ties go to whoever moves first.
int leaderAmong(const GameState& state, const Seats& seats);
// By seat, 0 for the winner. In a team game the teams rank 0 and 1.
std::array<int, kMaxSeats> finalRanks(const GameState& state);

}  // namespace quenza::server
