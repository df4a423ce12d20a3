// What stays with a player or a square for a while: the held card, buffs and afflictions.
#pragma once

#include "protocol/game/card_records.h"
#include "server/game/rules/table.h"

namespace quenza::server {

using Buff = WireBool SeatBuffs::*;

void holdCard(Table& table, int seat, ChanceCard card);
// `attack` is the card that this one answers, if any.
void useHeldCard(Table& table, int seat, int square, ChanceCard attack = ChanceCard::None);

void giveBuff(Table& table, int seat, Buff buff);
// True when the player had it.
bool spendBuff(Table& table, int seat, Buff buff);

// An affliction counts the turns of the square's owner that it still lasts.
inline constexpr uint8_t kAfflictionTurns = 3;
void easeAfflictions(Table& table, int seat);

}  // namespace quenza::server
