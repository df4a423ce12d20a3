/*
 * Creates bar sprites inside a holder on first use and glides them to a ratio. showGauge gets the
 * sprite from gaugeIn and hands it to UpdateGauge, which takes its target from gaugeProgress. A
 * bar is found again by tag alone, so one tag in a holder must always mean the same bar.
 */
#include "widgets/gauge.h"

#include <algorithm>

#include "state/util.h"
#include "ui/sprite_actions.h"

namespace quenza {
namespace {

constexpr auto kGaugeFile = "spr/gauge.vxspr";
constexpr float kMoveSeconds = 0.2f;
// A holder may have a bar for low values and one for high values, which take turns.
constexpr int kAlternateTags[] = {0, 1};

bool isAlternate(const Node& gauge) { return std::ranges::count(kAlternateTags, gauge.getTag()) > 0; }

}  // namespace

CCVxSprite* gaugeIn(Node* holder, std::string_view bar, Tag tag, int zOrder) {
  if (!holder) return nullptr;
  auto* gauge = holder->getChildByTag<CCVxSprite>(tag);
  if (!gauge) {
    gauge = CCVxSprite::spriteMultiSceneWithFile(kGaugeFile, bar);
    holder->addChild(gauge, zOrder, tag);
  }
  return gauge;
}

void showGauge(Node* holder, std::string_view bar, float ratio, Tag tag, int zOrder) {
  CCVxSprite* gauge = gaugeIn(holder, bar, tag, zOrder);
  if (!gauge) return;
  gauge->setIsVisible(true);
  cUtil::UpdateGauge(holder, gauge, ratio);
}

float gaugeProgress(const Node& holder, const CCVxSprite& gauge, float ratio) {
  const float fullWidth = gauge.getScriptRect(gauge.getIndex(), "<bound>").size.width;
  const float share = ratio > 0 ? std::min(ratio, 1.0f) : 0;  // 0 also for the NaN of 0 out of 0
  // Scales the ratio to the holder's width: a holder of 80 with a bar of 100 at ratio 0.5 gives
  // 0.4.
  return fullWidth > 0 ? std::min(holder.getContentSize().width / fullWidth * share, 1.0f) : share;
}

void cUtil::UpdateGauge(Node* holder, CCVxSprite* gauge, float ratio) {
  if (!holder || !gauge) return;
  const float target = gaugeProgress(*holder, *gauge, ratio);
  // An earlier glide must end first, or both would drive the progress.
  gauge->stopAnimation();
  gauge->stopAllActions();
  gauge->runAction(CCVxActPlayRatioTo::actionWithDuration(kMoveSeconds, target));

  if (!isAlternate(*gauge)) return;
  for (const int tag : kAlternateTags) {
    auto* other = holder->getChildByTag<CCVxSprite>(tag);
    // The alternate bar jumps to the same target, so it is already right when its turn comes.
    if (other && other != gauge) other->aniSetProgressRatio(target);
  }
}

}  // namespace quenza
