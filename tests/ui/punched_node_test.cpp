/*
 * Checks a veil that covers its whole area except for one rectangle. Each test paints the scene
 * onto a canvas and finds the hole as the box of pixels left black. The hole is set directly or
 * taken from a node that it follows.
 */
#include "ui/punched_node.h"

#include <gtest/gtest.h>

#include "tests/support/canvas.h"
#include "tests/support/plain_sprite.h"
#include "tests/support/stage.h"

namespace quenza {
namespace {

class PunchedNodeTest : public Stage {
 protected:
  PunchedNodeTest() {
    // The file has to exist before the node is made from it.
    writePlainSprite(home.path() + "veil.vxspr");
    veil = add(CCVxPunchedNode::nodeWithSheet("veil.vxspr", 0));
    veil->setContentSize({200, 100});
  }

  Rect drawnHole() {
    canvas.paint([&] { scene()->visit(); });
    return canvas.boxOf(kBlackPixel);
  }

  Canvas canvas{{200, 100}};
  CCVxPunchedNode* veil;
};

TEST_F(PunchedNodeTest, CoversAllButTheHole) {
  // One hole lies in the middle and two in opposite corners, where the strips beside the hole have
  // no width or height.
  for (const Rect hole : {Rect{50, 20, 30, 40}, Rect{0, 0, 30, 40}, Rect{170, 60, 30, 40}}) {
    veil->setPunchedRect(hole);
    EXPECT_EQ(drawnHole(), hole);
  }
}

TEST_F(PunchedNodeTest, FollowsANodeAndOutlivesIt) {
  Node* holder = add(Node::node());
  Node* target = Node::node();
  target->setContentSize({10, 10});
  target->setPosition(20, 10);
  target->setColor({255, 0, 0});
  holder->addChild(target);
  veil->setPunchedRectWithNode(target);
  // Scaled after the hole was set, so the veil has to follow later changes: (20, 10) and a size of
  // 10 both double.
  holder->setScale(2);
  EXPECT_EQ(drawnHole(), Rect(40, 20, 20, 20));
  EXPECT_EQ(canvas.at(5, 5), kRedPixel);

  holder->removeFromParent();
  step(2);
  // With its target gone, the hole stays at the last place known.
  EXPECT_EQ(drawnHole(), Rect(40, 20, 20, 20));
}

}  // namespace
}  // namespace quenza
