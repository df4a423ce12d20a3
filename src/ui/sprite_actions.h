// Actions that drive a CCVxSprite from a sequence, and fades and tints that reach a whole subtree. The sprite actions
// do nothing on any other kind of node.
#pragma once

#include "engine/actions.h"
#include "ui/sprite.h"

namespace quenza {

// Switches its target to an animation and plays it. With `wait` it lasts as long as that animation does on `sprite`,
// which serves only for measuring; without, the sequence goes on while the target plays. Null without a sprite.
class CCVxActPlay : public Action {
 public:
  using DrawingType = CCVxSprite::DrawingType;

  static CCVxActPlay* actionWithType(const CCVxSprite* sprite, DrawingType type, int index, bool wait);
  static CCVxActPlay* actionWithSprite(const CCVxSprite* sprite, bool wait);
  static CCVxActPlay* actionWithSheet(const CCVxSprite* sprite, int sheet);
  static CCVxActPlay* actionWithScene(const CCVxSprite* sprite, int scene, bool wait);
  static CCVxActPlay* actionWithSceneName(const CCVxSprite* sprite, std::string_view name, bool wait);
  static CCVxActPlay* actionWithMultiScene(const CCVxSprite* sprite, int multiScene, bool wait);
  static CCVxActPlay* actionWithMultiSceneName(const CCVxSprite* sprite, std::string_view name, bool wait);

  bool init(const CCVxSprite* sprite, DrawingType type, int index, bool wait);
  void startWithTarget(Node* target) override;

 private:
  DrawingType type_ = DrawingType::None;
  int index_ = -1;
};

// Pauses the sprite and scrubs its progress to a ratio, as gauges do.
class CCVxActPlayRatioTo : public Action {
 public:
  QZ_CREATOR(CCVxActPlayRatioTo, actionWithDuration, initWithDuration)
  bool initWithDuration(float seconds, float ratio);
  void startWithTarget(Node* target) override;
  void update(float progress) override;

 private:
  float from_ = 0;
  float to_ = 0;
};

Action* callOnSprite(std::function<void(CCVxSprite&)> operation);

struct CCVxInstPlay {
  static Action* action() { return callOnSprite(&CCVxSprite::playAnimation); }
};

struct CCVxInstPause {
  static Action* action() { return callOnSprite(&CCVxSprite::pauseAnimation); }
};

struct CCVxInstResume {
  static Action* action() { return callOnSprite(&CCVxSprite::resumeAnimation); }
};

struct CCVxInstStop {
  static Action* action() { return callOnSprite(&CCVxSprite::stopAnimation); }
};

struct CCVxInstSetRepeatCount {
  static Action* actionWithRepeat(float count);
};

// An absolute fade overwrites the opacity of every descendant. A relative one multiplies it at every step, so it
// darkens faster than linearly and suits only fades to 0.
class CCVxRecurseFadeTo : public FadeTo {
 public:
  static CCVxRecurseFadeTo* actionWithDuration(float seconds, uint8_t opacity, bool relative = false);
  bool initWithDuration(float seconds, uint8_t opacity, bool relative);

 private:
  void apply(uint8_t opacity) override;

  bool relative_ = false;
};

class CCVxRecurseTintTo : public TintTo {
 public:
  static CCVxRecurseTintTo* actionWithDuration(float seconds, Color3 color, bool relative = false);
  bool initWithDuration(float seconds, Color3 color, bool relative);

 private:
  void apply(Color3 color) override;

  bool relative_ = false;
};

}  // namespace quenza
