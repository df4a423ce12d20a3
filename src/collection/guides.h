// What the collection's screens share with the guides that walk a player through them.
#pragma once

#include <string_view>

namespace quenza {

class Node;
enum class OutGameGuide;

bool isGuideRunning();
bool isGuideRunning(OutGameGuide guide);
// While a guide runs it takes every button: true when the command went there.
bool passToGuide(Node* sender, std::string_view command);

// Not within a day of the player's declining it, and not on a visit from a room.
bool mayOfferGuide(std::string_view dailyGate);
// Lays a fresh overlay into `parent`. The script system forgets whatever it was handed before.
void prepareGuide(Node& parent, int depth);
// Runs the script on that overlay. False, with nothing left behind, when it does not load.
bool startGuide(OutGameGuide guide, Node& parent);
void endGuide(Node& parent);

}  // namespace quenza
