/*
 * Serves clients on a loopback port without threads or callbacks of its own: all network work
 * happens when the owner calls in, mainly through poll(), and no socket blocks. A poll accepts
 * newcomers, then lets each session send what is due, read what has arrived and hand over its
 * requests. Requests and answers each pass through a Transit, which holds them back for half the
 * round trip of the line.
 */
#include "server/listener.h"

#include <asio/io_context.hpp>
#include <asio/ip/tcp.hpp>
#include <deque>
#include <list>

#include "base/clock.h"
#include "base/log.h"
#include "protocol/framing.h"

namespace quenza::server {
namespace {

using asio::ip::tcp;

// Messages in one direction of the line.
class Transit {
 public:
  explicit Transit(const Line& line) : line_(line) {}

  // The due time is fixed on entry: a round trip of 200 ms makes it 100 ms from now, whatever the
  // line is set to later.
  void add(Message message) { messages_.push_back({Clock::nowMs() + line_.roundTripMs / 2, std::move(message)}); }

  bool empty() const { return messages_.empty(); }
  // The oldest message, once its time has come. None overtakes another.
  std::optional<Message> next() {
    if (messages_.empty() || messages_.front().due > Clock::nowMs()) return std::nullopt;
    Message message = std::move(messages_.front().message);
    messages_.pop_front();
    return message;
  }

 private:
  struct Travelling {
    std::int64_t due;
    Message message;
  };

  const Line& line_;
  std::deque<Travelling> messages_;
};

class Session : public Connection {
 public:
  Session(Peer peer, tcp::socket socket, Line& line)
      : Connection(peer), socket_(std::move(socket)), line_(line), requests_(line), answers_(line) {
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
    // The order matters: loses() uses up its entry, so it is asked only for a message that would
    // otherwise be sent.
    if (!isOpen() || message.bytes().empty() || line_.loses(message.id())) return;
    answers_.add(message);
    flush();
  }

  void poll(const Listener::Events& events, MutableBytes scratch) {
    // Answers held back by the line become due between calls to send(), so each poll has to look
    // for them.
    flush();
    receive(scratch);
    // Checked before every request, since the handler may close this connection.
    while (isOpen()) {
      const auto request = requests_.next();
      if (!request) break;
      events.onRequest(*this, *request);
    }
    // When the client has hung up, its delayed requests are still delivered before the session
    // closes.
    if (ended_ && requests_.empty()) close();
  }

 private:
  void flush() {
    while (const auto answer = answers_.next()) {
      if (sealer_.add(answer->bytes())) continue;
      logWarning("Practice server: closing a connection that has stopped reading");
      return close();
    }
    const Bytes waiting = sealer_.output().data();
    if (waiting.empty()) return;
    std::error_code error;  // a broken connection is noticed by receive()
    // The socket may accept only part of the bytes, or none. Just the number written is removed,
    // and the rest waits for the next flush.
    sealer_.output().DelData(socket_.write_some(asio::buffer(waiting.data(), waiting.size()), error));
  }

  void receive(MutableBytes scratch) {
    const MutableBytes room = framer_.input().freeSpace();
    std::error_code error;
    framer_.input().AddUsedSize(socket_.read_some(asio::buffer(room.data(), room.size()), error));
    // would_block only means that nothing has arrived yet; any other error, the end of the stream
    // included, ends the session.
    ended_ = error && error != asio::error::would_block;
    while (const auto wire = framer_.next()) {
      // The scratch buffer must have room for a whole packet, which is why Sockets gives it
      // kMaxPacketSize bytes.
      std::copy(wire->begin(), wire->end(), scratch.begin());
      requests_.add(Message(Packet(CCommMsg::CheckInfo(*wire)->id, scratch).plainBytes()));
    }
    if (framer_.overflowed()) close();
  }

  tcp::socket socket_;
  Line& line_;
  PacketFramer framer_;
  PacketSealer sealer_;
  Transit requests_;
  Transit answers_;
  bool ended_ = false;  // by the client, whose last requests may still be on their way
};

}  // namespace

struct Listener::Sockets {
  // Declared first and therefore destroyed last, because the acceptor and the sessions' sockets
  // depend on it.
  asio::io_context context;
  // Port 0 lets the system choose a free one, which port() then reports.
  tcp::acceptor acceptor{context, {asio::ip::make_address(kLoopbackHost), 0}};
  std::list<Session> sessions;
  // One buffer serves all sessions, as they are polled one after another.
  std::vector<std::uint8_t> scratch = std::vector<std::uint8_t>(kMaxPacketSize);
};

Listener::Listener(Connection::Peer peer, Message hello, Line& line)
    : peer_(peer), hello_(std::move(hello)), line_(line), sockets_(std::make_unique<Sockets>()) {
  // Without this, accept() would block when nobody is waiting; now it gets an error, which ends
  // its loop.
  sockets_->acceptor.non_blocking(true);
}

// Defined here, where Sockets is a complete type, as the unique_ptr needs for deleting it.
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
      // Reported before the erase, while the session still exists.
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
    // The choice of line is made once, on accepting, and the session keeps its reference to it for
    // good.
    sockets_->sessions.emplace_back(peer_, std::move(socket), line_.sparesNewConnections ? perfectLine_ : line_)
        .send(hello_);
  }
}

void Listener::closeConnections() {
  // Closes the sockets only; the next poll() reports the sessions as closed and removes them.
  for (Session& session : sockets_->sessions) session.close();
}

}  // namespace quenza::server
