// Packs bitmaps onto small texture pages. Neighbours in the list share a page: they mostly belong to one layout, and
// the game decodes only the pages that it draws.
#pragma once

#include <span>
#include <vector>

#include "bitmap.h"

namespace quenza::bake {

constexpr int kPageSide = 2048;
// Each bitmap is surrounded by a copy of its edge, so that filtering never reads a neighbour.
constexpr int kAtlasBorder = 1;
constexpr int kMaxBitmapSide = kPageSide - 2 * kAtlasBorder;

struct Placement {
  int page = 0;
  int x = 0;
  int y = 0;
};

struct Atlas {
  std::vector<Bitmap> pages;
  std::vector<Placement> placements;  // in the order of the bitmaps
};

// No bitmap may be empty or have a side above kMaxBitmapSide.
Atlas packAtlas(std::span<const Bitmap> bitmaps);

}  // namespace quenza::bake
