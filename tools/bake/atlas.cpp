#include "atlas.h"

#include <algorithm>
#include <numeric>

namespace quenza::bake {
namespace {

// 1.5 MB of texture. Larger pages bring more into memory that is not drawn; smaller ones take more draw calls.
constexpr int kRunPixels = 384 * 1024;
constexpr int kWidthStep = 16;

struct Area {
  int page, x, y, width, height;
};

int withBorder(int side) { return side + 2 * kAtlasBorder; }

// A guillotine packer: taking a corner of a free area leaves one area beside it and one below.
class Packer {
 public:
  explicit Packer(int pageWidth) : pageWidth_(pageWidth) {}

  Area take(int width, int height) {
    auto best = free_.end();
    for (auto it = free_.begin(); it != free_.end(); ++it) {
      const bool fits = it->width >= width && it->height >= height;
      if (fits && (best == free_.end() || it->height < best->height)) best = it;
    }
    if (best == free_.end()) best = free_.insert(best, {pageCount_++, 0, 0, pageWidth_, kPageSide});

    const Area area = *best;
    *best = {area.page, area.x + width, area.y, area.width - width, height};
    free_.push_back({area.page, area.x, area.y + height, area.width, area.height - height});
    return {area.page, area.x, area.y, width, height};
  }

  int pageCount() const { return pageCount_; }

 private:
  int pageWidth_;
  int pageCount_ = 0;
  std::vector<Area> free_;
};

struct Layout {
  struct Page {
    int width = 0, height = 0;
  };

  std::vector<Area> areas;  // in the order of the bitmaps
  std::vector<Page> pages;  // cropped to what lies on them

  // Fewer pages come first, then fewer pixels.
  std::pair<size_t, int> cost() const {
    int pixels = 0;
    for (const Page& page : pages) pixels += page.width * page.height;
    return {pages.size(), pixels};
  }
};

Layout layOut(std::span<const Bitmap> bitmaps, std::span<const size_t> order, int pageWidth) {
  Packer packer(pageWidth);
  Layout layout{std::vector<Area>(bitmaps.size()), {}};
  for (const size_t i : order) {
    const Area area = layout.areas[i] = packer.take(withBorder(bitmaps[i].width), withBorder(bitmaps[i].height));
    layout.pages.resize(packer.pageCount());
    Layout::Page& page = layout.pages[area.page];
    page = {std::max(page.width, area.x + area.width), std::max(page.height, area.y + area.height)};
  }
  return layout;
}

// Which width wastes the least cannot be told without trying.
Layout tightestLayout(std::span<const Bitmap> bitmaps) {
  std::vector<size_t> tallestFirst(bitmaps.size());
  std::iota(tallestFirst.begin(), tallestFirst.end(), 0);
  std::stable_sort(tallestFirst.begin(), tallestFirst.end(),
                   [&](size_t a, size_t b) { return bitmaps[a].height > bitmaps[b].height; });

  Layout best = layOut(bitmaps, tallestFirst, kPageSide);
  const int widest = withBorder(std::ranges::max_element(bitmaps, {}, &Bitmap::width)->width);
  for (int width = widest; width < kPageSide; width += kWidthStep) {
    if (Layout tried = layOut(bitmaps, tallestFirst, width); tried.cost() < best.cost()) best = std::move(tried);
  }
  return best;
}

void copyWithBorder(const Bitmap& source, Bitmap& page, const Area& area) {
  for (int y = 0; y < area.height; ++y) {
    const int row = std::clamp(y - kAtlasBorder, 0, source.height - 1);
    for (int x = 0; x < area.width; ++x) {
      page.at(area.x + x, area.y + y) = source.at(std::clamp(x - kAtlasBorder, 0, source.width - 1), row);
    }
  }
}

// How many of the bitmaps make the next page. A tall one and a wide one would make it large, however thin they are.
size_t countNextRun(std::span<const Bitmap> bitmaps) {
  int pixels = 0, width = 0, height = 0;
  size_t count = 0;
  for (const Bitmap& bitmap : bitmaps) {
    pixels += bitmap.width * bitmap.height;
    width = std::max(width, bitmap.width);
    height = std::max(height, bitmap.height);
    if (count > 0 && std::max(pixels, width * height) > kRunPixels) break;
    ++count;
  }
  return count;
}

void addRun(std::span<const Bitmap> bitmaps, Atlas& atlas) {
  const auto [areas, pages] = tightestLayout(bitmaps);
  const int firstPage = static_cast<int>(atlas.pages.size());
  for (const auto [width, height] : pages) atlas.pages.emplace_back(width, height);
  for (size_t i = 0; i < bitmaps.size(); ++i) {
    const Area& area = areas[i];
    copyWithBorder(bitmaps[i], atlas.pages[firstPage + area.page], area);
    atlas.placements.push_back({firstPage + area.page, area.x + kAtlasBorder, area.y + kAtlasBorder});
  }
}

}  // namespace

Atlas packAtlas(std::span<const Bitmap> bitmaps) {
  Atlas atlas;
  while (!bitmaps.empty()) {
    const size_t count = countNextRun(bitmaps);
    addRun(bitmaps.first(count), atlas);
    bitmaps = bitmaps.subspan(count);
  }
  return atlas;
}

}  // namespace quenza::bake
