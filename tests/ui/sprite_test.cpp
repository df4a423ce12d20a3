/*
 * Checks how a sprite plays a scene of several tracks: repeats, loops, events, delays, seeking and
 * the actions built on them. Most tests play one written scene that lasts 400 ms, with a sound at
 * 0, another at 300 and a picture that moves from 100 to 300. Callbacks collect the sounds and
 * count the ends, and waits are chosen to fall just before or after these moments.
 */
#include <gmock/gmock.h>

#include "tests/support/layout_stage.h"
#include "tests/support/log_capture.h"
#include "ui/sprite_actions.h"

namespace quenza {
namespace {

using testing::ElementsAre;

class SpriteTest : public LayoutStage {
 protected:
  void SetUp() override {
    writeLayout({R"({"sound": "first.wav"})", R"({"delay": 300, "sound": "late.wav"})",
                 sceneTrack("mover", kPlain, {100, 100},
                            R"(, "delay": 100, "keys": [{"time": 200, "position": [150, 100], "scale": [2, 2],
                                                         "rotation": 270, "opacity": 0.5}])")});
  }

  CCVxSprite* playMain() {
    CCVxSprite* sprite = add(CCVxSprite::spriteMultiSceneWithFile(kFile, "main"));
    // The callbacks are set before playing starts, so the sound at time 0 finds its listener.
    sprite->soundTarget([this](Node*, const XQUERYMSCENE_SOUND& sound) { sounds.push_back(sound.file); });
    sprite->playEndTarget([this] { ++ends; });
    sprite->playAnimation();
    return sprite;
  }

  std::vector<std::string> sounds;
  int ends = 0;
};

TEST_F(SpriteTest, PlaysItsRepeatsThenEndsOnceAndHolds) {
  CCVxSprite* sprite = playMain();
  sprite->setRepeatCount(2);
  // Two rounds take 800 ms, so at 760 the end must not have been reported. The next wait goes past
  // 1200, where a third round would have ended.
  sleep(760);
  EXPECT_EQ(ends, 0);
  sleep(500);
  EXPECT_EQ(ends, 1);
  EXPECT_THAT(sounds, ElementsAre("first.wav", "late.wav", "first.wav", "late.wav"));
  EXPECT_TRUE(sprite->aniIsPaused());
  EXPECT_EQ(sprite->aniGetProgressRatio(), 1);
  // Playing from the held end starts over rather than staying there.
  sprite->playAnimation();
  EXPECT_EQ(sprite->aniGetTime(), 0);
}

TEST_F(SpriteTest, FiresTheEventsOfItsLastMomentThoughNoFrameOvershoots) {
  writeLayout({R"({"delay": 400, "sound": "last.wav"})"});
  CCVxSprite* sprite = playMain();
  // A single update lands exactly on the length, where the sound at 400 ms lies. A span that left
  // out its last moment would miss it.
  sprite->update(sprite->aniGetLength());
  EXPECT_EQ(ends, 1);
  EXPECT_THAT(sounds, ElementsAre("last.wav"));
}

TEST_F(SpriteTest, ALoopNeverEndsAndFiresOnlyTheTracksInScope) {
  CCVxSprite* sprite = playMain();
  sprite->m_bLoop = true;
  // Track 0, which holds the first sound, is left out, and -1 leaves the end open. In 1000 ms the
  // other sound falls at 300 and 700, and the next would come at 1100.
  sprite->setMultiSceneDrawingTrackScope(1, -1);
  sleep(1000);
  EXPECT_EQ(ends, 0);
  EXPECT_THAT(sounds, ElementsAre("late.wav", "late.wav"));
}

TEST_F(SpriteTest, ALoopKeepsItsPaceForWeeks) {
  CCVxSprite* sprite = playMain();
  sprite->m_bLoop = true;
  // Nearly 35 days in seconds. At this size neighbouring float values are 0.25 s apart, so a clock
  // that just added each frame's time would stand still or jump.
  sprite->aniSetTime(3'000'000);
  sleep(2'000);
  // Five laps give ten sounds. One may be missing because of where in a lap the clock stood.
  EXPECT_THAT(sounds, testing::SizeIs(testing::Ge(9u))) << "two in each lap of 400 ms";
}

TEST_F(SpriteTest, ANegativeClockDelaysDrawingAndEvents) {
  playMain()->aniSetTime(-0.2f);
  CCVxSprite* picture = add(CCVxSprite::spriteSceneWithFile(kFile, "plain"));
  picture->playAnimation();
  picture->aniSetTime(-0.2f);
  // At 160 ms the clock is still 40 ms short of zero. After 100 more it stands at 60, past the
  // first sound but well before the one at 300.
  sleep(160);
  EXPECT_TRUE(sounds.empty());
  EXPECT_EQ(pixelAt({5, 5}), kNothing);
  sleep(100);
  EXPECT_THAT(sounds, ElementsAre("first.wav"));
  EXPECT_EQ(pixelAt({5, 5}), kRed);
}

TEST_F(SpriteTest, TheCellTargetIsOfferedEachPictureOfAMultiSceneAndMayLeaveItOut) {
  CCVxSprite* sprite = playMain();
  // The picture's track begins after 100 ms, so the clock is put where there is something to draw.
  sprite->aniSetTime(0.1f);
  EXPECT_EQ(pixelAt({100, 100}), kRed);
  sprite->drawingCellTarget([](Node*, XDRAWINGCELLDESC& cell) {
    // A sheet of -1 leaves the cell undrawn.
    if (cell.scene == kPlain && cell.layer == 0) cell.sheet = -1;
  });
  EXPECT_EQ(pixelAt({100, 100}), kNothing);
}

TEST_F(SpriteTest, CanPlayAgainAfterACleanUp) {
  // The reference keeps the sprite alive between its removal and the moment it is added again.
  const RefPtr<CCVxSprite> sprite = playMain();
  sprite->removeFromParent();
  add(sprite.get())->playAnimation();
  sleep(440);
  EXPECT_EQ(ends, 1);
}

TEST_F(SpriteTest, MissesAreLoggedButProbesAreNot) {
  const LogCapture log;
  EXPECT_FALSE(CCVxSprite::fileHasScene(kFile, "absent"));
  EXPECT_TRUE(log.lines.empty());
  EXPECT_EQ(CCVxSprite::spriteWithFile("spr/absent.vxspr"), nullptr);
  CCVxSprite* sprite = CCVxSprite::spriteMultiSceneWithFile(kFile, "absent");
  // A missing file gives no sprite at all, but a missing scene gives one with index -1, which has
  // no tracks to override. Each of the two misses logs one line.
  EXPECT_EQ(sprite->getIndex(), -1);
  EXPECT_EQ(sprite->aniGetOverrideTrackInfo(0), nullptr);
  EXPECT_EQ(log.lines.size(), 2);
}

TEST_F(SpriteTest, ScaledArtworkFillsTheContentBoxThatWasFittedToIt) {
  CCVxSprite* sprite = add(CCVxSprite::spriteSceneWithFile(kFile, kPlain));
  sprite->setNativeScale({2, 1});
  // Has to follow the scaling, since it takes the box from the artwork as scaled: 60 by 40 becomes
  // 120 by 40 around the position.
  sprite->aniMakeContentToPivot();
  sprite->setPosition(400, 240);
  EXPECT_EQ(sprite->worldBoundingBox(), Rect(340, 220, 120, 40));
  EXPECT_EQ(pixelAt({342, 222}), kRed);
  EXPECT_EQ(pixelAt({457, 257}), kRed);
  EXPECT_EQ(pixelAt({463, 240}), kNothing);
}

TEST_F(SpriteTest, APlayActionHoldsItsSequenceOnlyWhenItWaits) {
  for (const bool wait : {false, true}) {
    CCVxSprite* sprite = add(CCVxSprite::spriteWithFile(kFile));
    bool continued = false;
    sprite->runAction(act::sequence(CCVxActPlay::actionWithMultiSceneName(sprite, "main", wait),
                                    act::call([&] { continued = true; })));
    sleep(360);
    // At 360 ms the scene has 40 ms left, so only the action that doesn't wait has let the
    // sequence go on.
    EXPECT_EQ(continued, !wait);
    EXPECT_TRUE(sprite->aniIsPlaying());
    sleep(60);
    EXPECT_TRUE(continued);
  }
}

TEST_F(SpriteTest, ScrubbingPausesAndStopsAtZero) {
  CCVxSprite* sprite = playMain();
  sprite->aniSetProgressRatio(0.8f);
  sprite->runAction(CCVxActPlayRatioTo::actionWithDuration(0.2f, -0.5f));
  sleep(100);
  // Halfway from 0.8 to 0 is 0.4. The target of -0.5 is thus limited before the motion starts, as
  // otherwise the value here would be 0.15.
  EXPECT_NEAR(sprite->aniGetProgressRatio(), 0.4f, 0.01f);
  sleep(300);
  EXPECT_EQ(sprite->aniGetProgressRatio(), 0);
}

TEST_F(SpriteTest, ATrackIsReplayedOnANode) {
  CCVxSprite* layout = CCVxSprite::spriteMultiSceneWithFile(kFile, "main");
  Node* absolute = add(Node::node());
  Node* relative = add(Node::node());
  absolute->runAction(layout->getTrackAction(layout->aniGetTrack("mover"), false));
  relative->runAction(layout->getTrackAction(layout->aniGetTrack("mover"), true));
  // The first track holds only a sound, so there is nothing to replay on a node.
  EXPECT_EQ(layout->getTrackAction(layout->aniGetTrack(0), true), nullptr);
  sleep(60);
  // The node stays hidden during the track's delay of 100 ms.
  EXPECT_FALSE(absolute->getIsVisible());
  sleep(300);
  EXPECT_TRUE(absolute->getIsVisible());
  EXPECT_EQ(absolute->getPosition(), Vec2(150, 100));
  // The relative node moves by the track's difference, 150 - 100, from its own place at 0, while
  // the absolute one takes the track's position itself.
  EXPECT_NEAR(relative->getPosition().x, 50, 0.01f);
  EXPECT_FLOAT_EQ(relative->getScale(), 2);
  // The sign turns between the file and the node, and all 270 degrees are kept rather than
  // shortened to a quarter turn the other way.
  EXPECT_NEAR(relative->getRotation(), -270, 0.01f);
  // Half of 255 is 127.5, which is cut to 127.
  EXPECT_EQ(relative->getOpacity(), 127);
}

}  // namespace
}  // namespace quenza
