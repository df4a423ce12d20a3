// Shows one glyph of a multi-scene whose tracks are, in order, the ten digits, the comma, "K" and "M".
#pragma once

#include "ui/sprite.h"

namespace quenza {

class CCVxSpriteNumber : public CCVxSprite {
 public:
  CCVxSpriteNumber();
  QZ_CREATOR(CCVxSpriteNumber, spriteWithFile, initWithFile)

  // 'B' is a blank; a character without a glyph changes nothing.
  void SetNumber(char character);
  // The glyph's track, or -1.
  int GetNumber() const { return glyph_; }

  static void RemoveChildObject(Node* node);

 private:
  void drawingSceneNumCallback(Node* sender, XDRAWINGSCENEDESC& entry) const;

  int glyph_ = -1;
};

}  // namespace quenza
