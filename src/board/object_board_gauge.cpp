// The gauge that swings while the roll button is held.
#include "board/board_context.h"
#include "engine/actions.h"
#include "ui/menu_item_sprite.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

// Shows a looping gauge while the roll button is pressed and fades it out on release. updateGauge
// compares the button with gaugeRunning_ and acts on a change alone, so repeated calls do not
// restart the animation; until createGauge has made the gauge it does nothing.
constexpr auto kGaugeFile = "spr/GameDiceGage.vxspr";
constexpr int kGaugeDepth = 1001;
constexpr float kCycleSeconds = 1.2f;
constexpr float kFadeSeconds = 0.2f;

}  // namespace

void CObjectBoard::createGauge() {
  gauge_ = CCVxSpriteACT::spriteMultiSceneWithFile(kGaugeFile, "Gage");
  if (!gauge_) return;
  // Makes one swing last 1.2 seconds whatever the animation's length: a length of 2.4 gives speed
  // 2.
  gauge_->m_fSpeed = gauge_->aniGetLength() / kCycleSeconds;
  gauge_->m_bLoop = true;
  gauge_->setIsVisible(false);
  addChild(gauge_, kGaugeDepth);
}

void CObjectBoard::updateGauge() {
  if (!gauge_ || !rollButton_ || rollButton_->getIsSelected() == gaugeRunning_) return;
  gaugeRunning_ = !gaugeRunning_;
  // A fade left from the last release would otherwise hide the gauge again during the new press.
  gauge_->stopAllActions();
  if (gaugeRunning_) {
    gauge_->setOpacity(kOpaque);
    gauge_->setIsVisible(true);
    gauge_->replayAnimation();
  } else {
    gauge_->pauseAnimation();
    gauge_->runAction(act::sequence(act::fadeOut(kFadeSeconds), act::hide()));
  }
}

}  // namespace quenza
