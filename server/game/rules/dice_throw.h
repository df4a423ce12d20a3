// A throw of the dice, from the roll button to the faces, with what items and abilities do to it.
#pragma once

#include "protocol/game/turn_records.h"
#include "server/game/rules/table.h"

namespace quenza::server {

// A player who is held on the island gets away only with a double.
Task<Dice> throwDice(Table& table, SScThrowOffer offer, Millis leadIn = 0);

}  // namespace quenza::server
