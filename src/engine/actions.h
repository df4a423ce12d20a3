// The ready-made actions. All are autoreleased; times are in seconds and angles in degrees, clockwise.
//
//   node->runAction(act::sequence(act::easeBackOut(act::scaleTo(0.3f, 1)), act::delay(2), act::removeSelf()));
#pragma once

#include "engine/action.h"

namespace quenza::act {

Action* moveTo(float seconds, Vec2 position);
Action* moveBy(float seconds, Vec2 offset);
Action* jumpTo(float seconds, Vec2 position, float height, int jumps = 1);
Action* jumpBy(float seconds, Vec2 offset, float height, int jumps = 1);
Action* scaleTo(float seconds, float scale);
Action* scaleTo(float seconds, float x, float y);
Action* scaleBy(float seconds, float factor);
Action* scaleBy(float seconds, float x, float y);
Action* rotateTo(float seconds, float degrees);  // The short way round.
Action* rotateBy(float seconds, float degrees);
Action* skewTo(float seconds, float degreesX, float degreesY);
Action* fadeTo(float seconds, uint8_t opacity);
Action* fadeIn(float seconds);   // From 0, whatever the opacity was.
Action* fadeOut(float seconds);  // From 255.
Action* tintTo(float seconds, Color3 color);
Action* tween(float seconds, std::function<void(float progress)> update);
Action* delay(float seconds);

Action* show();
Action* hide();
Action* removeSelf();
Action* call(std::function<void()> callback);
Action* call(std::function<void(Node* target)> callback);
// Calls a member function, unless `object` has been destroyed by then.
template <class T, class Method, class... Args>
Action* call(T* object, Method method, Args... args) {
  return call([weak = WeakRef<T>(object), method, args...] {
    if (RefPtr<T> alive = weak.get()) (alive.get()->*method)(args...);
  });
}

// Null parts are left out.
Action* sequence(const std::vector<Action*>& parts);
Action* spawn(const std::vector<Action*>& parts);
template <class... Rest>
Action* sequence(Action* first, Rest... rest) {
  return sequence(std::vector<Action*>{first, rest...});
}
template <class... Rest>
Action* spawn(Action* first, Rest... rest) {
  return spawn(std::vector<Action*>{first, rest...});
}
Action* repeat(Action* action, int times);
// Has no duration. As a part of another action it starts there and goes on as an action of its own, under its own tag.
Action* forever(Action* action);

inline constexpr float kDefaultElasticPeriod = 0.3f;

Action* ease(Action* action, std::function<float(float)> curve);
Action* easeIn(Action* action, float rate);
Action* easeOut(Action* action, float rate);
Action* easeInOut(Action* action, float rate);
Action* easeSineIn(Action* action);
Action* easeSineOut(Action* action);
Action* easeSineInOut(Action* action);
Action* easeExponentialIn(Action* action);
Action* easeExponentialOut(Action* action);
Action* easeElasticOut(Action* action, float period = kDefaultElasticPeriod);
Action* easeBackOut(Action* action);
Action* easeBackInOut(Action* action);
Action* easeBounceOut(Action* action);

}  // namespace quenza::act
