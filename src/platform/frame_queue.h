// Carries work from the Java side's threads to the frame thread, which alone may touch scenes, state and sockets.
#pragma once

#include <functional>
#include <mutex>
#include <vector>

namespace quenza {

class FrameQueue {
 public:
  static FrameQueue& shared();

  // From any thread. Work runs in the order of posting, and waits while the game has not started or is paused.
  void post(std::function<void()> work);
  // On the frame thread.
  void start();

 private:
  void runPosted();

  std::mutex mutex_;
  std::vector<std::function<void()>> posted_;
};

}  // namespace quenza
