#include "server/listener.h"

#include <asio/io_context.hpp>
#include <asio/ip/tcp.hpp>
#include <list>

#include "base/log.h"
#include "protocol/framing.h"

namespace quenza::server {
namespace {

using asio::ip::tcp;

class Session : public Connection {
 public:
  Session(Peer peer, tcp::socket socket) : Connection(peer), socket_(std::move(socket)) {
    std::error_code ignored;  // a socket that is already dead shows that on its first read
    socket_.non_blocking(true, ignored);
    socket_.set_option(tcp::no_delay(true), ignored);
  }

  bool isOpen() const { return socket_.is_open(); }

  void close() override {
    std::error_code ignored;
    socket_.close(ignored);
  }

  void send(const Message& message) override {
    if (!isOpen() || message.bytes().empty()) return;
    if (sealer_.add(message.bytes())) return flush();
    logWarning("Practice server: closing a connection that has stopped reading");
    close();
  }

  void poll(const Listener::Events& events, MutableBytes scratch) {
    flush();
    receive();
    while (isOpen()) {
      const auto wire = framer_.next();
      if (!wire) break;
      std::copy(wire->begin(), wire->end(), scratch.begin());
      Packet packet(CCommMsg::CheckInfo(*wire)->id, scratch);
      events.onRequest(*this, packet);
    }
    if (framer_.overflowed()) close();
  }

 private:
  void flush() {
    const Bytes waiting = sealer_.output().data();
    if (waiting.empty()) return;
    std::error_code error;  // a broken connection is noticed by receive(), after its last requests were read
    sealer_.output().DelData(socket_.write_some(asio::buffer(waiting.data(), waiting.size()), error));
  }

  void receive() {
    const MutableBytes room = framer_.input().freeSpace();
    std::error_code error;
    framer_.input().AddUsedSize(socket_.read_some(asio::buffer(room.data(), room.size()), error));
    if (error && error != asio::error::would_block) close();
  }

  tcp::socket socket_;
  PacketFramer framer_;
  PacketSealer sealer_;
};

}  // namespace

struct Listener::Sockets {
  asio::io_context context;
  tcp::acceptor acceptor{context, {asio::ip::make_address(kLoopbackHost), 0}};
  std::list<Session> sessions;
  std::vector<std::uint8_t> scratch = std::vector<std::uint8_t>(kMaxPacketSize);
};

Listener::Listener(Connection::Peer peer, Message hello)
    : peer_(peer), hello_(std::move(hello)), sockets_(std::make_unique<Sockets>()) {
  sockets_->acceptor.non_blocking(true);
}

Listener::~Listener() = default;

std::uint16_t Listener::port() const { return sockets_->acceptor.local_endpoint().port(); }

void Listener::poll(const Events& events) {
  accept();
  auto& sessions = sockets_->sessions;
  for (auto session = sessions.begin(); session != sessions.end();) {
    session->poll(events, sockets_->scratch);
    if (session->isOpen()) {
      ++session;
    } else {
      events.onClosed(*session);
      session = sessions.erase(session);
    }
  }
}

void Listener::accept() {
  for (;;) {
    std::error_code error;
    tcp::socket socket = sockets_->acceptor.accept(error);
    if (error) return;
    sockets_->sessions.emplace_back(peer_, std::move(socket)).send(hello_);
  }
}

void Listener::closeConnections() {
  for (Session& session : sockets_->sessions) session.close();
}

}  // namespace quenza::server
