// Draws a layout's text control as the game would show it before any code has set it.
#pragma once

#include <string_view>

#include "render/sprite_data.h"

namespace quenza::gallery {

inline constexpr std::string_view kFontFile = "font/msyh.ttf";

// A control without a string id shows its own name, so that its place and style can be judged.
void drawLayoutText(std::string_view trackName, const XScript& script);

}  // namespace quenza::gallery
