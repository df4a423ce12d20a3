#include "engine/touch_dispatcher.h"

#include <algorithm>

#include "base/clock.h"
#include "engine/director.h"
#include "engine/menu.h"

namespace quenza {
namespace {

// Taps that follow each other sooner, from lift to touch, and no farther away, are a burst. It is wider for what costs,
// where a wrong press is worse than a lost one.
constexpr int64_t kRestMs = 500;
constexpr float kBurstDistance = 30;
constexpr float kCostlyBurstDistance = 100;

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
    touches_[finger] = startTap(worldPoint);
    if (!Director::shared().acceptsInput() || (finger_.value_or(finger) != finger && isEngaged())) return;
    cancelTouch();
    finger_ = finger;
    touch_ = {worldPoint, worldPoint};
    return begin();
  }
  if (phase != TouchPhase::Moved) {
    const auto lifted = touches_.extract(finger);
    if (lifted && phase == TouchPhase::Ended) endTap(lifted.mapped(), worldPoint);
  }
  if (finger_ != finger) return;
  touch_.previousLocation = std::exchange(touch_.location, worldPoint);
  if (phase != TouchPhase::Moved) finger_.reset();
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
  const Tap& tap = touches_.at(*finger_);
  return tap.burstBeganMs > appearedMs && tap.beganMs - appearedMs >= kRestMs;
}

void TouchDispatcher::reset() {
  cancelTouch();
  finger_.reset();
  touches_.clear();
  taps_.clear();
}

TouchDispatcher::Handler* TouchDispatcher::find(const Layer* layer) const {
  const auto found = std::ranges::find(handlers_, layer, &Handler::layer);
  return found != handlers_.end() ? found->get() : nullptr;
}

void TouchDispatcher::begin() {
  stolen_ = false;
  const Tap tap = touches_.at(*finger_);
  for (const auto& handler : std::vector(handlers_)) {
    const RefPtr<Layer> layer = handler->layer;
    if (!layer || isBehindModalLayer(*handler)) continue;
    const bool claimed = layer->ccTouchBegan(touch_);
    const bool swallowed = claimed && handler->mode == TouchMode::Swallowing;
    const auto* menu = swallowed ? dynamic_cast<Menu*>(layer.get()) : nullptr;
    MenuItem* button = menu ? menu->getPressedItem() : nullptr;
    const bool isMeant = !tap.burstButton || isSameButton(tap.burstButton, button) ||
                         (button && button->isAwaitedSince(tap.burstBeganMs));
    if ((swallowed && !isMeant) || (stolen_ && !handler->claimed)) {
      if (claimed) layer->ccTouchCancelled(touch_);
    } else {
      handler->claimed = claimed || handler->mode == TouchMode::Standard;
      if (button) touches_.at(*finger_).burstButton = button;
    }
    if (swallowed || stolen_) return;
  }
}

// Taps that go nowhere, as while a screen fades in, are a part of their burst all the same.
TouchDispatcher::Tap TouchDispatcher::startTap(Vec2 point) {
  const int64_t now = Clock::nowMs();
  std::erase_if(taps_, [now](const Tap& tap) { return now - tap.liftedMs >= kRestMs; });
  Tap tap{.location = point, .beganMs = now, .burstBeganMs = now};
  for (const Tap& earlier : taps_) {
    const float distance = point.distanceTo(earlier.location);
    if (distance <= kCostlyBurstDistance) tap.burstBeganMs = std::min(tap.burstBeganMs, earlier.burstBeganMs);
    if (distance <= kBurstDistance && earlier.burstButton) tap.burstButton = earlier.burstButton;
  }
  return tap;
}

void TouchDispatcher::endTap(Tap tap, Vec2 point) {
  if (point.distanceTo(tap.location) > kBurstDistance) return;  // A drag is no tap.
  tap.liftedMs = Clock::nowMs();
  taps_.push_back(std::move(tap));
}

bool TouchDispatcher::isEngaged() const {
  const RefPtr<MenuItem>& button = touches_.at(*finger_).burstButton;
  return stolen_ || (button && button->getIsSelected());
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
