// Worker threads and the re-entrant lock.
#pragma once

#include <atomic>
#include <functional>
#include <mutex>
#include <thread>

namespace quenza {

using VxCriticalSection = std::recursive_mutex;

// Runs one function on a thread of its own, and waits for it when destroyed.
class VxThread {
 public:
  VxThread() = default;
  ~VxThread() { join(); }

  // Waits for an earlier function first.
  void CreateThread(std::function<void()> work);
  bool isRunning() const { return running_; }
  void join();

  // How many workers are running in the process. A driver holds the stepped clock back for them.
  static int busyCount();

 private:
  std::thread thread_;
  std::atomic<bool> running_ = false;
};

}  // namespace quenza
