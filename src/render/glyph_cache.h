// Keeps drawn glyphs on shared texture pages. When the pages are full it starts afresh.
#pragma once

#include <map>
#include <memory>
#include <tuple>
#include <vector>

#include "render/font_face.h"
#include "render/texture.h"

namespace quenza {

class GlyphCache {
 public:
  struct Entry {
    const Texture* page = nullptr;  // null for a blank
    Rect source;
    Rect box;  // pixels from the pen, y up
  };

  static GlyphCache& shared();

  // Valid until the next call.
  const Entry& get(const Glyph& glyph, const GlyphRaster& raster);
  void clear();

 private:
  Entry store(const GlyphPicture& picture);
  void makeRoom(int width, int height);

  std::map<std::tuple<int, unsigned, GlyphRaster>, Entry> entries_;
  std::vector<std::unique_ptr<Texture>> pages_;
  // The last page is filled row by row.
  int nextX_ = 0;
  int rowTop_ = 0;
  int rowHeight_ = 0;
};

}  // namespace quenza
