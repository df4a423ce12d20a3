// Arranges exhibits in rows, each over its caption, and draws them into one picture.
#pragma once

#include <optional>
#include <vector>

#include "render/image.h"
#include "tools/gallery/exhibit.h"

namespace quenza::gallery {

struct SheetStyle {
  float scale = 1;
  float width = 1720;  // two screens side by side
  VxColorB background = VxColorB::rgb(0x6b7699);
};

// Shrinks the exhibits when they would make the picture much higher than it is wide. Needs a GL context.
std::optional<Image> drawContactSheet(const std::vector<Exhibit>& exhibits, const SheetStyle& style);

}  // namespace quenza::gallery
