// Offers the finger to the registered layers in order of priority. Layers may register, leave or be removed from
// inside any touch callback. It also sees to it that a touch does only what the player meant:
// - The first finger counts until it lifts; others are ignored.
// - A modal layer keeps touches from all that lies behind it, those in progress included.
// - The second tap of a double tap acts only on the button that took the first or one of its name, not on what has
//   appeared there since.
// - A button that costs something takes no tap of the burst in which it appeared or was last pressed
//   (MenuItem::setCosts).
#pragma once

#include <cstdint>
#include <optional>

#include "engine/layer.h"

namespace quenza {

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
  // Whether the player had time to look at what appeared then, and the touch in progress does not just go on with taps
  // from before.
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

  struct Lift {
    int64_t timeMs = 0;
    Vec2 location;
  };

  struct Tap {
    Lift lift;
    RefPtr<Node> button;
  };

  Handler* find(const Layer* layer) const;
  void begin();
  void end();
  bool isBehindModalLayer(const Handler& handler) const;
  // Whether this is the second tap of a double tap whose first pressed another button.
  bool isSecondTapBeside(const Node* button) const;
  void notifyClaimants(TouchPhase phase, const Layer* except = nullptr);

  std::vector<std::shared_ptr<Handler>> handlers_;
  Touch touch_;
  std::optional<int> finger_;
  RefPtr<Node> button_;  // Which went down when the touch began, even if it has been cancelled since.
  std::optional<Tap> lastTap_;
  Lift lastLift_;
  int64_t beganMs_ = 0;
  int64_t burstBeganMs_ = 0;  // When the quick taps on one place began, of which the last touch is the latest.
  bool stolen_ = false;
};

}  // namespace quenza
