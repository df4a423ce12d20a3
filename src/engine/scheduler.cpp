/*
 * Runs callbacks after a delay or at an interval, as tick() adds the frame's time to the timers.
 * They stand in timers_ in the order in which they were added, and liveByOwner_ indexes the
 * uncancelled ones by owner address. Cancelling takes a timer out of the index at once but only
 * marks it in the list, which tick() sweeps after its pass, so a callback may cancel its own timer
 * or another.
 */
#include "engine/scheduler.h"

#include <algorithm>

#include "engine/node.h"

namespace quenza {

struct Scheduler::Timer {
  // The flag tells an owner that has died from one that was never reference-counted.
  bool ownerIsGone() const { return counted && !owner; }

  TimerSpec spec;
  const void* address = nullptr;
  WeakRef<Ref> owner;
  bool counted = false;
  bool cancelled = false;
  float progress = 0;
  float sinceLastCall = 0;
};

Scheduler& Scheduler::shared() {
  // Never destroyed: owners with static lifetime unschedule in their destructors.
  static auto* scheduler = new Scheduler;
  return *scheduler;
}

void Scheduler::runAfter(TimerOwner owner, float delay, std::function<void()> callback, const Node* stage) {
  add(owner, {{}, [callback = std::move(callback)](float) { callback(); }, delay, true, stage});
}

void Scheduler::add(TimerOwner owner, TimerSpec spec) {
  if (Timer* existing = find(owner, spec.key)) {
    // A repeating timer that is set again keeps its progress and callback, and changes only its
    // interval; in other cases the new timer replaces the old.
    if (!spec.once && !existing->spec.once) {
      existing->spec.interval = spec.interval;
      return;
    }
    cancel(*existing);
  }
  auto timer = std::make_shared<Timer>();
  timer->spec = std::move(spec);
  timer->address = owner.address;
  timer->owner = owner.counted;
  timer->counted = owner.counted != nullptr;
  liveByOwner_.emplace(owner.address, timer.get());
  timers_.push_back(std::move(timer));
}

void Scheduler::unschedule(TimerOwner owner, TimerKey key) {
  if (Timer* timer = find(owner, key)) cancel(*timer);
}

void Scheduler::unscheduleAll(TimerOwner owner) {
  auto [first, last] = liveByOwner_.equal_range(owner.address);
  for (auto entry = first; entry != last; ++entry) entry->second->cancelled = true;
  liveByOwner_.erase(first, last);
}

bool Scheduler::isScheduled(TimerOwner owner, TimerKey key) const { return find(owner, key) != nullptr; }

void Scheduler::tick(float dt) {
  // Timers added during the pass wait for the next one.
  const size_t count = timers_.size();
  for (size_t i = 0; i < count; ++i) advance(*timers_[i], dt);

  // Destroying a callback may release objects that schedule or unschedule, so the list is settled first.
  std::vector<std::shared_ptr<Timer>> finished;
  for (auto& timer : timers_) {
    if (timer->cancelled) finished.push_back(std::move(timer));
  }
  if (!finished.empty()) std::erase(timers_, nullptr);
}

void Scheduler::clear() {
  // The index goes first, and the list is emptied before its callbacks are destroyed, since they
  // may release objects that unschedule.
  liveByOwner_.clear();
  std::exchange(timers_, {}).clear();
}

Scheduler::Timer* Scheduler::find(TimerOwner owner, TimerKey key) const {
  // Timers without a key, such as those from runAfter(), are never found, so several can wait side
  // by side for one owner.
  if (key == TimerKey{}) return nullptr;
  auto [first, last] = liveByOwner_.equal_range(owner.address);
  for (auto entry = first; entry != last; ++entry) {
    Timer* timer = entry->second;
    // A new object may stand at a dead owner's address, so the dead owner's timers are passed
    // over.
    if (timer->spec.key == key && !timer->ownerIsGone()) return timer;
  }
  return nullptr;
}

void Scheduler::advance(Timer& timer, float dt) {
  if (timer.cancelled) return;
  if (timer.ownerIsGone()) return cancel(timer);
  if (timer.spec.stage && !timer.spec.stage->getIsRunning()) return;

  timer.progress += dt;
  timer.sinceLastCall += dt;
  const float interval = timer.spec.interval;
  // With an interval of 0.5, a progress of 0.6 fires and leaves 0.1, while 1.2 fires once and
  // leaves 0. An interval of 0 fires on every pass.
  if (timer.progress + kTimeTolerance < interval) return;

  // The remainder keeps the rate true; a whole missed period is not made up for.
  timer.progress = timer.progress < 2 * interval ? timer.progress - interval : 0;
  if (timer.spec.once) cancel(timer);
  const RefPtr<Ref> keepAlive = timer.owner.get();
  timer.spec.callback(std::exchange(timer.sinceLastCall, 0));
}

void Scheduler::cancel(Timer& timer) {
  timer.cancelled = true;
  auto [first, last] = liveByOwner_.equal_range(timer.address);
  auto entry = std::find_if(first, last, [&](const auto& live) { return live.second == &timer; });
  if (entry != last) liveByOwner_.erase(entry);
}

}  // namespace quenza
