// What comes before the first turn.
#pragma once

#include "server/game/rules/table.h"

namespace quenza::server {

Task<> drawPlayOrder(Table& table);
// Gives the time for which the clients hold the first turn back while they show the festivals.
Millis openFestivals(Table& table);

}  // namespace quenza::server
