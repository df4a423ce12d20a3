// Draws laid-out text with glyphs rasterised for the pixels that it covers under the renderer's transform.
#pragma once

#include "render/text_layout.h"

namespace quenza {

void paintText(const TextLayout& layout, Vec2 origin, const VxTextStyle& style);

}  // namespace quenza
