// The hub's panel of what the player takes into a game: the card and the dice in front, their abilities on the back.
#pragma once

#include "ui/ui_layer.h"

namespace quenza {

// `onCommand` hears of a press on the card.
void showEquipment(CCVxUILayer& hub, bool front, const CCVxUILayer::CommandHandler& onCommand);

}  // namespace quenza
