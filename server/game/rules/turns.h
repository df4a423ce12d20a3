// The course of a game: rounds of turns, until somebody wins or a limit is reached.
#pragma once

#include "server/game/rules/table.h"

namespace quenza::server {

Task<> playGame(Table& table);

}  // namespace quenza::server
