/*
 * Draws a text whose size rests on two numbers: the raster size, chosen by the quality at init, at
 * which the font measures, and the point size, to which the measures are scaled. Setters that go
 * through change() mark the placing as out of date when a value differs. The next draw() has
 * adjustOffsetByVAlign() work out the shrink factor and the offset, then builds the style and
 * renders a line or a layout. Without a loaded font, measures are empty and nothing is drawn.
 */
#include "ui/font.h"

#include <algorithm>

#include "base/log.h"
#include "base/text.h"
#include "render/sprite_data.h"

namespace quenza {
namespace {

constexpr std::size_t kMaxConvertedBytes = 2047;

// Default is first replaced by the class-wide default. Normal ends at 32, and so does a class-wide
// default that is itself Default.
int rasterSizeOf(CCVxFont::FontQuality quality) {
  using enum CCVxFont::FontQuality;
  switch (quality == Default ? CCVxFont::s_defaultFontQuality : quality) {
    case Lowest: return 16;
    case Low: return 24;
    case High: return 64;
    case Highest: return 128;
    default: return 32;
  }
}

std::string fromEucKr(std::string_view text) {
  const auto converted = VxStringConvert::MbsToUtf8("euc-kr", text);
  if (!converted) logWarning("A text of {} bytes is not EUC-KR", text.size());
  return std::string(utf8CutBytes(converted.value_or(""), kMaxConvertedBytes));
}

}  // namespace

CCVxFont::TextAlignment CCVxFont::alignmentOf(char letter) {
  return letter == 'l' ? TextAlignment::Left : letter == 'r' ? TextAlignment::Right : TextAlignment::Center;
}

CCVxFont::VertAlignment CCVxFont::verticalAlignmentOf(char letter) {
  return letter == 't' ? VertAlignment::Top : letter == 'b' ? VertAlignment::Bottom : VertAlignment::Center;
}

bool CCVxFont::initWithFile(std::string_view file, float pointSize, FontQuality quality) {
  if (font_) return false;
  const int pixelSize = rasterSizeOf(quality);
  font_ = VxFont::Font(file, pixelSize);
  if (!font_) return false;
  file_ = file;
  pixelSize_ = static_cast<float>(pixelSize);
  utf8_ = s_bDefaultTextEncodingIsUTF8;
  setFontSize(pointSize);
  return true;
}

void CCVxFont::setText(std::string_view text) { change(text_, utf8_ ? std::string(text) : fromEucKr(text)); }

void CCVxFont::setTextCanonical(std::string_view text, float maxWidth, std::string_view suffix) {
  setText(text);
  if (lineWidth(text_) < maxWidth) return;

  // A view into text_: cutAt() copies from it before change() replaces text_, and the loop ends
  // there.
  const std::string_view full = text_;
  const auto cutAt = [&](std::size_t end) { return std::string(full.substr(0, end)).append(suffix); };
  // Keeps one more character at a time and measures it with the suffix; the first cut that is too
  // wide falls back to the one before. If "abc..." is too wide but "ab..." is not, "ab..." stays.
  // The first character is kept even when it does not fit.
  for (std::size_t kept = 0; kept < full.size();) {
    const std::size_t next = vxUTF8CharNextIndex(full, kept);
    if (lineWidth(cutAt(next)) > maxWidth) return change(text_, cutAt(kept > 0 ? kept : next));
    kept = next;
  }
}

bool CCVxFont::isValidText() const { return font_ && !text_.empty() && font_->CheckUTF8TextIsValid(text_); }

void CCVxFont::setTextEncoding(bool utf8) {
  if (font_) utf8_ = utf8;
}

void CCVxFont::setFontSize(float pointSize) { change(pointSize_, pointSize); }

void CCVxFont::setShadow(VxColorB color, Vec2 offset) {
  shadow_ = {color, offset};
  enableShadow(true);
}

void CCVxFont::setOutline(VxColorB color, float width, int passes) {
  outline_ = {color, width, passes};
  enableOutline(true);
}

void CCVxFont::enableShadow(bool on) { switchBacking(Backing::Shadow, on); }

void CCVxFont::enableOutline(bool on) { switchBacking(Backing::Outline, on); }

// Switching off a backing that is not the current one changes nothing, so enableShadow(false)
// leaves an outline alone.
void CCVxFont::switchBacking(Backing backing, bool on) {
  if (on) {
    backing_ = backing;
  } else if (backing_ == backing) {
    backing_ = Backing::None;
  }
}

void CCVxFont::setLayoutContent(Size size, TextAlignment horizontal, VertAlignment vertical, float lineSpacing) {
  setContentSize(size);
  setLayoutWrapWidth(size.width, horizontal, lineSpacing);
  // Box and alignment come after setLayoutWrapWidth(), which clears the vertical alignment.
  box_ = size;
  verticalAlignment_ = vertical;
  dirty_ = true;
}

void CCVxFont::setLayoutWrapWidth(float width, TextAlignment horizontal, float lineSpacing) {
  layout_ = true;
  box_.width = width;
  alignment_ = horizontal;
  lineSpacing_ = lineSpacing;
  verticalAlignment_ = VertAlignment::None;
  fit_ = 1;
}

void CCVxFont::enableLayout(bool on) { change(layout_, on); }

void CCVxFont::setVerticalAlignment(VertAlignment alignment) { change(verticalAlignment_, alignment); }

void CCVxFont::setLineSpacing(float spacing) { change(lineSpacing_, spacing); }

void CCVxFont::applyStyle(const XTextStyle& style) {
  if (style.size) setFontSize(*style.size);
  if (style.color) m_textColor = *style.color;
  if (style.align) setTextAlignment(alignmentOf(*style.align));
  if (style.valign) setVerticalAlignment(verticalAlignmentOf(*style.valign));
  if (!style.outline) return;
  setOutline(*style.outline, style.outlineWidth);
  // setOutline() has just switched the outline on, so a fully transparent colour has to switch it
  // off again.
  enableOutline(style.outline->a != 0);
}

// Without a layout the offset is reset on each call; with one, an offset from setOffset() lasts
// until the next change.
void CCVxFont::adjustOffsetByVAlign() {
  if (!layout_) {
    offset_ = {};
    fit_ = 1;
  } else if (font_ && std::exchange(dirty_, false)) {
    const bool boxed = verticalAlignment_ != VertAlignment::None && !box_.empty() && pointSize_ > 0;
    // The box height is turned into raster pixels: 50 at point size 16 and raster size 32 gives
    // 100.
    fit_ = boxed ? font_->GetFitScale(text_, textBox(pointSize_), box_.height * pixelSize_ / pointSize_) : 1;
    offset_ = boundingAt(pointSize_ * fit_).origin;
  }
}

Rect CCVxFont::getTextBounding() const { return boundingAt(pointSize_); }

float CCVxFont::getFittedFontSize() {
  adjustOffsetByVAlign();
  return pointSize_ * fit_;
}

float CCVxFont::lineWidth(std::string_view text) const {
  return font_ ? font_->GetTextBound(text).size.width * pointSize_ / pixelSize_ : 0;
}

VxTextBox CCVxFont::textBox(float pointSize) const {
  return {box_.width * pixelSize_ / pointSize, alignment_, lineSpacing_};
}

Rect CCVxFont::boundingAt(float pointSize) const {
  if (!font_ || text_.empty() || pointSize <= 0) return {};
  const float scale = pointSize / pixelSize_;
  if (!layout_) return {{}, font_->GetTextBound(text_).size * scale};

  const Rect raster = font_->GetLayoutBound(text_, textBox(pointSize));
  const Rect text{raster.origin * scale, raster.size * scale};
  // With y upwards and the baseline at 0, text from -30 to 10 in a box 100 high gets the offset 90
  // for Top, 60 for Center and 30 for Bottom, and so spans 60 to 100, 30 to 70 or 0 to 40.
  switch (verticalAlignment_) {
    case VertAlignment::Top: return {{0, box_.height - text.maxY()}, text.size};
    case VertAlignment::Center: return {{0, box_.height / 2 - text.center().y}, text.size};
    case VertAlignment::Bottom: return {{0, -text.minY()}, text.size};
    default: return {{}, text.size};
  }
}

VxTextStyle CCVxFont::drawingStyle() const {
  const VxColorB tint = getColorWithOpacity();
  VxTextStyle style{pointSize_ * fit_, m_textColor * tint};
  if (backing_ == Backing::Shadow) style.shadow = {shadow_.color * tint, shadow_.offset};
  if (backing_ == Backing::Outline) {
    VxColorB color = outline_.color * tint;
    // The coats share the alpha: 200 over 4 coats gives 50 each. The minimum of 1 keeps a faint
    // outline from vanishing, while 0 stays 0.
    if (color.a != 0) color.a = static_cast<std::uint8_t>(std::max(color.a / outline_.coats(), 1));
    style.outline = {color, outline_.width, outline_.passes};
  }
  return style;
}

void CCVxFont::draw() {
  if (!font_ || text_.empty() || pointSize_ <= 0 || getOpacity() == 0) return;
  // Comes first, because drawingStyle() reads the fit that is set here.
  adjustOffsetByVAlign();
  const VxTextStyle style = drawingStyle();
  if (layout_) {
    font_->RenderLayout(offset_, text_, textBox(style.size), style);
  } else {
    font_->RenderText(offset_, text_, style);
  }
}

}  // namespace quenza
