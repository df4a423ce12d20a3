#include "engine/touch_dispatcher.h"

#include <algorithm>

#include "base/clock.h"
#include "engine/menu.h"

namespace quenza {
namespace {

// Taps that follow each other sooner, from lift to touch, and no farther away, are a burst: they are made without
// looking at what the last one did.
constexpr int64_t kRestMs = 500;
constexpr float kBurstDistance = 100;
constexpr float kDoubleTapDistance = 30;

// The place among its siblings of each node from the scene down to this one. These compare as the drawing order does.
std::vector<ptrdiff_t> drawingPath(const Node* node) {
  const Node* parent = node->getParent();
  if (!parent) return {};
  std::vector<ptrdiff_t> path = drawingPath(parent);
  const auto& siblings = parent->getChildren();
  path.push_back(std::ranges::find(siblings, node, &RefPtr<Node>::get) - siblings.begin());
  return path;
}

// The next card and the next "OK" are as good as the same button.
bool isSameButton(const Node* one, const Node* other) {
  return one == other || (one && other && !one->getName().empty() && one->getName() == other->getName());
}

}  // namespace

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

void TouchDispatcher::setPriority(Layer* layer, int priority) {
  if (const Handler* handler = find(layer)) add(layer, handler->mode, priority);
}

void TouchDispatcher::dispatch(int finger, TouchPhase phase, Vec2 worldPoint) {
  if (phase == TouchPhase::Began) {
    if (finger_.value_or(finger) != finger) return;
    cancelTouch();
    finger_ = finger;
    touch_ = {worldPoint, worldPoint, worldPoint};
    return begin();
  }
  // Taps that go nowhere, as while a screen fades in, are a part of their burst all the same.
  if (phase == TouchPhase::Ended) lastLift_ = {Clock::nowMs(), worldPoint};
  if (finger_ != finger) return;
  touch_.previousLocation = std::exchange(touch_.location, worldPoint);
  if (phase != TouchPhase::Moved) finger_.reset();
  if (phase == TouchPhase::Ended) end();
  notifyClaimants(phase);
}

void TouchDispatcher::shareTouch(const Layer* layer) {
  if (Handler* handler = find(layer)) handler->claimed = true;
}

void TouchDispatcher::stealTouch(const Layer* thief) {
  stolen_ = true;
  notifyClaimants(TouchPhase::Cancelled, thief);
  shareTouch(thief);
}

void TouchDispatcher::cancelTouch() { notifyClaimants(TouchPhase::Cancelled); }

bool TouchDispatcher::isCovered(const Layer* layer) const {
  const Handler* handler = find(layer);
  return handler && isBehindModalLayer(*handler);
}

bool TouchDispatcher::isMadeInViewOf(int64_t appearedMs) const {
  return burstBeganMs_ > appearedMs && beganMs_ - appearedMs >= kRestMs;
}

void TouchDispatcher::reset() {
  cancelTouch();
  finger_.reset();
  lastTap_.reset();
  lastLift_ = {};
}

TouchDispatcher::Handler* TouchDispatcher::find(const Layer* layer) const {
  const auto found = std::ranges::find(handlers_, layer, &Handler::layer);
  return found != handlers_.end() ? found->get() : nullptr;
}

void TouchDispatcher::begin() {
  beganMs_ = Clock::nowMs();
  if (beganMs_ - lastLift_.timeMs >= kRestMs || touch_.location.distanceTo(lastLift_.location) > kBurstDistance) {
    burstBeganMs_ = beganMs_;
  }
  stolen_ = false;
  button_.reset();
  for (const auto& handler : std::vector(handlers_)) {
    const RefPtr<Layer> layer = handler->layer;
    if (!layer || isBehindModalLayer(*handler)) continue;
    const bool claimed = layer->ccTouchBegan(touch_);
    const bool swallowed = claimed && handler->mode == TouchMode::Swallowing;
    const auto* menu = swallowed ? dynamic_cast<Menu*>(layer.get()) : nullptr;
    const RefPtr<Node> button = menu ? menu->getPressedItem() : nullptr;
    if ((swallowed && isSecondTapBeside(button)) || (stolen_ && !handler->claimed)) {
      if (claimed) layer->ccTouchCancelled(touch_);
    } else {
      handler->claimed = claimed || handler->mode == TouchMode::Standard;
      button_ = button;
    }
    if (swallowed || stolen_) return;
  }
}

void TouchDispatcher::end() {
  // A drag is no tap. After one that missed all buttons, the next may well be a better try.
  if (!button_ || stolen_ || touch_.location.distanceTo(touch_.startLocation) > kDoubleTapDistance) return;
  lastTap_ = {lastLift_, button_};
}

bool TouchDispatcher::isSecondTapBeside(const Node* button) const {
  return lastTap_ && beganMs_ - lastTap_->lift.timeMs < kRestMs &&
         touch_.location.distanceTo(lastTap_->lift.location) <= kDoubleTapDistance &&
         !isSameButton(lastTap_->button, button);
}

// At its own priority a modal layer covers what it is drawn over, since the dispatcher asks the newest first. Weaker
// priorities are covered as a whole.
bool TouchDispatcher::isBehindModalLayer(const Handler& handler) const {
  return std::ranges::any_of(handlers_, [&](const auto& other) {
    return other.get() != &handler && other->priority <= handler.priority && other->layer->isModal() &&
           (other->priority < handler.priority || drawingPath(handler.layer) < drawingPath(other->layer));
  });
}

void TouchDispatcher::notifyClaimants(TouchPhase phase, const Layer* except) {
  for (const auto& handler : std::vector(handlers_)) {
    const RefPtr<Layer> layer = handler->layer;
    if (!layer || layer.get() == except || !handler->claimed) continue;
    const TouchPhase heard = isBehindModalLayer(*handler) ? TouchPhase::Cancelled : phase;
    handler->claimed = heard == TouchPhase::Moved;
    switch (heard) {
      case TouchPhase::Moved: layer->ccTouchMoved(touch_); break;
      case TouchPhase::Ended: layer->ccTouchEnded(touch_); break;
      default: layer->ccTouchCancelled(touch_); break;
    }
  }
}

}  // namespace quenza
