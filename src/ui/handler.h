// A callback made from a lambda or from an object and one of its member functions. Either may take all the arguments
// or none. A reference-counted object is held weakly: once it is gone, calling does nothing.
#pragma once

#include <functional>
#include <type_traits>

#include "engine/ref.h"

namespace quenza {

template <class... Args>
class Handler {
 public:
  Handler() = default;
  Handler(std::nullptr_t) {}

  template <class Function>
    requires(!std::is_same_v<Function, Handler> &&
             (std::is_invocable_v<Function&, Args...> || std::is_invocable_v<Function&>))
  Handler(Function function) {
    if constexpr (std::is_invocable_v<Function&, Args...>) {
      function_ = std::move(function);
    } else {
      function_ = [function = std::move(function)](Args...) mutable { function(); };
    }
  }

  template <class T, class Method>
    requires std::is_member_function_pointer_v<Method>
  Handler(T* object, Method method) {
    using Handle = std::conditional_t<std::is_base_of_v<Ref, T>, WeakRef<T>, T*>;
    function_ = [handle = Handle(object), method]([[maybe_unused]] Args... args) {
      T* target = handle;
      if (!target) return;
      if constexpr (std::is_invocable_v<Method, T*, Args...>) {
        (target->*method)(args...);
      } else {
        (target->*method)();
      }
    };
  }

  explicit operator bool() const { return function_ != nullptr; }

  void operator()(Args... args) const {
    // A copy, since the callee may replace this very handler.
    if (const auto function = function_) function(args...);
  }

 private:
  std::function<void(Args...)> function_;
};

}  // namespace quenza
