/*
 * Serves time from one of two sources, chosen by an atomic flag: the device's uptime and calendar,
 * or a counter that moves only through advance(). While stepped, the calendar is that counter plus
 * a fixed offset, so both move together.
 */
#include "base/clock.h"

#include <atomic>
#include <chrono>
#include <ctime>

namespace quenza {
namespace {

constexpr int64_t kStartMs = 1000;

std::atomic<bool> stepped = false;
std::atomic<int64_t> steppedNowMs = kStartMs;
std::atomic<int64_t> steppedEpochOffsetMs = 0;

template <class Duration>
int64_t toMs(Duration duration) {
  return std::chrono::duration_cast<std::chrono::milliseconds>(duration).count();
}

// The time since the device was started. It counts the hours that the device sleeps, and nobody can set it.
int64_t uptimeMs() {
  std::timespec time{};
  clock_gettime(CLOCK_BOOTTIME, &time);
  return toMs(std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec));
}

}  // namespace

int64_t Clock::realMs() {
  // The first call fixes the origin and returns about 1000; later calls add the uptime passed
  // since.
  static const int64_t start = uptimeMs();
  return kStartMs + uptimeMs() - start;
}

int64_t Clock::nowMs() { return stepped ? steppedNowMs.load() : realMs(); }

int64_t Clock::epochMs() {
  return stepped ? steppedNowMs + steppedEpochOffsetMs : toMs(std::chrono::system_clock::now().time_since_epoch());
}

void Clock::useStepped(int64_t epochSeconds) {
  // With the counter at 1000 and epochSeconds at 1'800'000'000 the offset is 1'799'999'999'000. It
  // is stored before the flag goes up, so a reader that sees the flag finds it in place.
  steppedEpochOffsetMs = epochSeconds * 1000 - steppedNowMs;
  stepped = true;
}

void Clock::useRealTime() { stepped = false; }
bool Clock::isStepped() { return stepped; }
void Clock::advance(int64_t milliseconds) { steppedNowMs += milliseconds; }

}  // namespace quenza
