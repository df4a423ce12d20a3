#include "render/glyph_cache.h"

#include <algorithm>

#include "render/renderer.h"

namespace quenza {
namespace {

constexpr int kPageSide = 1024;
// A transparent rim, drawn with the glyph, gives turned and scaled text smooth edges.
constexpr int kRim = 1;

// Text that grows or shrinks fills any number of pages, so there are only as many as a screen of this size can need.
std::size_t pageLimit() {
  const Size screen = Renderer::shared().viewport().pixels.size;
  constexpr float kSmallScreenPixels = kPageSide * kPageSide / 2.0f;
  return screen.width * screen.height <= kSmallScreenPixels ? 2 : 4;
}

}  // namespace

GlyphCache& GlyphCache::shared() {
  // Never destroyed: at exit there is no context left to give the pages back to.
  static auto* const cache = new GlyphCache;
  return *cache;
}

const GlyphCache::Entry& GlyphCache::get(const Glyph& glyph, const GlyphRaster& raster) {
  const std::tuple key{glyph.face->id(), glyph.index, raster};
  if (const auto found = entries_.find(key); found != entries_.end()) return found->second;
  const Entry entry = store(glyph.face->rasterize(glyph.index, raster));
  return entries_.emplace(key, entry).first->second;
}

void GlyphCache::clear() {
  entries_.clear();
  pages_.clear();
}

GlyphCache::Entry GlyphCache::store(const GlyphPicture& picture) {
  const int width = picture.image.width() + 2 * kRim;
  const int height = picture.image.height() + 2 * kRim;
  if (picture.image.empty() || std::max(width, height) > kPageSide) return {};

  makeRoom(width, height);
  pages_.back()->paste(picture.image, nextX_ + kRim, rowTop_ + kRim);
  const Rect source{nextX_, rowTop_, width, height};
  nextX_ += width;
  rowHeight_ = std::max(rowHeight_, height);
  return {pages_.back().get(), source, {picture.left - kRim, picture.top + kRim - height, width, height}};
}

void GlyphCache::makeRoom(int width, int height) {
  if (nextX_ + width > kPageSide) {
    rowTop_ += rowHeight_;
    nextX_ = rowHeight_ = 0;
  }
  if (!pages_.empty() && rowTop_ + height <= kPageSide) return;
  if (pages_.size() >= pageLimit()) clear();
  pages_.push_back(std::make_unique<Texture>(Image(kPageSide, kPageSide)));
  nextX_ = rowTop_ = rowHeight_ = 0;
}

}  // namespace quenza
