/*
 * Helpers for screens that show cards: they make faces, line them up in a scrolling strip, tell a
 * card's limits and run sprite effects. The makers pass the card and handler on to InitCardInfo,
 * and a handler turns the face into a button. makeCardStrip and facesOf are a pair, the second
 * reading back the faces that the first put into the strip.
 */
#include "collection/cards/card_widgets.h"

#include "state/inventory.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr int kGuideCardMaxLevel = 5;

}  // namespace

std::vector<cQuenzaItem*> cardsOf(const CardSelection& selection) { return {selection.begin(), selection.end()}; }

// The card is built from a record made on the spot and is not looked up in the inventory.
cQuenzaItem* makeGuideCard(int grade) {
  return create<cQuenzaItem>(
      stQUENZA_ITEM{.itemId = item_id::kGuideCard, .grade = grade, .maxLevel = kGuideCardMaxLevel});
}

int maxLevelOf(const cQuenzaItem& card) {
  return itemCatalogue().GetCharacterTypeMaxLevel(card.grade(), card.characterRow());
}

bool hasMaxExperience(const cQuenzaItem& card) {
  // Experience beyond the limit counts as full too.
  return card.progress().exp >= itemCatalogue().GetCharacterTypeMaxLevelExp(card.grade(), card.characterRow());
}

// Level 3 of 5 reads as the level word followed by "3/5".
std::string levelText(int level, int maxLevel) { return formatText("%s %d/%d", tr(kLevelWordText), level, maxLevel); }

cCardInfoScene* makeCardFace(cQuenzaItem* card, CCVxUILayer::CommandHandler onCommand) {
  auto* face = cCardInfoScene::node();
  face->InitCardInfo(card, std::move(onCommand));
  return face;
}

cCardInfoScene* makeListedCard(cQuenzaItem* card, CCVxUILayer::CommandHandler onCommand) {
  auto* face = cCardInfoScene::node();
  // Hidden before InitCardInfo, which hands the drawing to fillWith; makeCardFace leaves the face
  // visible at that point.
  face->setIsVisible(false);
  face->InitCardInfo(card, std::move(onCommand));
  return face;
}

cCardInfoScene* showRemovableCard(CCVxUILayer& layout, std::string_view layer, cQuenzaItem* card,
                                  CCVxUILayer::CommandHandler onCommand) {
  // The layer is emptied first, so a null card serves to clear it.
  layout.setControlChild(layer, nullptr, kCardHolderTag);
  if (!card) return nullptr;
  cCardInfoScene* face = makeCardFace(card, std::move(onCommand));
  face->SetClose(true);
  face->placeIn(layout, layer);
  return face;
}

cClippingScrollLayer* makeCardStrip(const std::vector<cCardInfoScene*>& faces, const Rect& view, StripStyle style) {
  Node* content = Node::node();
  float x = 0;
  for (cCardInfoScene* face : faces) {
    // UpdateScale also records the scale for turns; a bare setScale would be lost at the first
    // turn.
    face->UpdateScale(style.scale);
    face->setPosition(x, 0);
    content->addChild(face);
    x += style.pitch();
  }
  // The width counts one pitch per face, the last included. At a scale of 0.5 the height is 105.
  content->setContentSize({x, kCardSize.height * style.scale});
  return cClippingScrollLayer::CreateClippingScrollLayer(kCardHolderTag, ScrollType::Horizontal, view, content);
}

std::vector<cCardInfoScene*> facesOf(const cClippingScrollLayer* strip) {
  std::vector<cCardInfoScene*> faces;
  if (!strip) return faces;
  for (Node* child : strip->getScrollNode()->getChildren()) {
    // Children that are not faces are skipped, and a null strip gives an empty list.
    if (auto* face = dynamic_cast<cCardInfoScene*>(child)) faces.push_back(face);
  }
  return faces;
}

CCVxSprite* addEffect(Node& parent, std::string_view file, std::string_view name, Tag zOrder) {
  CCVxSprite* sprite = CCVxSprite::spriteMultiSceneWithFile(file, name);
  parent.addChild(sprite, zOrder);
  return sprite;
}

void startEffect(CCVxSprite* sprite, bool loop) {
  if (!sprite) return;
  // The loop flag is set before the replay starts.
  sprite->m_bLoop = loop;
  sprite->setIsVisible(true);
  sprite->replayAnimation();
}

void endEffect(CCVxSprite* sprite) {
  if (!sprite) return;
  // Stopped as well as hidden, so the effect does not run on unseen.
  sprite->stopAnimation();
  sprite->setIsVisible(false);
}

}  // namespace quenza
