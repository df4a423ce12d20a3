// A step of the rules that may have to wait for time to pass or for an answer. A task starts when it is awaited, so a
// turn reads from top to bottom, and destroying a task abandons it together with every step that it waits for.
#pragma once

#include <coroutine>
#include <optional>
#include <utility>

namespace quenza::server {

template <class Result>
struct TaskResult {
  void return_value(Result result) { value = std::move(result); }
  Result take() { return std::move(*value); }

  std::optional<Result> value;
};

template <>
struct TaskResult<void> {
  void return_void() {}
  void take() {}
};

template <class Result = void>
class [[nodiscard]] Task {
 public:
  struct promise_type : TaskResult<Result> {
    struct ReturnToCaller : std::suspend_always {
      std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> self) noexcept {
        return self.promise().caller;
      }
    };

    Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() { return {}; }
    ReturnToCaller final_suspend() noexcept { return {}; }
    void unhandled_exception() { throw; }

    std::coroutine_handle<> caller = std::noop_coroutine();
  };

  Task(Task&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
  ~Task() {
    if (handle_) handle_.destroy();
  }

  // For the outermost task, which nobody awaits: runs it up to its first wait.
  void start() { handle_.resume(); }

  bool await_ready() const { return false; }
  std::coroutine_handle<> await_suspend(std::coroutine_handle<> caller) {
    handle_.promise().caller = caller;
    return handle_;
  }
  Result await_resume() { return handle_.promise().take(); }

 private:
  explicit Task(std::coroutine_handle<promise_type> handle) : handle_(handle) {}

  std::coroutine_handle<promise_type> handle_;
};

}  // namespace quenza::server
