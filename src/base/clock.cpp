#include "base/clock.h"

#include <atomic>
#include <chrono>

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

}  // namespace

int64_t Clock::realMs() {
  static const auto start = std::chrono::steady_clock::now();
  return kStartMs + toMs(std::chrono::steady_clock::now() - start);
}

int64_t Clock::nowMs() { return stepped ? steppedNowMs.load() : realMs(); }

int64_t Clock::epochMs() {
  return stepped ? steppedNowMs + steppedEpochOffsetMs : toMs(std::chrono::system_clock::now().time_since_epoch());
}

void Clock::useStepped(int64_t epochSeconds) {
  steppedEpochOffsetMs = epochSeconds * 1000 - steppedNowMs;
  stepped = true;
}

void Clock::useRealTime() { stepped = false; }
bool Clock::isStepped() { return stepped; }
void Clock::advance(int64_t milliseconds) { steppedNowMs += milliseconds; }

}  // namespace quenza
