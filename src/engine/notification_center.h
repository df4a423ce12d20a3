// Named events between parts that do not know each other. An observer is dropped when its owner is destroyed.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ref.h"

namespace quenza {

class NotificationCenter {
 public:
  static NotificationCenter& shared();

  // Replaces the owner's earlier observer of that name.
  void addObserver(Ref* owner, std::string_view name, std::function<void()> callback);
  void removeObserver(const Ref* owner, std::string_view name);
  void postNotification(std::string_view name);

 private:
  struct Observer {
    WeakRef<Ref> owner;
    std::string name;
    std::function<void()> callback;
  };

  std::vector<std::shared_ptr<Observer>> observers_;
};

}  // namespace quenza
