/*
 * Puts three cards in a scrolling strip and checks that removing one closes the gap and shrinks
 * the content. The first card stands at 0, so the second one's x gives the pitch, and the expected
 * widths are multiples of it.
 */
#include "collection/cards/card_info_scene.h"
#include "state/util.h"
#include "tests/support/log_capture.h"
#include "tests/support/state_fixture.h"
#include "widgets/clipping_scroll_layer.h"

namespace quenza {
namespace {

using CardStrip = StateFixture;

TEST_F(CardStrip, ClosesTheGapOfARemovedCard) {
  const LogCapture log;
  Node* content = Node::node();
  content->setContentSize({0, 200});
  auto* strip =
      add(cClippingScrollLayer::CreateClippingScrollLayer(0, ScrollType::Horizontal, {{50, 100}, {700, 200}}, content));
  for (const int uid : {1, 2, 3}) {
    cUtil::AddCardInfo(strip, inventory().AddItem({.uid = uid, .itemId = item_id::kGuideCard, .grade = uid}), 0.5f, {});
  }
  sleep(300);
  shot("card_strip");
  const auto cardAt = [&](size_t place) { return static_cast<cCardInfoScene*>(&*content->getChildren()[place]); };
  const float pitch = cardAt(1)->getPosition().x;
  EXPECT_GT(pitch, cardAt(0)->worldBoundingBox().size.width);

  // No card has uid 99, so the width stays at three pitches.
  cUtil::RemoveCardInfo(strip, 99);
  EXPECT_FLOAT_EQ(content->getContentSize().width, 3 * pitch);

  cUtil::RemoveCardInfo(strip, 2);
  EXPECT_EQ(cardAt(0)->getPosition().x, 0);
  // Card 3 now stands second, one pitch from the start.
  EXPECT_EQ(cardAt(1)->getItem()->uid(), 3);
  EXPECT_FLOAT_EQ(cardAt(1)->getPosition().x, pitch);
  EXPECT_FLOAT_EQ(content->getContentSize().width, 2 * pitch);
  EXPECT_EQ(log.lines, std::vector<std::string>());
}

}  // namespace
}  // namespace quenza
