/*
 * Builds the card faces, strips, effects and hints that card screens share. Faces made here go
 * into a layout's layer or side by side into a scrolling strip, from which facesOf can collect
 * them again. The effect helpers show and hide one sprite repeatedly instead of making a new one.
 */
#include "collection/card_widgets.h"

#include "state/inventory.h"
#include "state/string_table.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {
namespace {

constexpr int kGuideCardMaxLevel = 5;

}  // namespace

std::vector<cQuenzaItem*> cardsOf(const CardSelection& selection) { return {selection.begin(), selection.end()}; }

cQuenzaItem* makeGuideCard(int grade) {
  return create<cQuenzaItem>(
      stQUENZA_ITEM{.itemId = item_id::kGuideCard, .grade = grade, .maxLevel = kGuideCardMaxLevel});
}

int maxLevelOf(const cQuenzaItem& card) {
  return itemCatalogue().GetCharacterTypeMaxLevel(card.grade(), card.characterRow());
}

// The limit depends on grade and character, so the same experience can be full for one card and
// not for another.
bool hasMaxExperience(const cQuenzaItem& card) {
  return card.progress().exp >= itemCatalogue().GetCharacterTypeMaxLevelExp(card.grade(), card.characterRow());
}

std::string levelText(int level, int maxLevel) { return formatText("%s %d/%d", tr(kLevelWordText), level, maxLevel); }

cCardInfoScene* makeCardFace(cQuenzaItem* card, CCVxUILayer::CommandHandler onCommand) {
  auto* face = cCardInfoScene::node();
  face->InitCardInfo(card, std::move(onCommand));
  return face;
}

// Without a card no face is made, but the layer's child is still set, to null, and null is
// returned.
cCardInfoScene* showRemovableCard(CCVxUILayer& layout, std::string_view layer, cQuenzaItem* card,
                                  CCVxUILayer::CommandHandler onCommand) {
  cCardInfoScene* face = card ? makeCardFace(card, std::move(onCommand)) : nullptr;
  if (face) {
    face->UpdateSize(layout.getControlSize(layer));
    face->SetClose(true);
  }
  layout.setControlChild(layer, face, kCardHolderTag);
  return face;
}

// Each face moves x on by one pitch, and the final x becomes the content's width. Three faces
// stand at 0, 1 and 2 pitches in a content 3 pitches wide, so the strip ends with the gap after
// the last card.
cClippingScrollLayer* makeCardStrip(const std::vector<cCardInfoScene*>& faces, const Rect& view, StripStyle style) {
  Node* content = Node::node();
  float x = 0;
  for (cCardInfoScene* face : faces) {
    face->UpdateScale(style.scale);
    face->setPosition(x, 0);
    content->addChild(face);
    x += style.pitch();
  }
  content->setContentSize({x, kCardSize.height * style.scale});
  return cClippingScrollLayer::CreateClippingScrollLayer(kCardHolderTag, ScrollType::Horizontal, view, content);
}

// Gives the faces in the order of the scroll node's children and skips children of other types. A
// null strip gives an empty list.
std::vector<cCardInfoScene*> facesOf(const cClippingScrollLayer* strip) {
  std::vector<cCardInfoScene*> faces;
  if (!strip) return faces;
  for (Node* child : strip->getScrollNode()->getChildren()) {
    if (auto* face = dynamic_cast<cCardInfoScene*>(child)) faces.push_back(face);
  }
  return faces;
}

CCVxSprite* addEffect(Node& parent, std::string_view file, std::string_view name, Tag zOrder) {
  CCVxSprite* sprite = CCVxSprite::spriteMultiSceneWithFile(file, name);
  parent.addChild(sprite, zOrder);
  return sprite;
}

// Starts the animation over, so the same sprite can serve again after endEffect has hidden it.
// Both accept null, for effects that the sprite file lacks.
void startEffect(CCVxSprite* sprite, bool loop) {
  if (!sprite) return;
  sprite->m_bLoop = loop;
  sprite->setIsVisible(true);
  sprite->replayAnimation();
}

void endEffect(CCVxSprite* sprite) {
  if (!sprite) return;
  sprite->stopAnimation();
  sprite->setIsVisible(false);
}

Node* makeHint(std::string_view file, std::string_view layout, std::string_view textId) {
  auto* hint = CCVxResizablePopupEx::simplePopup(file, layout, false, ePopupOpenActionType::UnfoldVertically);
  if (!hint) return nullptr;
  hint->resizeWithText(tr(textId));
  hint->adjustUINodeToPivot();
  hint->m_bClaimInsideTouch = false;
  // Any touch closes the hint, inside or outside, and one inside is not claimed by it.
  hint->m_bCloseOnInsideTouch = hint->m_bCloseOnOutsideTouch = true;
  return hint;
}

}  // namespace quenza
