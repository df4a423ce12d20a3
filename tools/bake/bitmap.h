// Pixels in memory: drawn from SVG, copied onto atlas pages and encoded as PNG.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace quenza::bake {

// Premultiplied 0xAARRGGBB, top row first, as both cairo and FreeType deliver it.
struct Bitmap {
  int width = 0;
  int height = 0;
  std::vector<uint32_t> pixels;

  Bitmap(int w, int h) : width(w), height(h), pixels(static_cast<size_t>(w) * h) {}

  uint32_t& at(int x, int y) { return pixels[static_cast<size_t>(y) * width + x]; }
  uint32_t at(int x, int y) const { return pixels[static_cast<size_t>(y) * width + x]; }
};

// Draws a whole SVG document into that many pixels. Throws if it is malformed.
Bitmap renderSvg(std::string_view document, int width, int height);

// `zoom` times as wide and high. Edges between flat colours stay about as narrow, in pixels, as they were.
Bitmap enlargeSharply(const Bitmap& bitmap, int zoom);

// The left, top, right and bottom edge of what can be seen of it; all 0 if nothing can.
std::array<int, 4> visibleBox(const Bitmap& bitmap);

// With straight alpha, and compressed for speed rather than size.
std::string encodePng(const Bitmap& bitmap);

// The bitmap as a `data:` address for an SVG <image>.
std::string toDataUri(const Bitmap& bitmap);

}  // namespace quenza::bake
