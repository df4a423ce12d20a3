// A text drawn as a row of glyph sprites. The glyphs are the tracks of a multi-scene, or the layers of a scene, each
// named by its character. The position is the lower-left corner of the box that the row is aligned in.
#pragma once

#include <cstdint>
#include <optional>

#include "ui/ui_layer.h"

namespace quenza {

class cImgNumber : public CCVxNode, public TextControl {
 public:
  using TextAlignment = CCVxFont::TextAlignment;
  using VertAlignment = CCVxFont::VertAlignment;

  // Null when the file has neither a multi-scene nor a scene of that name.
  static cImgNumber* ImgNumberWithFile(std::string_view file, std::string_view glyphs);
  // May be called again, to take the next text from other glyphs.
  bool initWithFile(std::string_view file, std::string_view glyphs, bool multiScene);

  // With `fit`, a row that is wider or higher than the box is squeezed. Characters without a glyph are left out.
  bool SetNumber(std::string_view text, float spacing = 0, bool fit = false,
                 TextAlignment horizontal = TextAlignment::Left, VertAlignment vertical = VertAlignment::Center,
                 std::optional<Size> box = std::nullopt, bool play = true);
  // Keeps the settings of the last SetNumber.
  void SetText(std::string_view text, bool play = true);
  // Starts the glyphs' animations one a tick, from the last to the first.
  void SetAnimateNumber1(std::string_view text, float interval);
  // Counts from one amount to the other, showing each as money, with unit letters or with separators.
  void SetAnimateNumber(int64_t from, int64_t to, float interval, int steps, bool moneyUnits);
  void timeToSayGoodbye(float seconds) { scheduleOnce(&CCVxNode::selfDestroyAndCleanup, seconds); }

  Size getMeasuredSize() const { return measured_; }
  QZ_PROPERTY(std::string, DefaultSprName);
  QZ_PROPERTY(std::string, MultiSceneName);
  QZ_PROPERTY(bool, isMultiScene, true);

  using CCVxNode::setPosition;
  void setPosition(Vec2 position) override;
  void showText(std::string_view text) override;
  std::string displayedText() const override { return text_; }

 private:
  struct Count {
    int64_t value = 0;
    int64_t target = 0;
    int64_t step = 0;
    bool moneyUnits = false;
  };

  void layOut(const std::optional<Size>& box, bool play);
  void addGlyph(char character, bool play);
  void alignIn(Size box);
  void revealNextGlyph();
  void countOn();
  void showCount();

  std::string text_;
  float spacing_ = 0;
  bool fits_ = false;
  TextAlignment horizontal_ = TextAlignment::Left;
  VertAlignment vertical_ = VertAlignment::Center;
  std::optional<Size> box_;
  Vec2 basePosition_;
  Size measured_;
  int revealed_ = 0;
  Count count_;
};

}  // namespace quenza
