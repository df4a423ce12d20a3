// cNet's connections, its pump and the waiting state of a request.
#include "net/net.h"

#include "base/clock.h"
#include "base/settings.h"
#include "engine/scheduler.h"
#include "net/awaited_requests.h"
#include "net/client_socket.h"
#include "net/gateway_race.h"
#include "net/packet_queue.h"
#include "state/global.h"
#include "state/state_hooks.h"

namespace quenza {
namespace {

constexpr float kRequestTimeoutSeconds = 15;

// These stand in for null, so listener_ and platform_ can be used without a check.
NetListener noListener;
PlatformSession noPlatform;

struct IdRange {
  int first, last;
  // Both ends belong to the range: 2800 and 2999 are awaited requests, 3000 is not.
  bool contains(MessageId id) const { return first <= toNumber(id) && toNumber(id) <= last; }
};

// The busy indicator shows from a request of the one range until a message of the other.
constexpr IdRange kAwaitedRequests{2800, 2999};
constexpr IdRange kAwaitedAnswers{4000, 4299};

MessageId idOf(const CCommMsg& message) { return static_cast<MessageId>(WireHeader::of(message.bytes()).id); }

}  // namespace

cNet::cNet()
    : listener_(&noListener),
      platform_(&noPlatform),
      received_(std::make_unique<PacketQueue>()),
      gatewayRace_(std::make_unique<GatewayRace>()),
      awaited_(std::make_unique<AwaitedRequests>()) {}

// The scheduler calls back into this object, so the pump and the timeout must both end with it.
cNet::~cNet() { Scheduler::shared().unscheduleAll(this); }

void cNet::setListener(NetListener* listener) { listener_ = listener ? listener : &noListener; }

void cNet::setPlatformSession(PlatformSession* session) { platform_ = session ? session : &noPlatform; }

std::unique_ptr<clHvoSocket> cNet::makeSocket() {
  // The cast has to stand in a member: the delegate base is private, and make_unique could not
  // convert to it.
  return std::make_unique<clHvoSocket>(static_cast<IClientSocketEventDelegate&>(*this));
}

void cNet::connectToMaster() {
  // The player's answer to the box starts the next login.
  if (listener_->disconnectPopupIsOpen()) return;
  // Otherwise a race from an earlier attempt could still deliver its gateway into this login.
  gatewayRace_->cancel();
  masterSocket_ = makeSocket();
  const eSNSTYPE platform = platform_->platform();
  if (platform == eSNSTYPE::None) return listener_->changeScene(SCENE::Intro);

  const bool chatApp = platform == eSNSTYPE::ChatApp;
  const std::string& host = chatApp ? getTkMasterIP() : getJvMasterIP();
  const int port = chatApp ? getTkMasterPort() : getJvMasterPort();
  const bool connected = masterSocket_->Connect(host, port);
  // Without gateways a failure is final and shows the box. With them, a failed connection or
  // forwarding request starts the race instead, and the empty masterSocket_ is what lets
  // updatePorcessPacket() look for its outcome.
  if (!global().getUseHvo()) {
    if (!connected) ShowMessageBoxDisconnect(DisconnectKind::ConnectFailed);
  } else if (!connected || !masterSocket_->SendHvoPacket(host, port)) {
    masterSocket_.reset();
    CreateHvoThread(platform);
  }
}

void cNet::CreateHvoThread(eSNSTYPE platform) {
  std::vector<Gateway> gateways;
  // Only enabled gateways of the player's platform run. If none is left, the race is decided at
  // once and the next pump reports a failed connection, provided no game server is connected.
  for (const _stHvoDomain& domain : global().gateways()) {
    if (domain.enabled && static_cast<eSNSTYPE>(domain.platform) == platform) {
      gateways.push_back({domain.host.str(), domain.port});
    }
  }
  gatewayRace_->start(std::move(gateways), settings().gatewayPort);
}

void cNet::ReconnectMaster() {
  // Taking the winner also ends the race, so the pump comes here once for each race, whether or
  // not the gateway then connects.
  if (const auto gateway = gatewayRace_->takeWinner()) {
    masterSocket_ = makeSocket();
    if (masterSocket_->Connect(gateway->host, gateway->port)) return;
  }
  ShowMessageBoxDisconnect(DisconnectKind::ConnectFailed);
}

void cNet::connectToGameServer(std::string_view host, std::uint16_t port) {
  // An existing socket is used again, since Connect() closes its earlier connection first.
  if (!gameSocket_) gameSocket_ = makeSocket();
  if (!gameSocket_->Connect(host, port)) return ShowMessageBoxDisconnect(DisconnectKind::ConnectFailed);
  if (global().getUseHvo()) gameSocket_->SendHvoPacket(host, port);
}

void cNet::closeSocket(std::unique_ptr<clHvoSocket>& socket) {
  // Both connections share these two times, so closing either one resets them for the other as
  // well.
  setRecvTime(0);
  setSendTime(0);
  socket.reset();
}

void cNet::closeMasterServerSocket() {
  gatewayRace_->cancel();  // or its outcome would reach a player who has left the login
  closeSocket(masterSocket_);
}

void cNet::closeGameServerSocket() {
  friendUpload_.clear();  // the next connection has not logged in
  *awaited_ = {};
  closeSocket(gameSocket_);
}

void cNet::hangUp() {
  closeMasterServerSocket();
  closeGameServerSocket();
  // The queue holds packets of both connections without telling them apart, so it is emptied only
  // here, where both are closed.
  received_->clear();
}

bool cNet::checkMasterScoket() const { return masterSocket_ && masterSocket_->isConnected(); }

bool cNet::checkServerScoket() const { return gameSocket_ && gameSocket_->isConnected(); }

void cNet::startPacketProcess() { Scheduler::shared().schedule(this, &cNet::updatePorcessPacket); }

void cNet::stopPacketProcess() { Scheduler::shared().unschedule(this, &cNet::updatePorcessPacket); }

void cNet::updatePorcessPacket() {
  // A race counts only while there is no master socket and no connected game server. This comes
  // first so that a new master socket is already updated in the same frame.
  if (!masterSocket_ && !checkServerScoket() && gatewayRace_->decided()) ReconnectMaster();
  if (masterSocket_) masterSocket_->Update();
  if (gameSocket_) gameSocket_->Update();
  processPacketCallback();
}

bool cNet::OnCompletePacket(clClientSocket&, Bytes packet) { return recvPacket(packet); }

bool cNet::recvPacket(Bytes packet) {
  // False goes back to the socket, which keeps the packet and offers it again later; the times
  // change only for a packet that was taken.
  if (!received_->push(packet)) return false;
  setRecvTime(Clock::epochSeconds());
  setSendTime(getRecvTime());
  return true;
}

bool cNet::hasPackets() const { return !received_->empty(); }

void cNet::processPacketCallback() {
  // Normally handles one packet a frame. While the game runs unseen it goes on until the queue is
  // empty.
  do {
    auto packet = received_->pop();
    if (!packet) return;
    processPacket(*packet);
  } while (stateHooks().gameRunsUnseen());
}

void cNet::processPacket(Packet& packet) {
  // An awaited answer hides the indicator whatever its id. Any other packet does so only by range:
  // 4100 hides it, 3999 leaves it.
  awaited_->answer(packet) ? HideIndicator() : HideIndicator(packet.id());
  // Any packet stops the timer, even one that answers something else.
  stopTimeOutProcess();
  m_RcvPacketSizeSum += received_->lastSize();
  listener_->onPacket(packet);
}

void cNet::sendToMasterPacket(const CCommMsg& message) {
  // A message that could not be built is dropped before it touches the timer, the indicator or the
  // byte count.
  if (!message.good()) return;
  beginRequest(idOf(message));
  if (!masterSocket_) return;
  m_SndPacketSizeSum += message.GetTotalSize();
  masterSocket_->SendData(message.bytes());
}

void cNet::sendToGamePacket(const CCommMsg& message) {
  if (!message.good()) return;
  beginRequest(idOf(message));
  if (!gameSocket_) return;
  // Shown only once there is a socket to send through, and before sending, so that the check below
  // can take it back.
  ShowIndicator(idOf(message));
  m_SndPacketSizeSum += message.GetTotalSize();
  gameSocket_->SendData(message.bytes());
  // If the connection is gone after the send, no answer will come, so the wait ends now and not
  // after fifteen seconds.
  if (!gameSocket_->isConnected()) {
    stopTimeOutProcess();
    HideIndicator();
  }
}

void cNet::beginRequest(MessageId id) {
  // A heartbeat answer expects no reply, and must not restart the timer of a request that is still
  // waiting.
  if (id != MessageId::HeartbeatAnswer) startTimeOutProcess();
}

void cNet::ShowIndicator(MessageId request) {
  if (kAwaitedRequests.contains(request)) listener_->showBusyIndicator(true);
}

void cNet::HideIndicator() { listener_->showBusyIndicator(false); }

void cNet::HideIndicator(MessageId reply) {
  if (kAwaitedAnswers.contains(reply)) HideIndicator();
}

void cNet::drawLine() {
  awaited_->markLine();
  SendCS_HEARTBEAT();
}

bool cNet::isBeforeLine() const { return awaited_->isBeforeLine(); }

// The time runs from the latest request: with one at second 0 and another at second 10, it is up
// at second 25, unless a packet comes first.
void cNet::startTimeOutProcess() {
  stopTimeOutProcess();  // a timer that runs would go on from where it is
  Scheduler::shared().schedule(this, &cNet::timeoutPacket, kRequestTimeoutSeconds);
}

void cNet::stopTimeOutProcess() { Scheduler::shared().unschedule(this, &cNet::timeoutPacket); }

// The player gets the screen back; no request is repeated and no connection closed.
void cNet::timeoutPacket() { HideIndicator(); }

}  // namespace quenza
