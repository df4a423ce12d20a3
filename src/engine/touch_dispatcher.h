// Offers a finger to the registered layers in order of priority. Layers may register, leave or be removed from inside
// any touch callback. It also sees to it that a touch does only what the player meant:
// - A modal layer keeps touches from all that lies behind it, those in progress included.
// - One finger counts at a time. It gives way to the next one unless it holds a button or drags something.
// - Quick taps on one place are a burst, made without looking at what each one does. A burst presses only the button
//   that it began with, the next of that name, or one that it was waiting for (MenuItem::setAwaited), and nothing that
//   costs and came into view since (MenuItem::setCosts).
#pragma once

#include <cstdint>
#include <map>
#include <optional>

#include "engine/layer.h"

namespace quenza {

class MenuItem;

class TouchDispatcher {
 public:
  static TouchDispatcher& shared();

  // Replaces the layer's registration, if it has one.
  void add(Layer* layer, TouchMode mode, int priority);
  void remove(const Layer* layer);
  bool contains(const Layer* layer) const { return find(layer) != nullptr; }
  // Changes the present registration only, and does nothing for a layer that has none.
  void setPriority(Layer* layer, int priority);

  void dispatch(int finger, TouchPhase phase, Vec2 worldPoint);
  // The rest of the touch in progress also goes to `layer`, as if it had claimed it.
  void shareTouch(const Layer* layer);
  // Cancels the touch in progress for every other layer; the rest of it goes to `thief` alone. While the touch begins,
  // nobody else is asked.
  void stealTouch(const Layer* thief);
  void cancelTouch();
  // Whether a modal layer keeps touches from this one.
  bool isCovered(const Layer* layer) const;
  // Whether the player had time to look at what appeared then, and the touch in progress belongs to no burst from
  // before.
  bool isMadeInViewOf(int64_t appearedMs) const;
  // As if no finger had ever touched the screen.
  void reset();

 private:
  struct Handler {
    Layer* layer;  // Null once removed.
    TouchMode mode;
    int priority;
    bool claimed = false;
  };

  // A touch, and the burst of which it is the latest.
  struct Tap {
    Vec2 location;
    int64_t beganMs;
    int64_t liftedMs;
    int64_t burstBeganMs;
    RefPtr<MenuItem> burstButton;  // The last that was pressed.
  };

  Handler* find(const Layer* layer) const;
  void begin();
  Tap startTap(Vec2 point);
  void endTap(Tap tap, Vec2 point);
  // Whether the finger holds a button or drags something.
  bool isEngaged() const;
  bool isBehindModalLayer(const Handler& handler) const;
  void notifyClaimants(TouchPhase phase, const Layer* except = nullptr);

  std::vector<std::shared_ptr<Handler>> handlers_;
  Touch touch_;
  std::optional<int> finger_;
  std::map<int, Tap> touches_;  // In progress, by finger.
  std::vector<Tap> taps_;       // Those of the last half second.
  bool stolen_ = false;
};

}  // namespace quenza
