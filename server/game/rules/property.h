// Cities and tourist squares: buying and building, tolls and takeovers.
#pragma once

#include "server/game/rules/table.h"

namespace quenza::server {

Task<> visitProperty(Table& table, int seat, int square);
// For a square that is free or belongs to the player's side. Says so when the player cannot afford anything.
Task<> offerToBuild(Table& table, int seat, int square);

}  // namespace quenza::server
