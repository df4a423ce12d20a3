// A game's own time, and the one thing that its rules are waiting for. No clock is read here: time passes only when
// the owner says so.
#pragma once

#include <coroutine>
#include <cstdint>
#include <functional>
#include <optional>

#include "protocol/message.h"

namespace quenza::server {

using Millis = int64_t;
inline constexpr Millis kSecond = 1000;

struct SeatRequest {
  int seat;  // known from the connection, whatever the message claims
  Message message;
};

class Timeline {
 public:
  using Filter = std::function<bool(const SeatRequest&)>;

  struct [[nodiscard]] Wait : std::suspend_always {
    void await_suspend(std::coroutine_handle<> rules) { timeline.sleeper_ = rules; }
    std::optional<SeatRequest> await_resume() { return std::exchange(timeline.received_, std::nullopt); }

    Timeline& timeline;
  };

  Millis now() const { return now_; }
  // When the rules go on unless a request comes first.
  Millis due() const { return due_; }

  Wait pause(Millis duration) { return listen(now_ + duration, nullptr); }
  // Gives the first request that passes the filter, or nothing at the deadline or on an interruption.
  Wait listen(Millis deadline, Filter filter);

  void advanceTo(Millis time);
  // False, and nothing changes, when the rules are not waiting for this request.
  bool offer(const SeatRequest& request);
  // Makes listening rules look again at whom they are waiting for.
  void interrupt();
  // The rules never go on.
  void stop();

 private:
  void resume();

  Millis now_ = 0;
  Millis due_ = 0;
  Filter filter_;
  std::coroutine_handle<> sleeper_;
  std::optional<SeatRequest> received_;
};

}  // namespace quenza::server
