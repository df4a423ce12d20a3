// The tints that tell the six player colours apart on a piece.
#pragma once

namespace quenza {

class CCVxSprite;

// Each tints one track of the multi-scene that the sprite shows, and ignores what is no player colour.
void tintPiece(CCVxSprite& activity, int colour);
void tintGhost(CCVxSprite& activity, int colour);
void tintFaceFrame(CCVxSprite& frame, int colour);

}  // namespace quenza
