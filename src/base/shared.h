// Base of the long-lived services: one instance, made on first use and destroyed on demand. Frame thread only.
#pragma once

namespace quenza {

template <class T>
class Shared {
 public:
  Shared(const Shared&) = delete;
  Shared& operator=(const Shared&) = delete;

  static T* sharedClass() { return instance_ ? instance_ : instance_ = new T; }
  static void purgeSharedClass() {
    delete instance_;  // still reachable while it is torn down, as its parts may call back
    instance_ = nullptr;
  }

 protected:
  Shared() = default;
  ~Shared() = default;

 private:
  static inline T* instance_ = nullptr;
};

}  // namespace quenza
