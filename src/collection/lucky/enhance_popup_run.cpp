// Running an enhancement, and playing its result.
#include "collection/lucky/enhance_popup.h"

#include "base/random.h"
#include "net/net.h"
#include "rules/fixed_limits.h"
#include "rules/skill_manager.h"
#include "script/script_system.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/inventory.h"

namespace quenza {
namespace {

constexpr auto kConfirmText = "s3037";
constexpr float kEffectSeconds = 5;
constexpr int kEffectDepth = 11;
constexpr int kResultDepth = 12;

// Takes an item that is not null and has skill info; callers test target() and material() first.
int gradeOf(const cSkillItem* item) { return item->getSkillInfo()->grade; }

int levelOf(const cSkillItem* item) { return item->getSkillItem().level; }

}  // namespace

// Asks for the level to be reached, not the present one: a target of grade 2 at level 3 costs the
// price for grade 2, level 4. The guide uses a fixed entry and needs no target.
int CLuckyItemEnhancePopup::price() const {
  if (isGuided()) return skillCatalogue().GetSkillEnchantPrice(0, 1);
  return skillCatalogue().GetSkillEnchantPrice(gradeOf(target()), levelOf(target()) + 1);
}

// Depends only on the two grades; the levels play no part.
int CLuckyItemEnhancePopup::ratePerMille() const {
  return skillCatalogue().GetSkillEnchantRateValue(gradeOf(target()), gradeOf(material()));
}

void CLuckyItemEnhancePopup::confirmRun() {
  if (!getIsEnhance()) ShowPopup(kConfirmText, {this, &CLuckyItemEnhancePopup::RunLuckyItemEnhance});
}

// Checks phase and choice again, since either may have changed while the question was open. The
// guide goes its own way before the money check and sends no request.
void CLuckyItemEnhancePopup::RunLuckyItemEnhance() {
  if (getIsEnhance() || !target() || !material()) return;
  if (isGuided()) return CheckLuckyItemEnhanceSuccessed();
  if (myUser().money < price()) return sceneManager().BuildGotoShop(Currency::Money);
  // The phase remains Choosing after the request; it moves on when SuccessedLuckyItemEnhance or
  // FailedLuckyItemEnhance is called.
  m_LuckyItemScene->requestEnhance(targetUid_, materialUid_);
}

void CLuckyItemEnhancePopup::CheckLuckyItemEnhanceSuccessed() {
  // Only a success is played; after a miss the choice stands as it was. With kNoItem as the
  // result, the guide's target is not kept afterwards.
  if (ratePerMille() >= clientRandom().below(kCertainRate)) SuccessedLuckyItemEnhance(lucky::kNoItem);
}

void CLuckyItemEnhancePopup::playResult(int64_t uid, bool success) {
  if (getIsEnhance()) return;
  m_ResultItemUID = uid;
  m_IsSuccess = success;
  // Set before the early return below, because FinishEnhanceResult does nothing while the phase is
  // Choosing.
  phase_ = Phase::Effect;
  // The choice has changed since the request, so there is nothing to play.
  if (!target() || !material() || (!isGuided() && uid != targetUid_)) return FinishEnhanceResult();

  setControlEnabled("<btn>close", false);
  // Runs after the phase change, which is what makes it draw both places empty.
  showChoice();
  effect_ = CLuckyItemEnhanceEffect::node(*target(), success);
  m_LuckyItemScene->addChild(effect_, kEffectDepth);
  scheduleOnce(&CLuckyItemEnhancePopup::FinishEnhance, kEffectSeconds);
}

void CLuckyItemEnhancePopup::FinishEnhance() {
  OnResult(m_IsSuccess);
  // The script is asked once the result is up, and the server is told only if it answers 1.
  if (isGuided() && scriptSystem().ScriptFunctionCall("FinishEnchant", 1) == 1) {
    cNet::sharedClass()->SendCS_SCRIPT_SUCCESS_TUTORIAL_LUCKENCHANT();
  }
}

void CLuckyItemEnhancePopup::OnResult(bool success) {
  // The phase goes first, so that the rate below is written as 0.
  phase_ = Phase::Result;
  SetLuckyItemEnhancePrice();
  m_LuckyItemScene->removeChild(effect_);
  if (!target() || !material()) return FinishEnhanceResult();

  setControlEnabled("<btn>close", true);
  // The list has not been rebuilt yet, so the result popups get the grades and levels from before
  // the run.
  if (success) {
    result_ = CLuckyItemEnhanceSuccessedPopup::node(*target());
  } else {
    result_ = CLuckyItemEnhanceFailedPopup::node(skillCatalogue().GetFailedEnchantReward(
        gradeOf(target()), gradeOf(material()), levelOf(target()), levelOf(material())));
  }
  if (!result_) return FinishEnhanceResult();
  result_->setCommandTarget(this, &CLuckyItemEnhancePopup::OnCommand);
  m_LuckyItemScene->getRoot()->addChild(result_, kResultDepth,
                                        success ? LuckyChild::EnhanceSuccess : LuckyChild::EnhanceFailure);
}

// The target stays chosen for the next level.
void CLuckyItemEnhancePopup::FinishEnhanceResult() {
  // Makes a second call harmless, for instance when the result has already been dismissed.
  if (!getIsEnhance()) return;
  unschedule(&CLuckyItemEnhancePopup::FinishEnhance);
  m_LuckyItemScene->removeChild(effect_);
  if (result_) result_->close();
  setControlEnabled("<btn>close", true);

  phase_ = Phase::Choosing;
  // Only now do the copies take over the inventory's state, with the new level and without the
  // spent material.
  SetLuckyItemList();
  // The target is kept only if it is still listed; the material is cleared in either case.
  targetUid_ = GetSkillItem(m_ResultItemUID) ? m_ResultItemUID : lucky::kNoItem;
  materialUid_ = m_ResultItemUID = lucky::kNoItem;
  // Needs the phase back at Choosing, or the target's place would stay empty.
  showChoice();
}

}  // namespace quenza
