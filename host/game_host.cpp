#include "host/game_host.h"

#include <malloc.h>
#include <unistd.h>

#include <chrono>
#include <fstream>
#include <thread>

#include "base/clock.h"
#include "base/thread.h"
#include "engine/director.h"
#include "host/environment.h"
#include "server/practice_server.h"

namespace quenza::host {
namespace {

constexpr int kFramesPerMemoryCheck = 100;
constexpr long kSpareMegabytes = 35;

long residentMegabytes() {
  long size = 0;
  long resident = 0;
  std::ifstream("/proc/self/statm") >> size >> resident;
  return resident * sysconf(_SC_PAGESIZE) >> 20;
}

}  // namespace

using namespace std::chrono_literals;

GameHost::GameHost(Options options)
    : options_(std::move(options)), server_(setUpEnvironment(options_)), window_(options_), java_(options_) {}

GameHost::~GameHost() = default;

void GameHost::runFrame() {
  Clock::isStepped() ? stepClock() : sleepUntilNextFrame();
  if (!options_.headless) window_.forwardEvents(java_);
  if (server_) server_->poll();
  if (java_.isInBackground()) return;
  ++frames_;
  const bool draw = !options_.headless || (framesPerDrawing_ > 0 && frames_ % framesPerDrawing_ == 0);
  if (draw && options_.headless) window_.awaitLastFrame();
  java_.drawFrame(draw);
  if (draw) window_.present();
  if (frames_ % kFramesPerMemoryCheck == 0) limitMemory();
  if (frameListener_) frameListener_();
}

// The heap keeps what is freed, and in time much of it lies in gaps that are too small for a picture.
void GameHost::limitMemory() {
  if (residentMegabytes() < mostMegabytes_) return;
  malloc_trim(0);
  mostMegabytes_ = residentMegabytes() + kSpareMegabytes;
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
