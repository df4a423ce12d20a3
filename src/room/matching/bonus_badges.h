// The badges that the running bonus-time events put on the stake buttons.
#pragma once

namespace quenza {

class Node;

// Several events take turns on the button.
void addBonusBadges(Node& button);

}  // namespace quenza
