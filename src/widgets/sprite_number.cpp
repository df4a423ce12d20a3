/*
 * Draws one character by letting through only the matching track of a multi-scene.
 */
#include "widgets/sprite_number.h"

namespace quenza {

CCVxSpriteNumber::CCVxSpriteNumber() { drawingSceneTarget({this, &CCVxSpriteNumber::drawingSceneNumCallback}); }

void CCVxSpriteNumber::SetNumber(char character) {
  constexpr std::string_view kGlyphs = "0123456789,KM";
  constexpr char kBlank = 'B';
  if (character == kBlank) {
    glyph_ = -1;
  } else if (const size_t glyph = kGlyphs.find(character); glyph != std::string_view::npos) {
    // The place in kGlyphs is the track: '7' gives 7, ',' gives 10 and 'M' gives 12.
    glyph_ = static_cast<int>(glyph);
  }
}

void CCVxSpriteNumber::RemoveChildObject(Node* node) {
  if (node) node->removeFromParent();
}

void CCVxSpriteNumber::drawingSceneNumCallback(Node*, XDRAWINGSCENEDESC& entry) const {
  // Clears the entry of each other track; at -1 no glyph track matches.
  if (entry.track != glyph_) entry = {};
}

}  // namespace quenza
