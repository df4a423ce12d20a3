/*
 * Checks popups from opening to removal: which touches they claim, what closes them, how they dim,
 * animate, drag, resize and are captured. Each test opens a popup from one small written layout
 * and waits until it is at rest. A layer below the popup counts the touches that get through.
 * Expected positions follow from the layout, a panel of 200 by 100 in the middle of a world of 800
 * by 480.
 */
#include "tests/support/layout_stage.h"
#include "ui/resizable_popup.h"

namespace quenza {
namespace {

// Centred on the screen, the panel covers (300, 190) to (500, 290).
constexpr Vec2 kInside{320, 270};
constexpr Vec2 kOutside{100, 100};

class PopupTest : public LayoutStage {
 protected:
  // Counts the touches that get past the popup.
  struct Backdrop : Layer {
    // Counts and claims in one step, since the raised count is always above 0.
    bool ccTouchBegan(const Touch&) override { return ++touches > 0; }
    int touches = 0;
  };

  void SetUp() override {
    // Positions are relative to the panel's lower left corner. The button is written as "OK" but
    // asked for as "ok", so the lookup by name has to ignore case.
    writeLayout({sceneTrack("<scene>resize", kPanel, {100, 50}), scriptTrack("<text>title", "", {40, 80, 120, 20}),
                 scriptTrack("<text>body", "", {40, 45, 120, 30}), sceneTrack("<btn>OK", kPlain, {170, 20}),
                 scriptTrack("<layer>icon", "", {0, 50, 20, 20})});
    // Added before any popup, so it lies below them and gets only what they let pass.
    backdrop = add(create<Backdrop>());
    backdrop->setIsTouchEnabled(true);
  }

  template <class Popup = CCVxPopup>
  Popup* open() {
    Popup* popup = add(Popup::simplePopup(kFile, "main"));
    // Gives the opening animation time to end, so that touches meet the panel in its final place.
    sleep(500);
    return popup;
  }

  Backdrop* backdrop = nullptr;
};

TEST_F(PopupTest, TouchSwitchesDecideWhatIsClaimedAndWhatCloses) {
  enum Closes { Never, AtOnce, WhenLifted };
  // A touch is passed on exactly when its side isn't claimed. Closing follows from the same
  // choice: a claimed touch closes the popup when lifted, while an unclaimed one, whose end the
  // popup won't see, closes it at once.
  const struct {
    Vec2 point;
    bool claimInside, claimOutside, closeInside, closeOutside;
    bool passesOn;
    Closes closes;
  } kCases[] = {
      {kInside, true, false, false, false, false, Never},     {kOutside, true, false, false, false, true, Never},
      {kOutside, true, true, true, false, false, Never},      {kInside, false, true, false, true, true, Never},
      {kInside, true, false, true, false, false, WhenLifted}, {kInside, false, false, true, false, true, AtOnce},
      {kOutside, true, true, false, true, false, WhenLifted}, {kOutside, true, false, false, true, true, AtOnce},
  };
  for (const auto& each : kCases) {
    SCOPED_TRACE(&each - kCases);
    CCVxPopup* popup = open();
    popup->m_bClaimInsideTouch = each.claimInside;
    popup->m_bClaimOutsideTouch = each.claimOutside;
    popup->m_bCloseOnInsideTouch = each.closeInside;
    popup->m_bCloseOnOutsideTouch = each.closeOutside;
    backdrop->touches = 0;
    touch(TouchPhase::Began, each.point);
    EXPECT_EQ(popup->isClosing(), each.closes == AtOnce);
    touch(TouchPhase::Ended, each.point);
    EXPECT_EQ(popup->isClosing(), each.closes != Never);
    EXPECT_EQ(backdrop->touches, each.passesOn);
    // Takes away the popup whatever its state, so the next case doesn't touch two of them.
    popup->destroyUI();
  }
}

TEST_F(PopupTest, DimsWhatAWideSurfaceShowsBeyondTheWorld) {
  auto* board = add(ColorLayer::node({0, 0, 255, 255}, {1000, 480}));
  board->setPosition(-100, 0);
  // The frame shows the world's 480 rows in 300, so its 800 columns take 500 pixels in the middle,
  // from 150 to 650. The column at 120 therefore lies beyond the world but still on the board.
  Director::shared().setFrameSize({800, 300});
  Director::shared().setPanorama(board, {0, 0, 1000, 480});
  open();
  const Image surface = render();
  // The dimming layer has an opacity of 130, which leaves 125 of the board's 255.
  EXPECT_NEAR(surface.at(120, 10).b, 125, 2);
  EXPECT_EQ(surface.at(120, 10), surface.at(200, 10));
}

TEST_F(PopupTest, EveryAnimationEndsFullyOpenAndThenGone) {
  for (int type = 0; type <= static_cast<int>(ePopupOpenActionType::Spin); ++type) {
    SCOPED_TRACE(type);
    // The weak reference doesn't keep the popup alive, so it can show at the end that the popup is
    // really gone.
    const WeakRef<CCVxPopup> popup = add(CCVxPopup::simplePopup(kFile, "main", true, ePopupOpenActionType(type)));
    // The same number picks the opening and the closing animation, so both enums are walked in one
    // loop.
    popup->m_eCloseActionType = ePopupCloseActionType(type);
    int closes = 0;
    popup->setOnClosePopupTarget([&] { ++closes; });
    sleep(500);
    EXPECT_EQ(popup->getBackColorLayer()->getOpacity(), 130);
    // One pixel just inside the panel's corner and one just outside it show that the panel stands
    // at full size, unturned and in place.
    EXPECT_EQ(pixelAt({498, 288}), VxColorB());
    EXPECT_EQ(pixelAt({503, 288}), kNothing);

    tap(popup->getControl("<btn>ok"));
    // The tap has already started the closing. Asking again must not report a second close.
    popup->closePopup();
    // Type 0 has no closing animation and leaves its parent at once, while the others stay until
    // theirs has run.
    EXPECT_EQ(popup->getParent() == nullptr, type == 0);
    sleep(760);
    EXPECT_EQ(closes, 1);
    EXPECT_EQ(popup.get(), nullptr);
  }
}

TEST_F(PopupTest, AModalPopupShieldsEvenButtonsMadeAfterIt) {
  CCVxPopup* popup = open();
  popup->m_bClaimOutsideTouch = true;
  int presses = 0;
  CCVxUILayer* late = CCVxUILayer::simpleUI(kFile, "main");
  late->setCommandTarget([&] { ++presses; });
  // The layer is made after the popup but hangs below it, so the place in the tree must decide,
  // not the age. Once it is added on top, the same tap gets through.
  backdrop->addChild(late);
  tap(late->getControl("<btn>ok"));
  EXPECT_EQ(presses, 0);
  add(late);
  tap(late->getControl("<btn>ok"));
  EXPECT_EQ(presses, 1);
}

TEST_F(PopupTest, ACommandTargetKeepsOkFromClosing) {
  CCVxPopup* popup = open();
  popup->setCommandTarget([] {});
  tap(popup->getControl("<btn>ok"));
  EXPECT_FALSE(popup->isClosing());
}

TEST_F(PopupTest, ACaptureHasTheWindowInItsMiddleAndLeavesItWhereItWas) {
  CCVxPopup* popup = open();
  const Vec2 position = popup->getUIRoot()->getPosition();
  ASSERT_EQ(pixelAt({470, 210}), kRed);
  const Image own = popup->createPopupCaptureImage().value();
  EXPECT_EQ(own.pixels().size(), 200u * 100u);
  // The button's centre is (170, 20) from below, which is row 80 from the top.
  EXPECT_EQ(own.at(170, 80), kRed);
  const Image wider = popup->createPopupCaptureImage(300, 100).value();
  EXPECT_EQ(wider.at(45, 80).a, 0);
  // The panel sits in the middle of the 300 columns, 50 from the left. The button, 60 wide, then
  // covers 190 to 250, and column 45 is still outside the panel.
  EXPECT_EQ(wider.at(245, 80), kRed);
  EXPECT_EQ(popup->getUIRoot()->getPosition(), position);
}

TEST_F(PopupTest, FollowsTheFingerWhenDraggable) {
  CCVxPopup* popup = open();
  popup->m_bDraggable = true;
  drag(kInside, kInside + Vec2{-100, 50});
  // The root starts at (400, 240) and moves by the whole drag of (-100, 50).
  EXPECT_LT(popup->getUIRoot()->getPosition().distanceTo({300, 290}), 0.01f);
}

TEST_F(PopupTest, ResizingMovesEachControlByItsSideAndStartsFromTheLayout) {
  auto* popup = open<CCVxResizablePopup>();
  popup->resizePopup({600, 300});
  // The body grows from 120 by 30 to 160 by 90, so the panel grows by 40 and 60 to 240 by 160. The
  // earlier size of 600 by 300 leaves no trace, as growth is counted from the layout.
  popup->resizeByBodyTextContentSize({160, 90});
  const auto box = [&](const char* name) {
    const Rect rect = popup->getControl(name)->worldBoundingBox();
    return Rect(std::round(rect.minX()), std::round(rect.minY()), std::round(rect.size.width),
                std::round(rect.size.height));
  };
  EXPECT_EQ(box("<scene>resize"), Rect(280, 160, 240, 160));
  EXPECT_EQ(box("<text>body"), Rect(320, 205, 160, 90));
  EXPECT_EQ(box("<text>title"), Rect(320, 300, 160, 20));
  // The button keeps its distance from the right and bottom edges, the title from the top. The
  // icon, halfway up the left side, moves by half of the growth in height.
  EXPECT_EQ(box("<btn>ok"), Rect(460, 160, 60, 40));
  EXPECT_EQ(box("<layer>icon"), Rect(280, 240, 20, 20));
  // This point is inside the grown panel but outside the old one, so the area that claims touches
  // must have grown too.
  tap(Vec2{285, 315});
  EXPECT_EQ(backdrop->touches, 0);
}

TEST_F(PopupTest, ALongTextWidensThePopupUpToItsLimitAndThenWraps) {
  auto* popup = open<CCVxResizablePopup>();
  popup->resizeWithText("Hi");
  // A short text doesn't shrink the popup below its layout.
  EXPECT_EQ(popup->getLayoutBounds().size, Size(200, 100));

  popup->m_bWideMultiLineBody = true;
  popup->resizeWithText("The server could not be reached. Check your connection, and then try once more.", "Notice");
  EXPECT_FLOAT_EQ(popup->getLayoutBounds().size.width, 400);
  EXPECT_GT(popup->getLayoutBounds().size.height, 100);
  // Equal sizes mean that the text was wrapped and given room instead of being made smaller.
  EXPECT_EQ(popup->getBodyFont()->getFittedFontSize(), popup->getBodyFont()->getFontSize());
  EXPECT_EQ(popup->getText("<text>title"), "Notice");
}

}  // namespace
}  // namespace quenza
