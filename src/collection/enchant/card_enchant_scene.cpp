/*
 * Runs the show that follows a card enchantment, as a chain of timers, actions and effect endings.
 * The materials fly in, then the gauge fills once per level gained and once for the remainder, the
 * power effect fades, and the final effect plays while the ability gains appear. The card already
 * carries its new experience; the old value is passed in, so that the old level and the gains can
 * be worked out. In the guide a sample card takes fixed values instead, and a script is told when
 * to go on.
 */
#include "collection/enchant/card_enchant_scene.h"

#include "collection/enchant/enchant_common.h"
#include "collection/enchant/inventory_enchant.h"
#include "collection/guides.h"
#include "collection/inventory/inventory_scene.h"
#include "script/script_system.h"
#include "shell/scene_manager.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "ui/sprite_actions.h"
#include "widgets/gauge.h"

namespace quenza {
namespace {

// By the number of materials, from 1: how long they take to fly in.
constexpr std::array kFeedSeconds{1.5f, 1.7f, 1.9f, 2.1f, 2.3f};
constexpr float kLiftOffSeconds = 0.2f;
constexpr float kFillSeconds = 0.4f;
constexpr float kLevelPauseSeconds = 0.2f;
constexpr float kGainsDelay = 0.9f;
constexpr float kLingerSeconds = 3;

constexpr int kGuideLevel = 5;
constexpr int kGuideExp = 80;
constexpr float kScriptTicksPerSecond = 100;

constexpr int kGaugeTag = 0;
// Larger gains are shown as 99, since the glyph row is laid out for one or two digits.
constexpr int kLargestGainShown = 99;
enum class Depth { Glint = 1, Gain = 2 };

cInventoryScene* inventoryScene() { return sceneManager().find<cInventoryScene>(SCENE::Inventory); }

// In the order of the gauges: a card of the top grade shows its last ability in the first.
std::optional<AbilityValues> shownAbilities(const cQuenzaItem& card, int exp) {
  // May be empty, in which case the caller shows no gains.
  auto values = itemCatalogue().GetCharacterTypeAbilityInfo(card.characterRow(), card.grade(), exp);
  if (values && card.grade() == kTopCardGrade) (*values)[0] = (*values)[kAbilityCount - 1];
  return values;
}

void EndLevelEffect(Node* flash) { flash->removeFromParent(); }

}  // namespace

// Builds a plus sign and digits side by side and returns the height of a glyph, or 0 if the sign
// could not be made, so that the caller can centre the number.
float cCardEnchantNum::InitCardEnchantNum(int gain) {
  setAnchorPoint({});
  const std::string digits = std::to_string(std::min(gain, kLargestGainShown));
  const bool twoDigits = digits.size() > 1;
  // A gain of 7 puts the sign in column 0 and the digit in column 1. A gain of 12 puts the sign in
  // column -1 and the digits in columns 0 and 1.
  int column = twoDigits ? -1 : 0;
  const CCVxUILayer* sign = addGlyph("+", column);
  if (!sign) return 0;
  for (const char& digit : digits) addGlyph({&digit, 1}, ++column);

  const Size glyph = sign->getLayoutBounds().size;
  CCVxSprite* glint = addEffect(*this, kEnchantEffectFile, "Gauge_numEffect", Depth::Glint);
  // The middle of the row: one glyph width for columns 0 and 1, half a width for columns -1 to 1.
  glint->setPositionX(twoDigits ? glyph.width / 2 : glyph.width);
  startEffect(glint);
  return glyph.height;
}

CCVxUILayer* cCardEnchantNum::addGlyph(std::string_view glyph, int column) {
  auto* layout = CCVxUILayerEx::simpleUI(kEnchantEffectFile, "Gage_Num");
  if (!layout) return nullptr;
  layout->setControlScene("<scene>num", "Gage_Num_" + std::string(glyph));
  layout->setPositionX(static_cast<float>(column) * layout->getLayoutBounds().size.width);
  addChild(layout);
  return layout;
}

void cCardEnchantScene::InitCardEnchant(int count, cQuenzaItem* card, int previousExp, CCVxUILayer* panel) {
  // The count of materials indexes kFeedSeconds, so it must lie between 1 and 5. On bad input
  // nothing is built or scheduled.
  if (!card || !panel || count < 1 || count > std::ssize(kFeedSeconds)) return;
  if (!initWithMultiSceneOfFile(kEnchantEffectFile, "BackGround", false, ePopupOpenActionType::None)) return;
  m_bClaimOutsideTouch = true;
  m_eCloseActionType = ePopupCloseActionType::None;
  m_SelectCard = card;
  m_ParentUILayer = panel;
  m_PrevExp = previousExp;
  // The gauge belongs to the panel, not to this popup. If it is not found, m_Gauge stays empty and
  // CheckGaugeEffect goes straight to the end.
  if (const Node* holder = panel->getControl(kExpGaugeLayer)) m_Gauge = holder->getChildByTag<CCVxSprite>(kGaugeTag);

  startEffect(addEffect(*this, kEnchantEffectFile, formatText("Card_%02d", count)));
  m_PowerEffect = addWaitingEffect("Card_Power");
  m_PowerRemoveEffect = addWaitingEffect("Card_Power_Remove", {this, &cCardEnchantScene::EndPowerRemove});
  m_FinalEffect = addWaitingEffect("Card_FinalShow", {this, &cCardEnchantScene::EndFinalEffect});

  // The level before the enchantment is derived from the old experience, because the card itself
  // has moved on. The sample card has not, so the guide sets its target level by hand.
  m_PrevLevel = itemCatalogue().GetCharacterCardLevel(card->characterRow(), card->grade(), previousExp);
  m_CurLevel = isGuideRunning(OutGameGuide::CardEnchant) ? kGuideLevel : card->cardLevel();
  scheduleOnce(&cCardEnchantScene::UpdateSelectCard, kLiftOffSeconds);
  // The gauge waits until the materials have arrived: with three of them that is 0.2 + 1.9 = 2.1
  // seconds after the start.
  scheduleOnce(&cCardEnchantScene::SetGaugeEffect, kLiftOffSeconds + kFeedSeconds[count - 1]);
}

// Adds an effect with its end handler in place but holds it back until startEffect is called on
// it.
CCVxSprite* cCardEnchantScene::addWaitingEffect(std::string_view name, Handler<Node*> onEnd) {
  CCVxSprite* effect = addEffect(*this, kEnchantEffectFile, name);
  effect->playEndTarget(std::move(onEnd));
  endEffect(effect);
  return effect;
}

void cCardEnchantScene::UpdateSelectCard() {
  // The chosen materials leave the list below just as their copies lift off in the effect.
  if (const cInventoryScene* scene = inventoryScene()) scene->getEnchant()->RemoveSelectEnchantCardList();
}

void cCardEnchantScene::SetGaugeEffect() {
  startEffect(m_PowerEffect, true);
  CheckGaugeEffect();
}

// Runs once for each level gained, and once more for the rest.
void cCardEnchantScene::CheckGaugeEffect() {
  // Going from level 2 to 4, the label shows 2, 3 and 4 over three runs. The gauge fills
  // completely in the first two and to the card's real progress in the third.
  const int maxLevel = maxLevelOf(*m_SelectCard);
  m_ParentUILayer->setText(kLevelLabel, levelText(m_PrevLevel, maxLevel));
  if (!m_Gauge) return EndGaugeEffect();

  if (m_PrevLevel < m_CurLevel) {
    // Raised before the action runs, so that the call at its end finds the next level and the
    // chain comes to a stop.
    ++m_PrevLevel;
    m_Gauge->runAction(act::sequence(fillGauge(kFillSeconds, 1), act::call(this, &cCardEnchantScene::ShowLevelEffect),
                                     act::delay(kLevelPauseSeconds), fillGauge(0, 0),
                                     act::call(this, &cCardEnchantScene::CheckGaugeEffect)));
  } else {
    // A card at its top level has no next one to progress towards, so its gauge ends full.
    m_Gauge->runAction(act::sequence(fillGauge(kFillSeconds, m_PrevLevel < maxLevel ? levelProgress(*m_SelectCard) : 1),
                                     act::call(this, &cCardEnchantScene::EndGaugeEffect)));
  }
}

// Needs m_Gauge to be set; CheckGaugeEffect returns before using it otherwise.
Action* cCardEnchantScene::fillGauge(float seconds, float share) const {
  return CCVxActPlayRatioTo::actionWithDuration(seconds, gaugeProgress(*m_Gauge->getParent(), *m_Gauge, share));
}

// A new effect is made for each level, and EndLevelEffect removes it when it has played.
void cCardEnchantScene::ShowLevelEffect() { startEffect(addWaitingEffect("Gage_Levelup", EndLevelEffect)); }

// The chain continues in EndPowerRemove, which is the end handler of the effect started here.
void cCardEnchantScene::EndGaugeEffect() {
  endEffect(m_PowerEffect);
  startEffect(m_PowerRemoveEffect);
  if (isGuideRunning(OutGameGuide::CardEnchant)) finishGuideCard();
}

// No server answers for the sample card, so it gets its new level here.
void cCardEnchantScene::finishGuideCard() {
  const cInventoryScene* scene = inventoryScene();
  if (!scene) return;
  if (cQuenzaItem* sample = scene->getEnchant()->getGuideCard()) {
    sample->GetHaveItem()->experience = kGuideExp;
    sample->GetHaveItem()->level = kGuideLevel;
    scene->getEnchant()->setSelectItem(sample);
  }
  // The script gets the length of the final effect in hundredths of a second, so 2.5 seconds are
  // passed as 250. It is called even if the sample card is gone, but not without the inventory
  // scene.
  scriptSystem().ScriptFunctionCall("CardEnchantEnd",
                                    static_cast<int>(m_FinalEffect->aniGetLength() * kScriptTicksPerSecond));
}

void cCardEnchantScene::EndPowerRemove() {
  m_PowerRemoveEffect->setIsVisible(false);
  startEffect(m_FinalEffect);
  // The gains appear 0.9 seconds into the final effect, not after it.
  scheduleOnce(&cCardEnchantScene::UpdateInventory, kGainsDelay);
}

void cCardEnchantScene::UpdateInventory() {
  ShowAbilityIncEffect();
  if (cInventoryScene* scene = inventoryScene()) scene->UpdateEnchantCard();
  // Up to here the popup claims touches outside it, so the screen below cannot be used during the
  // show. Now a touch inside or outside closes it; without one, EndFinalEffect does.
  m_bClaimInsideTouch = m_bClaimOutsideTouch = false;
  m_bCloseOnInsideTouch = m_bCloseOnOutsideTouch = true;
}

// Compares the abilities at the old and the new experience and shows the differences. If either
// set cannot be found, the method ends before the message about the highest enchantment as well.
void cCardEnchantScene::ShowAbilityIncEffect() {
  const auto before = shownAbilities(*m_SelectCard, m_PrevExp);
  const auto after = shownAbilities(*m_SelectCard, m_SelectCard->progress().exp);
  if (!before || !after) return;
  for (int ability = 0; ability < kAbilityCount; ++ability)
    showGain(ability + 1, (*after)[ability] - (*before)[ability]);

  if (isGuideRunning() || !cUtil::isMaxEnchantCard(m_SelectCard)) return;
  // Material cards get no message about reaching the highest enchantment.
  if (isMaterialCard(m_SelectCard->characterRow(), m_SelectCard->grade())) return;
  if (cInventoryScene* scene = inventoryScene()) scene->showMaxEnchantMessage();
}

void cCardEnchantScene::showGain(int gaugeNumber, int gain) {
  const Node* bar = m_ParentUILayer->getControl(formatText("<layer>gage_%d", gaugeNumber));
  // Abilities that did not grow, or have no gauge in the panel, show nothing.
  if (gain <= 0 || !bar) return;
  auto* number = cCardEnchantNum::node();
  const float height = number->InitCardEnchantNum(gain);
  // The bar sits in the panel's node tree, so its centre goes through world coordinates into this
  // popup's own.
  const Vec2 middle = convertToNodeSpace(bar->worldBoundingBox().center());
  // Lowered by half the glyph height, so that the number is centred on the bar.
  number->setPosition(middle.x, middle.y - height / 2);
  addChild(number, Depth::Gain);
}

// The popup stays for 3 more seconds after the final effect, unless a touch closes it earlier.
void cCardEnchantScene::EndFinalEffect() { scheduleOnce(&cCardEnchantScene::close, kLingerSeconds); }

}  // namespace quenza
