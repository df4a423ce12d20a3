// The queue of delayed commands between the actors of a game. Actors reach it through CStateMachine::defer().
#pragma once

#include <any>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

#include "board/command.h"
#include "engine/node.h"

namespace quenza {

class CStateMachine;

// A command with copies of what followed its delay and its sender. Texts are kept as std::string.
template <class Actor, class Result, class... Params>
struct DeferredCall {
  template <class Value>
  using Kept = std::conditional_t<std::is_same_v<Value, std::string_view>, std::string, Value>;

  Result (Actor::*command)(int, CStateMachine*, Params...);
  std::tuple<Kept<std::remove_cvref_t<Params>>...> arguments;
};

// One delayed command.
struct defaulTel {
  WeakRef<CStateMachine> sender;
  WeakRef<CStateMachine> receiver;
  Command id{};
  int64_t due = 0;  // milliseconds: the delay until it is queued, then the time on the messenger's clock
  std::any call;    // a DeferredCall
  // Calls the command again, without a delay.
  std::function<void(const defaulTel&)> replay;

  // The arguments, in the types that `command` declares. Null when this record is of another command.
  template <class Actor, class Result, class... Params>
  const auto* argumentsOf(Result (Actor::*command)(int, CStateMachine*, Params...)) const {
    const auto* kept = std::any_cast<DeferredCall<Actor, Result, Params...>>(&call);
    return kept && kept->command == command ? &kept->arguments : nullptr;
  }
};

// Delivers only while it is part of the running scene: the game scene adopts it.
class CMessenger : public Node {
 public:
  static CMessenger* sharedClass();
  static void purgeSharedClass();

  // Starts the deliveries, also after a parent's clean-up has stopped them.
  bool init();

  static void setCommTel(defaulTel* record, int delay, CStateMachine* sender, CStateMachine* receiver, Command id);
  // Drops a record without a receiver, and most records while the game runs unseen.
  void sendMessage1(std::unique_ptr<defaulTel> record);
  // Delivers, in the order they were queued, the records whose time has passed.
  void dispatchDelayedMessage();
  void clear();
  // Drops the questions that are still to be shown.
  void dropQuestions();

  // Milliseconds. This clock stands still between pause() and resume(), so every record keeps the delay it had left.
  int64_t currentTime() const;
  void pause();
  void resume();

 private:
  std::vector<std::unique_ptr<defaulTel>> queue_;
  std::optional<int64_t> pausedAt_;
  int64_t timePaused_ = 0;
};

}  // namespace quenza
