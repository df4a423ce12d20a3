/*
 * Checks how a text node cuts, decodes, aligns, shrinks and colours its text. Fonts are made by
 * one helper and either asked for their measurements or painted onto a small canvas, where the box
 * around the painted pixels is compared with the layout. Expected widths are measured with the
 * same font, so the cutting cases don't depend on its exact metrics.
 */
#include "ui/font.h"

#include <gtest/gtest.h>

#include "tests/support/canvas.h"
#include "tests/support/stage.h"

namespace quenza {
namespace {

using Align = CCVxFont::TextAlignment;
using Vertical = CCVxFont::VertAlignment;

class FontNodeTest : public Stage {
 protected:
  static CCVxFont* text(std::string_view content, float size = 20) {
    CCVxFont* font = CCVxFont::fontWithFile("font/msyh.ttf", size);
    font->setText(content);
    return font;
  }
  static float widthOf(std::string_view content) { return text(content)->getTextBounding().size.width; }

  // The picture stays on the canvas after the call, so a test can go on to look for single colours
  // in it.
  Rect inkOf(CCVxFont* font) {
    canvas.paint([&] { font->visit(); });
    return canvas.inkBox();
  }

  Canvas canvas{{200, 200}};
};

TEST_F(FontNodeTest, CutsAtWholeCharacters) {
  // A width is one more than the measured text needs, so rounding cannot decide the case. The
  // Chinese characters take three bytes each in UTF-8 and must not be split. In the last case
  // nothing fits, yet one character and the dots remain.
  const struct {
    std::string_view full;
    float width;
    std::string_view expected;
  } cases[] = {
      {"abcdef", widthOf("abc...") + 1, "abc..."},
      {"abcdef", widthOf("abcdef") + 1, "abcdef"},
      {"骰子骰子", widthOf("骰子...") + 1, "骰子..."},
      {"骰子", 1, "骰..."},
  };
  for (const auto& [full, width, expected] : cases) {
    CCVxFont* font = text("");
    font->setTextCanonical(full, width, "...");
    EXPECT_EQ(font->getText(), expected);
  }
}

TEST_F(FontNodeTest, ConvertsEucKrOnTheWayIn) {
  CCVxFont* font = text("");
  // Must come before setText, which converts the bytes as they arrive. The two bytes B0 A1 are one
  // EUC-KR character, and getText returns it in UTF-8.
  font->setTextEncoding(false);
  font->setText("\xB0\xA1");
  EXPECT_EQ(font->getText(), "가");
}

TEST_F(FontNodeTest, AlignsInItsBoxWhateverTheQuality) {
  for (const auto quality : {CCVxFont::FontQuality::Lowest, CCVxFont::FontQuality::Highest}) {
    CCVxFont* font = CCVxFont::fontWithFile("font/msyh.ttf", 20, quality);
    font->setText("HH");
    font->setLayoutContent({200, 200}, Align::Center, Vertical::Center);
    EXPECT_LT(inkOf(font).center().distanceTo({100, 100}), 1.5);
    font->setLayoutContent({200, 200}, Align::Right, Vertical::Top);
    // The origin is the lower left corner of the ink. For a text at the top right it lies close to
    // the far corner, short of it by about the size of the two letters.
    EXPECT_TRUE(Rect(165, 175, 35, 25).contains(inkOf(font).origin));
    font->setLayoutContent({200, 200}, Align::Left, Vertical::Bottom);
    EXPECT_TRUE(Rect(0, 0, 5, 5).contains(inkOf(font).origin));
  }
}

TEST_F(FontNodeTest, ShrinksToStayInItsBoxButMeasuresAtFullSize) {
  const Rect box{50, 50, 100, 24};
  CCVxFont* font = text("Build a landmark");
  font->setPosition(box.origin);
  font->setLayoutContent(box.size, Align::Center, Vertical::Center);
  const Rect ink = inkOf(font);
  // The intersection equals the ink only if no pixel lies outside the box.
  EXPECT_EQ(ink.intersected(box), ink);
  EXPECT_GT(ink.size.width, 85);
  // The box is only 24 high, so a height over 40 shows that the measurement ignores the shrinking.
  EXPECT_GT(font->getTextBounding().size.height, 40);

  // The size is fitted anew for each text: a short one gets the full 20 back.
  font->setText("Build");
  EXPECT_EQ(font->getFittedFontSize(), 20);
}

TEST_F(FontNodeTest, NodeColourTintsTextAndShadowReplacesOutline) {
  CCVxFont* font = text("H", 100);
  font->setPosition(40, 40);
  font->m_textColor = {255, 255, 0};
  // The node's colour multiplies the text's: (255, 255, 0) by (255, 0, 255) leaves pure red, which
  // is how the letter is found below.
  font->setColor({255, 0, 255});
  font->setOutline(kWhitePixel, 0.1f);
  font->setShadow(kBluePixel, {0.1f, 0.1f});
  const Rect ink = inkOf(font);
  const Rect letter = canvas.boxOf(kRedPixel);
  // An outline of 0.1 at size 100 would reach about 10 pixels to the left of the letter. Equal
  // left edges show that the shadow took its place.
  EXPECT_NEAR(ink.minX(), letter.minX(), 2);
  // A positive shadow offset points down, against the world's y: 0.1 of 100 puts it 10 lower.
  EXPECT_NEAR(canvas.boxOf(kBluePixel).minY(), letter.minY() - 10, 2);
}

}  // namespace
}  // namespace quenza
