// Sets text into lines. Lengths are multiples of the text's size, from the start of the first baseline, y up.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "render/font_face.h"
#include "render/vx_font.h"

namespace quenza {

struct TextLayout {
  // A line reaches as far above its capitals as below its baseline, so that centring it centres them.
  static constexpr float kAscent = 0.9f;
  static constexpr float kDescent = 0.2f;
  static constexpr float kLineHeight = 1.25f;

  struct PlacedGlyph {
    Glyph glyph;
    Vec2 pen;
  };

  std::vector<PlacedGlyph> glyphs;
  Rect bounds;
  bool splitsWord = false;  // a word was wider than the box
};

// Line breaks always start a new line. With a box, lines also wrap at blanks, after hyphens and round CJK characters.
TextLayout layOutText(FontFace& face, std::string_view text, const std::optional<VxTextBox>& box);

// Control characters, joiners and variation selectors take no room.
bool isInvisibleCharacter(char32_t character);

}  // namespace quenza
