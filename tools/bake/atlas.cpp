#include "atlas.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace quenza::bake {
namespace {

// Two megabytes of texture, which take a few milliseconds to decode.
constexpr size_t kRunPixels = 512 * 1024;

struct Area {
  int page, x, y, width, height;
};

int withBorder(int side) { return side + 2 * kAtlasBorder; }

// Roughly square pages waste the least once they are cropped.
int choosePageWidth(std::span<const Bitmap> bitmaps) {
  double area = 0;
  int widest = 0;
  for (const auto& bitmap : bitmaps) {
    area += withBorder(bitmap.width) * withBorder(bitmap.height);
    widest = std::max(widest, withBorder(bitmap.width));
  }
  return std::clamp(static_cast<int>(std::sqrt(area) * 1.15), widest, kPageSide);
}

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

Bitmap makeCroppedPage(int page, std::span<const Area> areas) {
  int width = 0;
  int height = 0;
  for (const Area& area : areas) {
    if (area.page != page) continue;
    width = std::max(width, area.x + area.width);
    height = std::max(height, area.y + area.height);
  }
  return {width, height};
}

void copyWithBorder(const Bitmap& source, Bitmap& page, const Area& area) {
  for (int y = 0; y < area.height; ++y) {
    const int row = std::clamp(y - kAtlasBorder, 0, source.height - 1);
    for (int x = 0; x < area.width; ++x) {
      page.at(area.x + x, area.y + y) = source.at(std::clamp(x - kAtlasBorder, 0, source.width - 1), row);
    }
  }
}

// How many of the bitmaps make the next page.
size_t countNextRun(std::span<const Bitmap> bitmaps) {
  size_t count = 1;
  size_t pixels = bitmaps.front().pixels.size();
  while (count < bitmaps.size() && (pixels += bitmaps[count].pixels.size()) <= kRunPixels) ++count;
  return count;
}

void addRun(std::span<const Bitmap> bitmaps, Atlas& atlas) {
  std::vector<size_t> tallestFirst(bitmaps.size());
  std::iota(tallestFirst.begin(), tallestFirst.end(), 0);
  std::stable_sort(tallestFirst.begin(), tallestFirst.end(),
                   [&](size_t a, size_t b) { return bitmaps[a].height > bitmaps[b].height; });

  Packer packer(choosePageWidth(bitmaps));
  std::vector<Area> areas(bitmaps.size());
  for (const size_t i : tallestFirst)
    areas[i] = packer.take(withBorder(bitmaps[i].width), withBorder(bitmaps[i].height));

  const int firstPage = static_cast<int>(atlas.pages.size());
  for (int page = 0; page < packer.pageCount(); ++page) atlas.pages.push_back(makeCroppedPage(page, areas));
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
