/*
 * Lays captioned exhibits out in rows and captures them as one image. drawContactSheet repeats
 * arrange at smaller scales until the sheet is low enough or the scale too small, then draws the
 * cells of the last arrangement; cells and exhibits share their indices. It returns nothing when
 * the font cannot be loaded.
 */
#include "tools/gallery/contact_sheet.h"

#include <algorithm>

#include "render/vx_font.h"
#include "tools/gallery/layout_text.h"

namespace quenza::gallery {
namespace {

constexpr float kMargin = 14;  // round an exhibit, for its shadows and glows
constexpr float kGap = 4;
constexpr int kCaptionSize = 12;
constexpr float kCaptionHeight = 20;
constexpr float kMaxAspect = 1.3f;
constexpr float kShrinkStep = 0.9f;
constexpr float kSmallestScale = 0.1f;
constexpr VxColorB kPaper = VxColorB::rgb(0x1b2240);

// Cells hang down from y = 0.
struct Arrangement {
  float scale = 1;
  std::vector<Rect> cells;
  Size size;
};

Arrangement arrange(const std::vector<Exhibit>& exhibits, const VxFont& font, float scale, float width) {
  Arrangement result{scale};
  Vec2 next{kGap, -kGap};
  for (const Exhibit& exhibit : exhibits) {
    const Size art = exhibit.bounds.size * scale;
    const Size cell{std::ceil(std::max(art.width + 2 * kMargin, font.GetTextBound(exhibit.caption).size.width + kGap)),
                    std::ceil(art.height + 2 * kMargin + kCaptionHeight)};
    // The first cell of a row stays there even if it is wider than the sheet. A new row starts at
    // the lowest point so far: a first row 100 high makes the height 108, so the next begins at y
    // = -108, kGap below it.
    if (next.x > kGap && next.x + cell.width > width) next = {kGap, -result.size.height};
    result.cells.push_back({{next.x, next.y - cell.height}, cell});
    next.x += cell.width + kGap;
    result.size = {std::max(result.size.width, next.x), std::max(result.size.height, cell.height + kGap - next.y)};
  }
  return result;
}

void drawCell(const Exhibit& exhibit, const Rect& cell, float scale, const VxFont& font, VxColorB background) {
  font.RenderText(cell.origin + Vec2{0, kCaptionHeight - kCaptionSize - 2}, exhibit.caption, {kCaptionSize});
  const Rect stage{cell.minX(), cell.minY() + kCaptionHeight, cell.size.width, cell.size.height - kCaptionHeight};
  Renderer::shared().fillRect(stage, background);
  const ScopedClip clip(stage);
  // Maps the centre of the scaled bounds to the centre of the stage, wherever the exhibit's own
  // origin lies.
  const Vec2 origin = stage.center() - exhibit.bounds.center() * scale;
  const ScopedTransform space(Mat3::MakeTransform({std::round(origin.x), std::round(origin.y)}, 0, {scale, scale}));
  exhibit.draw();
}

}  // namespace

std::optional<Image> drawContactSheet(const std::vector<Exhibit>& exhibits, const SheetStyle& style) {
  const auto font = VxFont::Font(kFontFile, kCaptionSize);
  if (!font) return std::nullopt;
  Arrangement sheet = arrange(exhibits, *font, style.scale, style.width);
  // At the default width of 1720 the limit is a height of 2236. Margins and captions do not shrink
  // with the scale, so with many exhibits the second condition has to end the loop.
  while (sheet.size.height > style.width * kMaxAspect && sheet.scale > kSmallestScale) {
    sheet = arrange(exhibits, *font, sheet.scale * kShrinkStep, style.width);
  }

  const Rect area{{0, -sheet.size.height}, sheet.size};
  return Renderer::shared().capture(area, 1, [&] {
    Renderer::shared().fillRect(area, kPaper);
    for (std::size_t i = 0; i < exhibits.size(); ++i)
      drawCell(exhibits[i], sheet.cells[i], sheet.scale, *font, style.background);
  });
}

}  // namespace quenza::gallery
