#include "engine/touch_dispatcher.h"

#include <algorithm>

namespace quenza {

TouchDispatcher& TouchDispatcher::shared() {
  // Never destroyed: layers held by other statics unregister in their destructors.
  static auto* dispatcher = new TouchDispatcher;
  return *dispatcher;
}

void TouchDispatcher::add(Layer* layer, TouchMode mode, int priority) {
  // A layer that registers again in mid-touch keeps its claim, or a pressed button would never be let go.
  const auto known = std::ranges::find(handlers_, layer, &Handler::layer);
  std::shared_ptr<Handler> handler = known != handlers_.end() ? *known : std::make_shared<Handler>();
  std::erase(handlers_, handler);
  *handler = {layer, mode, priority, handler->claimed};

  const auto rank = [](const auto& each) { return std::pair(each->mode == TouchMode::Standard, each->priority); };
  handlers_.insert(std::ranges::lower_bound(handlers_, rank(handler), {}, rank), handler);
}

void TouchDispatcher::remove(const Layer* layer) {
  const auto found = std::ranges::find(handlers_, layer, &Handler::layer);
  if (found == handlers_.end()) return;
  (*found)->layer = nullptr;
  handlers_.erase(found);
}

std::optional<int> TouchDispatcher::priorityOf(const Layer* layer) const {
  const Handler* handler = find(layer);
  return handler ? std::optional(handler->priority) : std::nullopt;
}

void TouchDispatcher::setPriority(Layer* layer, int priority) {
  if (const Handler* handler = find(layer)) add(layer, handler->mode, priority);
}

void TouchDispatcher::dispatch(TouchPhase phase, Vec2 worldPoint) {
  if (phase == TouchPhase::Began) {
    cancelTouch();
    touch_ = {worldPoint, worldPoint, worldPoint};
    return begin();
  }
  touch_.previousLocation = std::exchange(touch_.location, worldPoint);
  notifyClaimants(phase);
}

void TouchDispatcher::shareTouch(const Layer* layer) {
  if (Handler* handler = find(layer)) handler->claimed = true;
}

void TouchDispatcher::stealTouch(const Layer* thief) {
  notifyClaimants(TouchPhase::Cancelled, thief);
  shareTouch(thief);
}

void TouchDispatcher::cancelTouch() { notifyClaimants(TouchPhase::Cancelled); }

TouchDispatcher::Handler* TouchDispatcher::find(const Layer* layer) const {
  const auto found = std::ranges::find(handlers_, layer, &Handler::layer);
  return found != handlers_.end() ? found->get() : nullptr;
}

void TouchDispatcher::begin() {
  for (const auto& handler : std::vector(handlers_)) {
    const RefPtr<Layer> layer = handler->layer;
    if (!layer) continue;
    const bool claimed = layer->ccTouchBegan(touch_);
    handler->claimed = claimed || handler->mode == TouchMode::Standard;
    if (claimed && handler->mode == TouchMode::Swallowing) return;
  }
}

void TouchDispatcher::notifyClaimants(TouchPhase phase, const Layer* except) {
  for (const auto& handler : std::vector(handlers_)) {
    const RefPtr<Layer> layer = handler->layer;
    if (!layer || layer.get() == except || !handler->claimed) continue;
    handler->claimed = phase == TouchPhase::Moved;
    switch (phase) {
      case TouchPhase::Moved: layer->ccTouchMoved(touch_); break;
      case TouchPhase::Ended: layer->ccTouchEnded(touch_); break;
      default: layer->ccTouchCancelled(touch_); break;
    }
  }
}

}  // namespace quenza
