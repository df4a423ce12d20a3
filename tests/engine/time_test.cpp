/*
 * Checks timers and actions against a clock that the tests move on by whole frames of 20 ms, or by
 * one huge frame. Ticker counts its calls and adds up the time it is handed, so a test can compare
 * both with the time that went by. Actions are judged by the position, rotation and other
 * properties they leave on a node.
 */
#include <gmock/gmock.h>

#include "engine/actions.h"
#include "tests/support/stage.h"

namespace quenza {
namespace {

using testing::ElementsAre;
using TimerTest = Stage;
using ActionTest = Stage;

class Ticker : public Node {
 public:
  QZ_NODE(Ticker)
  void tick() { ++ticks; }
  void sum(float elapsed) { seconds += elapsed; }
  void again() {
    // Schedules itself from its first and second calls but not from the third, so a chain ends at
    // three.
    if (++ticks < 3) scheduleOnce(&Ticker::again, 0.1f);
  }

  int ticks = 0;
  float seconds = 0;
};

TEST_F(TimerTest, KeepsItsRateFiresOnceAFrameAndIsNotDuplicated) {
  // One second has 50 frames, so intervals of 0 and 0.01 both fire 50 times, and 0.033 fits 30
  // times.
  for (const auto& [interval, expected] : {std::pair{0.0f, 50}, {0.01f, 50}, {0.033f, 30}, {0.1f, 10}}) {
    auto* ticker = add(Ticker::node());
    ticker->schedule(&Ticker::tick, 5);
    // Scheduling a method again changes its interval; had the 5 seconds stayed, nothing would fire
    // within the one second slept.
    ticker->schedule(&Ticker::tick, interval);
    ticker->schedule(&Ticker::sum, interval);
    sleep(1000);
    EXPECT_EQ(ticker->ticks, expected) << interval;
    // The timer hands over the time that really passed: 30 calls at a nominal 0.033 would add up
    // to just 0.99.
    EXPECT_NEAR(ticker->seconds, 1, 0.001) << interval;
  }
}

TEST_F(TimerTest, WaitsOffStageAndEndsWithCleanUp) {
  const RefPtr<Ticker> ticker = Ticker::node();
  ticker->schedule(&Ticker::tick);
  ticker->runAction(act::moveBy(1, {100, 0}));
  step(5);
  add(ticker.get());
  step(5);
  // Without clean-up the timer and the action only wait, and go on when the node is back on stage.
  // The plain removal below drops them for good.
  ticker->removeFromParent(false);
  step(5);
  add(ticker.get());
  step(5);
  ticker->removeFromParent();
  add(ticker.get());
  step(5);
  // Only the two middle spells on stage count: 10 frames, or 0.2 s of a move of 100 a second.
  EXPECT_EQ(ticker->ticks, 10);
  EXPECT_NEAR(ticker->getPosition().x, 20, 0.01);
}

TEST_F(TimerTest, AServiceTicksWithoutAParentUntilItIsDestroyedOrPaused) {
  RefPtr<Ticker> service = Ticker::node();
  Scheduler::shared().schedule(service.get(), &Ticker::tick);
  step(3);
  Director::shared().pause();
  step(3);
  Director::shared().resume();
  EXPECT_EQ(service->ticks, 3);

  bool ran = false;
  Scheduler::shared().runAfter(service.get(), 0, [&] { ran = true; });
  // Drops the last reference before the callback is due, which must cancel it.
  service.reset();
  step();
  EXPECT_FALSE(ran);
}

TEST_F(TimerTest, AOneShotMayScheduleItselfAgain) {
  auto* ticker = add(Ticker::node());
  ticker->scheduleOnce(&Ticker::again, 0.1f);
  sleep(200);
  // The calls fall at 100 and 200 ms. Each new one-shot is made inside the old one's call, so
  // finishing the old one must not discard it.
  EXPECT_EQ(ticker->ticks, 2);
  sleep(1000);
  EXPECT_EQ(ticker->ticks, 3);
  EXPECT_FALSE(ticker->isScheduled(&Ticker::again));
}

TEST_F(ActionTest, OneLongFrameRunsEveryPartOnceAndInOrder) {
  std::vector<int> calls;
  const auto note = [&](int number) { return act::call([&calls, number] { calls.push_back(number); }); };
  Node* node = add(Node::node());
  // The null part is skipped and does not end the list. All parts together take 2 * 0.1 + 0.3 =
  // 0.5 s, so a single frame of 10 s has to carry its spare time through each of them.
  node->runAction(act::sequence(note(1), act::repeat(act::sequence(act::moveBy(0.1f, {10, 0}), note(2)), 2), nullptr,
                                act::spawn(note(3), act::scaleTo(0.3f, 2), act::fadeTo(0, 7)), note(4)));
  Director::shared().advance(10);
  EXPECT_THAT(calls, ElementsAre(1, 2, 2, 3, 4));
  EXPECT_EQ(node->getPosition(), Vec2(20, 0));
  EXPECT_EQ(node->getScale(), 2);
  EXPECT_EQ(node->getOpacity(), 7);
  EXPECT_EQ(node->numberOfRunningActions(), 0);
}

TEST_F(ActionTest, EasesFollowTheirCurvesAndLandExactly) {
  // Positions after half the time on a way of 100: easeSineIn gives 100 * (1 - cos 45°) = 29.29,
  // and easeBackOut is past its goal by then.
  const std::vector<std::pair<Action* (*)(Action*), float>> halfway{
      {act::easeSineIn, 29.29f},        {act::easeSineOut, 70.71f},        {act::easeSineInOut, 50},
      {act::easeExponentialIn, 3.125f}, {act::easeExponentialOut, 96.87f}, {act::easeBackOut, 108.77f},
      {act::easeBackInOut, 50},         {act::easeBounceOut, 76.56f}};
  for (const auto& [ease, expected] : halfway) {
    Node* node = add(Node::node());
    node->runAction(ease(act::sequence(act::moveBy(0.2f, {100, 0}))));
    sleep(100);
    EXPECT_NEAR(node->getPosition().x, expected, 0.02);
    sleep(100);
    // Compared without tolerance, as a bare exponential curve would stop at 1 - 1/1024 of the way.
    EXPECT_EQ(node->getPosition().x, 100);
  }
}

TEST_F(ActionTest, JumpsRotatesTheShortWayAndRepeatsUntilStopped) {
  constexpr int kSpin = 1;
  Node* node = add(Node::node());
  node->setRotation(350);
  node->runAction(act::spawn(act::jumpTo(0.2f, {40, 0}, 30), act::rotateTo(0.1f, 10)));
  sleep(100);
  EXPECT_LT(node->getPosition().distanceTo({20, 30}), 0.01f);
  // From 350 to 10 the short way is 20 forwards, and the angle is left at 370 instead of being
  // wrapped.
  EXPECT_NEAR(node->getRotation(), 370, 0.01);

  // A turn takes two and a half frames, so the remainder must pass to the next one: 1000 / 50 = 20
  // turns of 5 degrees add 100.
  node->runAction(act::forever(act::rotateBy(0.05f, 5)), kSpin);
  sleep(1000);
  node->stopActionByTag(kSpin);
  sleep(100);
  EXPECT_NEAR(node->getRotation(), 470, 0.1);
}

TEST_F(ActionTest, AnEndlessPartOfAnotherActionGoesOn) {
  const auto spin = [] { return act::forever(act::rotateBy(0.1f, 10)); };
  Node* after = add(Node::node());
  Node* beside = add(Node::node());
  after->runAction(act::sequence(act::delay(0.5f), spin()));
  beside->runAction(act::spawn(act::delay(0.5f), spin()));
  sleep(1000);
  // The spin makes 100 degrees a second and has half a second here, a full one in the other node.
  // The tolerance allows for one frame, which is 2 degrees.
  EXPECT_NEAR(after->getRotation(), 50, 2.1);
  EXPECT_NEAR(beside->getRotation(), 100, 2.1);
  EXPECT_EQ(after->numberOfRunningActions(), 1);
}

TEST_F(ActionTest, ACallToADestroyedObjectIsDropped) {
  const RefPtr<Ticker> kept = Ticker::node();
  add(Node::node())
      ->runAction(act::sequence(act::delay(0.1f), act::call(Ticker::node(), &Ticker::again),
                                act::call(kept.get(), &Ticker::sum, 2.0f)));
  sleep(100);
  EXPECT_EQ(kept->seconds, 2);
}

}  // namespace
}  // namespace quenza
