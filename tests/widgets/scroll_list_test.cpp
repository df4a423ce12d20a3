/*
 * Drives cClippingScrollLayer with simulated touches and checks where the list comes to rest,
 * which buttons are pressed and what is drawn. The fixture fills a list with rows whose buttons
 * record their index, and as delegate it records the ends that the list reports. Most tests
 * compare scrolled(), the distance from the start of the list. With 10 rows of 50 in a view of 200
 * it runs from 0 to 300 at rest.
 */
#include <gmock/gmock.h>

#include "tests/support/layout_stage.h"
#include "widgets/filled_when_shown.h"
#include "widgets/list_content.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

using testing::ElementsAre;

// A view of 200 x 200 at (100, 100) over rows of 200 x 50, each with a button of 60 x 40 in its middle.
class ScrollListTest : public LayoutStage, public cClippingScrollLayerDelegate {
 protected:
  // The middle of the top row, which spans y 250 to 300 on the stage while the list is at its
  // start.
  static constexpr Vec2 kFirstButton{200, 275};

  void SetUp() override { writeLayout({sceneTrack("<btn>pick", kPlain, {100, 25})}); }
  void scrollLayerScrolling(bool top, bool bottom) override { ends.emplace_back(top, bottom); }

  Node* makeContent(int count, ScrollType type = ScrollType::Vertical) {
    std::vector<Node*> rows;
    for (int index = 0; index < count; ++index) {
      auto* row = CCVxUILayerEx::simpleUI(kFile, "main");
      row->setCommandTarget([this, index] { picks.push_back(index); });
      rows.push_back(row);
    }
    return createListContent(rows, {.type = type, .cell = {200, 50}});
  }

  void show(int count, ScrollType type = ScrollType::Vertical) {
    list =
        add(cClippingScrollLayer::CreateClippingScrollLayer(0, type, {0, 0, 200, 200}, makeContent(count, type), this));
    list->setPosition(100, 100);
  }

  // How much of a vertical list has passed the top of the view.
  float scrolled() const { return position().y + list->getScrollNode()->getContentSize().height - 200; }
  Vec2 position() const { return list->getScrollNode()->getPosition(); }
  Node* row(int index) const { return list->getScrollNode()->getChildren()[index]; }

  // The finger rests before it lifts, so that nothing is flung.
  void pull(Vec2 from, Vec2 by) {
    // Moves in two halves, so that the list sees a path rather than a single jump.
    touch(TouchPhase::Began, from);
    touch(TouchPhase::Moved, from + by / 2);
    touch(TouchPhase::Moved, from + by);
    sleep(200);
    touch(TouchPhase::Ended, from + by);
  }

  cClippingScrollLayer* list = nullptr;
  std::vector<int> picks;
  std::vector<std::pair<bool, bool>> ends;
};

struct FilledRow : FilledWhenShown<CCVxNode> {
  QZ_NODE(FilledRow)
  using FilledWhenShown::fillWith;
};

TEST_F(ScrollListTest, AHiddenRowIsFilledOnceWhenItComesIntoView) {
  std::vector<Node*> rows;
  for (int index = 0; index < 10; ++index) {
    auto* row = FilledRow::node();
    row->setIsVisible(false);
    row->fillWith([this, index] { picks.push_back(index); });
    rows.push_back(row);
  }
  list = add(cClippingScrollLayer::CreateClippingScrollLayer(0, ScrollType::Vertical, {0, 0, 200, 190},
                                                             createListContent(rows, {.cell = {200, 50}})));
  // A view of 190 cuts row 3 but still shows a part of it, and that is enough.
  EXPECT_THAT(picks, ElementsAre(0, 1, 2, 3));
  list->EndScroll();
  list->StartScroll();
  // The jump to the end shows 310 to 500, so rows 6 to 9 are filled; 4 and 5 were passed over, and
  // 0 to 3 are not filled again on the way back.
  EXPECT_THAT(picks, ElementsAre(0, 1, 2, 3, 6, 7, 8, 9));
}

TEST_F(ScrollListTest, ASmallMovePressesAndADragScrollsInsteadEvenForRowsAddedLater) {
  show(10);
  for (const bool refilled : {false, true}) {
    SCOPED_TRACE(refilled);
    if (refilled) list->SetScroll(makeContent(10));
    picks.clear();
    // Both pulls start and end on the button of row 1, which covers y 205 to 245. So it is the
    // distance that turns the second into a drag, and the single pick comes from the first. The
    // list then moves the full 30, including the part before it took over.
    pull({200, 208}, {0, 19});
    EXPECT_NEAR(scrolled(), 0, 0.01f);
    pull({200, 208}, {0, 30});
    EXPECT_NEAR(scrolled(), 30, 0.01f);
    EXPECT_THAT(picks, ElementsAre(1));
  }
}

TEST_F(ScrollListTest, AButtonThatLeavesUnderTheFingerDoesNotTakeTheTouchWithIt) {
  show(10);
  list->SetScroll(makeContent(10));  // Newer than the list, so its buttons are asked first.
  touch(TouchPhase::Began, kFirstButton);
  row(0)->removeFromParent();
  touch(TouchPhase::Ended, kFirstButton);
  // Would not scroll if the list still waited for the touch of the removed button.
  pull({200, 225}, {0, 30});
  EXPECT_NEAR(scrolled(), 30, 0.01f);
}

TEST_F(ScrollListTest, ClipsDrawingAndTouchesInsideAScaledParent) {
  show(10);
  Node* parent = add(Node::node());
  parent->setScale(0.5f);
  parent->addChild(list);
  // At half scale a finger's 12.5 is 25 in the list's own units.
  pull({100, 100}, {0, 12.5f});  // Leaves the first row's button half out of the view, whose top is at 150.
  EXPECT_NEAR(scrolled(), 25, 0.01f);
  EXPECT_GT(pixelAt({88, 141}).r, 0);
  EXPECT_EQ(pixelAt({100, 154}), kNothing);
  // Both points are on the button, but the first lies above the view's edge at 150 and must not
  // press it.
  tap(Vec2{100, 154});
  tap(Vec2{100, 146});
  EXPECT_THAT(picks, ElementsAre(0));
  EXPECT_TRUE(row(4)->getIsVisible());
  EXPECT_FALSE(row(5)->getIsVisible());
}

TEST_F(ScrollListTest, AFlingCarriesOnAndBouncesAtTheEnd) {
  show(10);
  touch(TouchPhase::Began, {120, 150});
  sleep(40);
  touch(TouchPhase::Moved, {120, 180});
  touch(TouchPhase::Ended, {120, 180});
  sleep(300);
  // The last move of 30 carries on for 4.25 times its length, which comes to 157.5. The view then
  // reaches to 357.5, just into row 7, and no end has been met yet.
  EXPECT_NEAR(scrolled(), 30 + 30 * 4.25f, 0.01f);
  EXPECT_TRUE(row(7)->getIsVisible());
  EXPECT_TRUE(ends.empty());

  drag({120, 150}, {120, 250}, 60);
  sleep(200);
  // Past the end first, then back to 300, with the end reported once.
  EXPECT_GT(scrolled(), 300);
  sleep(300);
  EXPECT_NEAR(scrolled(), 300, 0.01f);
  EXPECT_THAT(ends, ElementsAre(std::pair(false, true)));
}

TEST_F(ScrollListTest, TheTapThatStopsARollingListPressesNothing) {
  show(10);
  for (const bool refilled : {false, true}) {
    SCOPED_TRACE(refilled);
    if (refilled) list->SetScroll(makeContent(10));
    picks.clear();
    drag({120, 150}, {120, 230}, 60);
    sleep(60);
    const float caughtAt = scrolled();
    // Finds a row whose button is in view, so that the tap would press it if the list stood still.
    // Caught at 120, it is row 3: its middle, 175 from the start, is 55 below the top, and 275 +
    // 120 - 150 gives y 245.
    const int index = static_cast<int>(caughtAt / 50) + 1;
    tap(kFirstButton + Vec2{0, caughtAt - static_cast<float>(index) * 50});
    sleep(100);
    EXPECT_NEAR(scrolled(), caughtAt, 0.01f);
    EXPECT_TRUE(picks.empty());
    // Back to the start, so that the next round has room to roll again.
    list->StartScroll();
  }
}

TEST_F(ScrollListTest, AnAppendedRowMovesOnlyAViewOfTheEnd) {
  show(10);
  pull({120, 150}, {0, 60});
  // The second argument is the height of what was added. A view in the middle of the list stays
  // where it is.
  list->AppendScroll(makeContent(11), 50);
  EXPECT_NEAR(scrolled(), 60, 0.01f);
  list->EndScroll();
  list->AppendScroll(makeContent(12), 50);
  // The view was at the end of 11 rows, at 350, and follows to the end of 12, at 400.
  EXPECT_NEAR(scrolled(), 400, 0.01f);
  list->StartScroll();
  list->AppendScroll(makeContent(12), 50);  // The first row went.
  EXPECT_NEAR(scrolled(), 0, 0.01f);
}

TEST_F(ScrollListTest, ResistsBeyondAnEndAndComesBackHoweverTheTouchEnds) {
  show(10);
  for (const TouchPhase ending : {TouchPhase::Ended, TouchPhase::Cancelled}) {
    touch(TouchPhase::Began, kFirstButton);
    touch(TouchPhase::Moved, kFirstButton - Vec2{0, 40});
    touch(TouchPhase::Moved, kFirstButton - Vec2{0, 50});
    // The first 40 count in full, as they start at the end itself; of the 10 that start beyond it
    // 3 remain.
    EXPECT_NEAR(scrolled(), -43, 0.01f);
    touch(ending, kFirstButton - Vec2{0, 50});
    step();
    // Beside the buttons. Catching the list must not leave it hanging beyond its end.
    tap(Vec2{110, 150});  // Catches the list in mid-bounce.
    sleep(100);
    EXPECT_NEAR(scrolled(), 0, 0.01f);
  }
}

TEST_F(ScrollListTest, ShortContentRestsAtItsStart) {
  show(2);
  drag({120, 150}, {120, 290}, 40);
  sleep(100);
  // Two rows fill half of the view and rest at its top. There is nothing to scroll, so both ends
  // are reported as reached.
  EXPECT_NEAR(scrolled(), 0, 0.01f);
  list->CheckScroll();
  EXPECT_EQ(ends.back(), std::pair(true, true));
}

TEST_F(ScrollListTest, ScrollsToItemsAlongEitherAxis) {
  show(10);
  list->SetScrollMiddle(row(3));
  EXPECT_EQ(scrolled(), 110);
  list->SetScrollTop(row(4));
  sleep(100);
  pull({120, 150}, {0, 60});
  EXPECT_NEAR(scrolled(), 200, 0.01f);

  show(3, ScrollType::Horizontal);
  list->SetScrollSize(row(1), 200, true);
  sleep(100);
  EXPECT_NEAR(position().x, -200, 0.01f);
  pull({290, 200}, {-280, 0});
  sleep(100);
  // From -200 the pull aims at -480, but three items of 200 in a view of 200 end at -400, where
  // the list settles.
  EXPECT_NEAR(position().x, -400, 0.01f);
}

TEST_F(ScrollListTest, AMarqueePausesUnderTheFingerAndRepeats) {
  show(10);
  list->AutoScroll(1, ScrollType::Vertical);
  sleep(500);
  touch(TouchPhase::Began, {110, 150});
  sleep(500);
  // Half a second covers 150, so one pass over the 300 takes a second; the time under the finger
  // does not count.
  EXPECT_NEAR(scrolled(), 150, 1);
  touch(TouchPhase::Ended, {110, 150});
  sleep(600);
  // Another 600 ms add 180: 330 is past the end at 300, so the list has started over and is at
  // about 30.
  EXPECT_NEAR(scrolled(), 30, 7);
}

TEST_F(ScrollListTest, TheBarShowsWhileScrollingAndFades) {
  show(10);
  constexpr Vec2 kOnThumb{295, 240};
  EXPECT_EQ(pixelAt(kOnThumb), kNothing);
  pull({120, 150}, {0, 50});
  EXPECT_NE(pixelAt(kOnThumb), kNothing);
  // Beside the thumb nothing is drawn, so the bar has no visible track.
  EXPECT_EQ(pixelAt({295, 150}), kNothing);
  sleep(1000);
  EXPECT_EQ(pixelAt(kOnThumb), kNothing);
}

TEST_F(ScrollListTest, OnlyAnEdgeWithMoreBehindItFadesAndShowsAnArrow) {
  show(10);
  // The button points lie 19 inside the edges and the arrow points 8. Rows 0 to 3 and 6 to 9 fall
  // on the same places, so the points hit buttons at both ends of the list. The buttons have no
  // blue, which tells an arrow from them.
  constexpr Vec2 kTopButton{175, 281}, kBottomButton{175, 119}, kTopArrow{212, 292}, kBottomArrow{212, 108};
  constexpr Vec2 kBesideBottomArrow{175, 110};
  EXPECT_EQ(pixelAt(kTopButton), kRed);
  EXPECT_NEAR(pixelAt(kBottomButton).r, 128, 20);
  // On the button of row 3, but so close to the fading edge that nothing of it is left.
  EXPECT_EQ(pixelAt(kBesideBottomArrow), kNothing);
  EXPECT_EQ(pixelAt(kTopArrow).b, 0);
  EXPECT_GT(pixelAt(kBottomArrow).b, 0);
  EXPECT_EQ(pixelAt({200, 100}), kNothing) << "the arrow touches the edge";

  list->EndScroll();
  EXPECT_NEAR(pixelAt(kTopButton).r, 128, 20);
  EXPECT_EQ(pixelAt(kBesideBottomArrow), kRed);
  EXPECT_GT(pixelAt(kTopArrow).b, 0);
  EXPECT_EQ(pixelAt(kBottomArrow).b, 0);
}

TEST_F(ScrollListTest, ABlockerStopsScrollingButNotTheButtons) {
  show(10);
  // The blocker is static and holds for all lists, so it is taken away again before the test ends.
  // The pull starts beside the buttons, the tap on one.
  cClippingScrollLayer::setTouchBlocker([] { return true; });
  pull({120, 150}, {0, 50});
  tap(kFirstButton);
  cClippingScrollLayer::setTouchBlocker(nullptr);
  EXPECT_EQ(scrolled(), 0);
  EXPECT_THAT(picks, ElementsAre(0));
}

}  // namespace
}  // namespace quenza
