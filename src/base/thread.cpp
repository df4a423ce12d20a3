/*
 * Runs one function at a time on an owned thread and counts the unfinished ones process-wide.
 */
#include "base/thread.h"

namespace quenza {
namespace {

std::atomic<int> busyWorkers = 0;

}  // namespace

void VxThread::CreateThread(std::function<void()> work) {
  join();
  // Set before the thread starts, so isRunning() is already true when CreateThread returns.
  running_ = true;
  ++busyWorkers;
  thread_ = std::thread([this, work = std::move(work)] {
    work();
    running_ = false;
    --busyWorkers;
  });
}

void VxThread::join() {
  if (thread_.joinable()) thread_.join();
}

int VxThread::busyCount() { return busyWorkers; }

}  // namespace quenza
