/*
 * Wraps sprite playback, and fades and tints of a subtree, as engine actions. The factories for
 * sheets, scenes and multi-scenes end in one creation step that fixes type, index and duration;
 * the target is switched only when the action starts. Scrubbing reads its first ratio at the start
 * and then writes the clock at each update. Single operations go through a call that checks the
 * node's type when it runs.
 */
#include "ui/sprite_actions.h"

#include <algorithm>

#include "base/log.h"
#include "ui/node_helpers.h"

namespace quenza {
namespace {

CCVxActPlay* playNamed(const CCVxSprite* sprite, CCVxSprite::DrawingType type, std::string_view name, bool wait) {
  if (!sprite) return nullptr;
  const int index = type == CCVxSprite::DrawingType::Scene ? sprite->getSceneNo(name) : sprite->getMultiSceneNo(name);
  // An unknown name is only logged. The action is still made, with the negative index, so the
  // caller does not get null for it.
  if (index < 0) logMissing("No animation \"{}\" in {}", name, sprite->getFileName());
  return CCVxActPlay::actionWithType(sprite, type, index, wait);
}

}  // namespace

CCVxActPlay* CCVxActPlay::actionWithType(const CCVxSprite* sprite, DrawingType type, int index, bool wait) {
  return create<CCVxActPlay>(sprite, type, index, wait);
}

CCVxActPlay* CCVxActPlay::actionWithSprite(const CCVxSprite* sprite, bool wait) {
  // Type and index are read now, so a later change of what the sprite shows does not alter the
  // action.
  return sprite ? actionWithType(sprite, sprite->getDrawingType(), sprite->getIndex(), wait) : nullptr;
}

CCVxActPlay* CCVxActPlay::actionWithSheet(const CCVxSprite* sprite, int sheet) {
  return actionWithType(sprite, DrawingType::Sheet, sheet, false);
}

CCVxActPlay* CCVxActPlay::actionWithScene(const CCVxSprite* sprite, int scene, bool wait) {
  return actionWithType(sprite, DrawingType::Scene, scene, wait);
}

CCVxActPlay* CCVxActPlay::actionWithSceneName(const CCVxSprite* sprite, std::string_view name, bool wait) {
  return playNamed(sprite, DrawingType::Scene, name, wait);
}

CCVxActPlay* CCVxActPlay::actionWithMultiScene(const CCVxSprite* sprite, int multiScene, bool wait) {
  return actionWithType(sprite, DrawingType::MultiScene, multiScene, wait);
}

CCVxActPlay* CCVxActPlay::actionWithMultiSceneName(const CCVxSprite* sprite, std::string_view name, bool wait) {
  return playNamed(sprite, DrawingType::MultiScene, name, wait);
}

bool CCVxActPlay::init(const CCVxSprite* sprite, DrawingType type, int index, bool wait) {
  if (!sprite) return false;
  type_ = type;
  index_ = index;
  // The length is taken once, with the repeat count the sprite has at this moment; a count set
  // later does not change the wait.
  setDuration(wait ? sprite->getAnimationLength(type, index) : 0);
  return true;
}

void CCVxActPlay::startWithTarget(Node* target) {
  Action::startWithTarget(target);
  auto* sprite = dynamic_cast<CCVxSprite*>(target);
  if (!sprite) return;
  // The index applies to the target's own file, which need not be that of the measured sprite.
  // Scenes and multi-scenes start because the setters play by default.
  switch (type_) {
    case DrawingType::Sheet: sprite->setSheet(index_); break;
    case DrawingType::Scene: sprite->setScene(index_); break;
    case DrawingType::MultiScene: sprite->setMultiScene(index_); break;
    case DrawingType::None: break;
  }
}

bool CCVxActPlayRatioTo::initWithDuration(float seconds, float ratio) {
  setDuration(seconds);
  // Only the lower side is limited: -0.5 becomes 0, while 1.5 stays 1.5.
  to_ = std::max(ratio, 0.0f);
  return true;
}

void CCVxActPlayRatioTo::startWithTarget(Node* target) {
  Action::startWithTarget(target);
  if (auto* sprite = dynamic_cast<CCVxSprite*>(target)) {
    // Paused so that the sprite's own clock does not run against update. Nothing here resumes it
    // afterwards.
    sprite->pauseAnimation();
    from_ = sprite->aniGetProgressRatio();
  }
}

void CCVxActPlayRatioTo::update(float progress) {
  if (auto* sprite = dynamic_cast<CCVxSprite*>(getTarget())) {
    // From 0.2 to 0.8, a progress of 0.5 gives 0.2 + 0.6 * 0.5 = 0.5. The setter moves firedUntil_
    // along with the time.
    sprite->aniSetProgressRatio(from_ + (to_ - from_) * progress);
  }
}

Action* callOnSprite(std::function<void(CCVxSprite&)> operation) {
  return act::call([operation = std::move(operation)](Node* target) {
    if (auto* sprite = dynamic_cast<CCVxSprite*>(target)) operation(*sprite);
  });
}

Action* CCVxInstSetRepeatCount::actionWithRepeat(float count) {
  return callOnSprite([count](CCVxSprite& sprite) { sprite.setRepeatCount(count); });
}

CCVxRecurseFadeTo* CCVxRecurseFadeTo::actionWithDuration(float seconds, uint8_t opacity, bool relative) {
  return createWith<CCVxRecurseFadeTo>([&](auto* fade) { return fade->initWithDuration(seconds, opacity, relative); });
}

bool CCVxRecurseFadeTo::initWithDuration(float seconds, uint8_t opacity, bool relative) {
  relative_ = relative;
  return init(seconds, opacity);
}

void CCVxRecurseFadeTo::apply(uint8_t opacity) { ccvxRecursiveSetOpacity(getTarget(), opacity, relative_, true); }

CCVxRecurseTintTo* CCVxRecurseTintTo::actionWithDuration(float seconds, Color3 color, bool relative) {
  return createWith<CCVxRecurseTintTo>([&](auto* tint) { return tint->initWithDuration(seconds, color, relative); });
}

bool CCVxRecurseTintTo::initWithDuration(float seconds, Color3 color, bool relative) {
  relative_ = relative;
  return init(seconds, color);
}

void CCVxRecurseTintTo::apply(Color3 color) { ccvxRecursiveSetColor(getTarget(), color, relative_, true); }

}  // namespace quenza
