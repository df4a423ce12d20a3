#include "platform/frame_queue.h"

#include "engine/scheduler.h"

namespace quenza {

FrameQueue& FrameQueue::shared() {
  // Never destroyed: the Java side's threads may post until the process ends.
  static auto* queue = new FrameQueue;
  return *queue;
}

void FrameQueue::post(std::function<void()> work) {
  const std::lock_guard lock(mutex_);
  posted_.push_back(std::move(work));
}

void FrameQueue::start() { Scheduler::shared().schedule(this, &FrameQueue::runPosted); }

void FrameQueue::runPosted() {
  std::vector<std::function<void()>> due;
  {
    const std::lock_guard lock(mutex_);
    due.swap(posted_);
  }
  for (const auto& work : due) work();
}

}  // namespace quenza
