// Timers of the frame loop. Nodes use Node::schedule(), whose timers wait while the node is off stage; services that
// must always tick call Scheduler::shared().schedule(this, &Service::tick, seconds).
#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "engine/ref.h"

namespace quenza {

class Node;

// Frame times add up in floats: five frames of 0.02 s have to count as 0.1 s.
inline constexpr float kTimeTolerance = 1e-4f;

// Tells an owner's timers apart: the bytes of a member function pointer.
struct TimerKey {
  TimerKey() = default;
  template <class Method>
    requires std::is_member_function_pointer_v<Method>
  TimerKey(Method method) {
    static_assert(sizeof method <= sizeof bytes);
    std::memcpy(bytes.data(), &method, sizeof method);
  }
  bool operator==(const TimerKey&) const = default;

  std::array<char, 2 * sizeof(void*)> bytes{};
};

// Timers of a Ref end with it. Any other owner calls unscheduleAll(this) in its destructor.
struct TimerOwner {
  template <class T>
  TimerOwner(T* owner) {
    if constexpr (std::is_base_of_v<Ref, T>) {
      address = counted = const_cast<std::remove_const_t<T>*>(owner);
    } else {
      address = owner;
    }
  }

  const void* address = nullptr;
  Ref* counted = nullptr;
};

struct TimerSpec {
  TimerKey key;  // Timers without a key never replace one another.
  std::function<void(float elapsed)> callback;
  float interval = 0;
  bool once = false;
  const Node* stage = nullptr;  // When set, time passes only while this node is running.
};

// A timer method takes the seconds since its last call, or nothing.
template <class T, class Method>
std::function<void(float)> bindTimer(T* owner, Method method) {
  if constexpr (std::is_invocable_v<Method, T*, float>) {
    return [owner, method](float elapsed) { (owner->*method)(elapsed); };
  } else {
    return [owner, method](float) { (owner->*method)(); };
  }
}

// A timer fires at most once a frame, in the order of scheduling; an interval of 0 means every frame. Scheduling a
// method again only changes its interval, except that a one-shot starts counting anew.
class Scheduler {
 public:
  static Scheduler& shared();

  template <class T, class Method>
  void schedule(T* owner, Method method, float interval = 0) {
    add(owner, {method, bindTimer(owner, method), interval});
  }
  template <class T, class Method>
  void scheduleOnce(T* owner, Method method, float delay) {
    add(owner, {method, bindTimer(owner, method), delay, true});
  }
  void runAfter(TimerOwner owner, float delay, std::function<void()> callback, const Node* stage = nullptr);
  void add(TimerOwner owner, TimerSpec spec);

  void unschedule(TimerOwner owner, TimerKey key);
  void unscheduleAll(TimerOwner owner);
  bool isScheduled(TimerOwner owner, TimerKey key) const;

  void tick(float dt);
  void clear();

 private:
  struct Timer;

  Timer* find(TimerOwner owner, TimerKey key) const;
  void advance(Timer& timer, float dt);
  void cancel(Timer& timer);

  std::vector<std::shared_ptr<Timer>> timers_;
  std::unordered_multimap<const void*, Timer*> liveByOwner_;
};

}  // namespace quenza
