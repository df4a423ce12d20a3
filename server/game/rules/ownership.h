// What follows when squares change hands: monopolies, the threat of a win, and the win itself.
#pragma once

#include "server/game/rules/table.h"

namespace quenza::server {

// Shows what has been built on a square. A tourist square opens as a resort of the first level.
void reportBuilding(Table& table, int seat, int square);
// Frees a square, moving the olympic games out first. The caller reports the square's new state.
void vacate(Table& table, int square);
// Marks and unmarks colour groups. True when a new monopoly has formed.
bool updateMonopolies(Table& table);
// To be awaited once the player's side holds a square that it did not hold. It may end the game.
Task<> afterGaining(Table& table, int seat, int square);

// The win that the player's side has, counting `gained` as its own too; EndKind::None without one.
EndKind winningSet(const GameState& state, int seat, int gained = kNoSquare);
// How many squares of a set the player's side lacks.
int missingFrom(const GameState& state, int seat, const Squares& set, int gained = kNoSquare);

}  // namespace quenza::server
