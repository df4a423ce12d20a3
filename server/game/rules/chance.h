// The chance deck, and the cards that are not aimed at a square.
#pragma once

#include "server/game/rules/table.h"

namespace quenza::server {

Task<> drawChanceCard(Table& table, int seat);

}  // namespace quenza::server
