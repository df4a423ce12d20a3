// What the popups of a game ask about the local player, the squares and the tutorial.
#pragma once

#include <cstdint>
#include <string>

#include "rules/ability.h"
#include "state/room_seats.h"

namespace quenza {

int64_t myCash();
// What that seat's ability takes off a price.
int64_t abilityDiscount(int64_t price, Ability ability, int seat = kMySeat);
// Empty for a square that does not exist.
std::string squareName(int square);

bool scriptOverlayIsUp();
// Tells a running tutorial that the player has answered the popup that it waits for.
void reportAnswerToTutorial();

}  // namespace quenza
