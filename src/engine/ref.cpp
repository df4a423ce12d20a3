#include "engine/ref.h"

#include <vector>

namespace quenza {
namespace {

std::vector<Ref*>& autoreleasePool() {
  // Never destroyed: destructors of other statics may still remove nodes.
  static auto* pool = new std::vector<Ref*>;
  return *pool;
}

}  // namespace

void Ref::release() {
  if (--references_ > 0) return;
  // A destructor may make passing handles to its own object; they must not start a second destruction.
  constexpr int kDying = 1 << 30;
  references_ = kDying;
  lifetime_.reset();
  delete this;
}

void Ref::autorelease() { autoreleasePool().push_back(this); }

void Ref::keepAliveThisFrame() {
  retain();
  autorelease();
}

std::weak_ptr<void> Ref::lifetime() {
  if (!lifetime_) lifetime_ = std::make_shared<char>();
  return lifetime_;
}

void drainAutoreleasePool() {
  while (!autoreleasePool().empty()) {
    for (Ref* object : std::exchange(autoreleasePool(), {})) object->release();
  }
}

}  // namespace quenza
