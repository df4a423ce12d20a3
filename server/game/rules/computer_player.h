// The decisions of a computer player, and of auto play. They change nothing but the random sequence.
#pragma once

#include "protocol/game/card_records.h"
#include "protocol/requests/game_requests.h"
#include "server/game/rules/table.h"

namespace quenza::server {
namespace computer {

// Of squares that must not be empty: the highest toll, and what is worth most and least to the player's plans.
int dearest(const GameState& state, const Squares& squares);
int mostUseful(const GameState& state, int seat, const Squares& squares);
int leastUseful(const GameState& state, int seat, const Squares& squares);

CCS_DONE_THROW_DICE chooseThrow(Table& table, int seat);
IslandChoice chooseEscape(Table& table, int seat, int64_t charge);
// Empty to buy nothing.
stSTRUCT_CELL chooseBuildings(Table& table, int seat, int square);
bool wantsTakeover(Table& table, int seat, int square);
bool wantsToDefend(Table& table, const SScDefenceOffer& offer);
CCS_BETTING_MACAU chooseBet(Table& table, int seat, int round);
// Empty when selling everything would not do.
Squares squaresToSell(const GameState& state, int seat, int64_t shortfall);

// These give kNoSquare to decline.
int chooseFlight(Table& table, int seat, const Squares& choices);
int chooseCityToImprove(Table& table, int seat, const Squares& cities);
int chooseBlackHole(Table& table, int seat);

}  // namespace computer

}  // namespace quenza::server
