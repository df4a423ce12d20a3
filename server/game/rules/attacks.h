// The chance cards that are aimed at squares.
#pragma once

#include "server/game/rules/table.h"

namespace quenza::server {

Task<> aimCard(Table& table, int seat, ChanceCard card);

// Lays a blackout, a sandstorm or an epidemic on an owned square.
void afflict(Table& table, int attacker, int square, ChanceCard affliction);

}  // namespace quenza::server
