// Playing a held card against a toll or an attack.
#pragma once

#include "protocol/game/card_records.h"
#include "server/game/rules/table.h"

namespace quenza::server {

// Asks the player named in the offer. True when the card was played and the opponent's luck did not undo it.
Task<bool> offerDefence(Table& table, SScDefenceOffer offer, int opponent);

}  // namespace quenza::server
