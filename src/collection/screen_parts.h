// Small things that the screens of cards, dice and lucky items do alike.
#pragma once

#include <string_view>

#include "ui/popup.h"

namespace quenza {

// Back to the room that the player came from, or else to the lobby.
void leaveCollection();

// `colorKey` is a string id, whose entry has the colour.
void setColoredText(CCVxUILayer& layout, std::string_view label, std::string_view text, std::string_view colorKey);
// The glow and the arrow of a sort button.
void showSortMark(CCVxUILayer& layout, std::string_view glow, std::string_view arrow, bool active, bool descending);
// Darkens the screen more than a popup does, and at once, for the reveal of a card.
void dimForReveal(CCVxPopup& popup);

// A bubble around the text, where its layout puts it. Any touch closes it.
CCVxPopup* makeBubble(std::string_view file, std::string_view layout, std::string_view text);
// A bubble that also lets the touch through to what lies below.
CCVxPopup* makeHint(std::string_view file, std::string_view layout, std::string_view textId);

}  // namespace quenza
