#include "collection/enchant/card_enchant_scene.h"

#include "collection/enchant/enchant_common.h"
#include "collection/enchant/inventory_enchant.h"
#include "collection/inventory_scene.h"
#include "script/script_system.h"
#include "shell/scene_manager.h"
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
constexpr int kLargestGainShown = 99;
enum class Depth { Glint = 1, Gain = 2 };

cInventoryScene* inventoryScene() { return sceneManager().find<cInventoryScene>(SCENE::Inventory); }

bool isEnchantGuideRunning() {
  return scriptSystem().getIsOutGameLayer() && scriptSystem().GetCheckOutGameKind(OutGameGuide::CardEnchant);
}

// In the order of the gauges: a card of the top grade shows its last ability in the first.
std::optional<AbilityValues> shownAbilities(const cQuenzaItem& card, int exp) {
  auto values = itemCatalogue().GetCharacterTypeAbilityInfo(card.characterRow(), card.grade(), exp);
  if (values && card.grade() == kTopCardGrade) (*values)[0] = (*values)[kAbilityCount - 1];
  return values;
}

void EndLevelEffect(Node* flash) { flash->removeFromParent(); }

}  // namespace

float cCardEnchantNum::InitCardEnchantNum(int gain) {
  setAnchorPoint({});
  const std::string digits = std::to_string(std::min(gain, kLargestGainShown));
  const bool twoDigits = digits.size() > 1;
  int column = twoDigits ? -1 : 0;
  const CCVxUILayer* sign = addGlyph("+", column);
  if (!sign) return 0;
  for (const char& digit : digits) addGlyph({&digit, 1}, ++column);

  const Size glyph = sign->getLayoutBounds().size;
  CCVxSprite* glint = addEffect(*this, kEnchantEffectFile, "Gauge_numEffect", Depth::Glint);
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
  if (!card || !panel || count < 1 || count > std::ssize(kFeedSeconds)) return;
  if (!initWithMultiSceneOfFile(kEnchantEffectFile, "BackGround", false, ePopupOpenActionType::None)) return;
  m_bClaimOutsideTouch = true;
  m_eCloseActionType = ePopupCloseActionType::None;
  selectCard_ = card;
  parentUILayer_ = panel;
  prevExp_ = previousExp;
  if (const Node* holder = panel->getControl(kExpGaugeLayer)) gauge_ = holder->getChildByTag<CCVxSprite>(kGaugeTag);

  startEffect(addEffect(*this, kEnchantEffectFile, formatText("Card_%02d", count)));
  powerEffect_ = addWaitingEffect("Card_Power");
  powerRemoveEffect_ = addWaitingEffect("Card_Power_Remove", {this, &cCardEnchantScene::EndPowerRemove});
  finalEffect_ = addWaitingEffect("Card_FinalShow", {this, &cCardEnchantScene::EndFinalEffect});

  shownLevel_ = itemCatalogue().GetCharacterCardLevel(card->characterRow(), card->grade(), previousExp);
  newLevel_ = isEnchantGuideRunning() ? kGuideLevel : card->cardLevel();
  scheduleOnce(&cCardEnchantScene::UpdateSelectCard, kLiftOffSeconds);
  scheduleOnce(&cCardEnchantScene::SetGaugeEffect, kLiftOffSeconds + kFeedSeconds[count - 1]);
}

CCVxSprite* cCardEnchantScene::addWaitingEffect(std::string_view name, Handler<Node*> onEnd) {
  CCVxSprite* effect = addEffect(*this, kEnchantEffectFile, name);
  effect->playEndTarget(std::move(onEnd));
  endEffect(effect);
  return effect;
}

void cCardEnchantScene::UpdateSelectCard() {
  if (const cInventoryScene* scene = inventoryScene()) scene->getEnchant()->RemoveSelectEnchantCardList();
}

void cCardEnchantScene::SetGaugeEffect() {
  startEffect(powerEffect_, true);
  CheckGaugeEffect();
}

// Runs once for each level gained, and once more for the rest.
void cCardEnchantScene::CheckGaugeEffect() {
  const int maxLevel = maxLevelOf(*selectCard_);
  parentUILayer_->setText(kLevelLabel, levelText(shownLevel_, maxLevel));
  if (!gauge_) return EndGaugeEffect();

  if (shownLevel_ < newLevel_) {
    ++shownLevel_;
    gauge_->runAction(act::sequence(fillGauge(kFillSeconds, 1), act::call(this, &cCardEnchantScene::ShowLevelEffect),
                                    act::delay(kLevelPauseSeconds), fillGauge(0, 0),
                                    act::call(this, &cCardEnchantScene::CheckGaugeEffect)));
  } else {
    gauge_->runAction(act::sequence(fillGauge(kFillSeconds, shownLevel_ < maxLevel ? levelProgress(*selectCard_) : 1),
                                    act::call(this, &cCardEnchantScene::EndGaugeEffect)));
  }
}

Action* cCardEnchantScene::fillGauge(float seconds, float share) const {
  return CCVxActPlayRatioTo::actionWithDuration(seconds, gaugeProgress(*gauge_->getParent(), *gauge_, share));
}

void cCardEnchantScene::ShowLevelEffect() { startEffect(addWaitingEffect("Gage_Levelup", EndLevelEffect)); }

void cCardEnchantScene::EndGaugeEffect() {
  endEffect(powerEffect_);
  startEffect(powerRemoveEffect_);
  if (isEnchantGuideRunning()) finishGuideCard();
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
  scriptSystem().ScriptFunctionCall("CardEnchantEnd",
                                    static_cast<int>(finalEffect_->aniGetLength() * kScriptTicksPerSecond));
}

void cCardEnchantScene::EndPowerRemove() {
  powerRemoveEffect_->setIsVisible(false);
  startEffect(finalEffect_);
  scheduleOnce(&cCardEnchantScene::UpdateInventory, kGainsDelay);
}

void cCardEnchantScene::UpdateInventory() {
  ShowAbilityIncEffect();
  if (cInventoryScene* scene = inventoryScene()) scene->UpdateEnchantCard();
  m_bClaimInsideTouch = m_bClaimOutsideTouch = false;
  m_bCloseOnInsideTouch = m_bCloseOnOutsideTouch = true;
}

void cCardEnchantScene::ShowAbilityIncEffect() {
  const auto before = shownAbilities(*selectCard_, prevExp_);
  const auto after = shownAbilities(*selectCard_, selectCard_->progress().exp);
  if (!before || !after) return;
  for (int ability = 0; ability < kAbilityCount; ++ability)
    showGain(ability + 1, (*after)[ability] - (*before)[ability]);

  if (scriptSystem().getIsOutGameLayer() || !cUtil::isMaxEnchantCard(selectCard_)) return;
  if (isMaterialCard(selectCard_->characterRow(), selectCard_->grade())) return;
  if (cInventoryScene* scene = inventoryScene()) scene->showMaxEnchantMessage();
}

void cCardEnchantScene::showGain(int gaugeNumber, int gain) {
  const Node* bar = parentUILayer_->getControl(formatText("<layer>gage_%d", gaugeNumber));
  if (gain <= 0 || !bar) return;
  auto* number = cCardEnchantNum::node();
  const float height = number->InitCardEnchantNum(gain);
  const Vec2 middle = convertToNodeSpace(bar->worldBoundingBox().center());
  number->setPosition(middle.x, middle.y - height / 2);
  addChild(number, Depth::Gain);
}

void cCardEnchantScene::EndFinalEffect() { scheduleOnce(&cCardEnchantScene::close, kLingerSeconds); }

}  // namespace quenza
