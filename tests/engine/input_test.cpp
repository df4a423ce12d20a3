/*
 * Covers who gets a touch, when a button counts as pressed, and which taps of a quick run are
 * refused. Listeners and buttons write to one log, so its order shows who was asked first. A touch
 * is offered to one listener after another until one swallows it. Timing matters as well: a rest
 * of 500 ms ends a run of taps and shorter gaps keep it going, so many tests sleep that long
 * between cases. The last tests cover the back key and text entry.
 */
#include <gmock/gmock.h>

#include "engine/menu.h"
#include "engine/text_field.h"
#include "engine/touch_dispatcher.h"
#include "tests/support/stage.h"

namespace quenza {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::Not;

// Writes what reaches it to a log shared with the test. It accepts a touch wherever it lands, so a
// test can put it under or over a button without giving it a size.
class Listener : public Layer {
 public:
  QZ_NODE(Listener)
  bool init(std::vector<std::string>* log, const char* name, TouchMode mode, int priority) {
    log_ = log;
    setName(name);
    setTouchMode(mode, priority);
    setIsTouchEnabled(true);
    return true;
  }
  bool ccTouchBegan(const Touch&) override {
    note("began");
    return true;
  }
  void ccTouchMoved(const Touch&) override {
    if (steals) TouchDispatcher::shared().stealTouch(this);
  }
  void ccTouchEnded(const Touch&) override { note("ended"); }
  void keyBackClicked() override { note("back"); }

  bool isModal() const override { return modal; }

  bool steals = false;
  bool modal = false;

 private:
  void note(const std::string& event) { log_->push_back(getName() + " " + event); }

  std::vector<std::string>* log_ = nullptr;
};

class InputTest : public Stage {
 protected:
  Listener* listener(const char* name, TouchMode mode, int priority = kMenuTouchPriority) {
    return Listener::node(&log, name, mode, priority);
  }
  // Each button gets a Menu of its own, so its screen is two parents up. It reaches 50 to each
  // side of the centre, which the tests use for near hits and misses.
  MenuItem* addButton(Node* parent) {
    auto* item = MenuItem::node();
    item->setContentSize({100, 100});
    item->setPosition(kWorldCenter);
    item->setCallback([this](Node*) { log.emplace_back("pressed"); });
    Menu* menu = Menu::node();
    menu->addChild(item);
    parent->addChild(menu);
    return item;
  }

  // As a finger does: it stays for some frames.
  void quickTap(Vec2 point, int afterMs) {
    // The wait comes first, so afterMs is the gap since the touch before, and a tap takes afterMs
    // + 60 ms in all.
    sleep(afterMs);
    touch(TouchPhase::Began, point);
    sleep(60);
    touch(TouchPhase::Ended, point);
  }

  std::vector<std::string> log;
};

TEST_F(InputTest, LowerPriorityThenNewestGoesFirstUntilOneSwallows) {
  add(listener("standard", TouchMode::Standard, -500));
  add(listener("urgent", TouchMode::Sharing, -139));
  auto* older = add(listener("older", TouchMode::Swallowing));
  add(listener("newer", TouchMode::Sharing));
  touch(TouchPhase::Began, kWorldCenter);
  // The standard listener comes last despite its -500, and here the older one swallows the touch
  // before it.
  EXPECT_THAT(log, ElementsAre("urgent began", "newer began", "older began"));

  older->setIsTouchEnabled(false);
  log.clear();
  touch(TouchPhase::Ended, kWorldCenter);
  touch(TouchPhase::Began, kWorldCenter);
  // Switched off during the touch, older gets no end, and standard gets none for a touch it never
  // began.
  EXPECT_THAT(log, ElementsAre("urgent ended", "newer ended", "urgent began", "newer began", "standard began"));
}

TEST_F(InputTest, APopupsButtonIsAskedBeforeThePopup) {
  auto* popup = listener("popup", TouchMode::Swallowing);
  MenuItem* button = addButton(popup);
  add(popup);
  tap(button);
  // Disabled, the button lets the tap through to the popup. The rest of 500 ms keeps the second
  // tap from counting as part of the first one's run.
  button->setIsEnabled(false);
  sleep(500);
  tap(button);
  EXPECT_THAT(log, ElementsAre("pressed", "popup began", "popup ended"));
}

TEST_F(InputTest, AButtonIsNotPressedWhenTheFingerLeavesOrIsStolen) {
  MenuItem* button = addButton(scene());
  drag(kWorldCenter, {0, 0});
  add(listener("list", TouchMode::Sharing))->steals = true;
  // The finger ends only 30 from its start, still on the button, so it is the theft that prevents
  // the press.
  drag(kWorldCenter, kWorldCenter + Vec2{0, 30});
  EXPECT_THAT(log, ElementsAre("list began", "list ended"));
  EXPECT_FALSE(button->getIsSelected());
}

TEST_F(InputTest, AButtonThatGoesUnderTheFingerIsNotPressed) {
  const struct {
    const char* what;
    std::function<void(MenuItem*)> happens;
  } kCases[] = {
      {"it is hidden", [](MenuItem* button) { button->setIsVisible(false); }},
      {"its screen is hidden", [](MenuItem* button) { button->getParent()->getParent()->setIsVisible(false); }},
      {"it is disabled", [](MenuItem* button) { button->setIsEnabled(false); }},
      {"it moves away",
       [](MenuItem* button) {
         button->setPosition({0, 0});
       }},
      {"a modal popup opens", [&](MenuItem*) { add(listener("popup", TouchMode::Swallowing))->modal = true; }},
  };
  // The popup of the last case is not taken away, so a case added after it would run with the
  // popup still on stage.
  for (const auto& each : kCases) {
    Node* screen = add(Node::node());
    MenuItem* button = addButton(screen);
    touch(TouchPhase::Began, kWorldCenter);
    ASSERT_TRUE(button->getIsSelected());
    each.happens(button);
    touch(TouchPhase::Ended, kWorldCenter);
    EXPECT_THAT(log, Not(Contains("pressed"))) << each.what;
    EXPECT_FALSE(button->getIsSelected()) << each.what;
    screen->removeFromParent();
    sleep(500);
  }
}

TEST_F(InputTest, WhatArrivesUnderAModalPopupLeavesItsButtonsAlone) {
  auto* popup = listener("popup", TouchMode::Swallowing);
  popup->modal = true;
  scene()->addChild(popup, 1);
  addButton(popup);
  // Both are newer than the popup and would be asked first by age alone, but the popup was added
  // at order 1.
  add(listener("late", TouchMode::Swallowing));
  add(listener("late list", TouchMode::Sharing));
  tap(kWorldCenter);
  EXPECT_THAT(log, ElementsAre("pressed"));
}

TEST_F(InputTest, TapsThatGoOnActOnlyOnWhatTookTheFirst) {
  for (int gapMs = 40; gapMs < 500; gapMs += 40) {
    sleep(500);
    log.clear();
    Node* screen = add(Node::node());
    Node* appeared = nullptr;
    addButton(screen)->setCallback([&](Node*) {
      log.emplace_back("first");
      if (!appeared) addButton(appeared = add(Node::node()));
    });
    tap(kWorldCenter);
    // A slip of (20, 20) is some 28 from the first tap and counts as the same place; the taps in
    // the corner do not break the run.
    for (const float slip : {20, 0, 20}) {
      tap({10, 10});  // the other thumb's
      sleep(gapMs);
      tap(kWorldCenter + Vec2{slip, slip});
    }
    EXPECT_THAT(log, ElementsAre("first")) << gapMs;

    // The next tap is meant, and so is a quick one elsewhere or on the same button.
    sleep(500);
    tap(kWorldCenter);
    appeared->removeFromParent();
    // This tap follows on the one that the removed button took, so it is refused. A point 40 aside
    // is elsewhere, though still on the button, and both taps there count.
    tap(kWorldCenter);
    tap(kWorldCenter + Vec2{40, 0});
    tap(kWorldCenter + Vec2{40, 0});
    EXPECT_THAT(log, ElementsAre("first", "pressed", "first", "first")) << gapMs;
    screen->removeFromParent();
  }
}

TEST_F(InputTest, QuickTapsThatAreMeantAllCount) {
  for (int gapMs = 100; gapMs <= 500; gapMs += 100) {
    log.clear();
    Node* screen = add(listener("board", TouchMode::Swallowing));
    MenuItem* button = addButton(screen);
    quickTap(kWorldCenter + Vec2{56, 0}, gapMs);
    quickTap(kWorldCenter + Vec2{44, 0}, gapMs);
    EXPECT_THAT(log, ElementsAre("board began", "board ended", "pressed")) << "after a miss";

    // As the cards of a list or the pages of a tip do, each makes way for the next.
    log.clear();
    const std::function<void(Node*)> turnPage = [&](Node* page) {
      log.emplace_back("next");
      page->getParent()->removeFromParent();
      // The new button bears the name of the one it replaces and lies in the same place, and every
      // tap of the run counts.
      MenuItem* next = addButton(screen);
      next->setName("<btn>next");
      next->setCallback(turnPage);
    };
    button->setName("<btn>next");
    button->setCallback(turnPage);
    for (int page = 0; page < 4; ++page) quickTap(kWorldCenter, gapMs);
    EXPECT_EQ(log.size(), 4u) << gapMs;
    screen->removeFromParent();
    sleep(500);
  }
}

TEST_F(InputTest, WhatIsAwaitedTakesTheTapsFromBeforeItCameButNotThoseOnWhatCoversIt) {
  for (int gapMs = 100; gapMs < 500; gapMs += 100) {
    log.clear();
    Node* screen = add(Node::node());
    addButton(screen);
    quickTap(kWorldCenter, 500);
    MenuItem* awaited = addButton(screen);
    awaited->setCallback([&](Node*) { log.emplace_back("awaited"); });
    // Without this the button would be refused the next tap, as one that appeared under a run
    // begun on another.
    awaited->setAwaited();
    quickTap(kWorldCenter, gapMs);
    EXPECT_THAT(log, ElementsAre("pressed", "awaited")) << gapMs;

    sleep(500);
    Node* popup = add(Node::node());
    addButton(popup)->setCallback([&](Node*) { popup->removeFromParent(); });
    // The first tap closes the popup, and the other two must not act on the awaited button that it
    // uncovers.
    for (int tap = 0; tap < 3; ++tap) quickTap(kWorldCenter, gapMs);
    EXPECT_EQ(log.size(), 2u) << gapMs;
    screen->removeFromParent();
  }
}

TEST_F(InputTest, AButtonThatCostsTakesNoTapOfTheBurstThatItAppearedIn) {
  Node* screen = add(Node::node());
  MenuItem* button = addButton(screen);
  // Held here because some cases take the menu off its screen and put it back later.
  RefPtr<Node> menu = button->getParent();
  button->setCosts(true);
  RefPtr<Listener> popup;
  const struct {
    const char* what;
    std::function<void()> happens;
  } kCases[] = {
      {"it was pressed", [&] { tap(button); }},
      {"it appeared during another touch",
       [&] {
         menu->removeFromParent();
         touch(TouchPhase::Began, kWorldCenter);
         screen->addChild(menu);
         sleep(1000);
         touch(TouchPhase::Ended, kWorldCenter);
       }},
      {"it was taken away and brought back",
       [&] {
         menu->removeFromParent();
         sleep(1000);
         screen->addChild(menu);
       }},
      {"its screen was hidden",
       [&] {
         screen->setIsVisible(false);
         sleep(1000);
         screen->setIsVisible(true);
       }},
      {"a popup lay over it and went by itself",
       [&] {
         popup = add(listener("popup", TouchMode::Swallowing));
         popup->modal = true;
         sleep(1000);
         popup->removeFromParent();
       }},
      {"its screen faded in",
       [&] {
         Director::shared().replaceScene(scene(), 1);
         for (int tap = 0; tap < 3; ++tap) quickTap(kWorldCenter, 300);
       }},
  };
  for (const auto& each : kCases) {
    sleep(500);
    each.happens();
    log.clear();
    // Never, as long as the finger goes on thereabouts.
    for (const int gapMs : {0, 100, 480, 300, 480}) quickTap(kWorldCenter + Vec2{gapMs % 200 * 0.4f, 0}, gapMs);
    EXPECT_THAT(log, ElementsAre()) << each.what;
    quickTap(kWorldCenter, 500);
    EXPECT_THAT(log, ElementsAre("pressed")) << each.what;
  }
}

TEST_F(InputTest, WhoTapsAButtonThatCostsALittleEarlyNeedsNotRestForIt) {
  Node* screen = add(Node::node());
  MenuItem* opener = addButton(screen);
  opener->setPosition(100, 100);
  opener->setCallback([&](Node*) { addButton(screen)->setCosts(true); });
  for (const int gapMs : {100, 200, 300, 400}) {
    log.clear();
    quickTap(opener->getPosition(), 500);
    // tapMs is when each tap begins, counted from the opener's end: with a gap of 100 the taps at
    // 100, 260 and 420 are refused and the one at 580 counts.
    for (int tapMs = gapMs; tapMs < 500; tapMs += gapMs + 60) quickTap(kWorldCenter, gapMs);
    EXPECT_THAT(log, ElementsAre()) << gapMs;
    quickTap(kWorldCenter, gapMs);
    EXPECT_THAT(log, ElementsAre("pressed")) << gapMs;
  }
}

TEST_F(InputTest, AfterTheRestAButtonThatCostsTakesAnyTap) {
  add(listener("board", TouchMode::Swallowing));
  MenuItem* button = addButton(scene());
  MenuItem* other = addButton(scene());
  other->setPosition(100, 100);
  for (MenuItem* each : {button, other}) each->setCosts(true);
  button->setIsEnabled(false);
  quickTap({400, 400}, 500);
  quickTap(other->getPosition(), 100);
  // Being enabled does not count as appearing, so no new rest is needed.
  button->setIsEnabled(true);
  quickTap(kWorldCenter, 100);
  EXPECT_THAT(log, ElementsAre("board began", "board ended", "pressed", "pressed"));
}

TEST_F(InputTest, ARefusedTapGoesNowhereElse) {
  add(listener("board", TouchMode::Swallowing));
  addButton(scene())->setCosts(true);
  touch(TouchPhase::Began, kWorldCenter);
  // The rest is over by now, but the touch was refused when it began, so its move and end reach
  // nobody.
  sleep(600);
  touch(TouchPhase::Moved, kWorldCenter + Vec2{1, 0});
  touch(TouchPhase::Ended, kWorldCenter);
  EXPECT_THAT(log, ElementsAre());
}

TEST_F(InputTest, ATapThatAPopupInterruptedIsNotRepeatedOnThePopup) {
  addButton(scene());
  touch(TouchPhase::Began, kWorldCenter);
  auto* popup = add(listener("popup", TouchMode::Swallowing));
  popup->modal = true;
  addButton(popup);
  touch(TouchPhase::Moved, kWorldCenter + Vec2{1, 0});
  touch(TouchPhase::Ended, kWorldCenter);
  // A fresh tap so soon still belongs to the interrupted one, so the popup's button refuses it
  // too.
  tap(kWorldCenter);
  EXPECT_THAT(log, ElementsAre());
}

TEST_F(InputTest, AFingerThatHoldsNothingGivesWayToTheNext) {
  addButton(scene());
  auto* list = add(listener("list", TouchMode::Sharing));
  touch(TouchPhase::Began, {10, 10}, 0);
  touch(TouchPhase::Began, kWorldCenter, 1);
  touch(TouchPhase::Began, {10, 10}, 2);
  touch(TouchPhase::Ended, {10, 10}, 2);
  touch(TouchPhase::Ended, {10, 10}, 0);
  touch(TouchPhase::Ended, kWorldCenter, 1);
  // Finger 1 takes the place of finger 0, which only the sharing list had taken. It then holds the
  // button, so finger 2 is ignored, and the end that the list notes is finger 1's.
  EXPECT_THAT(log, ElementsAre("list began", "list began", "list ended", "pressed"));

  log.clear();
  list->steals = true;
  touch(TouchPhase::Began, {10, 10}, 0);
  touch(TouchPhase::Moved, {10, 50}, 0);
  touch(TouchPhase::Began, kWorldCenter, 1);
  touch(TouchPhase::Ended, kWorldCenter, 1);
  touch(TouchPhase::Ended, {10, 50}, 0);
  // By stealing, the list holds on to finger 0, so finger 1 gets nothing.
  EXPECT_THAT(log, ElementsAre("list began", "list ended"));
}

TEST_F(InputTest, TheBackKeyReachesKeypadLayersOnStage) {
  add(listener("deaf", TouchMode::Sharing));
  add(listener("screen", TouchMode::Sharing))->setIsKeypadEnabled(true);
  // Never added to the stage, so the key passes it by.
  listener("elsewhere", TouchMode::Sharing)->setIsKeypadEnabled(true);
  back();
  EXPECT_THAT(log, ElementsAre("screen back"));
}

TEST_F(InputTest, AFieldEditsWholeCharactersAndLetsGoOfTheKeyboard) {
  struct NoDigits : TextFieldDelegate {
    // True keeps the text out, so only a lone 7 is refused.
    bool onTextFieldInsertText(TextField*, std::string_view text) override { return text == "7"; }
  } noDigits;
  auto* field = add(TextField::node());
  field->setDelegate(&noDigits);
  ASSERT_TRUE(field->attachWithIME());
  field->insertText("a世界");
  field->insertText("7");
  field->deleteBackward();
  field->insertText("!\npasted\n");
  // Backspace takes the whole last character, not one byte of it. The inner line break becomes a
  // space, and the one at the end is dropped and gives up the keyboard.
  EXPECT_EQ(field->getString(), "a世! pasted");
  EXPECT_EQ(TextField::attached(), nullptr);

  field->attachWithIME();
  field->removeFromParent();
  EXPECT_EQ(TextField::attached(), nullptr);
}

}  // namespace
}  // namespace quenza
