/*
 * Measures text with a real font and draws it onto a canvas to check line breaking, alignment,
 * fallback glyphs and the glyph pages. Layout is tested through bounds alone, by comparing wrapped
 * text with the same text broken by hand. Drawing is judged by the pixels that come out.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "base/text.h"
#include "render/vx_font.h"
#include "tests/support/canvas.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folder.h"

namespace quenza {
namespace {

class VxFontTest : public testing::Test {
 protected:
  float widthOf(std::string_view text) const { return font->GetTextBound(text).size.width; }

  std::unique_ptr<VxFont> font = VxFont::Font("font/msyh.ttf", 32);
};

TEST_F(VxFontTest, WrapsAsIfTheLinesWereBrokenByHand) {
  // The room is given as a text whose width the line gets. A word that does not fit moves down
  // whole and the spaces at the break vanish, a hyphen stays on its line, and a word wider than
  // the room is split. Chinese may break between characters, but a full stop may not start a line
  // and takes the character before it along.
  const struct {
    std::string_view text, room, expected;
  } cases[] = {
      {"roll the dice", "roll the di", "roll the\ndice"},
      {"roll   dice", "dice", "roll\ndice"},
      {"world-tour", "world-to", "world-\ntour"},
      {"mmmmm", "mmm", "mmm\nmm"},
      {"掷骰子吧", "掷骰子", "掷骰子\n吧"},
      {"掷骰子。", "掷骰子", "掷骰\n子。"},
      {"a\r\n\nb", "wide", "a\n\nb"},
  };
  for (const auto& [text, room, expected] : cases) {
    EXPECT_EQ(font->GetLayoutBound(text, {widthOf(room)}), font->GetTextBound(expected)) << text;
  }
}

TEST_F(VxFontTest, AlignsWithinTheBox) {
  EXPECT_NEAR(font->GetLayoutBound("go", {200, VxTextAlign::Center}).center().x, 100, 0.01);
  EXPECT_NEAR(font->GetLayoutBound("go ", {200, VxTextAlign::Right}).maxX(), 200, 0.01);
}

TEST_F(VxFontTest, SetsEveryDigitAboutAsClose) {
  for (const std::string_view digit : {"4", "5", "8"}) EXPECT_LT(widthOf(digit), widthOf("0") * 1.05f) << digit;
}

TEST_F(VxFontTest, FallsBackToCjkAndColouredEmoji) {
  EXPECT_TRUE(font->CheckUTF8TextIsValid("Dice 骰子 주사위 🎲"));
  // These are the first two bytes of a three-byte character. The next text is well formed but has
  // no glyph in any font, so both the encoding and the glyphs count.
  EXPECT_FALSE(font->CheckUTF8TextIsValid("\xE9\xAA"));
  EXPECT_FALSE(font->CheckUTF8TextIsValid("\U0010FFF0"));

  Canvas canvas({60, 60});
  canvas.paint([&] { font->RenderText({5, 15}, "🍎", {32, kBluePixel}); });
  // The text colour is blue, so red pixels prove that the emoji keeps its own colours.
  EXPECT_GT(canvas.boxOf([](VxColorB pixel) { return pixel.r > 200 && pixel.b < 100; }).size.width, 20);
}

TEST_F(VxFontTest, KeepsDrawingWhenTheGlyphPagesOverflow) {
  Canvas canvas({200, 200});
  canvas.paint([&] { font->RenderText({20, 20}, "A", {190}); });
  const Rect before = canvas.inkBox();
  canvas.paint([&] {
    font->RenderText({20, 20}, "A", {190});
    // Hides the 200 large characters that fill the pages, leaving the ink of the A alone to
    // compare. That A was drawn before the overflow in the same frame and must survive it.
    const ScopedClip corner({0, 0, 1, 1});
    for (char32_t character = U'一'; character < U'一' + 200; ++character) {
      font->RenderText({20, 20}, utf8Encode({&character, 1}), {190});
    }
  });
  EXPECT_EQ(canvas.inkBox(), before);
  // The glyph may have lost its place by now and must come back the same.
  canvas.paint([&] { font->RenderText({20, 20}, "A", {190}); });
  EXPECT_EQ(canvas.inkBox(), before);
}

TEST_F(VxFontTest, MalformedFileFailsWithOneLine) {
  const TempFolder folder;
  std::ofstream(folder.path() + "bad.ttf") << "not a font";
  const LogCapture log;
  EXPECT_FALSE(VxFont::Font(folder.path() + "bad.ttf", 32));
  EXPECT_THAT(log.lines, testing::ElementsAre(testing::HasSubstr("bad.ttf")));
}

}  // namespace
}  // namespace quenza
