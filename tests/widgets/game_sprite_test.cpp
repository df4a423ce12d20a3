/*
 * Covers sprites whose file depends on the current map, their preloading, sprites that hand over
 * to a successor, and numbers put together from glyphs. The map kind in cGlobal decides which file
 * a name leads to, and cPreLoadManager can pin that choice. The number tests place glyphs of 10 x
 * 20 and check positions, pixels and the texts shown from frame to frame.
 */
#include <gmock/gmock.h>

#include "base/files.h"
#include "state/global.h"
#include "tests/support/layout_stage.h"
#include "widgets/img_number.h"
#include "widgets/pre_load_manager.h"
#include "widgets/sprite_act.h"
#include "widgets/sprite_number.h"

namespace quenza {
namespace {

using testing::ElementsAreArray;
using testing::EndsWith;

class GameSpriteTest : public LayoutStage {
 protected:
  // Gives the scene "main" one track per digit and one for the comma, which is where the number
  // tests find their glyphs.
  void SetUp() override {
    std::vector<std::string> glyphs;
    for (const char digit : std::string_view("0123456789,")) glyphs.push_back(sceneTrack({&digit, 1}, kGlyph, {0, 0}));
    writeLayout(glyphs);
  }

  // Both singletons outlive a test; without the purge, the map and the preloaded files would leak
  // into the next one.
  void TearDown() override {
    cPreLoadManager::purgeSharedClass();
    cGlobal::purgeSharedClass();
  }

  static void enterMap(int map) { cGlobal::sharedClass()->getRoomInfo()->mapKind = map; }
};

TEST_F(GameSpriteTest, AMapsOwnFileIsPreferredAndAPreloadedOneStands) {
  writeLayout({}, "spr/m7/test.vxspr");
  writeLayout({}, "spr/m101/test.vxspr");
  // Map 101 has a file of its own here and still gets the common one, as do 0 and -1.
  for (const int map : {0, 101, -1}) {
    enterMap(map);
    EXPECT_THAT(CCVxSpriteACT::GetFileNameByMap(kFile), EndsWith("spr/test.vxspr")) << map;
  }
  enterMap(7);
  cPreLoadManager::sharedClass()->AddPreLoad(kFile);
  // Changing the map does not touch a preloaded file. It stays in use until AddPreLoad is called
  // again and looks the name up for the new map.
  enterMap(0);
  EXPECT_THAT(CCVxSpriteACT::spriteWithFile(kFile)->getFileName(), EndsWith("spr/m7/test.vxspr"));
  cPreLoadManager::sharedClass()->AddPreLoad(kFile);
  EXPECT_THAT(CCVxSpriteACT::spriteWithFile(kFile)->getFileName(), EndsWith("spr/test.vxspr"));
}

TEST_F(GameSpriteTest, PreloadingOnTheWorkerDropsAnotherMapsFileAtOnceAndSkipsWhatIsLacking) {
  writeLayout({}, "spr/m7/test.vxspr");
  cPreLoadManager& preloads = *cPreLoadManager::sharedClass();
  const std::string names[] = {"spr/lacking.vxspr", std::string(kFile)};
  for (const auto& [map, file] : {std::pair{7, "spr/m7/test.vxspr"}, {0, "spr/test.vxspr"}}) {
    enterMap(map);
    preloads.AddPreLoads(names);
    // Asked before the worker need have finished: in the second round the file preloaded for map 7
    // must already be out of use.
    EXPECT_THAT(CCVxSpriteACT::spriteWithFile(kFile)->getFileName(), EndsWith(file));
    while (!preloads.GetPreLoad(kFile)) std::this_thread::yield();
    EXPECT_THAT(preloads.GetPreLoadData(kFile)->file, EndsWith(file));
  }
  EXPECT_EQ(preloads.GetPreLoad(names[0]), nullptr);
}

TEST_F(GameSpriteTest, WhatAMapsOwnFileLacksComesFromTheCommonOne) {
  // A valid file without any scene: enough when the whole file is asked for, but a scene it lacks
  // is looked up in the common file.
  ASSERT_TRUE(writeFileAtomically(home.path() + "spr/m7/test.vxspr", R"({"version": 1, "density": 1})"));
  enterMap(7);
  EXPECT_THAT(CCVxSpriteACT::spriteWithFile(kFile)->getFileName(), EndsWith("spr/m7/test.vxspr"));
  EXPECT_THAT(CCVxSpriteACT::spriteSceneWithFile(kFile, "ok")->getFileName(), EndsWith("spr/test.vxspr"));

  cImgNumber* number = cImgNumber::ImgNumberWithFile(kFile, "main");
  ASSERT_NE(number, nullptr);
  number->SetNumber("42");
  EXPECT_EQ(number->getChildrenCount(), 2);
}

TEST_F(GameSpriteTest, AChainedSpriteTakesOverWhenTheFirstVolatilizes) {
  for (const bool looping : {false, true}) {
    SCOPED_TRACE(looping);
    const WeakRef<CCVxSpriteACT> first = CCVxSpriteACT::spriteSceneWithFile(kFile, "plain");
    CCVxSpriteACT* next = CCVxSpriteACT::spriteSceneWithFile(kFile, "panel");
    CCVxSpriteACT* current = first;
    scene()->addChild(first, 3, 9);
    first->m_bLoop = looping;
    first->playAnimation();
    // The callback tells the owner about the successor, since its pointer to the first sprite is
    // about to dangle.
    first->addNextSpr(next, [&](CCVxSpriteACT* successor) { current = successor; });
    sleep(160);
    EXPECT_FALSE(next->getIsVisible());

    first->setVolatilize(true);
    // A looping sprite goes within one frame; one that plays once gets 60 ms more to reach its
    // end.
    sleep(looping ? kFrameMs : 60);
    EXPECT_EQ(first.get(), nullptr);
    EXPECT_EQ(current, next);
    // The successor inherits parent, tag and z-order.
    EXPECT_EQ(scene()->getChildByTag(9), next);
    EXPECT_EQ(next->getZOrder(), 3);
    EXPECT_TRUE(next->getIsVisible() && next->aniIsPlaying());
    // Otherwise the next round would find this sprite under tag 9 as well.
    next->removeFromParent();
  }
}

TEST_F(GameSpriteTest, ASpriteNumberDrawsOnlyItsGlyph) {
  writeLayout({sceneTrack("", kGlyph, {0, 0}), sceneTrack("", kGlyph, {20, 0})});
  CCVxSpriteNumber* digit = add(CCVxSpriteNumber::spriteWithFile(kFile));
  digit->setMultiScene(0);
  digit->SetNumber('1');
  // Not a digit, so the glyph chosen before stays: track 1, drawn from x 20, while track 0 is
  // hidden.
  digit->SetNumber('?');
  EXPECT_EQ(pixelAt({5, 5}), kNothing);
  EXPECT_EQ(pixelAt({25, 5}), kRed);
}

TEST_F(GameSpriteTest, ANumberIsAlignedInItsBoxAndSqueezedOnlyWhereItMustBe) {
  cImgNumber* number = add(cImgNumber::ImgNumberWithFile(kFile, "main"));
  number->setPosition(100, 100);
  // "?" has no glyph and is skipped. The other two take 2 x (10 + 2) = 24, so right alignment in a
  // width of 30 moves them by 6, and top alignment in a height of 40 lifts them by 20.
  number->SetNumber("1?2", 2, true, cImgNumber::TextAlignment::Right, cImgNumber::VertAlignment::Top, Size{30, 40});
  EXPECT_EQ(number->getChildrenCount(), 2);
  EXPECT_EQ(number->getPosition(), Vec2(106, 120));
  EXPECT_EQ(pixelAt({122, 130}), kRed);

  // Keeps the spacing and box from before: five glyphs need 60 in a width of 30, so x is halved
  // while the height stays.
  number->SetText("1,234");
  EXPECT_EQ(number->getPosition(), Vec2(100, 120));
  EXPECT_EQ(number->getScaleX(), 0.5f);
  EXPECT_EQ(number->getScaleY(), 1);

  cImgNumber* fromLayers = cImgNumber::ImgNumberWithFile(kFile, "glyph");
  // This scene supplies a glyph for 7 but none for 1, so two glyphs of 10 are measured.
  fromLayers->SetNumber("717");
  EXPECT_EQ(fromLayers->getMeasuredSize(), Size(20, 20));
}

TEST_F(GameSpriteTest, CountingEndsOnItsTarget) {
  // A step is the distance divided by the number of steps, in whole numbers: 10 / 3 gives 3, and a
  // last shorter step lands on 10. From 5 to 7 in 10 steps that would be 0, so the target shows at
  // once. The second case does not fit into 32 bits.
  const struct {
    int64_t from, to;
    int steps;
    std::vector<std::string> shown;
  } kCases[] = {
      {0, 10, 3, {"0", "3", "6", "9", "10"}},
      {5'000'000'000, 0, 2, {"5,000,000,000", "2,500,000,000", "0"}},
      {5, 7, 10, {"7"}},
      {1, 9, 0, {"1", "9"}},
  };
  cImgNumber* number = add(cImgNumber::ImgNumberWithFile(kFile, "main"));
  for (const auto& each : kCases) {
    number->SetAnimateNumber(each.from, each.to, 0.04f, each.steps, false);
    std::vector<std::string> shown;
    // Records a text when it differs from the last one, so the list does not depend on how many
    // frames a text stays.
    for (int frame = 0; frame < 20; ++frame, step()) {
      if (shown.empty() || shown.back() != number->displayedText()) shown.push_back(number->displayedText());
    }
    EXPECT_THAT(shown, ElementsAreArray(each.shown));
  }
}

TEST_F(GameSpriteTest, GlyphsAreRevealedFromTheLast) {
  cImgNumber* number = add(cImgNumber::ImgNumberWithFile(kFile, "main"));
  number->SetAnimateNumber1("123", 0.1f);
  sleep(240);
  // Tags count from the left, so the first digit is the last to start: still at rest after 240 ms,
  // playing by 340 ms.
  EXPECT_FALSE(number->getChildByTag<CCVxSprite>(0)->aniIsPlaying());
  EXPECT_GT(number->getChildByTag<CCVxSprite>(2)->aniGetTime(), number->getChildByTag<CCVxSprite>(1)->aniGetTime());
  sleep(100);
  EXPECT_TRUE(number->getChildByTag<CCVxSprite>(0)->aniIsPlaying());
}

}  // namespace
}  // namespace quenza
