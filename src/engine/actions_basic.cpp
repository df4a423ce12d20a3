// The actions that change one property, and the instant ones.
#include <cmath>

#include "engine/actions.h"

namespace quenza::act {
namespace {

using Update = std::function<void(float progress)>;

// Asks `begin` for its update function at every start, so that each run reads fresh start values.
class Tween : public Action {
 public:
  using Begin = std::function<Update(Node* target)>;

  // Only stores `begin`; nothing is read from a node until the action starts.
  bool init(float seconds, Begin begin) {
    setDuration(seconds);
    begin_ = std::move(begin);
    return true;
  }
  void startWithTarget(Node* target) override {
    Action::startWithTarget(target);
    // Replaces the update function of the run before, along with the start values it captured.
    update_ = begin_(target);
  }
  void update(float progress) override {
    // A restart assigns update_ anew, which would destroy the function while it is still running;
    // the copy outlives that.
    const Update update = update_;  // The call may restart this action.
    update(progress);
  }

 private:
  Begin begin_;
  Update update_;
};

// A two-valued property of a node, and the way from its start value to its end value.
struct Property {
  // Plain function pointers suffice, as the accessors capture nothing, and they allow the
  // constants below to be constexpr.
  Vec2 (*get)(const Node&);
  void (*set)(Node&, Vec2);
};
using Destination = std::function<Vec2(Vec2 from)>;

constexpr Property kPosition{[](const Node& node) { return node.getPosition(); },
                             [](Node& node, Vec2 value) { node.setPosition(value); }};
// Both axes travel together, so an uneven scale is kept apart in x and y.
constexpr Property kScale{[](const Node& node) {
                            return Vec2{node.getScaleX(), node.getScaleY()};
                          },
                          [](Node& node, Vec2 value) { node.setScale(value.x, value.y); }};
constexpr Property kSkew{[](const Node& node) { return node.getSkew(); },
                         [](Node& node, Vec2 value) { node.setSkew(value); }};
// An angle is a single number, so it travels in x; y stays 0 and the setter ignores it.
constexpr Property kRotation{[](const Node& node) {
                               return Vec2{node.getRotation(), 0};
                             },
                             [](Node& node, Vec2 value) { node.setRotation(value.x); }};

// An absolute end, whatever the start value was.
Destination to(Vec2 value) {
  return [value](Vec2) { return value; };
}

// An end relative to the value at the start of the run, so a repeated action moves on from where
// the last run ended.
Destination by(Vec2 offset) {
  return [offset](Vec2 from) { return from + offset; };
}

// Lands exactly on `end`, which callers may compare with.
Vec2 between(Vec2 start, Vec2 end, float progress) { return progress == 1 ? end : start + (end - start) * progress; }

// Start and end are fixed once per run, and each update writes the value outright. A moveBy of 10
// that starts at x = 5 ends at 15 and stands at 10 halfway. Two moves running at once on one node
// therefore overwrite each other instead of adding up.
Action* animate(float seconds, Property property, Destination destination) {
  return create<Tween>(seconds, [=](Node* target) -> Update {
    const Vec2 start = property.get(*target);
    const Vec2 end = destination(start);
    return [=](float progress) { property.set(*target, between(start, end, progress)); };
  });
}

Action* jump(float seconds, Destination destination, float height, int jumps) {
  return create<Tween>(seconds, [=](Node* target) -> Update {
    const Vec2 start = target->getPosition();
    const Vec2 end = destination(start);
    return [=](float progress) {
      // The phase is the position within the current jump, from 0 up to 1. With two jumps, a
      // progress of 0.25 gives phase 0.5, where 4 * 0.5 * 0.5 = 1 adds the full height. At
      // progress 1 a whole number of jumps gives phase 0, so the node lands exactly on `end`.
      const float phase = std::fmod(progress * static_cast<float>(jumps), 1.0f);
      target->setPosition(between(start, end, progress) + Vec2{0, height * 4 * phase * (1 - phase)});
    };
  });
}

Action* fadeFrom(float seconds, uint8_t from, uint8_t opacity) {
  // FadeTo reads its start opacity when it starts, and the sequence starts it only after the call
  // has set `from`. The call has no duration, so the whole still takes `seconds`.
  return sequence(call([from](Node* target) { target->setOpacity(from); }), fadeTo(seconds, opacity));
}

}  // namespace

Action* moveTo(float seconds, Vec2 position) { return animate(seconds, kPosition, to(position)); }

Action* moveBy(float seconds, Vec2 offset) { return animate(seconds, kPosition, by(offset)); }

Action* jumpTo(float seconds, Vec2 position, float height, int jumps) {
  return jump(seconds, to(position), height, jumps);
}

Action* jumpBy(float seconds, Vec2 offset, float height, int jumps) { return jump(seconds, by(offset), height, jumps); }

Action* scaleTo(float seconds, float scale) { return scaleTo(seconds, scale, scale); }

Action* scaleTo(float seconds, float x, float y) { return animate(seconds, kScale, to({x, y})); }

Action* scaleBy(float seconds, float factor) { return scaleBy(seconds, factor, factor); }

Action* scaleBy(float seconds, float x, float y) {
  // Multiplies the scale found at the start: from 2, a factor of 1.5 ends at 3.
  return animate(seconds, kScale, [x, y](Vec2 from) { return from.scaledBy({x, y}); });
}

Action* rotateTo(float seconds, float degrees) {
  constexpr float kFullTurn = 360;
  return animate(seconds, kRotation, [degrees](Vec2 from) {
    // The remainder lies between -180 and 180. From 350 to 10 the difference is -340, which
    // becomes 20, so the node turns on to 370 rather than back by 340. The final rotation may thus
    // differ from `degrees` by full turns.
    return Vec2{from.x + std::remainder(degrees - from.x, kFullTurn), 0};
  });
}

Action* rotateBy(float seconds, float degrees) { return animate(seconds, kRotation, by({degrees, 0})); }

Action* skewTo(float seconds, float degreesX, float degreesY) {
  return animate(seconds, kSkew, to({degreesX, degreesY}));
}

Action* fadeTo(float seconds, uint8_t opacity) { return create<FadeTo>(seconds, opacity); }

Action* fadeIn(float seconds) { return fadeFrom(seconds, 0, kOpaque); }

Action* fadeOut(float seconds) { return fadeFrom(seconds, kOpaque, 0); }

Action* tintTo(float seconds, Color3 color) { return create<TintTo>(seconds, color); }

Action* tween(float seconds, std::function<void(float)> update) {
  // Each update runs on a copy of `update`, so state that it captures by value doesn't last from
  // one frame to the next; capture a reference or a shared pointer for that.
  return create<Tween>(seconds, [update = std::move(update)](Node*) { return update; });
}

Action* delay(float seconds) {
  // Changes nothing; its duration alone makes a sequence wait.
  return tween(seconds, [](float) {});
}

Action* show() {
  return call([](Node* target) { target->setIsVisible(true); });
}

Action* hide() {
  return call([](Node* target) { target->setIsVisible(false); });
}

Action* removeSelf() {
  return call([](Node* target) { target->removeFromParent(); });
}

Action* call(std::function<void()> callback) {
  // The lambda takes a node, which selects the other overload and not this one again. An empty
  // callback does nothing.
  return call([callback = std::move(callback)](Node*) {
    if (callback) callback();
  });
}

Action* call(std::function<void(Node*)> callback) {
  // Shared, so that a callback with state keeps it from one run to the next.
  auto shared = std::make_shared<std::function<void(Node*)>>(std::move(callback));
  // With a duration of 0 there is one update for each run, so the callback is called once per run,
  // when the action is stepped or a sequence reaches it, not when it is created.
  return create<Tween>(0.0f, [shared](Node* target) -> Update {
    return [shared, target](float) {
      if (*shared) (*shared)(target);
    };
  });
}

}  // namespace quenza::act
