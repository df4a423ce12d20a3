/*
 * Drives a text field through a simulated stage: taps open it, text goes to the attached input,
 * and the checks read back text, position and callbacks. The fixture puts the field on an 800 by
 * 60 bar, and it is the bar's place and scale that show how an open keyboard moves things. A test
 * opens the field before it types, since typing goes through the attached input.
 */
#include "widgets/text_field.h"

#include <gtest/gtest.h>

#include "engine/actions.h"
#include "state/global.h"
#include "state/state_hooks.h"
#include "state/string_table.h"
#include "tests/support/stage.h"
#include "ui/font.h"

namespace quenza {
namespace {

class TextInputTest : public Stage, public CustomIMEDelegate {
 protected:
  static constexpr Vec2 kRest{400, 30};

  TextInputTest() {
    cStringTable::sharedClass()->load();
    // The scene is read when the hook is called, so a test can change `screen` after construction,
    // as long as it does so before opening.
    stateHooks().currentScene = [this] { return screen; };
    bar = add(Node::node());
    bar->setContentSize({800, 60});
    bar->setAnchorPoint(kAnchorCenter);
    bar->setPosition(kRest);
    CCVxFont* control = CCVxFont::fontWithFile("font/msyh.ttf", 18);
    control->setLayoutContent({200, 40}, VxTextAlign::Left, CCVxFont::VertAlignment::Center);
    control->setPosition(100, 10);
    bar->addChild(control);
    // The limit of 5 counts characters, not UTF-8 bytes.
    field = CTextField::replacing(control, 5);
    field->setCustomIMEDelegate(this);
  }
  ~TextInputTest() override {
    // The hook's lambda holds `this`, so it has to go before the fixture does.
    stateHooks() = {};
    cGlobal::purgeSharedClass();
    cStringTable::purgeSharedClass();
  }

  void TextFieldDetachWithIME() override { ++commits; }
  void open() {
    tap(field->getTrackNode());
    sleep(300);
  }
  static void type(std::string_view text) { TextField::attached()->insertText(text); }

  SCENE screen = SCENE::Room;
  Node* bar;
  CTextField* field;
  int commits = 0;
};

TEST_F(TextInputTest, TypingStopsAtTheLimitAndNeverSplitsACharacter) {
  open();
  // Two characters and then four make six, so the final c is dropped. The x after that finds the
  // field full, and the backspace removes the whole three-byte 掷.
  type("a骰");
  type("子b掷c");
  EXPECT_EQ(field->getContext(), "a骰子b掷");
  type("x");
  TextField::attached()->deleteBackward();
  EXPECT_EQ(field->getContext(), "a骰子b");
}

TEST_F(TextInputTest, EnterClosesTheKeyboardAndSendsOnce) {
  int sent = 0;
  field->getTrackNode()->setSendChatCallback([&] { ++sent; });
  open();
  type("a|b\n");
  sleep(3000);
  EXPECT_EQ(sent, 1);
  EXPECT_EQ(commits, 1);
  EXPECT_EQ(field->getTrackNode()->displayedText(), "a|b");
  EXPECT_EQ(field->getTrackNode()->getPlaceHolder(), tr(kInputPromptText));
  EXPECT_FALSE(TextField::attached());
  EXPECT_EQ(bar->getPosition(), kRest);
}

TEST_F(TextInputTest, APopupThatIsStillOpeningGoesOnWhileTheKeyboardShows) {
  bar->setScale(0.9f, 0.3f);
  bar->runAction(act::scaleTo(0.15f, 1));
  step();
  open();
  EXPECT_TRUE(field->getShowKeyboard());
  EXPECT_EQ(bar->getScaleY(), 1);
}

TEST_F(TextInputTest, TapsNearbyOpenAndTapsFarOffClose) {
  // The bar's left edge is at 0 and the control is 200 wide at 100, so a tap at 450 opens the
  // field from outside it, while one at 550 closes it.
  tap({450, 30});
  EXPECT_TRUE(field->getShowKeyboard());
  tap({550, 30});
  EXPECT_FALSE(TextField::attached());

  field->setIsEnabled(false);
  tap({200, 30});
  EXPECT_FALSE(TextField::attached());
}

TEST_F(TextInputTest, AnInputThatLeftTheStageWhileOpenComesBackAtRestAndOpensAgain) {
  open();
  bar->getParent()->addChild(bar);
  EXPECT_EQ(bar->getPosition(), kRest);
  open();
  EXPECT_EQ(TextField::attached(), field->getTrackNode());
}

TEST_F(TextInputTest, ChatSitsOnTheKeyboardOnceItIsMeasured) {
  KeyboardInfo reported;
  field->setResizeChatAreaCallback([&](KeyboardInfo info) { reported = info; });
  open();
  EXPECT_FLOAT_EQ(bar->boundingBox().minY(), 240);
  KeyboardNotificationLayer::onKeyboardMeasured(100);
  sleep(300);
  // The bar's lower edge equals the keyboard's height: 240 until a measurement arrives, then 100.
  EXPECT_FLOAT_EQ(bar->boundingBox().minY(), 100);
  EXPECT_EQ(reported.height, 100);

  back();
  sleep(300);
  EXPECT_FALSE(reported.shown);
  EXPECT_FALSE(TextField::attached());
  // Going back closes without a commit, whereas Enter gives one.
  EXPECT_EQ(commits, 0);
}

TEST_F(TextInputTest, InTheLobbyThePopupGoesToTheTopAndTheCursorBlinks) {
  screen = SCENE::Lobby;
  open();
  EXPECT_FLOAT_EQ(bar->boundingBox().maxY(), 480);
  sleep(500);
  // Two samples half a second apart have to differ, so the test need not know which phase the
  // blink is in.
  const bool shown = field->getTrackNode()->isCursorShown();
  sleep(500);
  EXPECT_NE(field->getTrackNode()->isCursorShown(), shown);
}

}  // namespace
}  // namespace quenza
