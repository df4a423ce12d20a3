/*
 * Drives a bare state machine through changes of state, the removal of tagged children, and the
 * reading and playing of activities and effects. The fixture puts one Actor on the stage, and its
 * Enter and Exit write to a trace. The activity and effect tests write a layout first, which the
 * actor then reads by its file name.
 */
#include "board/state_machine.h"

#include "shell/overlay_tags.h"
#include "state/global.h"
#include "tests/support/layout_stage.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

class Actor : public CStateMachine {
 public:
  QZ_NODE(Actor)
  bool init() { return true; }
  void Enter() override { trace += "+" + std::to_string(getState()); }
  void Exit() override { trace += "-" + std::to_string(getState()); }

  std::string trace;
};

class StateMachineTest : public LayoutStage {
 protected:
  ~StateMachineTest() override { cGlobal::purgeSharedClass(); }

  Actor* actor = add(Actor::node());
};

TEST_F(StateMachineTest, EveryChangeOfStateExitsAndEnters) {
  // The actor starts in state -1, so the first change writes "--1+3". Exit still sees the old
  // state and Enter the new one. Changing to 3 again is not skipped and adds "-3+3".
  actor->changeState(3);
  actor->changeState(3);
  EXPECT_EQ(actor->trace, "--1+3-3+3");
}

TEST_F(StateMachineTest, ALayerIsClearedByItsBitAndNegativeTagsAreSpared) {
  for (PopupId id : {PopupId::Tax, PopupId::Tax, PopupId::Notice}) {
    actor->addChildWithZorderTag(Node::node(), GameLayer::Decision, id);
  }
  actor->addChildWithZorderTag(Node::node(), GameLayer::Notice);
  actor->addChild(Node::node(), 0, BoardTag::DarkBackdrop);

  actor->removeChildWithZorderTag(GameLayer::Decision, PopupId::Tax);
  // Five children less both Tax popups leave three; the Notice popup on the Decision layer is the
  // one that the next check finds.
  EXPECT_EQ(actor->getChildrenCount(), 3);
  EXPECT_EQ(actor->getChildByFrontBitTag(GameLayer::Decision)->getZOrder(), 1024 + 15);
  actor->removeChildByFrontBitTag(GameLayer::Decision);
  EXPECT_EQ(actor->getChildrenCount(), 2);
  EXPECT_TRUE(actor->getChildByTag(BoardTag::DarkBackdrop));
}

TEST_F(StateMachineTest, NoLayerTakesWhatStandsOverEveryScreenWithIt) {
  for (OverlayTag tag : {OverlayTag::ConnectionNotice, OverlayTag::BookmarkToast, OverlayTag::BusyIndicator,
                         OverlayTag::GotoShop, OverlayTag::RollingNotice, OverlayTag::MessageBox}) {
    actor->addChild(Node::node(), OverlayDepth::Top, tag);
  }
  // The mask has every bit but the sign set, so it would match a positive tag of any layer, and
  // still all six stay.
  actor->removeChildByFrontBitTag(std::numeric_limits<int>::max());
  EXPECT_EQ(actor->getChildrenCount(), 6);
}

TEST_F(StateMachineTest, ReadsActivitiesUntilAnEffectIsMalformed) {
  writeLayout({sceneTrack("<linkBound>", kPlain, {5, 7}), scriptTrack("<activity>", "Idle(*, MS, main) Rest(0)", {}),
               scriptTrack("<effect>Bad", "EffectStart(*, ms, main) KeepEffect(*, ms)", {})});
  EXPECT_FALSE(actor->activityFromMultiScene(kFile, "main"));

  // The activity read before the bad effect is kept although the reading failed, and names are
  // matched without regard to case.
  const _stateSprite* idle = actor->getActivity("IDLE");
  ASSERT_TRUE(idle);
  EXPECT_EQ(idle->file, kFile);
  EXPECT_EQ(idle->bound, Rect(5, 7, 60, 40));
  EXPECT_TRUE(actor->getActivitySpr("idle")->aniIsPlaying());
  EXPECT_TRUE(actor->getActivity("rest"));
  EXPECT_FALSE(actor->getActivitySpr("rest"));
  EXPECT_FALSE(actor->getEffect("Bad", "EffectStart"));
}

TEST_F(StateMachineTest, AnEffectPlaysStartThenEndAndKeepsTheLastPart) {
  writeLayout({sceneTrack("<linkBound>", kPlain, {5, 7}),
               scriptTrack("<effect>Glow", "EffectStart(*,ms,main) EffectEnd(*,ms,main) KeepEffect(*,s,ok)", {})});
  ASSERT_TRUE(actor->activityFromMultiScene(kFile, "main"));
  actor->setPosition(100, 200);
  scene()->addChild(actor->setEffectPlayer("glow", 0, true), 0, 42);
  const auto shown = [this] { return scene()->getChildByTag<CCVxSpriteACT>(42); };

  sleep(600);
  EXPECT_EQ(shown()->getDrawingType(), CCVxSprite::DrawingType::MultiScene);
  sleep(2000);
  EXPECT_EQ(shown()->getIndex(), kOk);
  // The actor's (100, 200) plus the link bound's (5, 7).
  EXPECT_EQ(shown()->getPosition(), Vec2(105, 207));
  EXPECT_EQ(actor->getEffectKeepSpr("glow", 1)->getIndex(), kOk + 1);
}

}  // namespace
}  // namespace quenza
