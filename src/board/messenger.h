// The queue of delayed commands between the actors of a game. Actors reach it through CStateMachine::defer().
#pragma once

#include <any>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "board/command.h"
#include "engine/node.h"

namespace quenza {

class CStateMachine;

// One delayed command.
struct defaulTel {
  WeakRef<CStateMachine> sender;
  WeakRef<CStateMachine> receiver;
  Command id{};
  int64_t due = 0;  // milliseconds: the delay until it is queued, then the time on the messenger's clock
  // Copies of what followed the delay and the sender, as the command declares them. Texts are kept as std::string.
  std::vector<std::any> arguments;
  // Calls the command again, without a delay.
  std::function<void(const defaulTel&)> replay;

  template <class T>
  const T& argument(size_t index) const {
    return std::any_cast<const T&>(arguments.at(index));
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
