// The two games within the game.
#pragma once

#include "server/game/rules/table.h"

namespace quenza::server {

// High or low: up to three guesses, each of which doubles the stake.
Task<> playBonusGame(Table& table, int seat);
// A roulette decides whom a stroke of luck, good or bad, hits.
Task<> playDrawGame(Table& table, int seat);

}  // namespace quenza::server
