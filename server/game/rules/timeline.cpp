/*
 * Parks the coroutine of the rules until a deadline, a request that passes the filter or an
 * interruption, then resumes it.
 */
#include "server/game/rules/timeline.h"

#include <algorithm>

namespace quenza::server {

Timeline::Wait Timeline::listen(Millis deadline, Filter filter) {
  due_ = std::max(deadline, now_);
  filter_ = std::move(filter);
  return {{}, *this};
}

void Timeline::advanceTo(Millis time) {
  while (sleeper_ && due_ <= time) {
    // Time stops at each deadline in turn, so a further pause started by the rules counts from
    // there, not from the target time.
    now_ = due_;
    resume();
  }
  if (sleeper_) now_ = std::max(now_, time);
}

bool Timeline::offer(const SeatRequest& request) {
  if (!filter_ || !filter_(request)) return false;
  received_ = request;
  resume();
  return true;
}

void Timeline::interrupt() {
  if (filter_) resume();
}

void Timeline::stop() {
  sleeper_ = {};
  filter_ = nullptr;
}

void Timeline::resume() {
  const auto rules = sleeper_;
  // Cleared first, because the resumed rules may set up their next wait before this call returns.
  stop();
  rules.resume();
}

}  // namespace quenza::server
