// A node that is filled when it is first shown. A list of hundreds opens at once when its rows are hidden before they
// are filled, since the list shows only those in view.
#pragma once

#include <functional>
#include <utility>

namespace quenza {

template <class Base>
class FilledWhenShown : public Base {
 public:
  void setIsVisible(bool visible) override {
    Base::setIsVisible(visible);
    if (visible) fillNow();
  }
  void fillNow() {
    if (fill_) std::exchange(fill_, nullptr)();
  }

 protected:
  // Not yet called for a hidden node.
  void fillWith(std::function<void()> fill) {
    fill_ = std::move(fill);
    if (this->getIsVisible()) fillNow();
  }

 private:
  std::function<void()> fill_;
};

}  // namespace quenza
