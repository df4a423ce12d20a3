/*
 * Keeps a list of named callbacks, each tied to an owner, and runs the matching ones when a name
 * is posted.
 */
#include "engine/notification_center.h"

namespace quenza {

NotificationCenter& NotificationCenter::shared() {
  static NotificationCenter center;
  return center;
}

void NotificationCenter::addObserver(Ref* owner, std::string_view name, std::function<void()> callback) {
  removeObserver(owner, name);
  observers_.push_back(std::make_shared<Observer>(Observer{owner, std::string(name), std::move(callback)}));
}

void NotificationCenter::removeObserver(const Ref* owner, std::string_view name) {
  for (const auto& observer : observers_) {
    // Clearing the shared record, besides unlisting it, also stops a post that is under way, whose
    // copied list still points to it.
    if (observer->owner.get() == owner && observer->name == name) observer->owner.reset();
  }
  std::erase_if(observers_, [](const auto& observer) { return !observer->owner; });
}

void NotificationCenter::postNotification(std::string_view name) {
  for (const auto& observer : std::vector(observers_)) {
    const RefPtr<Ref> owner = observer->owner.get();
    if (owner && observer->name == name) observer->callback();
  }
}

}  // namespace quenza
