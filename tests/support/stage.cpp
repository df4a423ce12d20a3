/*
 * Runs the engine's shared director for tests of nodes, with time under the test's control. Time
 * moves only in step(), which drag() uses too; touches and drawing leave the clock alone. render()
 * draws the scene as the last step or touch left it. Clock and director outlive a test, so the
 * destructor hands them back.
 */
#include "tests/support/stage.h"

#include <cstdlib>

#include "base/clock.h"
#include "base/files.h"
#include "engine/audio.h"
#include "render/device.h"
#include "render/offscreen_context.h"
#include "render/renderer.h"
#include "tests/support/long_run.h"
#include "tests/support/shots.h"

namespace quenza {
namespace {

Size frameSize() {
  const auto pixels = [](const char* variable, float usual) {
    return static_cast<float>(numberFromEnvironment(variable, static_cast<int>(usual)));
  };
  return {pixels("QUENZA_WIDTH", kWorldSize.width), pixels("QUENZA_HEIGHT", kWorldSize.height)};
}

}  // namespace

Stage::Stage() : scene_(Scene::node()) {
  // Needs no sound device, and overrides a driver set outside.
  setenv("SDL_AUDIODRIVER", "dummy", true);
  Clock::useStepped();
  VxFileUtils::SetWritablePath(home.path());
  VxFileUtils::SetDownloadedCachePath(home.path());
  VxFileUtils::AddSearchPath(programFolder() + "test-assets/");
  Director& director = Director::shared();
  director.setFrameSize(frameSize());
  director.setDisplayMode(DisplayMode::Full);
  director.runWithScene(scene_);
  // The clock does not advance for this frame.
  director.runFrame(false);
}

// The members go after this body, so a GL context is still there while the director ends.
Stage::~Stage() {
  scene_.reset();
  Director::shared().end();
  Audio::shared().end();
  Clock::useRealTime();
}

void Stage::step(int frames) {
  for (int frame = 0; frame < frames; ++frame) {
    // The clock goes first, so that the frame sees the new time.
    Clock::advance(kFrameMs);
    Director::shared().runFrame(false);
  }
}

void Stage::touch(TouchPhase phase, Vec2 point, int finger) {
  Director::shared().dispatchTouch(finger, phase, Director::shared().convertToUI(point));
}

void Stage::tap(Vec2 point) {
  touch(TouchPhase::Began, point);
  touch(TouchPhase::Ended, point);
}

// 200 ms make 10 moves, one after each frame; less than a frame still makes one. The last move is
// already at `to`.
void Stage::drag(Vec2 from, Vec2 to, int milliseconds) {
  const int frames = std::max(milliseconds / kFrameMs, 1);
  touch(TouchPhase::Began, from);
  for (int frame = 1; frame <= frames; ++frame) {
    step();
    touch(TouchPhase::Moved, from + (to - from) * frame / frames);
  }
  touch(TouchPhase::Ended, to);
}

Image Stage::render() {
  if (!context_) makeContext();
  Director::shared().drawScene();
  return Renderer::shared().readPixels();
}

VxColorB Stage::pixelAt(Vec2 point) {
  const Image picture = render();
  // World y grows upwards but rows count from the top: y 0 is the last row. One unit counts as one
  // pixel.
  return picture.at(static_cast<int>(point.x), picture.height() - 1 - static_cast<int>(point.y));
}

void Stage::shot(const std::string& name) { EXPECT_TRUE(render().savePng(shotPath(name))); }

void Stage::makeContext() {
  // Without this the old context would live until the new one was made.
  context_.reset();
  context_ = std::make_unique<OffscreenContext>(frameSize().width, frameSize().height);
  if (!*context_) throw std::runtime_error("cannot make an off-screen GL context");
  VxResManager::Singleton()->ProcessDeviceRestore();
}

}  // namespace quenza
