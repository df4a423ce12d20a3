/*
 * Answers every question about a text, its bounds, its fit and its drawing, from one layout
 * computed in multiples of the font size. Bounds are scaled up by the pixel size on the way out,
 * while drawing hands the layout on as it is. The last layout is kept, so measuring a text and
 * then drawing it with the same box lays it out once.
 */
#include "render/vx_font.h"

#include <algorithm>
#include <string>

#include "base/text.h"
#include "render/text_layout.h"
#include "render/text_painter.h"

namespace quenza {
namespace {

Rect scaled(const Rect& rect, float factor) { return {rect.origin * factor, rect.size * factor}; }

// The room that a line keeps above and below its letters may stick out of a box.
bool fits(const TextLayout& layout, float height) {
  return !layout.splitsWord && layout.bounds.size.height - TextLayout::kDescent <= height;
}

}  // namespace

// A text is drawn unchanged for many frames.
struct VxFont::LastLayout {
  std::string text;
  std::optional<VxTextBox> box;
  TextLayout layout;
};

std::unique_ptr<VxFont> VxFont::Font(std::string_view file, int pixelSize) {
  auto face = FontFace::open(file);
  return face && pixelSize > 0 ? std::make_unique<VxFont>(std::move(face), pixelSize) : nullptr;
}

VxFont::VxFont(std::shared_ptr<FontFace> face, int pixelSize)
    : face_(std::move(face)), pixelSize_(static_cast<float>(pixelSize)) {}

VxFont::~VxFont() = default;

bool VxFont::CheckUTF8TextIsValid(std::string_view text) const {
  const std::u32string characters = utf8Decode(text);
  // Malformed bytes do not survive decoding and encoding again, so the comparison finds them.
  // Glyph 0 is the one that a face shows for characters it lacks.
  return utf8Encode(characters) == text && std::ranges::all_of(characters, [&](char32_t character) {
           return isInvisibleCharacter(character) || face_->glyphFor(character).index != 0;
         });
}

Rect VxFont::GetTextBound(std::string_view text) const { return scaled(layOut(text, {}).bounds, pixelSize_); }

Rect VxFont::GetLayoutBound(std::string_view text, const VxTextBox& box) const {
  return scaled(layOut(text, box).bounds, pixelSize_);
}

float VxFont::GetFitScale(std::string_view text, const VxTextBox& box, float height) const {
  constexpr float kStep = 0.96f;
  constexpr float kSmallest = 0.5f;
  for (float scale = 1; scale > kSmallest; scale *= kStep) {
    // Rather than shrink the text, this enlarges the box: at scale 0.5, a box 100 wide and 40 high
    // is tried as 200 by 80. Text that still does not fit gets the smallest scale anyway.
    if (fits(layOut(text, VxTextBox{box.wrapWidth / scale, box.align, box.lineSpacing}), height / scale / pixelSize_)) {
      return scale;
    }
  }
  return kSmallest;
}

void VxFont::RenderText(Vec2 origin, std::string_view text, const VxTextStyle& style) const {
  paintText(layOut(text, {}), origin, style);
}

void VxFont::RenderLayout(Vec2 origin, std::string_view text, const VxTextBox& box, const VxTextStyle& style) const {
  paintText(layOut(text, box), origin, style);
}

// The reference holds only until the next call with another text or box, which replaces the
// layout.
const TextLayout& VxFont::layOut(std::string_view text, const std::optional<VxTextBox>& box) const {
  if (!last_ || last_->text != text || last_->box != box) {
    std::optional<VxTextBox> inSizes = box;
    // A wrap width of 320 at pixel size 32 becomes 10 sizes. The cache keeps the caller's box, so
    // that the comparison above works on unconverted values.
    if (inSizes) inSizes->wrapWidth /= pixelSize_;
    last_ = std::make_unique<LastLayout>(LastLayout{std::string(text), box, layOutText(*face_, text, inSizes)});
  }
  return last_->layout;
}

}  // namespace quenza
