#include "render/text_painter.h"

#include <algorithm>
#include <cmath>

#include "render/glyph_cache.h"
#include "render/renderer.h"

namespace quenza {
namespace {

// Up to here every pixel size has its own glyphs. Larger text is scaled down from the next step.
constexpr int kLargestExactSize = 64;
constexpr int kLargeSizeStep = 16;
constexpr int kLargestSize = 192;
// Turned text cannot sit on the pixels; finer glyphs keep the filter from blurring it. Large glyphs are fine enough,
// and drawn much smaller than they are, they would get stepped edges.
constexpr float kTurnedOversampling = 2;
constexpr float kLargestOversampled = 48;

float turnedSize(float pixels) { return std::max(pixels, std::min(pixels * kTurnedOversampling, kLargestOversampled)); }
constexpr float kWidestOutline = 0.5f;

int rasterSizeFor(float pixels) {
  if (pixels <= kLargestExactSize) return std::max(1, static_cast<int>(std::lround(pixels)));
  return kLargeSizeStep * static_cast<int>(std::ceil(std::min<float>(pixels, kLargestSize) / kLargeSizeStep));
}

bool isUpright(const Mat3& toPixels) {
  const float tolerance = toPixels.a * 0.02f;
  return std::abs(toPixels.b) + std::abs(toPixels.c) + std::abs(toPixels.a - toPixels.d) < tolerance;
}

// Works in the surface's pixels, so that upright text can sit exactly on them.
class Painter {
 public:
  Painter(const TextLayout& layout, const Mat3& toPixels, float pixelsPerSize)
      : layout_(layout),
        toPixels_(toPixels),
        rasterSize_(rasterSizeFor(isUpright(toPixels) ? pixelsPerSize : turnedSize(pixelsPerSize))),
        snapped_(isUpright(toPixels) && pixelsPerSize <= kLargestExactSize) {}

  // A shadow or an outline. Coloured glyphs get neither.
  void paintBacking(VxColorB color, Vec2 shift, float widening) const {
    const float pixels = std::clamp(widening, 0.0f, kWidestOutline) * static_cast<float>(rasterSize_);
    const auto steps = static_cast<int>(std::lround(pixels * GlyphRaster::kStrokeStepsPerPixel));
    for (const auto& [glyph, pen] : layout_.glyphs) {
      if (!glyph.face->isColored()) paint(glyph, pen, shift, steps, color);
    }
  }

  void paintLetters(VxColorB color) const {
    for (const auto& [glyph, pen] : layout_.glyphs) {
      paint(glyph, pen, {}, 0, glyph.face->isColored() ? VxColorB{}.withAlpha(color.a) : color);
    }
  }

 private:
  void paint(const Glyph& glyph, Vec2 pen, Vec2 shift, int strokeSteps, VxColorB color) const {
    GlyphRaster raster{rasterSize_, 0, strokeSteps};
    Mat3 placement;
    if (snapped_) {
      const Vec2 pixel = toPixels_.apply(pen + Vec2{shift.x, 0});
      // Rounded apart from the baseline, a shadow keeps its distance wherever the text stands.
      const float drop = std::copysign(std::ceil(std::abs(shift.y * toPixels_.d)), shift.y);
      const float column = std::floor(pixel.x);
      if (!glyph.face->isColored()) raster.phase = static_cast<int>((pixel.x - column) * GlyphRaster::kPhases);
      placement = Mat3::MakeTranslation({column, std::round(pixel.y) + drop});
    } else {
      const float step = 1.0f / static_cast<float>(rasterSize_);
      placement = Mat3{step, 0, 0, step, pen.x + shift.x, pen.y + shift.y} * toPixels_;
    }
    const GlyphCache::Entry& entry = GlyphCache::shared().get(glyph, raster);
    if (entry.page)
      Renderer::shared().drawQuad(*entry.page, entry.source, placement.applyToQuad(entry.box.corners()), color);
  }

  const TextLayout& layout_;
  Mat3 toPixels_;
  int rasterSize_;
  bool snapped_;
};

VxColorB coatedColor(const VxTextStyle::Outline& outline) {
  return outline.color.withAlpha(static_cast<std::uint8_t>(std::min(outline.color.a * outline.coats(), 255)));
}

Rect withMargin(const Rect& rect, float margin) {
  return Rect::between(rect.origin - Vec2{margin, margin}, {rect.maxX() + margin, rect.maxY() + margin});
}

}  // namespace

void paintText(const TextLayout& layout, Vec2 origin, const VxTextStyle& style) {
  Renderer& renderer = Renderer::shared();
  const ScopedTransform textSpace(Mat3{style.size, 0, 0, style.size, origin.x, origin.y});
  if (!renderer.isVisible(withMargin(layout.bounds, kWidestOutline))) return;

  const Mat3 screenToPixels = renderer.viewport().toPixels();
  const Mat3 toPixels = renderer.transform() * screenToPixels;
  const float pixelsPerSize = std::max(std::hypot(toPixels.a, toPixels.b), std::hypot(toPixels.c, toPixels.d));
  if (!(pixelsPerSize >= 1)) return;

  renderer.setTransform(screenToPixels.inverse());
  const Painter painter(layout, toPixels, pixelsPerSize);
  if (const auto& shadow = style.shadow) painter.paintBacking(shadow->color, {shadow->offset.x, -shadow->offset.y}, 0);
  if (const auto& outline = style.outline) painter.paintBacking(coatedColor(*outline), {}, outline->width);
  painter.paintLetters(style.color);
}

}  // namespace quenza
