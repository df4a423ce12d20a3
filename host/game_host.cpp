#include "host/game_host.h"

#include <malloc.h>

#include <chrono>
#include <thread>

#include "base/clock.h"
#include "base/thread.h"
#include "engine/director.h"
#include "host/environment.h"
#include "server/practice_server.h"

namespace quenza::host {

using namespace std::chrono_literals;

GameHost::GameHost(Options options)
    : options_(std::move(options)), server_(setUpEnvironment(options_)), window_(options_), java_(options_) {}

GameHost::~GameHost() = default;

void GameHost::runFrame() {
  Clock::isStepped() ? stepClock() : sleepUntilNextFrame();
  if (!options_.headless) window_.forwardEvents(java_);
  if (server_) server_->poll();
  if (java_.isInBackground()) return;
  const bool draw = !options_.headless || (framesPerDrawing_ > 0 && ++frames_ % framesPerDrawing_ == 0);
  if (draw && options_.headless) window_.awaitLastFrame();
  java_.drawFrame(draw);
  if (draw) window_.present();
  giveBackMemory();
  if (frameListener_) frameListener_();
}

// Reading a screen's files leaves much freed memory on the heaps of threads that have ended.
void GameHost::giveBackMemory() {
  const void* scene = Director::shared().getRunningScene();
  if (std::exchange(lastScene_, scene) != scene) malloc_trim(0);
}

void GameHost::loseContext() {
  window_.recreateContext();
  java_.surfaceCreated(window_.pixelSize());
}

// Workers run in real time. While one is busy the game goes no faster, or it would race into its time-outs.
void GameHost::stepClock() {
  const int64_t realFrameEnd = Clock::realMs() + kSteppedFrameMs;
  while (VxThread::busyCount() > 0 && Clock::realMs() < realFrameEnd) std::this_thread::sleep_for(200us);
  Clock::advance(kSteppedFrameMs);
}

void GameHost::sleepUntilNextFrame() {
  const auto now = static_cast<double>(Clock::realMs());
  std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(nextFrameMs_ - now));
  nextFrameMs_ = std::max(nextFrameMs_, now) + 1000 * Director::shared().getAnimationInterval();
}

}  // namespace quenza::host
