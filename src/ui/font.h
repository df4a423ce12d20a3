// The text node: one line, or text wrapped and aligned in a box, with a shadow or an outline. Text that would leave
// its box is drawn smaller; measurements always give the size that it would take at its own point size.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "render/vx_font.h"
#include "ui/node.h"

namespace quenza {

struct XTextStyle;

class CCVxFont : public CCVxNode {
 public:
  using TextAlignment = VxTextAlign;  // Left, Center, Right
  enum class VertAlignment { None = 0, Top = 4, Center = 5, Bottom = 6 };
  // The size at which text is measured: 16, 24, 32, 64 or 128 pixels.
  enum class FontQuality { Default, Lowest, Low, Normal, High, Highest };

  static constexpr int kDefaultOutlinePasses = 4;
  static constexpr int kFineOutlinePasses = 8;

  static inline bool s_bDefaultTextEncodingIsUTF8 = true;
  static inline FontQuality s_defaultFontQuality = FontQuality::Normal;
  static void setDefaultTextEncoding(bool utf8) { s_bDefaultTextEncodingIsUTF8 = utf8; }
  static void setDefaultFontQuality(FontQuality quality) { s_defaultFontQuality = quality; }

  // From the letters that layouts and the string table use: "l", "c", "r" and "t", "c", "b". Others mean the centre.
  static TextAlignment alignmentOf(char letter);
  static VertAlignment verticalAlignmentOf(char letter);

  QZ_CREATOR(CCVxFont, fontWithFile, initWithFile)
  bool initWithFile(std::string_view file, float pointSize, FontQuality quality = FontQuality::Default);

  void setText(std::string_view text);
  // Cuts the text at a character and appends the suffix when one line of it would be `maxWidth` wide or wider.
  void setTextCanonical(std::string_view text, float maxWidth, std::string_view suffix = "...");
  const std::string& getText() const { return text_; }
  std::string displayedText() const override { return text_; }
  // Whether there is text and every character of it can be drawn.
  bool isValidText() const;
  // When off, setText takes EUC-KR.
  void setTextEncoding(bool utf8);

  const std::string& getFontFile() const { return file_; }
  void setFontSize(float pointSize);
  float getFontSize() const { return pointSize_; }

  // Shadow and outline exclude each other. Offset and width are fractions of the point size.
  void setShadow(VxColorB color, Vec2 offset);
  void enableShadow(bool on);
  void setOutline(VxColorB color, float width, int passes = kDefaultOutlinePasses);
  void enableOutline(bool on);

  // Makes `size` the content size and the box of the text.
  void setLayoutContent(Size size, TextAlignment horizontal, VertAlignment vertical, float lineSpacing = 1);
  // Wraps without a box: lines go down from the first baseline, at the node's origin.
  void setLayoutWrapWidth(float width, TextAlignment horizontal, float lineSpacing = 1);
  void enableLayout(bool on);
  void setTextAlignment(TextAlignment alignment) { alignment_ = alignment; }
  TextAlignment getTextAlignment() const { return alignment_; }
  void setVerticalAlignment(VertAlignment alignment);
  VertAlignment getVerticalAlignment() const { return verticalAlignment_; }
  void setLineSpacing(float spacing);
  float getLineSpacing() const { return lineSpacing_; }
  // Takes over whatever a layout says about its text control.
  void applyStyle(const XTextStyle& style);

  // The start of the first baseline; a change of text or layout places it anew.
  void setOffset(Vec2 offset) { offset_ = offset; }
  Vec2 getOffset() const { return offset_; }
  void adjustOffsetByVAlign();
  // The text's size; in a box, the origin is the offset that aligns it.
  Rect getTextBounding() const;
  // The point size at which the text is really drawn.
  float getFittedFontSize();

  void draw() override;

  VxColorB m_textColor;

 private:
  enum class Backing { None, Shadow, Outline };

  // Stores a setting on which the text's place depends.
  template <class T>
  void change(T& setting, T value) {
    dirty_ = dirty_ || setting != value;
    setting = std::move(value);
  }
  void switchBacking(Backing backing, bool on);
  float lineWidth(std::string_view text) const;
  VxTextBox textBox(float pointSize) const;
  Rect boundingAt(float pointSize) const;
  VxTextStyle drawingStyle() const;

  std::unique_ptr<VxFont> font_;
  std::string file_;
  float pixelSize_ = 32;
  float pointSize_ = 32;
  std::string text_;
  bool utf8_ = s_bDefaultTextEncodingIsUTF8;

  bool layout_ = false;
  Size box_{100, 100};
  TextAlignment alignment_ = TextAlignment::Left;
  VertAlignment verticalAlignment_ = VertAlignment::None;
  float lineSpacing_ = 1;

  bool dirty_ = false;  // offset and fit are out of date
  Vec2 offset_;
  float fit_ = 1;

  Backing backing_ = Backing::None;
  VxTextStyle::Shadow shadow_{{0, 0, 0, 255}, {0.03f, 0.02f}};
  VxTextStyle::Outline outline_{{0, 0, 0, 255}, 0.05f};
};

}  // namespace quenza
