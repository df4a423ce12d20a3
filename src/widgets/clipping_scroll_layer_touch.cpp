// cClippingScrollLayer: dragging and flinging.
#include <algorithm>
#include <cmath>

#include "base/clock.h"
#include "engine/actions.h"
#include "engine/touch_dispatcher.h"
#include "widgets/clipping_scroll_layer.h"

namespace quenza {
namespace {

constexpr float kDragSlop = 20;
constexpr float kEdgeMargin = 10;
constexpr float kEdgeDamping = 0.3f;

// A fling carries on the way that the finger went in its last moments.
constexpr int64_t kFlingWindowMs = 100;
constexpr float kFlingGain = 1.7f;
constexpr float kMaxFlingFactor = 10;
constexpr float kOvershootPerFactor = 10;
constexpr float kFlingSpeed = 900;
constexpr float kMinFlingSeconds = 0.2f;

std::function<bool()> touchBlocker;

// The younger the oldest sample, the larger the factor: 1.7 at 100 ms, 3.4 at 50 ms, and the limit
// of 10 from 17 ms down.
float flingFactor(int64_t ageMs) {
  if (ageMs <= 0) return kMaxFlingFactor;
  return std::min(kFlingGain * kFlingWindowMs / static_cast<float>(ageMs), kMaxFlingFactor);
}

}  // namespace

cClippingScrollLayer::cClippingScrollLayer() {
  setTouchMode(TouchMode::Sharing, kMenuTouchPriority);
  setIsTouchEnabled(true);
}

void cClippingScrollLayer::setTouchBlocker(std::function<bool()> isBlocked) { touchBlocker = std::move(isBlocked); }

// A touch held during a new registration is dropped, since moves and ends are ignored without a
// gesture.
void cClippingScrollLayer::registerWithTouchDispatcher() {
  gesture_ = Gesture::None;
  cClippingLayer::registerWithTouchDispatcher();
}

void cClippingScrollLayer::onEnter() {
  cClippingLayer::onEnter();
  RestoreClippingTouch();
}

void cClippingScrollLayer::RestoreClippingTouch() {
  if (!getTouchEnable()) return;
  setIsTouchEnabled(false);
  setIsTouchEnabled(true);
}

bool cClippingScrollLayer::ccTouchBegan(const Touch& touch) {
  if (!content_ || !getTouchEnable() || (touchBlocker && touchBlocker())) return false;
  if (!isVisibleInTree() || !showsPoint(touch.location)) return false;

  gesture_ = Gesture::Touched;
  // Cleared so that CheckScroll reports an end again even if the list comes back to the same one.
  setIsTop(false);
  setIsBottom(false);
  if (isAutoScrolling()) {
    StopAutoScroll();
    return true;
  }
  // Must be read before the actions are stopped. It lets finishGesture settle the list after a
  // mere tap.
  interruptedMove_ = content_->numberOfRunningActions() > 0;
  content_->stopAllActions();
  isSlidingCancel_ = false;
  prevPoint_ = alongAxis(touch.locationIn(this));
  history_ = {{prevPoint_, Clock::nowMs()}};
  // The finger stops the list, and cannot aim at what rolls by.
  if (interruptedMove_) TouchDispatcher::shared().stealTouch(this);
  return true;
}

void cClippingScrollLayer::ccTouchMoved(const Touch& touch) {
  if (gesture_ == Gesture::None || isAutoScrolling() || !content_) return;
  const float point = alongAxis(touch.locationIn(this));
  history_.push_back({point, Clock::nowMs()});
  if (gesture_ == Gesture::Touched) {
    // prevPoint_ still holds the first point here, so the step that passes the slop moves the
    // content by the whole distance so far.
    if (std::abs(point - prevPoint_) < kDragSlop) return;
    TouchDispatcher::shared().stealTouch(this);
    gesture_ = Gesture::Dragging;
  }
  drag(point);
}

void cClippingScrollLayer::drag(float point) {
  const float step = point - std::exchange(prevPoint_, point);
  if (step == 0) return;
  const Extent now = extent();
  // Past an edge by more than the margin plus the step, the content follows at 0.3 of the finger's
  // pace. With viewMin 0, position 20 and step 5, 20 - 5 - 10 is not below 0, so it moves by 1.5.
  // The flag also keeps CheckSliding from flinging.
  isSlidingCancel_ = step < 0 ? now.position - step + now.length + kEdgeMargin <= now.viewMax
                              : now.position - step - kEdgeMargin >= now.viewMin;
  content_->setPosition(contentPositionAt(now.position + step * (isSlidingCancel_ ? kEdgeDamping : 1)));
  UpdateChildVisible();
}

void cClippingScrollLayer::ccTouchEnded(const Touch& touch) { finishGesture(alongAxis(touch.locationIn(this))); }

void cClippingScrollLayer::ccTouchCancelled(const Touch&) { finishGesture(std::nullopt); }

// A cancelled touch brings no release point and so never flings. A marquee paused by the finger
// resumes from where it stands.
void cClippingScrollLayer::finishGesture(std::optional<float> releasePoint) {
  const Gesture gesture = std::exchange(gesture_, Gesture::None);
  if (gesture == Gesture::None || !content_) return;
  if (isAutoScrolling()) {
    if (getAutoScrollStop()) PlayAutoScroll();
  } else if (gesture == Gesture::Dragging) {
    if (!releasePoint || !CheckSliding(*releasePoint)) CheckScroll();
  } else if (interruptedMove_) {
    CheckScroll();  // The tap may have caught the content beyond an end.
  }
}

// Returns false when no fling starts, and the caller then settles the list. A finger that rested
// for over 100 ms before release leaves no recent sample, hence no fling.
bool cClippingScrollLayer::CheckSliding(float point) {
  if (getIsScrollLock() || isSlidingCancel_) return false;
  const int64_t nowMs = Clock::nowMs();
  const auto oldest = std::find_if(history_.begin(), history_.end(),
                                   [&](const Sample& sample) { return nowMs - sample.timeMs <= kFlingWindowMs; });
  if (oldest == history_.end()) return false;

  const Extent now = extent();
  const float factor = flingFactor(nowMs - oldest->timeMs);
  const float overshoot = factor * kOvershootPerFactor;
  const float aim = now.position + (point - oldest->point) * factor;
  // A fling may pass an end by ten units per factor, 34 at a factor of 3.4; EndSliding brings it
  // back. Away from the ends, 60 units in 50 ms aim 204 further and take 204 / 900, about 0.23
  // seconds.
  const float target = std::max(now.viewMax - now.length - overshoot, std::min(aim, now.viewMin + overshoot));
  if (target == now.position) return false;

  const float seconds = std::max(std::abs(target - now.position) / kFlingSpeed, kMinFlingSeconds);
  moveContent(act::easeSineOut(act::moveTo(seconds, contentPositionAt(target))), [this] { EndSliding(); });
  return true;
}

}  // namespace quenza
