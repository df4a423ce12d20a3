/*
 * Drives one frame at a time: runFrame() turns the clock into a time step, advance() moves the
 * fade, actions and timers by it, and drawScene() paints the result. replaceScene() only notes a
 * scene change, and advance() carries it out after the timers, so no scene is swapped from inside
 * its own actions or timers. During a fade both scenes are held, and the new one is already
 * running while the old one is still on view.
 */
#include "engine/director.h"

#include <algorithm>
#include <cmath>

#include "base/clock.h"
#include "engine/action.h"
#include "engine/touch_dispatcher.h"
#include "render/rehearsal.h"
#include "render/renderer.h"

namespace quenza {
namespace {

// How much wider or taller than drawn a full screen may show the world.
constexpr float kMostStretch = 1.04f;

}  // namespace

Director& Director::shared() {
  // Never destroyed: end() lets the scenes go while the services that they use still exist.
  static auto* director = new Director;
  return *director;
}

// A null scene is ignored, and a second call before the change takes the place of the first.
void Director::replaceScene(Scene* scene, float fadeSeconds) {
  if (!scene) return;
  next_ = scene;
  nextFadeSeconds_ = fadeSeconds;
  TouchDispatcher::shared().cancelTouch();
}

void Director::pause() {
  paused_ = true;
  TouchDispatcher::shared().cancelTouch();
}

// Forgetting the last frame makes the next step 0, so time spent without frames does not arrive as
// one jump.
void Director::resume() {
  paused_ = false;
  lastFrameMs_.reset();
}

Rect Director::getViewport() const {
  if (frameSize_.empty()) return {{}, kWorldSize};
  const float across = frameSize_.width / kWorldSize.width;
  const float up = frameSize_.height / kWorldSize.height;
  // Full lets the roomier axis stretch up to 4 percent more than the tighter one. On a 1920 x 1080
  // surface the scales are 2.4 and 2.25, so the width is held to 2.34 and the view is 1872 x 1080
  // with 24 pixels left on each side. Letterbox gives 1800 x 1080.
  const float most = std::min(across, up) * (displayMode_ == DisplayMode::Full ? kMostStretch : 1);
  const Size size{std::round(kWorldSize.width * std::min(across, most)),
                  std::round(kWorldSize.height * std::min(up, most))};
  const Vec2 margin = frameSize_.center() - size.center();
  return {{std::floor(margin.x), std::floor(margin.y)}, size};
}

// Surface y runs down and world y up, so y is measured from the view's bottom edge. In an 1872 x
// 1080 view that starts at x 24, pixel (960, 270) is world (400, 360).
Vec2 Director::convertToGL(Vec2 surfacePoint) const {
  const Rect view = getViewport();
  return {(surfacePoint.x - view.minX()) * kWorldSize.width / view.size.width,
          (view.maxY() - surfacePoint.y) * kWorldSize.height / view.size.height};
}

Vec2 Director::convertToUI(Vec2 worldPoint) const {
  const Rect view = getViewport();
  return {view.minX() + worldPoint.x * view.size.width / kWorldSize.width,
          view.maxY() - worldPoint.y * view.size.height / kWorldSize.height};
}

// Only the running scene is widened by the panorama; the old scene of a fade keeps the plain view.
Viewport Director::viewportFor(const Scene* shown) const {
  Viewport view{.pixels = getViewport(), .logical = kWorldSize};
  if (displayMode_ != DisplayMode::Full || frameSize_.empty()) return view;
  view.filled = frameSize_;
  if (!panorama_.node || !panorama_.node->getIsRunning() || shown != running_) return view;

  const Mat3 toPixels = panorama_.node->nodeToWorldTransform() * view.toPixels();
  const Rect seen = toPixels.applyToRect(panorama_.area).united(view.pixels).intersected({{}, frameSize_});
  // Rounds inwards, so that no pixel reaches past the area: a left edge at 0.6 starts at 1. The
  // world area is then worked back from these whole pixels, which keeps the scale of the plain
  // view.
  const Rect pixels = Rect::between({std::ceil(seen.minX()), std::ceil(seen.minY())},
                                    {std::floor(seen.maxX()), std::floor(seen.maxY())});
  const Rect area = view.toPixels().inverse().applyToRect(pixels);
  return {.pixels = pixels, .logical = area.size, .origin = area.origin, .filled = frameSize_};
}

void Director::runFrame(bool draw) {
  const int64_t now = Clock::nowMs();
  // The first frame has no predecessor, so it advances by 0.
  const int64_t before = std::exchange(lastFrameMs_, now).value_or(now);
  advance(static_cast<float>(now - before) / 1000);
  if (draw) drawScene();
}

void Director::advance(float dt) {
  if (!paused_) {
    advanceFade(dt);
    ActionManager::shared().tick(dt);
    Scheduler::shared().tick(dt);
  }
  // Runs even while paused. Since the fade step is already done, a new fade is first drawn at
  // elapsed 0.
  if (next_) enterNextScene();
  drainAutoreleasePool();
}

void Director::drawScene() {
  Renderer& renderer = Renderer::shared();
  const float progress = fade_ ? fade_->elapsed / fade_->duration : 1;
  const bool fadesOut = progress < 0.5f;
  Scene* shown = fadesOut ? fade_->outgoing : running_;
  renderer.beginFrame(viewportFor(shown));
  if (shown) shown->visit();
  if (fade_) {
    // Rises to full black in the middle and falls again: progress 0.25 gives 127, 0.5 gives 255
    // and 0.75 gives 127 once more.
    const auto darkness = static_cast<uint8_t>(kOpaque * (1 - std::abs(2 * progress - 1)));
    renderer.fillRect(renderer.viewport().shown(), {0, 0, 0, darkness});
  }
  // A screen needs some twenty pages at once. They arrive while the old one darkens, not all in its first frame.
  if (fadesOut) {
    const ScopedRehearsal rehearsal;
    running_->visit();
  }
  renderer.endFrame();
}

void Director::dispatchTouch(int finger, TouchPhase phase, Vec2 surfacePoint) {
  TouchDispatcher::shared().dispatch(finger, phase, convertToGL(surfacePoint));
}

void Director::dispatchBackKey() {
  if (!acceptsInput()) return;
  // Collected first, so that a box which the key opens does not hear the same key.
  std::vector<RefPtr<Layer>> listeners;
  running_->forEachInTree([&](Node& node) {
    auto* layer = dynamic_cast<Layer*>(&node);
    if (layer && layer->getIsKeypadEnabled()) listeners.emplace_back(layer);
  });
  for (const auto& layer : listeners) {
    // An earlier listener may have taken this layer out of the running scene. The RefPtr keeps it
    // alive, but it should no longer act.
    if (layer->getIsRunning()) layer->keyBackClicked();
  }
}

void Director::end() {
  if (running_) running_->onExit();
  running_.reset();
  next_.reset();
  fade_.reset();
  Scheduler::shared().clear();
  TouchDispatcher::shared().reset();
  drainAutoreleasePool();
  resume();
}

void Director::enterNextScene() {
  // Emptied before the scenes are told, so that a replaceScene() from onExit or onEnter waits for
  // the next frame instead of being lost.
  RefPtr<Scene> incoming = std::exchange(next_, nullptr);
  RefPtr<Scene> outgoing = running_;
  if (outgoing) outgoing->onExit();
  // In the first half of a fade the picture on screen is still that of the scene before.
  if (fade_ && fade_->elapsed < fade_->duration / 2) outgoing = fade_->outgoing;
  // A scene that is replaced before its fade ends never gets onEnterTransitionDidFinish.
  fade_.reset();
  if (nextFadeSeconds_ > 0) fade_ = Fade{outgoing, nextFadeSeconds_};

  running_ = incoming;
  incoming->onEnter();
  if (!fade_) incoming->onEnterTransitionDidFinish();
}

void Director::advanceFade(float dt) {
  if (!fade_) return;
  fade_->elapsed += dt;
  if (fade_->elapsed + kTimeTolerance < fade_->duration) return;
  // Cleared before the callback, so that isChangingScene() no longer counts this fade there.
  fade_.reset();
  running_->onEnterTransitionDidFinish();
}

}  // namespace quenza
