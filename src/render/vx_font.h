// Measures and draws UTF-8 text in one typeface, falling back to CJK and colour emoji faces for what it lacks.
// Measurements are in raster units (the pixel size given at loading), from the start of the first baseline, y up.
// Drawing rasterises for the pixels that the text really covers. Main thread only.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string_view>

#include "render/math.h"

namespace quenza {

class FontFace;
struct TextLayout;

enum class VxTextAlign : std::uint8_t { Left, Center, Right };

struct VxTextBox {
  float wrapWidth = 0;  // raster units
  VxTextAlign align = VxTextAlign::Left;
  float lineSpacing = 1;

  bool operator==(const VxTextBox&) const = default;
};

// Offsets and widths are fractions of the size.
struct VxTextStyle {
  struct Shadow {
    VxColorB color;
    Vec2 offset;  // rightward and downward
  };
  struct Outline {
    static constexpr int kPassesPerCoat = 4;

    VxColorB color;
    float width = 0;
    int passes = kPassesPerCoat;

    // Every four passes lay the colour on once more, and their alphas add up.
    int coats() const { return passes > kPassesPerCoat ? passes / kPassesPerCoat : 1; }
  };

  float size = 32;  // points
  VxColorB color{};
  std::optional<Shadow> shadow{};
  std::optional<Outline> outline{};
};

class VxFont {
 public:
  // Null, with a log line, when the file is missing or malformed.
  static std::unique_ptr<VxFont> Font(std::string_view file, int pixelSize);

  VxFont(std::shared_ptr<FontFace> face, int pixelSize);
  ~VxFont();

  // Whether the text is well-formed and every character of it can be drawn.
  bool CheckUTF8TextIsValid(std::string_view text) const;

  // Every line is equally high whatever its letters, so that texts placed by their bounds share a baseline.
  Rect GetTextBound(std::string_view text) const;
  Rect GetLayoutBound(std::string_view text, const VxTextBox& box) const;
  // The largest factor, at most 1, by which the text's size must be multiplied to stay in a box `height` high.
  float GetFitScale(std::string_view text, const VxTextBox& box, float height) const;

  // `origin` is the start of the first baseline, in points.
  void RenderText(Vec2 origin, std::string_view text, const VxTextStyle& style) const;
  void RenderLayout(Vec2 origin, std::string_view text, const VxTextBox& box, const VxTextStyle& style) const;

 private:
  struct LastLayout;

  const TextLayout& layOut(std::string_view text, const std::optional<VxTextBox>& box) const;

  std::shared_ptr<FontFace> face_;
  float pixelSize_;
  mutable std::unique_ptr<LastLayout> last_;
};

}  // namespace quenza
