// Whole games between computer players, on the rules alone.
#pragma once

#include "server/game/rules/game.h"

namespace quenza::server {

const RuleBook& bakedRules();

// Successive seeds go through every map, stake and number of players, teams included. Some players carry abilities
// and lucky items.
GameSetup variedSetup(uint64_t seed);

}  // namespace quenza::server
