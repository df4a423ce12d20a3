// A client without screens, on real sockets to a practice server: it logs in, sends records and keeps the answers.
#pragma once

#include <string_view>
#include <vector>

#include "net/client_socket.h"
#include "protocol/replies/login_replies.h"
#include "server/account/account.h"
#include "server/practice_server.h"

namespace quenza {

class BotClient : private IClientSocketEventDelegate {
 public:
  explicit BotClient(server::PracticeServer& server) : server_(server) {}

  // Goes through the master to the game server; the name serves as login id and nickname. Null when it is refused.
  server::Account* logIn(std::string_view name);
  // The first half of that.
  std::optional<GameServerAddressReply> askMaster(std::string_view name);
  bool connect(std::uint16_t port);
  void disconnect();
  bool connected() const { return socket_.isConnected(); }

  // These poll the server and collect its answers. `wait` also advances the clock, which must be stepped.
  // A request's user number is filled in.
  void send(const Message& request);
  template <WireRecord Request>
    requires requires(Request request) { request.userNumber; }
  void send(Request request) {
    if (account_) request.userNumber = account_->user.userNumber;
    send(Message(request));
  }
  void poll();
  void wait(int milliseconds);

  // Removes the oldest message of this kind from the inbox.
  template <WireRecord Reply>
  std::optional<Reply> take() {
    const auto message = take(Reply::kId);
    return message ? message->template as<Reply>() : std::nullopt;
  }
  std::optional<Message> take(MessageId id);
  std::vector<MessageId> inboxIds() const;

  std::vector<Message> inbox;
  bool sharesPlayersLine = false;  // however bad that is; set it before connecting

 private:
  bool OnCompletePacket(clClientSocket&, Bytes packet) override;

  server::PracticeServer& server_;
  server::Account* account_ = nullptr;
  clClientSocket socket_{*this};
  std::vector<std::uint8_t> scratch_ = std::vector<std::uint8_t>(kMaxPacketSize);
};

}  // namespace quenza
