/*
 * Exercises layers that CCVxUILayer builds from small layouts written on the spot: the order of
 * their children, touches, looks, texts, names and the end of a layer. The fixture writes the
 * tracks, adds the layer and points its command target at a vector, so a press is checked by
 * reading that vector afterwards. Some tests fill the layer themselves or set another target. The
 * last test needs no stage and checks the table that maps command names to member functions.
 */
#include "ui/ui_layer.h"

#include <gmock/gmock.h>

#include "tests/support/layout_stage.h"
#include "tests/support/log_capture.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

using testing::ElementsAre;

class UILayerTest : public LayoutStage {
 protected:
  // Rewrites kFile before loading it, so a second call in one test makes a second layer beside the
  // first, and both report to the same vector.
  CCVxUILayer* build(const std::vector<std::string>& tracks) {
    writeLayout(tracks);
    CCVxUILayer* layer = add(CCVxUILayer::simpleUI(kFile, "main"));
    layer->setCommandTarget([this](Node*, const std::string& command) { commands.push_back(command); });
    return layer;
  }

  std::vector<std::string> commands;
};

// Neighbouring tracks that are not controls share one sprite: "" and "cover" together become child
// 2, after "back" and the button and before the text, so five tracks give four children.
TEST_F(UILayerTest, DecorationAndControlsKeepTheOrderOfTheirTracks) {
  CCVxUILayer* layer = build({sceneTrack("back", kPanel, {200, 200}), sceneTrack("<btn>ok", kPlain, {200, 200}),
                              sceneTrack("", kGlyph, {0, 0}), sceneTrack("cover", kPanel, {300, 200}),
                              scriptTrack("<text>title", "Hello", {0, 400, 100, 30})});
  ASSERT_EQ(layer->getUIRoot()->getChildrenCount(), 4);
  EXPECT_EQ(layer->getEffectSpriteContainingTrack("cover"), layer->getUIRoot()->getChildren()[2].get());
  EXPECT_EQ(layer->getEffectSpriteContainingTrack("<btn>ok"), nullptr);
  // At x 190 the button lies over "back"; at x 210 "cover", a later track, lies over the button.
  EXPECT_EQ(pixelAt({190, 200}), kRed);
  EXPECT_EQ(pixelAt({210, 200}), VxColorB());
  EXPECT_EQ(layer->getControl("<text>title")->worldBoundingBox(), Rect(0, 400, 100, 30));
}

TEST_F(UILayerTest, APressDeliversTheFullNameAsWritten) {
  CCVxUILayer* layer =
      build({sceneTrack("<BTN> turn", kPlain, {100, 100}), sceneTrack("<btn>glow", kGlowing, {400, 100})});
  tap(Vec2{125, 115});
  tap(Vec2{420, 100});  // On the artwork, but outside its "<bound>".
  tap(Vec2{405, 100});
  EXPECT_THAT(commands, ElementsAre("<BTN> turn", "<btn>glow"));

  // While the layer is disabled the name is still found, ignoring case but not the space, and
  // gives true. The count of 2 at the end shows that neither this call nor the taps reached the
  // target.
  layer->enableUI(false);
  tap(Vec2{100, 100});
  EXPECT_TRUE(layer->sendCommand("<btn> turn"));
  EXPECT_FALSE(layer->sendCommand("<btn>turn"));
  layer->enableUI(true);
  layer->setIsVisible(false);
  tap(Vec2{100, 100});
  EXPECT_EQ(commands.size(), 2);
}

// The layer is moved before it is filled, so a child's rect has to be converted from the layer to
// its new parent: the caption at x 80 in a layer at 300 lands at 380, although it hangs on the
// button. The orphan has no control before it and falls back to the root.
TEST_F(UILayerTest, ChildControlsHangOnThePlainControlBeforeThemInAnyParent) {
  writeLayout({scriptTrack("<_text>orphan", "", {0, 0, 50, 20}), sceneTrack("<btn>ok", kPlain, {100, 100}),
               scriptTrack("<_text>caption", "OK", {80, 90, 40, 20}), sceneTrack("<_scene>mark", kGlyph, {110, 100})});
  CCVxUILayer* layer = add(create<CCVxUILayer>());
  layer->setPosition(300, 0);
  ASSERT_TRUE(layer->initWithMultiSceneOfFile(kFile, "main"));
  EXPECT_EQ(layer->getControl("<_text>orphan")->getParent(), layer->getUIRoot());
  EXPECT_EQ(layer->getControl("<_text>caption")->getParent(), layer->getControl("<btn>ok"));
  EXPECT_EQ(layer->getControl("<_text>caption")->worldBoundingBox(), Rect(380, 90, 40, 20));
  EXPECT_EQ(layer->getControl("<_scene>mark")->worldBoundingBox(), Rect(410, 100, 10, 20));
  // A layer that has been filled refuses to be filled again.
  EXPECT_FALSE(layer->initWithMultiSceneOfFile(kFile, "main"));
}

TEST_F(UILayerTest, ButtonsShowTheirOwnLooksOrElseSwellAndTurnGrey) {
  CCVxUILayer* layer = build({sceneTrack("<btn>looks", kOk, {100, 100}), sceneTrack("<btn>bare", kPlain, {300, 100})});
  touch(TouchPhase::Began, {100, 100});
  sleep(700);
  EXPECT_EQ(pixelAt({100, 100}), kGreen);
  EXPECT_EQ(layer->button("<btn>looks")->getScale(), 1);
  touch(TouchPhase::Began, {300, 100});
  sleep(700);
  EXPECT_FLOAT_EQ(layer->button("<btn>bare")->getScale(), 1.05f);

  // Both buttons are disabled while held, so the release below must deliver nothing and the
  // swollen one must shrink back.
  layer->setControlEnabled("<btn>looks", false);
  layer->setControlEnabled("<btn>bare", false);
  touch(TouchPhase::Ended, {300, 100});
  sleep(120);
  EXPECT_FLOAT_EQ(layer->button("<btn>bare")->getScale(), 1);
  EXPECT_EQ(pixelAt({100, 100}), kBlue);
  // Without a disabled look of its own the artwork is tinted: its red falls to 190.
  EXPECT_EQ(pixelAt({300, 100}), VxColorB(190, 0, 0, 255));
  EXPECT_TRUE(commands.empty());
  layer->setControlEnabled("<btn>bare", true);
  EXPECT_EQ(pixelAt({300, 100}), kRed);
}

TEST_F(UILayerTest, WhatTheOwnerDoesToANewControlLasts) {
  CCVxUILayer* layer =
      build({sceneTrack("<scene>gauge", kPlain, {100, 100}), scriptTrack("<text>laps", "%d laps", {0, 0, 90, 20})});
  // These changes come before the layer has run a frame. The sleep then gives it time to start its
  // own animations, which must not undo them.
  layer->sprite("<scene>gauge")->stopAnimation();
  layer->sprite("<scene>gauge")->aniSetProgressRatio(0.5f);
  layer->sprite("<scene>gauge")->setScale(3);
  layer->formatControlText("<text>laps", 2);
  // The second call works from the kept "%d laps", not from the "2 laps" that replaced it on
  // screen.
  layer->formatControlText("<text>laps", 3);
  layer->setText("<text>absent", "ignored");
  sleep(400);
  EXPECT_FLOAT_EQ(layer->sprite("<scene>gauge")->aniGetProgressRatio(), 0.5f);
  EXPECT_EQ(layer->sprite("<scene>gauge")->getScale(), 3);
  EXPECT_EQ(layer->getText("<text>laps"), "3 laps");
}

TEST_F(UILayerTest, OfTwoControlsWithOneNameTheLaterIsFoundAndBothDispatch) {
  // Has to exist before build(), since the duplicate is reported while the layer is being filled.
  const LogCapture log;
  CCVxUILayer* layer = build({sceneTrack("<btn>a", kPlain, {100, 100}), sceneTrack("<btn>a", kPlain, {300, 100})});
  EXPECT_THAT(log.lines, ElementsAre(testing::HasSubstr("'<btn>a' is already exist")));
  EXPECT_EQ(layer->getControl("<btn>a")->getPosition(), Vec2(300, 100));
  tap(Vec2{100, 100});
  EXPECT_THAT(commands, ElementsAre("<btn>a"));
}

TEST_F(UILayerTest, OnlyTheFirstPriorityChangeOfAFrameApplies) {
  CCVxUILayer* lower = build({sceneTrack("<btn>lower", kPlain, {100, 100})});
  build({sceneTrack("<btn>upper", kPlain, {100, 100})});
  // A smaller number is asked first. The change has not taken hold by the first tap, which still
  // goes to the upper layer, and the 0 set in the same frame is dropped.
  lower->changeTouchPriority(kMenuTouchPriority - 1);
  lower->changeTouchPriority(0);
  tap(Vec2{100, 100});
  sleep(500);
  tap(Vec2{100, 100});
  EXPECT_THAT(commands, ElementsAre("<btn>upper", "<btn>lower"));
}

TEST_F(UILayerTest, AHandlerMayDestroyItsLayerEvenTwice) {
  const WeakRef<CCVxUILayer> layer = build({sceneTrack("<btn>close", kPlain, {100, 100})});
  int destroyed = 0;
  layer->setOnDestroyTarget([&] { ++destroyed; });
  // The second call goes through the weak handle, so the layer must outlive the first one; its
  // removal waits until the handler has returned.
  layer->setCommandTarget([&] {
    layer->destroyUI();
    layer->destroyUI();
  });
  step();
  tap(Vec2{100, 100});
  step();
  EXPECT_EQ(destroyed, 1);
  EXPECT_EQ(layer.get(), nullptr);
}

TEST_F(UILayerTest, ACommandTargetThatIsGoneIsNotCalled) {
  // Counts into an int outside itself, so that the result can be read once the owner is gone.
  struct Owner : Ref {
    void count() { ++*presses; }
    int* presses = nullptr;
  };
  int presses = 0;
  CCVxUILayer* layer = build({sceneTrack("<btn>ok", kPlain, {100, 100})});
  auto* owner = create<Owner>();
  owner->presses = &presses;
  layer->setCommandTarget(owner, &Owner::count);
  layer->sendCommand("<btn>ok");
  // Nothing here holds the owner, so it goes with this step; a command target does not keep it
  // alive.
  step();
  layer->sendCommand("<btn>ok");
  EXPECT_EQ(presses, 1);
}

TEST(CommandTableTest, MatchesWholeNamesAndPassesNumbers) {
  struct Screen {
    void close() { seen.push_back(0); }
    void pick(int number) { seen.push_back(number); }
    std::vector<int> seen;
  } screen;
  // "%d" stands for digits in the middle of a name and hands them on, so slot12 calls pick(12);
  // the last entry passes its fixed -1 instead.
  const CommandTable<Screen> table{
      {"<btn>close", &Screen::close}, {"<btn>slot%d_on", &Screen::pick}, {"<btn>left", &Screen::pick, -1}};
  for (const char* command : {"<btn>CLOSE", "<btn>slot12_on", "<btn>left"}) {
    EXPECT_TRUE(table.dispatch(&screen, nullptr, command)) << command;
  }
  // A name must match to its last character, and "%d" needs at least one digit. A mismatch calls
  // no method, which the list of seen numbers confirms.
  for (const char* command : {"", "<btn>close2", "<btn>slot", "<btn>slot_on", "<btn>slot1", "<btn>slot1_only"}) {
    EXPECT_FALSE(table.dispatch(&screen, nullptr, command)) << command;
  }
  EXPECT_THAT(screen.seen, ElementsAre(0, 12, -1));
}

}  // namespace
}  // namespace quenza
