// Everything that the client talks to, on the loopback interface: CDN, platform, master and game server.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "protocol/message.h"
#include "server/line.h"
#include "server/server_options.h"

namespace quenza::server {

class Account;
class WebService;
class World;

class PracticeServer {
 public:
  using Options = ServerOptions;

  // Throws when the rule tables are missing or a port is taken.
  explicit PracticeServer(const ServerOptions& options = {});
  ~PracticeServer();

  // Accepts, reads and answers whatever has arrived, and runs what is due on Clock. It never waits.
  void poll();

  std::string cdnUrl() const;
  std::string platformUrl() const;
  std::uint16_t masterPort() const;

  // The rest is for tests. Accounts, tables and services: server/world.h. Files and routes: server/web/web_service.h.
  World& world();
  WebService& web();
  // The account of the first person to log in. It can be changed before that happens.
  Account& player();
  // Sends any record to that player.
  void push(const Message& message);
  // Slow, or losing answers. It is perfect unless a test changes it.
  Line& line();
  // Closes every connection, as a failing network would: what is on its way is lost.
  void dropConnections();
  // While set, requests with this id are recorded but not answered.
  void ignore(MessageId request, bool ignored = true);

  // The latest requests from anybody, oldest first.
  const std::vector<Message>& requests() const;
  int requestCount(MessageId id) const;
  template <WireRecord Request>
  std::optional<Request> lastRequest() const {
    const Message* message = lastMessage(Request::kId);
    return message ? message->as<Request>() : std::nullopt;
  }

 private:
  struct Parts;

  const Message* lastMessage(MessageId id) const;

  std::unique_ptr<Parts> parts_;
};

}  // namespace quenza::server
