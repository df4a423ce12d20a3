// Offers the finger to the registered layers in order of priority. Layers may register, leave or be removed from
// inside any touch callback.
#pragma once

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
  // Of the present registration.
  std::optional<int> priorityOf(const Layer* layer) const;
  // Changes the present registration only, and does nothing for a layer that has none.
  void setPriority(Layer* layer, int priority);

  void dispatch(TouchPhase phase, Vec2 worldPoint);
  // The rest of the touch in progress also goes to `layer`, as if it had claimed it.
  void shareTouch(const Layer* layer);
  // Cancels the touch in progress for every other layer; the rest of it goes to `thief` alone.
  void stealTouch(const Layer* thief);
  void cancelTouch();

 private:
  struct Handler {
    Layer* layer;  // Null once removed.
    TouchMode mode;
    int priority;
    bool claimed = false;
  };

  Handler* find(const Layer* layer) const;
  void begin();
  void notifyClaimants(TouchPhase phase, const Layer* except = nullptr);

  std::vector<std::shared_ptr<Handler>> handlers_;
  Touch touch_;
};

}  // namespace quenza
