// Reference-counted objects, the retaining and weak handles to them, and two-phase creation. Counts are not atomic:
// these objects belong to the frame loop's thread.
#pragma once

#include <memory>
#include <utility>

namespace quenza {

// Starts with one reference, which create() hands to the frame's autorelease pool.
class Ref {
 public:
  Ref() = default;
  Ref(const Ref&) = delete;
  Ref& operator=(const Ref&) = delete;
  virtual ~Ref() = default;

  void retain() { ++references_; }
  void release();
  // Gives one reference to the pool, which releases it at the end of the frame.
  void autorelease();
  void keepAliveThisFrame();

  // The second phase of creation. Not virtual: every class declares its own, with the arguments that it needs.
  bool init() { return true; }

  // Expires when the last reference goes.
  std::weak_ptr<void> lifetime();

 private:
  int references_ = 1;
  std::shared_ptr<void> lifetime_;
};

void drainAutoreleasePool();

// Keeps an object alive. Converts to and from T*, and works as a member while T is only forward-declared.
template <class T>
class RefPtr {
 public:
  RefPtr() = default;
  RefPtr(std::nullptr_t) {}
  RefPtr(T* object) : RefPtr(object, object) {}
  RefPtr(const RefPtr& other) : RefPtr(other.object_, other.counted_) {}
  RefPtr(RefPtr&& other) noexcept { swap(other); }
  ~RefPtr() {
    if (counted_) counted_->release();
  }
  RefPtr& operator=(RefPtr other) noexcept {
    swap(other);
    return *this;
  }

  T* get() const { return object_; }
  T* operator->() const { return object_; }
  T& operator*() const { return *object_; }
  operator T*() const { return object_; }
  void reset() { *this = nullptr; }

 private:
  RefPtr(T* object, Ref* counted) : object_(object), counted_(counted) {
    if (counted_) counted_->retain();
  }
  void swap(RefPtr& other) noexcept {
    std::swap(object_, other.object_);
    std::swap(counted_, other.counted_);
  }

  T* object_ = nullptr;
  Ref* counted_ = nullptr;
};

// Reads as null once the object is destroyed. A node that was removed is destroyed only at the end of the frame.
template <class T>
class WeakRef {
 public:
  WeakRef() = default;
  WeakRef(std::nullptr_t) {}
  WeakRef(T* object) : object_(object) {
    if (object) lifetime_ = object->lifetime();
  }

  T* get() const { return lifetime_.expired() ? nullptr : object_; }
  T* operator->() const { return get(); }
  T& operator*() const { return *get(); }
  operator T*() const { return get(); }
  void reset() { *this = nullptr; }

 private:
  T* object_ = nullptr;
  std::weak_ptr<void> lifetime_;
};

// Makes an autoreleased T and runs `init` (a callable taking T*); null when that fails.
template <class T, class Init>
T* createWith(Init&& init) {
  T* object = new T();
  object->autorelease();
  return init(object) ? object : nullptr;
}

// Makes an autoreleased T through T::init(args...); null when that fails.
template <class T, class... Args>
T* create(Args&&... args) {
  return createWith<T>([&](T* object) { return object->init(std::forward<Args>(args)...); });
}

}  // namespace quenza

// Gives a class the static creator `name(args...)`, which runs `initName(args...)`.
#define QZ_CREATOR(Class, name, initName)                                                                        \
  template <class... Args>                                                                                       \
  static Class* name(Args&&... args) {                                                                           \
    return ::quenza::createWith<Class>([&](auto* made) { return made->initName(std::forward<Args>(args)...); }); \
  }

// Gives a class its static `node(args...)`, which runs `init(args...)`.
#define QZ_NODE(Class) QZ_CREATOR(Class, node, init)
