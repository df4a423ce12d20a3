// Turns an account into a player: what it pays to enter, and what it brings along.
#pragma once

#include "server/game/match_plan.h"

namespace quenza {
struct RuleBook;
}

namespace quenza::server {

// Takes the clover, the stake's ticket, the boosters' prices and the magic card. A booster that the player cannot pay
// for is left out; whether the player may enter at all is for the caller to say.
PlayerSetup admit(const RuleBook& rules, const MatchPlan& plan, const Entrant& entrant);

}  // namespace quenza::server
