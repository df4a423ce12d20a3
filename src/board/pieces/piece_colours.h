// The tints that tell the six player colours apart on a piece.
#pragma once

#include "render/math.h"

namespace quenza {

class CCVxSprite;

// White for what is no player colour.
VxColorB mainColour(int colour);

// Each tints one track of the multi-scene that the sprite shows, and ignores what is no player colour.
void tintPiece(CCVxSprite& activity, int colour);
void tintGhost(CCVxSprite& activity, int colour);
void tintFaceFrame(CCVxSprite& frame, int colour);

}  // namespace quenza
