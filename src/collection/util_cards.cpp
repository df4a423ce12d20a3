// The routines of cUtil that show cards and lucky items.
#include "collection/cards/card_info_scene.h"
#include "collection/lucky/lucky_item_info_scene.h"
#include "engine/actions.h"
#include "state/util.h"
#include "widgets/clipping_scroll_layer.h"

namespace quenza {
namespace {

constexpr float kCardGap = 10;
constexpr float kRestoreTouchSeconds = 0.2f;

// How much of a strip's length one card takes.
float pitchOf(const cCardInfoScene& card) {
  // The gap is scaled along with the card: a back 90 wide at scale 0.5 takes (90 + 10) * 0.5 = 50.
  // Without a back only the gap counts.
  const CCVxUILayer* back = card.getCardBack();
  return ((back ? back->getLayoutBounds().size.width : 0) + kCardGap) * card.getScale();
}

// Counts the children as they are now, so it has to follow each addition or removal.
void fitToCards(Node& content, float pitch) {
  content.setContentSize({pitch * static_cast<float>(content.getChildrenCount()), content.getContentSize().height});
}

// Skips children that aren't cards and cards without an item; null if no card has that uid.
cCardInfoScene* findCard(const Node& content, int64_t uid) {
  for (Node* child : content.getChildren()) {
    auto* card = dynamic_cast<cCardInfoScene*>(child);
    if (card && card->getItem() && card->getItem()->uid() == uid) return card;
  }
  return nullptr;
}

}  // namespace

void cUtil::AddSkillIcon(Node* holder, int skillId, int tag) {
  if (!holder) return;
  auto* icon = cLuckyItemInfoScene::node();
  icon->InitLuckyItemInfo(skillId);
  icon->UpdateSize(holder->getContentSize().width, holder->getContentSize().height);
  holder->addChild(icon, 0, tag);
}

void cUtil::AddCardInfo(cClippingScrollLayer* strip, cQuenzaItem* item, float scale, CommandHandler onCommand) {
  Node* content = strip ? strip->getScrollNode() : nullptr;
  if (!content || !item) return;
  auto* card = cCardInfoScene::node();
  card->InitCardInfo(item, std::move(onCommand));
  card->UpdateScale(scale);
  // The scale has to be set before this, as the pitch depends on it. The card isn't a child yet,
  // so the count is its own index: with three cards and a pitch of 50 it goes to x = 150.
  card->setPositionX(static_cast<float>(content->getChildrenCount()) * pitchOf(*card));
  content->addChild(card);
  fitToCards(*content, pitchOf(*card));
  strip->UpdateChildVisible();
  // The card's button registers for touches when it enters; the strip has to be asked before it.
  strip->runAction(
      act::sequence(act::delay(kRestoreTouchSeconds), act::call(strip, &cClippingScrollLayer::RestoreClippingTouch)));
}

void cUtil::RemoveCardInfo(cClippingScrollLayer* strip, int64_t uid) {
  Node* content = strip ? strip->getScrollNode() : nullptr;
  cCardInfoScene* card = content ? findCard(*content, uid) : nullptr;
  if (!card) return;
  // The strip's scale isn't known here, so the pitch is recovered from the width that fitToCards
  // set: 200 for four cards gives 50. This must precede the removal, which lowers the count.
  const float pitch = content->getContentSize().width / static_cast<float>(content->getChildrenCount());
  card->removeFromParent();
  for (Node* other : content->getChildren()) {
    // Closes the gap: cards at 0, 50, 100 and 150 that lose the second end up at 0, 50 and 100.
    if (other->getPosition().x > card->getPosition().x) other->setPositionX(other->getPosition().x - pitch);
  }
  fitToCards(*content, pitch);
  strip->CheckScroll();
  strip->UpdateChildVisible();
}

}  // namespace quenza
