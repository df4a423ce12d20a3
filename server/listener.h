// A loopback port and the connections that came in on it. Nothing here waits or runs on another thread, so that a
// stepped clock gives the same run every time.
#pragma once

#include <functional>
#include <memory>

#include "server/connection.h"
#include "server/line.h"

namespace quenza::server {

class Listener {
 public:
  struct Events {
    std::function<void(Connection&, const Message&)> onRequest;
    std::function<void(Connection&)> onClosed;  // the connection is destroyed afterwards
  };

  // Listens on a free port, and greets every client with `hello`.
  Listener(Connection::Peer peer, Message hello, Line& line);
  ~Listener();

  std::uint16_t port() const;
  void poll(const Events& events);
  // What is still on its way is lost.
  void closeConnections();

 private:
  struct Sockets;

  void accept();

  Connection::Peer peer_;
  Message hello_;
  Line& line_;
  Line perfectLine_;
  std::unique_ptr<Sockets> sockets_;
};

}  // namespace quenza::server
