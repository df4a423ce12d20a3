// The ways a piece gets from one square to another. None of them sets off what the square brings.
#pragma once

#include "protocol/game/turn_records.h"
#include "server/game/rules/table.h"

namespace quenza::server {

// A piece that goes forwards over the start, or onto it, draws its salary.
Task<> walk(Table& table, int seat, int square, MoveKind kind = MoveKind::Walk);
Task<> walkBackwards(Table& table, int seat, int square);
// Straight there, without salary.
Task<> carry(Table& table, int seat, int square, ForcedMoveKind kind = ForcedMoveKind::Fly);
Task<> carryAll(Table& table, Seats seats, int square);

// Puts a piece on a square, which keeps it there if it is the island or the world tour. The caller reports the move.
void setDown(Table& table, int seat, int square);

}  // namespace quenza::server
