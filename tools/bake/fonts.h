// Text as SVG outlines and emoji as bitmaps, straight from the game's font files. That keeps baked art independent of
// the machine's font configuration, and librsvg would draw colour emoji black.
#pragma once

#include <string>
#include <string_view>

#include "bitmap.h"

namespace quenza::bake {

struct TextOutline {
  std::string path;  // SVG path data, starting on the baseline at the origin
  double width = 0;
};

// Both throw for a character that the fonts lack.
TextOutline outlineText(std::string_view utf8, double size);
Bitmap emojiBitmap(std::string_view utf8);

}  // namespace quenza::bake
