// Runs the frame loop: advances actions and timers, changes scenes, draws the running one, and maps the 800 x 480
// world onto the surface.
#pragma once

#include <cstdint>
#include <optional>

#include "engine/layer.h"

namespace quenza {

struct Viewport;

enum class DisplayMode { Full = 0, Letterbox = 1 };

class Director {
 public:
  static Director& shared();

  // The change happens at the end of the frame: the old scene exits, without clean-up, and the new one enters.
  // With a fade the old picture goes to black and the new one comes out of it; touches are refused meanwhile.
  void replaceScene(Scene* scene, float fadeSeconds = 0);
  void runWithScene(Scene* scene) { replaceScene(scene); }
  Scene* getRunningScene() const { return running_; }
  bool isChangingScene() const { return next_ || fade_; }

  // While paused, frames are drawn but no time passes.
  void pause();
  void resume();
  bool isPaused() const { return paused_; }
  void setAnimationInterval(double seconds) { animationInterval_ = seconds; }
  double getAnimationInterval() const { return animationInterval_; }

  // The surface in pixels; empty until the renderer has started.
  void setFrameSize(Size pixels) { frameSize_ = pixels; }
  Size getFrameSize() const { return frameSize_; }
  void setDisplayMode(DisplayMode mode) { displayMode_ = mode; }
  DisplayMode getDisplayMode() const { return displayMode_; }
  // The part of the surface that shows the world, in pixels.
  Rect getViewport() const;
  // A full surface also shows what lies beyond the world's edges but within this area of the node, while that runs.
  void setPanorama(Node* node, const Rect& area) { panorama_ = {node, area}; }
  // Between surface pixels (y down) and the world (y up).
  Vec2 convertToGL(Vec2 surfacePoint) const;
  Vec2 convertToUI(Vec2 worldPoint) const;

  // Advances by the time that the clock shows since the last frame, then draws unless told not to.
  void runFrame(bool draw = true);
  void advance(float dt);
  void drawScene();

  // Input is dropped while the director is paused or changing scene.
  bool acceptsInput() const { return running_ && !paused_ && !isChangingScene(); }
  // `finger` is any number that tells the fingers on the screen apart.
  void dispatchTouch(int finger, TouchPhase phase, Vec2 surfacePoint);
  void dispatchBackKey();

  // Drops the scenes and every timer.
  void end();

 private:
  struct Fade {
    RefPtr<Scene> outgoing;
    float duration = 0;
    float elapsed = 0;
  };

  struct Panorama {
    WeakRef<Node> node;
    Rect area;
  };

  Viewport viewportFor(const Scene* shown) const;
  void enterNextScene();
  void advanceFade(float dt);

  RefPtr<Scene> running_;
  RefPtr<Scene> next_;
  float nextFadeSeconds_ = 0;
  std::optional<Fade> fade_;
  Panorama panorama_;
  std::optional<int64_t> lastFrameMs_;
  double animationInterval_ = 1.0 / 50;
  Size frameSize_;
  DisplayMode displayMode_ = DisplayMode::Full;
  bool paused_ = false;
};

}  // namespace quenza
