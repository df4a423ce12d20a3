/*
 * Joins the two listeners, the web service and the world into one server that moves only when it
 * is polled, apart from the web thread. A poll reads the master port, then the game port, records
 * each request that isn't empty and dispatches it to the world, and last lets the world do its own
 * update. The remaining methods reach into the same Parts.
 */
#include "server/practice_server.h"

#include <algorithm>
#include <set>

#include "protocol/replies/login_replies.h"
#include "server/listener.h"
#include "server/services.h"
#include "server/web/web_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr std::size_t kRememberedRequests = 10'000;

}  // namespace

// Members are built in the order they are declared, and that order matters: the listeners keep a
// reference to the line, and the world needs the web service and both ports.
struct PracticeServer::Parts {
  explicit Parts(const ServerOptions& options) : web(options.port), world(options, web, {master.port(), game.port()}) {
    addServices(world);
  }

  // The web thread has to stop before the services that its routes call.
  ~Parts() { web.stop(); }

  void poll(Listener& listener) {
    listener.poll({.onRequest = [this](Connection& from, const Message& request) { onRequest(from, request); },
                   .onClosed = [this](Connection& connection) { world.logOut(connection); }});
  }

  void onRequest(Connection& from, const Message& request) {
    if (request.bytes().empty()) return;
    // Drops the older half at once, so that the costly shift of the vector is rare: at 10,000
    // requests the first 5,000 go, and the new one becomes number 5,001.
    if (requests.size() == kRememberedRequests)
      requests.erase(requests.begin(), requests.begin() + requests.size() / 2);
    requests.push_back(request);
    Packet packet = request.packet();
    if (!ignored.contains(packet.id())) world.dispatch(from, packet);
  }

  Line line;
  Listener master{Connection::Peer::Master, MasterHelloReply{}, line};
  Listener game{Connection::Peer::GameServer, GameServerHelloReply{}, line};
  WebService web;
  World world;
  std::vector<Message> requests;
  std::set<MessageId> ignored;
};

PracticeServer::PracticeServer(const ServerOptions& options) : parts_(std::make_unique<Parts>(options)) {}

PracticeServer::~PracticeServer() = default;

void PracticeServer::poll() {
  // Held until the function returns, so it covers both listeners and the world's update.
  const auto lock = parts_->web.holdRoutes();
  parts_->poll(parts_->master);
  parts_->poll(parts_->game);
  parts_->world.update();
}

// One web service plays both the CDN and the platform, so the two addresses are the same.
std::string PracticeServer::cdnUrl() const { return parts_->web.url(); }

std::string PracticeServer::platformUrl() const { return parts_->web.url(); }

std::uint16_t PracticeServer::masterPort() const { return parts_->master.port(); }

World& PracticeServer::world() { return parts_->world; }

WebService& PracticeServer::web() { return parts_->web; }

Account& PracticeServer::player() { return parts_->world.firstPlayer(); }

void PracticeServer::push(const Message& message) { player().send(message); }

Line& PracticeServer::line() { return parts_->line; }

void PracticeServer::dropConnections() {
  parts_->master.closeConnections();
  parts_->game.closeConnections();
}

void PracticeServer::ignore(MessageId request, bool ignored) {
  if (ignored) {
    parts_->ignored.insert(request);
  } else {
    parts_->ignored.erase(request);
  }
}

const std::vector<Message>& PracticeServer::requests() const { return parts_->requests; }

// Counts the remembered requests, so the number can fall when the older half is dropped.
int PracticeServer::requestCount(MessageId id) const {
  return static_cast<int>(std::ranges::count(requests(), id, &Message::id));
}

// Searches from the back to find the newest. The pointer leads into the vector and holds only
// until the next poll may add or drop requests.
const Message* PracticeServer::lastMessage(MessageId id) const {
  const auto found = std::ranges::find(requests().rbegin(), requests().rend(), id, &Message::id);
  return found == requests().rend() ? nullptr : &*found;
}

}  // namespace quenza::server
