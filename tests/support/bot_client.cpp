/*
 * Plays the client's part in a login and in later exchanges, one blocking step at a time. Sending,
 * connecting and waiting all poll the server and then the socket, so the answers that are ready
 * land in the inbox. A login first asks the master for an address and a ticket, then uses the same
 * socket for the game server.
 */
#include "tests/support/bot_client.h"

#include "base/clock.h"
#include "protocol/requests/login_requests.h"
#include "server/world.h"

namespace quenza {
namespace {

constexpr int kStepMs = 20;

}  // namespace

server::Account* BotClient::logIn(std::string_view name) {
  const auto address = askMaster(name);
  if (!address || address->result != MasterResult::Ok || !connect(address->server.port)) return nullptr;
  inbox.clear();
  send(ASK_LOGININFO_ZANTORQ{.loginId = name, .platformNickname = name, .ticket = address->server.ticket});
  // The connection is checked again after sending, as the server may have closed it in answer to
  // the login.
  account_ = connected() ? server_.world().findAccount(name) : nullptr;
  return account_;
}

std::optional<GameServerAddressReply> BotClient::askMaster(std::string_view name) {
  connect(server_.masterPort());
  send(CCM_ASK_DESTSERVERINFO{.loginId = name});
  return take<GameServerAddressReply>();
}

bool BotClient::connect(std::uint16_t port) {
  // The exemption covers only this connection: the poll runs while the flag is set, and the flag
  // is cleared before anything else can connect.
  server_.line().sparesNewConnections = !sharesPlayersLine;
  socket_.Connect(server::kLoopbackHost, port);
  poll();
  server_.line().sparesNewConnections = false;
  return connected();
}

void BotClient::disconnect() {
  socket_.Close();
  poll();
}

void BotClient::send(const Message& request) {
  socket_.SendData(request.bytes());
  poll();
}

void BotClient::poll() {
  server_.poll();
  socket_.Update();
}

void BotClient::wait(int milliseconds) {
  // Time passes in small steps with a poll after each: 50 ms go by as 20, 20 and 10.
  for (; milliseconds > 0; milliseconds -= kStepMs) {
    Clock::advance(std::min(milliseconds, kStepMs));
    poll();
  }
}

std::optional<Message> BotClient::take(MessageId id) {
  const auto found = std::ranges::find(inbox, id, &Message::id);
  if (found == inbox.end()) return std::nullopt;
  Message message = std::move(*found);
  inbox.erase(found);
  return message;
}

std::vector<MessageId> BotClient::inboxIds() const {
  std::vector<MessageId> ids;
  for (const Message& message : inbox) ids.push_back(message.id());
  return ids;
}

bool BotClient::OnCompletePacket(clClientSocket&, Bytes packet) {
  // Only the front of the buffer is overwritten, so its tail may still hold bytes of earlier
  // packets.
  std::ranges::copy(packet, scratch_.begin());
  inbox.emplace_back(Packet(CCommMsg::CheckInfo(packet)->id, scratch_).plainBytes());
  return true;
}

}  // namespace quenza
