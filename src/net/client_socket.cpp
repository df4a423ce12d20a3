/*
 * Runs one TCP connection from the frame loop. Connect() waits for the connection to open, and
 * from then on sending and receiving do not block. Update() sends what is pending, offers buffered
 * packets to the delegate and reads more once these are taken. SendData() queues a packet and
 * tries to send it right away. Both buffers live in Streams, which exists while connected, so
 * after a call to the delegate the connection has to be checked again before they are used.
 */
#include "net/client_socket.h"

#include <fcntl.h>
#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>

#include "base/clock.h"
#include "base/log.h"
#include "protocol/framing.h"
#include "protocol/record.h"

namespace quenza {
namespace {

constexpr int kConnectTimeoutMs = 3000;
constexpr std::size_t kForwardHeaderCapacity = 256;

std::optional<sockaddr_in> resolve(std::string_view host, std::uint16_t port) {
  const addrinfo hints{.ai_family = AF_INET, .ai_socktype = SOCK_STREAM};
  addrinfo* found = nullptr;
  if (getaddrinfo(std::string(host).c_str(), nullptr, &hints, &found) != 0) return std::nullopt;
  sockaddr_in address{};
  // The hints ask for IPv4, so the first result fits a sockaddr_in. It is copied before the list
  // is freed.
  std::memcpy(&address, found->ai_addr, sizeof address);
  freeaddrinfo(found);
  address.sin_port = htons(port);
  return address;
}

std::optional<_ERROR> awaitConnection(int descriptor) {
  const std::int64_t deadline = Clock::realMs() + kConnectTimeoutMs;
  pollfd watch{.fd = descriptor, .events = POLLIN | POLLOUT};
  int ready = 0;
  do {
    // A signal interrupts poll(), which then goes on with the time left: 1800 ms after the first
    // 1200. A negative timeout would wait forever, hence the lower limit of 0.
    ready = poll(&watch, 1, static_cast<int>(std::max<std::int64_t>(deadline - Clock::realMs(), 0)));
  } while (ready < 0 && errno == EINTR);
  if (ready == 0) return _ERROR::TimedOut;
  if (ready < 0) return _ERROR::NotReady;

  int pending = 0;
  socklen_t size = sizeof pending;
  // A failed connection also wakes poll(), so SO_ERROR has to tell failure from success.
  if (getsockopt(descriptor, SOL_SOCKET, SO_ERROR, &pending, &size) != 0 || pending != 0) return _ERROR::Refused;
  return std::nullopt;
}

// The descriptor stays non-blocking, so that a server which stops reading cannot freeze the frame loop.
std::optional<_ERROR> connectTo(int descriptor, const sockaddr_in& address) {
  const int flags = fcntl(descriptor, F_GETFL);
  if (flags < 0) return _ERROR::ReadFlags;
  if (fcntl(descriptor, F_SETFL, flags | O_NONBLOCK) < 0) return _ERROR::SetNonBlocking;
  const int noDelay = 1;  // requests are small and each is awaited
  setsockopt(descriptor, IPPROTO_TCP, TCP_NODELAY, &noDelay, sizeof noDelay);

  if (connect(descriptor, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0) return std::nullopt;
  // EINPROGRESS is the usual result on a non-blocking socket and means that the connection is
  // still being made.
  return errno == EINPROGRESS ? awaitConnection(descriptor) : _ERROR::Connect;
}

}  // namespace

struct clClientSocket::Streams {
  PacketFramer framer;
  std::optional<Bytes> refused;  // by the owner; it stays valid until more is received
  PacketSealer sealer;
};

clClientSocket::clClientSocket(IClientSocketEventDelegate& delegate) : delegate_(delegate) {}

clClientSocket::~clClientSocket() { Close(); }

bool clClientSocket::CheckUseBuffer() const {
  // True while received or outgoing bytes are still buffered, and false without a connection.
  return streams_ && !(streams_->framer.input().empty() && streams_->sealer.output().empty());
}

bool clClientSocket::Connect(std::string_view host, std::uint16_t port) {
  Close();
  const auto address = resolve(host, port);
  // An unresolved host just returns false; the failures below also reach OnError().
  if (!address) return false;
  descriptor_ = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  if (descriptor_ < 0) return fail(_ERROR::CreateSocket);
  if (const auto error = connectTo(descriptor_, *address)) return fail(*error);

  streams_ = std::make_unique<Streams>();
  delegate_.OnConnect(*this);
  return true;
}

bool clClientSocket::fail(_ERROR error) {
  // Closes first, so that the delegate is told about a socket that is already closed.
  Close();
  delegate_.OnError(*this, error);
  return false;
}

void clClientSocket::CloseSocket() {
  if (descriptor_ >= 0) close(descriptor_);
  // Lets a second call pass without closing a descriptor number that may since belong to something
  // else.
  descriptor_ = -1;
  streams_.reset();
}

void clClientSocket::Close(bool notify) {
  CloseSocket();
  if (notify) delegate_.OnDisConnect(*this);
}

void clClientSocket::Update() {
  if (!isConnected()) return;
  Send();
  // Reads more only after everything complete has been taken. Until then the unread bytes stay
  // with the system.
  if (PacketProc()) OnReceive();
}

void clClientSocket::OnReceive() {
  CStreamBuf& input = streams_->framer.input();
  const MutableBytes room = input.freeSpace();
  const ssize_t received = recv(descriptor_, room.data(), room.size(), 0);
  // Nothing has arrived yet, or a signal interrupted the call; the next frame tries again.
  if (received < 0 && (errno == EAGAIN || errno == EINTR)) return;
  if (received <= 0) {
    // The end of the stream is there in every frame from now on.
    if (!delegate_.hasPackets()) Close(true);
    return;
  }
  input.AddUsedSize(received);
  // Hands over at once the packets that these bytes complete.
  PacketProc();
}

bool clClientSocket::PacketProc() {
  for (;;) {
    // A refused packet is offered again before newer ones, which keeps their order.
    auto packet = std::exchange(streams_->refused, std::nullopt);
    if (!packet) packet = streams_->framer.next();
    if (!packet) break;
    const bool taken = delegate_.OnCompletePacket(*this, *packet);
    // The delegate may have closed the socket, which destroys streams_. This has to be checked
    // before the refused packet is stored there.
    if (!isConnected()) return false;
    if (taken) continue;
    streams_->refused = packet;
    return false;
  }
  if (!streams_->framer.overflowed()) return true;
  // As at the end of the stream, closing waits until the delegate has dealt with the packets it
  // holds.
  if (delegate_.hasPackets()) return false;
  logWarning("Closing a connection that announced an oversized packet");
  Close(true);
  return false;
}

void clClientSocket::SendData(Bytes packet) {
  if (!isConnected() || packet.empty()) return;
  // A packet that does not fit is dropped, while those queued before it are still sent.
  if (!streams_->sealer.add(packet)) {
    logWarning("Dropped request {}: the send buffer is full", +WireHeader::of(packet).id);
  }
  Send();
}

void clClientSocket::Send() {
  CStreamBuf& output = streams_->sealer.output();
  // The system may take just a part: of 1000 bytes it may accept 300, and the other 700 wait for
  // the next call.
  if (!output.empty()) output.DelData(sendRaw(output.data()));
}

std::size_t clClientSocket::sendRaw(Bytes bytes) const {
  // MSG_NOSIGNAL turns a broken connection into an error instead of a signal that could end the
  // process. Errors count as 0 bytes, so the output is kept.
  return std::max<ssize_t>(send(descriptor_, bytes.data(), bytes.size(), MSG_NOSIGNAL), 0);
}

bool clHvoSocket::SendHvoPacket(std::string_view host, int port) {
  // The host comes from a server, and must not be able to add lines of its own.
  if (host.find_first_of("\r\n") != std::string_view::npos) return false;
  const std::string text = fmt::format("hvo_17_forward\r\nHost: {}: {}\r\n\r\n", host, port);
  // Goes out directly, past the sealer. Nothing keeps the rest of a partial send, so that counts
  // as a failure, as does a text of 256 bytes or more.
  return text.size() < kForwardHeaderCapacity && sendRaw(bytesOf(text.data(), text.size())) == text.size();
}

}  // namespace quenza
