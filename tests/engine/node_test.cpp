/*
 * Exercises the scene graph on a stage whose frames are run by hand: how long nodes live, in what
 * order they draw, enter and exit, and where their points and pixels land. Probes write their
 * events to a log owned by the test, and a callback hung on a probe changes the tree in the middle
 * of such an event. The later tests read rendered pixels back to check fades, wide surfaces and
 * lost contexts. A frame lasts 20 ms.
 */
#include <gmock/gmock.h>

#include "engine/actions.h"
#include "engine/menu.h"
#include "tests/support/stage.h"

namespace quenza {
namespace {

using testing::ElementsAre;
using NodeTest = Stage;

// Logs each draw, enter and exit as the event and the node's name. The log is borrowed, so it has
// to outlive every probe that may still get an event.
class Probe : public Node {
 public:
  QZ_NODE(Probe)
  bool init(std::vector<std::string>* log, std::string name) {
    log_ = log;
    setName(name);
    // A false result makes Probe::node return null, which the first test checks with an empty
    // name.
    return !name.empty();
  }
  void draw() override { note("draw"); }
  void onEnter() override {
    note("enter");
    Node::onEnter();
  }
  void onExit() override {
    note("exit");
    Node::onExit();
  }

  // Runs once, right after the next event is logged, whichever event that is.
  std::function<void()> onEvent;

 private:
  void note(const std::string& event) {
    log_->push_back(event + " " + getName());
    // The member is emptied before the call, so an event set off by the callback does not run it
    // again, and the function stays alive in the local even if it is replaced meanwhile.
    if (auto callback = std::exchange(onEvent, nullptr)) callback();
  }

  std::vector<std::string>* log_ = nullptr;
};

TEST_F(NodeTest, LivesWhileRetainedAndUntilTheEndOfTheFrame) {
  EXPECT_EQ(Probe::node(nullptr, ""), nullptr);
  const WeakRef<Node> child = add(Node::node());
  const WeakRef<Node> stray = Node::node();
  step();
  EXPECT_FALSE(stray);
  child->removeFromParent();
  // Removal detaches the child at once, but it is destroyed only when the frame ends, so code
  // still running on it can finish.
  ASSERT_TRUE(child);
  EXPECT_EQ(child->getParent(), nullptr);
  step();
  EXPECT_FALSE(child);
}

TEST_F(NodeTest, DrawsByZOrderThenInsertionAndSurvivesRemovalInMidVisit) {
  std::vector<std::string> log;
  const RefPtr<Probe> root = Probe::node(&log, "root");
  auto* leaver = Probe::node(&log, "leaver");
  root->addChild(Probe::node(&log, "front"), 5);
  root->addChild(leaver, 0);
  root->addChild(Probe::node(&log, "middle"), 0);
  root->addChild(Probe::node(&log, "behind"), -1);
  // Takes the node out while root is walking its children; "middle", which comes after it, must
  // still be drawn.
  leaver->onEvent = [leaver] { leaver->removeFromParent(); };
  root->visit();
  EXPECT_THAT(log, ElementsAre("draw behind", "draw root", "draw leaver", "draw middle", "draw front"));
}

TEST_F(NodeTest, EntersAndExitsOnceWhateverTheHandlersDoToTheTree) {
  std::vector<std::string> log;
  Node* root = Node::node();
  auto* first = Probe::node(&log, "first");
  auto* removed = Probe::node(&log, "removed");
  root->addChild(first);
  root->addChild(removed);
  // Runs while the tree is entering. "removed" leaves before its turn and so logs neither an enter
  // nor an exit, while "late" joins halfway and must enter exactly once.
  first->onEvent = [&] {
    removed->removeFromParent();
    root->addChild(Probe::node(&log, "late"));
  };
  add(root);
  // Removes the node again from within its own removal, which must not log a second exit.
  first->onEvent = [&] { first->removeFromParent(); };
  first->removeFromParent();
  root->removeFromParent();
  EXPECT_THAT(log, ElementsAre("enter first", "enter late", "exit first", "exit late"));
}

TEST_F(NodeTest, TransformsAboutTheAnchorAndClockwise) {
  Node* node = Node::node();
  node->setContentSize({40, 20});
  node->setAnchorPoint(kAnchorCenter);
  node->setPosition(100, 50);
  node->setRotation(90);
  Layer* layer = add(Layer::node());
  layer->setScale(2);  // About the middle of the world, though the layer stands at (0, 0).
  layer->addChild(node);

  // The point lies 20 to the right of the anchor. A clockwise quarter turn puts it 20 below, at
  // (100, 30) in the layer. Doubling about (400, 240) gives 400 - 2 * 300 = -200 and 240 - 2 * 210
  // = -180.
  const Vec2 rightEdge = node->convertToWorldSpace({40, 10});
  EXPECT_LT(rightEdge.distanceTo({-200, -180}), 0.01f);
  EXPECT_LT(node->convertToNodeSpace(rightEdge).distanceTo({40, 10}), 0.01f);
  // Measured in the parent's space: the 40 by 20 node lies on its side, and the layer's scale does
  // not count.
  EXPECT_NEAR(node->boundingBox().size.width, 20, 0.01f);
}

TEST_F(NodeTest, DrawsTheSamePixelsAfterALostContext) {
  auto* back = add(ColorLayer::node({255, 0, 0, 255}, {200, 200}));
  auto* front = ColorLayer::node({0, 0, 255, 255}, {50, 50});
  front->setPosition(100, 100);
  back->addChild(front);
  back->setPosition(10, 10);
  for (int context = 0; context < 2; ++context) {
    // Each pass starts with a new context and the same nodes. Blue covers 110 to 160, as its
    // offset of 100 adds to the parent's 10.
    makeContext();
    EXPECT_EQ(pixelAt({105, 105}), VxColorB::rgb(0xff0000));
    EXPECT_EQ(pixelAt({155, 155}), VxColorB::rgb(0x0000ff));
    EXPECT_EQ(pixelAt({5, 5}), VxColorB::rgb(0));
  }
}

TEST_F(NodeTest, AnyCallbackMayRemoveItsNodesParent) {
  using Trigger = std::function<void(Node * parent, std::function<void()> remove)>;
  const auto childOf = [](Node* parent) { return parent->getChildren().front().get(); };
  const std::vector<Trigger> triggers{
      [&](Node* parent, auto remove) { childOf(parent)->runAfter(0, remove); },
      [&](Node* parent, auto remove) { childOf(parent)->runAction(act::forever(act::call(remove))); },
      [&](Node* parent, auto remove) {
        // The sequence still has a move to go when its node is taken away.
        childOf(parent)->runAction(act::sequence(act::call(remove), act::moveTo(1, {9, 9})));
      },
      [&](Node* parent, auto remove) {
        auto* item = MenuItem::node();
        item->setContentSize({50, 50});
        item->setCallback([remove](Node*) { remove(); });
        childOf(parent)->addChild(item);
        tap(Vec2{5, 5});
      }};
  for (const Trigger& trigger : triggers) {
    const WeakRef<Node> parent = add(Node::node());
    parent->addChild(Menu::node());
    step();
    // The callback refers to this round's variable, so it has to fire before the round ends.
    trigger(parent, [&] { parent->removeFromParent(); });
    step(2);
    EXPECT_FALSE(parent);
  }
}

TEST_F(NodeTest, AFadeSwapsScenesAndMayBeInterrupted) {
  std::vector<std::string> log;
  const auto sceneWith = [&](const char* name) {
    Scene* made = Scene::node();
    made->addChild(Probe::node(&log, name));
    // Reads as full red when nothing dims it, so a pixel tells how far the fade has come.
    made->addChild(ColorLayer::node({}), -1);
    return made;
  };
  Director& director = Director::shared();
  director.replaceScene(sceneWith("a"), 0.2f);
  step(2);
  // Interrupts the first fade after 40 of its 200 ms; "a" must still exit just once.
  director.replaceScene(sceneWith("b"), 0.2f);
  // Brings the second fade to about its middle: "b" has entered, but the screen is almost black
  // and input is refused. Five more frames take it past its end.
  step(6);
  EXPECT_THAT(log, ElementsAre("enter a", "exit a", "enter b"));
  EXPECT_FALSE(director.acceptsInput());
  EXPECT_LT(pixelAt(kWorldCenter).r, 5);
  step(5);
  EXPECT_TRUE(director.acceptsInput());
  EXPECT_EQ(pixelAt(kWorldCenter).r, 255);
  director.end();  // Before `log` goes.
}

TEST_F(NodeTest, AWideSurfaceContinuesTheScenesEdges) {
  add(ColorLayer::node({0, 0, 255, 255}, {400, 480}));
  auto* right = add(ColorLayer::node({0, 255, 0, 255}, {400, 480}));
  right->setPosition(400, 0);
  auto* bar = add(ColorLayer::node({255, 0, 0, 255}, {800, 240}));
  bar->setPosition(0, 240);
  Director::shared().setFrameSize({800, 300});  // the world takes 520 pixels of the width
  const Image surface = render();
  ASSERT_EQ(surface.width(), 800);
  // Both columns lie outside the 520 pixels of the world, so they repeat its edge. Row 149 is the
  // last of the upper half, where the bar is, and row 150 the first below it.
  for (const int x : {0, 799}) EXPECT_EQ(surface.at(x, 149), VxColorB(255, 0, 0, 255));
  EXPECT_EQ(surface.at(0, 150), VxColorB(0, 0, 255, 255));
  EXPECT_EQ(surface.at(799, 150), VxColorB(0, 255, 0, 255));
}

TEST_F(NodeTest, AWideSurfaceShowsAPanoramaBeyondTheWorld) {
  constexpr VxColorB kBlue{0, 0, 255, 255};
  constexpr VxColorB kGreen{0, 255, 0, 255};
  auto* board = add(ColorLayer::node(kBlue, {1000, 480}));
  board->setPosition(-100, 0);
  board->addChild(ColorLayer::node(kGreen, {40, 480}));
  Director::shared().setFrameSize({800, 300});  // the world takes the pixels from 140 to 660
  // Without a panorama the margin repeats the world's edge at x = 0, which is blue; the green
  // strip ends at -60.
  EXPECT_EQ(render().at(90, 150), kBlue);
  Director::shared().setPanorama(board, {0, 0, 1000, 480});
  const Image surface = render();
  // A world unit is 0.65 pixels wide here, so column 120 shows x = -31, still blue, and column 90
  // shows -77, inside the green strip. Columns 2 and 797 fall beyond the board's ends at -100 and
  // 900 and repeat its outermost colours.
  EXPECT_EQ(surface.at(120, 150), kBlue);
  EXPECT_EQ(surface.at(90, 150), kGreen);
  EXPECT_EQ(surface.at(2, 150), kGreen);
  EXPECT_EQ(surface.at(797, 150), kBlue);
}

TEST_F(NodeTest, SurfacePixelsAreMappedToTheWorldInEitherDisplayMode) {
  Director& director = Director::shared();
  director.setFrameSize({2000, 960});
  // At twice the size the world would be 1600 pixels wide, but this mode stretches it to 1664,
  // leaving (2000 - 1664) / 2 = 168 on each side. Letterbox keeps 1600 and leaves 200. Surface
  // rows count downwards, so 960 is the world's bottom.
  EXPECT_EQ(director.convertToGL({168, 960}), Vec2(0, 0));
  EXPECT_EQ(director.convertToUI({800, 480}), Vec2(1832, 0));
  director.setDisplayMode(DisplayMode::Letterbox);
  EXPECT_EQ(director.convertToGL({200, 960}), Vec2(0, 0));
  EXPECT_EQ(director.convertToUI({800, 480}), Vec2(1800, 0));
}

}  // namespace
}  // namespace quenza
