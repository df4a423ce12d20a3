/*
 * Plays the roll that reveals a composed card. InitCardComposite lays out the sprites and has
 * drawRollStrip choose the cards; after a short delay StartComposite plays the shuffle, and
 * ShowRollingCard sets the strip going. From then on BuildRollingCard and ResetRollingCard take
 * turns, one step of RollPace at a time, until a step is marked as the last. The result effect
 * follows, and its end leads to CloseComposite. m_IsCanSkip marks the rolling phase, on which both
 * the touch and the looping sound depend.
 */
#include "collection/compose/card_composite_high_scene.h"

#include "base/random.h"
#include "collection/cards/card_widgets.h"
#include "engine/actions.h"
#include "state/inventory.h"
#include "state/sound_manager.h"

namespace quenza {
namespace {

constexpr Rect kWindow{92, 133, 627, kCardSize.height};
constexpr int kCardsInView = 6;
constexpr float kShuffleSeconds = 0.7f;
constexpr float kAdmireSeconds = 0.5f;
// For the second and the third lap.
constexpr std::array kLapEffects{"High_2_2Step_Above", "High_2_3Step_Above"};
enum class Depth { Backdrop = 0, Cards = 1, Effect = 2, Result = 3 };

Vec2 placeInView(int place) { return {static_cast<float>(place) * kCardSize.width, kWindow.origin.y}; }

}  // namespace

void cCardCompositeHighScene::InitCardComposite(cQuenzaItem* result, int topGrade, bool lucky) {
  if (!build("High_Bound", result)) return;
  m_CardBack = addSprite("High_1Step_Bottom", Depth::Backdrop);
  m_CardShuffle = addSprite("High_Shuffle", Depth::Cards);
  m_CardEffect = addSprite("High_1Step_Above", Depth::Effect);
  m_CardEffect->playEndTarget(this, &cCardCompositeHighScene::EndStep);
  m_ResultEffect = addSprite("High_3Step_Above", Depth::Result);
  m_ResultEffect->playEndTarget(this, &cCardCompositeHighScene::EndResultEffect);
  m_ResultEffect->setIsVisible(false);
  InitRollingCard(topGrade, lucky);
  scheduleOnce(&cCardCompositeHighScene::StartComposite, kStartDelay);
}

void cCardCompositeHighScene::InitRollingCard(int topGrade, bool lucky) {
  const CatalogueItems cards = inventory().GetItemTypeItemList(ItemType::CharacterCard);
  // Holds the local list by reference, which is enough because drawRollStrip asks it only before
  // this method returns. An empty catalogue is ruled out there before the question is put.
  const auto mayShow = [&cards](const RollCard& card) {
    const int row = cards[card.catalogueIndex]->characterRow;
    return itemCatalogue().GetCardSkinMixCheck(row, card.grade) &&
           itemCatalogue().GetCardSkinMixCreateType(row) != kComposeOnlyCreateType;
  };
  const RollStrip strip =
      drawRollStrip({getItem()->grade(), topGrade, lucky, static_cast<int>(cards.size()), mayShow}, clientRandom());
  pace_ = RollPace(strip.resultPosition);
  BuildRollingCardList(strip);
}

void cCardCompositeHighScene::BuildRollingCardList(const RollStrip& strip) {
  strip_ = Node::node();
  strip_->setContentSize({kCardsInView * kCardSize.width, kCardSize.height});
  auto* window = cClippingLayer::CreateClippingLayer(0, kWindow, strip_, false);
  window->SetPassChildVisible(true);
  getUIRoot()->addChild(window, Depth::Cards);

  for (int position = 0; position < kRollLength; ++position) {
    auto* face = cCardInfoScene::node();
    // drawRollStrip leaves this entry at index kResult, -1, which is no place in the catalogue, so
    // the face is made from the item itself.
    if (position == strip.resultPosition) {
      face->InitCardInfo(getItem());
    } else {
      face->InitCardInfo(strip.cards[position].catalogueIndex, strip.cards[position].grade);
    }
    face->setIsVisible(false);
    strip_->addChild(face);
    faces_[position] = face;
  }
}

void cCardCompositeHighScene::StartComposite() {
  for (CCVxSprite* sprite : {m_CardBack, m_CardShuffle, m_CardEffect}) startEffect(sprite);
  scheduleOnce(&cCardCompositeHighScene::ShowRollingCard, kShuffleSeconds);
}

void cCardCompositeHighScene::EndStep() {
  loopInPlaceOf(m_CardBack, "High_2Step_Bottom");
  loopInPlaceOf(m_CardEffect, "High_2_1Step_Above");
}

void cCardCompositeHighScene::loopInPlaceOf(CCVxSprite*& sprite, std::string_view name) {
  sprite->removeFromParent();
  sprite = addSprite(name, sprite->getZOrder());
  startEffect(sprite, true);
}

void cCardCompositeHighScene::ShowRollingCard() {
  endEffect(m_CardShuffle);
  m_IsCanSkip = true;
  BuildRollingCard();
  cSoundManager::sharedClass()->PlaySE(SE::ComposeRoll, true);
}

void cCardCompositeHighScene::BuildRollingCard() {
  // Hides the card that the last step moved out of view. With first position 12 the six places
  // then show cards 12, 13, 14, 0, 1 and 2.
  for (Node* face : faces_) face->setIsVisible(false);
  const RollPace::Step step = pace_.next();
  for (int place = 0; place < kCardsInView; ++place) {
    Node* face = faces_[(step.firstPosition + place) % kRollLength];
    face->setIsVisible(true);
    face->setPosition(placeInView(place));
  }
  m_RollingEnd = step.last;
  // A step slides the strip from 0 to one card width to the left. The next step starts one card
  // further on with the strip back at 0, so the card from place 1 is drawn where it had just
  // arrived and no jump is seen.
  strip_->setPosition(0, 0);
  strip_->runAction(act::sequence(act::moveTo(step.seconds, {-kCardSize.width, 0}),
                                  act::call(this, &cCardCompositeHighScene::ResetRollingCard)));
  playEffect(SE::ComposeStep);
  // Position 14 in front closes a lap. In a roll that is not cut short this happens at the 15th
  // and the 30th step.
  if (step.firstPosition == kRollLength - 1) raiseExcitement();
}

void cCardCompositeHighScene::raiseExcitement() {
  if (laps_ < std::ssize(kLapEffects)) loopInPlaceOf(m_CardEffect, kLapEffects[laps_++]);
}

// Works once a roll. The running step still finishes: with the result at 12 the next two start at
// 8 and 9, and the second is the last because place 3 then holds 12. During the last step only the
// effect changes, as pace_ is not asked again.
bool cCardCompositeHighScene::ccTouchBegan(const Touch& touch) {
  if (m_IsCanSkip && !m_Skip) {
    m_Skip = true;
    EndRollingCard();
    loopInPlaceOf(m_CardEffect, kLapEffects.back());
  }
  return ComposeResultPopup::ccTouchBegan(touch);
}

void cCardCompositeHighScene::ResetRollingCard() {
  if (!m_RollingEnd) return BuildRollingCard();
  m_IsCanSkip = false;
  cSoundManager::sharedClass()->StopSE();
  startEffect(m_ResultEffect);
}

void cCardCompositeHighScene::EndResultEffect() {
  scheduleOnce(&cCardCompositeHighScene::CloseComposite, kAdmireSeconds);
}

// The roll's sound loops, and would follow the player to the next screen.
void cCardCompositeHighScene::onExit() {
  if (m_IsCanSkip) cSoundManager::sharedClass()->StopSE();
  ComposeResultPopup::onExit();
}

}  // namespace quenza
