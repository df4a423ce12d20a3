// One client's connection to the master or the game server, as request handlers see it.
#pragma once

#include "protocol/message.h"

namespace quenza::server {

class Account;

inline constexpr auto kLoopbackHost = "127.0.0.1";

class Connection {
 public:
  enum class Peer { Master, GameServer };

  explicit Connection(Peer peer) : peer(peer) {}
  virtual ~Connection() = default;

  virtual void send(const Message& message) = 0;
  // The services hear of it in the next poll.
  virtual void close() = 0;

  const Peer peer;             // whom the client believes it is talking to
  Account* account = nullptr;  // once logged in
};

}  // namespace quenza::server
