/*
 * Checks how a help text is cut into plain words and bracketed buttons, and how the control lays
 * these out and reports presses. The parser is tested on its own; the page tests then build a
 * control from a three-line text and tap its buttons. Font styles are set on the class and must be
 * in place before a control is created.
 */
#include "widgets/help_control.h"

#include <gmock/gmock.h>

#include "tests/support/plain_sprite.h"
#include "tests/support/stage.h"
#include "ui/font.h"
#include "ui/menu_item_sprite.h"

namespace quenza {
namespace {

TEST(HelpTextTest, CutsIntoTextAndButtons) {
  // The number in an element counts the line breaks before it; "\r\n" is one and a written-out
  // "\n" another, which gives 2. A bracket without its partner stays plain text.
  const std::pair<std::string_view, std::vector<HelpElement>> cases[] = {
      {"", {}},
      {"See [this] and [that]", {{false, 0, "See "}, {true, 0, "[this]"}, {false, 0, " and "}, {true, 0, "[that]"}}},
      {"[a]\r\n\\nb", {{true, 0, "[a]"}, {false, 2, "b"}}},
      {"a] [b [c] [d", {{false, 0, "a] [b "}, {true, 0, "[c]"}, {false, 0, " [d"}}},
  };
  for (const auto& [text, elements] : cases) EXPECT_EQ(parseHelpText(text), elements) << text;
}

class HelpControlTest : public Stage {
 protected:
  cHelpControl* page(bool done) {
    writePlainSprite(home.path() + "spr/guide.vxspr", {"Heart_ani", "touch"});
    cHelpControl::setSpTextFontStyle("font/msyh.ttf", 20, {});
    cHelpControl::setSpButtonFontStyle("font/msyh.ttf", 20, {200, 0, 0});
    auto* control =
        add(cHelpControl::create("[Roll] the dice\nand\nbuy [cities]",
                                 {.size = {400, 300}, .lineHeight = 30, .showPlainLabels = done, .touchHint = true}));
    control->setCommandTarget([this](Node*, int index) { pressed.push_back(index); });
    return control;
  }

  std::vector<int> pressed;
};

TEST_F(HelpControlTest, LaysOutCentredLinesAndDeliversTheButtonsIndex) {
  cHelpControl* control = page(false);
  // Three lines of 30 are centred in 300, from 195 down to 105, so the first rests at 165 and the
  // third, with the second button, at 105.
  EXPECT_EQ(control->getSpText(0)->getPosition(), Vec2(0, 165));
  EXPECT_EQ(control->getSpText(1)->getPosition().y, 105);
  // The extra child is the touch hint, which the first button alone carries.
  EXPECT_EQ(control->getSpButton(0)->getChildrenCount(), control->getSpButton(1)->getChildrenCount() + 1);
  tap(control->getSpButton(1));
  EXPECT_THAT(pressed, testing::ElementsAre(1));
}

TEST_F(HelpControlTest, AFinishedPageShowsWordsThatCannotBePressed) {
  cHelpControl* control = page(true);
  EXPECT_TRUE(control->getSpText(1)->getIsVisible());
  // The plain word takes the button's place, so a tap there must report nothing.
  tap(control->getSpButton(1));
  EXPECT_THAT(pressed, testing::IsEmpty());
}

}  // namespace
}  // namespace quenza
