// The one clock of client and practice server. It follows real time, or stands still until a driver steps it.
#pragma once

#include <cstdint>

namespace quenza {

class Clock {
 public:
  // Milliseconds that never run backwards, from an arbitrary positive start.
  static int64_t nowMs();
  // The calendar time.
  static int64_t epochMs();
  static int64_t epochSeconds() { return epochMs() / 1000; }
  // Real time even while the clock is stepped: for pacing a window and for waiting on other threads.
  static int64_t realMs();

  static constexpr int64_t kDefaultSteppedEpochSeconds = 1'800'000'000;
  static void useStepped(int64_t epochSeconds = kDefaultSteppedEpochSeconds);
  static void useRealTime();
  static bool isStepped();
  static void advance(int64_t milliseconds);
};

inline int64_t vxAppTimeTick() { return Clock::nowMs(); }

}  // namespace quenza
