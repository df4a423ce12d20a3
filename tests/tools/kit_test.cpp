// What the kit bakes, seen through the game's own classes.
#include <numbers>

#include "render/math3d.h"
#include "state/string_table.h"
#include "tests/support/stage.h"
#include "ui/model.h"
#include "widgets/img_number.h"
#include "widgets/popup_x.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {
namespace {

using namespace std::string_literals;

constexpr auto kSampler = "spr/kit_sampler.vxspr";

class KitTest : public Stage {
 protected:
  void SetUp() override { ASSERT_TRUE(cStringTable::sharedClass()->load()); }
  void TearDown() override { cStringTable::purgeSharedClass(); }

  // Red is judged by bounds rather than by an exact colour, and blue is left out, so a tint or
  // smoothed edge may shift the pixel a little.
  bool isRed(Vec2 point) {
    const VxColorB color = pixelAt(point);
    return color.r > 200 && color.g < 120;
  }
  bool isGreen(Vec2 point) {
    const VxColorB color = pixelAt(point);
    return color.g > 150 && color.r < 100;
  }
};

TEST_F(KitTest, ExplicitIndexesLeaveGapsAndCountingGoesOn) {
  CCVxSprite* sprite = add(CCVxSprite::spriteSceneWithFile(kSampler, "coated"));
  // Scene 40 carries an explicit index, so 39 has to be a gap, not an empty scene. The scene after
  // it goes on counting from there and gets 41.
  EXPECT_FALSE(sprite->isValidScene(39));
  EXPECT_EQ(sprite->getSceneNo("first"), 40);
  EXPECT_EQ(sprite->getSceneNo("second"), 41);

  EXPECT_TRUE(isRed({120, 120}));
  // The same point is read before and after, with only the layer's sheet changed in between, so
  // the new colour can come from nothing but the override.
  sprite->aniGetOverrideLayerInfo("coat")->sheet = 8;
  EXPECT_TRUE(isGreen({120, 120}));
}

TEST_F(KitTest, AControlThatMakesAnEntranceEndsAtRestWithItsChildren) {
  CCVxPopupX* popup = add(CCVxPopupX::simplePopup(kSampler, "entrance", false));
  sleep(60);
  // After 60 ms the plate must still be on its way. Without this check a popup that skipped its
  // entrance would pass the rest of the test.
  EXPECT_LT(popup->getControl("<scene>plate")->getPosition().x, 100);
  sleep(1000);
  // The button is measured in world coordinates, which take in the transforms of its parents. A
  // leftover shift or scale from the entrance would move the centre off (200, 280) or change the
  // width of 80.
  const Rect button = popup->getControl("<_btn>go")->worldBoundingBox();
  EXPECT_NEAR(button.center().x, 200, 0.5);
  EXPECT_NEAR(button.center().y, 280, 0.5);
  EXPECT_NEAR(button.size.width, 80, 0.5);
  EXPECT_EQ(popup->control<cImgNumber>("<_imgNum>score")->displayedText(), "12K0,3");
  shot("kit/entrance");
}

TEST_F(KitTest, ATurningGroupCarriesItsPartsRoundForGood) {
  add(CCVxUILayer::simpleUI(kSampler, "entrance"));
  // That is 4200 ms: five spans of 800 and a quarter of a sixth, so the part is looked for well
  // after the first span has run out.
  sleep(5 * 800 + 200);
  EXPECT_TRUE(isRed({600, 340}));
}

TEST_F(KitTest, AGaugeFillsInStepWithItsProgress) {
  CCVxSprite* gauge = add(CCVxSprite::spriteSceneWithFile(kSampler, "fill"));
  for (const float ratio : {0.25f, 0.5f, 1.0f}) {
    gauge->aniSetProgressRatio(ratio);
    // The full gauge is 200 wide. At a ratio of 0.25 its edge lies at x = 50, and the probes at 47
    // and 53 allow 3 pixels of softness on either side.
    EXPECT_TRUE(isGreen({200 * ratio - 3, 7})) << ratio;
    EXPECT_FALSE(isGreen({200 * ratio + 3, 7})) << ratio;
  }
}

TEST_F(KitTest, AMessageBoxKeepsItsButtonsBelowALongText) {
  add(CCVxUILayer::simpleUI("spr/Loading.vxspr", "Loading"));
  add(CCVxUILayer::simpleUI("spr/lobby_bg_infor.vxspr", "myInforBg"));
  auto* box = add(CCVxResizablePopupEx::simplePopup("spr/lobby_pop.vxspr", "system_pop_yesno"));
  box->setMaxPopupSize({600, 480});
  box->resizeWithText(tr("s1695") + " "s + tr("s1962") + "\n\n" + tr("s1884") + " " + tr("s2398"), tr("s1694"));
  sleep(600);
  const Rect body = box->getBodyFont()->worldBoundingBox();
  EXPECT_GT(box->getLayoutBounds().size.height, 250);
  // World y grows upward, so the button's top has to stay under the bottom of the text.
  EXPECT_LT(box->button("<btn>yesBtn")->worldBoundingBox().maxY(), body.minY());
  shot("kit/message_box");
}

TEST_F(KitTest, TheDieShowsEachNumberOnItsSide) {
  constexpr float kQuarter = std::numbers::pi_v<float> / 2;
  // The turn that brings each number to the front.
  const Vec3 turns[] = {{0, 0, 0},        {0, kQuarter, 0},  {-kQuarter, 0, 0},
                        {kQuarter, 0, 0}, {0, -kQuarter, 0}, {0, 2 * kQuarter, 0}};
  constexpr float kZoom = 2;
  constexpr float kPipSpacing = 11.5f * kZoom;
  for (int number = 1; number <= 6; ++number) {
    CCVxModel* die = add(CCVxModel::modelWithFile("model/Dice_Default.ASE"));
    const Vec2 center{number * 115.0f, 360};
    die->setPosition(center);
    // The table starts with the number 1, hence the index shifted by one. Opposite sides add up to
    // seven: 6 takes a half turn, while 2 and 5, like 3 and 4, take quarter turns in opposite
    // directions.
    die->setTransform(makeScale(Vec3{kZoom}) * makeRotation(turns[number - 1]));
    int pips = 0;
    for (const float x : {-kPipSpacing, 0.0f, kPipSpacing}) {
      // Nine spots in a 3 by 3 grid, 23 pixels apart, cover every place a pip can have. Each dark
      // one adds 1. Only the count matters, so a face may lie turned by a quarter.
      for (const float y : {-kPipSpacing, 0.0f, kPipSpacing}) pips += pixelAt(center + Vec2{x, y}).g < 128;
    }
    EXPECT_EQ(pips, number);
  }
  shot("kit/dice");
}

}  // namespace
}  // namespace quenza
