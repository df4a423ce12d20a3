// cNet on a stepped stage, with a listener that takes notes and a server made of a bare socket.
#pragma once

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include "net/net.h"
#include "net/static_scheduler.h"
#include "tests/support/state_fixture.h"
#include "tests/support/wire_bytes.h"

namespace quenza {

inline constexpr auto kHost = "127.0.0.1";

// Holds the listening socket for its whole life and at most one client connection, with -1
// standing for none.
class RawServer {
 public:
  // One that does not listen keeps its port and refuses every connection.
  explicit RawServer(bool listening = true) {
    // The port is left zero so that the kernel picks a free one, which getsockname then reads
    // back.
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    EXPECT_EQ(bind(listener_, reinterpret_cast<sockaddr*>(&address), size), 0);
    getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
    if (listening) listen(listener_, 8);
  }
  ~RawServer() {
    hangUp();
    close(listener_);
  }

  // The old client is closed first, so only the newest connection is served. The wait ends after
  // five seconds, so a connection that never comes fails the test instead of hanging it.
  void accept() {
    hangUp();
    pollfd waiting{.fd = listener_, .events = POLLIN};
    ASSERT_EQ(poll(&waiting, 1, 5000), 1);
    // The client socket must not block, or read would hang whenever nothing has arrived.
    client_ = accept4(listener_, nullptr, nullptr, SOCK_NONBLOCK);
    const int yes = 1;
    setsockopt(client_, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
  }
  // Leaving -1 behind keeps a second call from closing a descriptor number that has since been
  // given to something else.
  void hangUp() { close(std::exchange(client_, -1)); }

  // Both move what can be moved without waiting.
  std::size_t write(Bytes bytes) {
    // MSG_NOSIGNAL turns a write to a closed peer into an error instead of a SIGPIPE that would
    // end the test run. An error and a full send buffer both count as 0 bytes.
    return std::max<ssize_t>(send(client_, bytes.data(), bytes.size(), MSG_NOSIGNAL), 0);
  }
  ByteVector read() {
    ByteVector bytes(100'000);
    bytes.resize(std::max<ssize_t>(recv(client_, bytes.data(), bytes.size(), 0), 0));
    return bytes;
  }

  // Takes one read's worth of bytes, up to 100,000, and returns the whole messages in it. The
  // start of an unfinished one stays in framer_ for the next call.
  std::vector<Message> requests() {
    framer_.input().AddData(read());
    std::vector<Message> messages;
    while (const auto wire = framer_.next()) {
      ByteVector buffer(wire->begin(), wire->end());
      buffer.resize(kMaxPacketSize);
      messages.emplace_back(Packet(CCommMsg::CheckInfo(buffer)->id, buffer).plainBytes());
    }
    return messages;
  }

  std::uint16_t port = 0;

 private:
  int listener_ = socket(AF_INET, SOCK_STREAM, 0);
  int client_ = -1;
  PacketFramer framer_;
};

struct NotingListener : NetListener {
  void onPacket(Packet& packet) override { messages.emplace_back(packet.plainBytes()); }
  void showBusyIndicator(bool show) override { busy = show; }
  void showDisconnectPopup(const DisconnectNotice& notice) override { popups.push_back(notice); }
  void showErrorBox(std::string_view body, std::string_view) override { events.emplace_back(body); }
  SCENE currentScene() const override { return scene; }
  void changeScene(SCENE next) override { scene = next; }
  void endCurrentScene() override { events.push_back("end scene"); }
  void closeChatKeyboard() override { events.push_back("close keyboard"); }
  void onTutorialAlreadyDone() override { events.push_back("tutorial done"); }

  std::vector<Message> messages;
  std::vector<DisconnectNotice> popups;
  std::vector<std::string> events;
  SCENE scene = SCENE::Lobby;
  bool busy = false;
};

struct FakePlatform : PlatformSession {
  eSNSTYPE platform() const override { return current; }
  bool checkTokens() override { return tokensGood; }
  PlatformTokens tokens(eSNSTYPE of) const override {
    // Everything but Messenger, None included, gets a second token of 300 characters, longer than
    // its field on the wire, so that cutting shows.
    return of == eSNSTYPE::Messenger ? PlatformTokens{"M", "P"} : PlatformTokens{"C", std::string(300, 'R')};
  }
  std::string pfKey() const override { return "K"; }

  eSNSTYPE current = eSNSTYPE::Messenger;
  bool tokensGood = true;
};

class NetFixture : public StateFixture {
 protected:
  NetFixture() {
    net.setListener(&listener);
    net.setPlatformSession(&platform);
    net.startPacketProcess();
  }
  ~NetFixture() override {
    // The members are destroyed after this body, so cNet goes while the listener and platform it
    // was given pointers to still exist.
    cStaticScheduler::purgeSharedClass();
    cNet::purgeSharedClass();
    vxSetNetworkStatus(NetworkStatus::Wifi);
  }

  void connect() {
    net.connectToGameServer(kHost, server.port);
    server.accept();
  }

  // For what takes real time: other threads, and the kernel's flow control.
  bool stepUntil(const std::function<bool()>& done) {
    // Each pass sleeps for a millisecond, so giving up takes at least ten seconds. The condition
    // is asked once more at the end, so it must bear repeated calls.
    for (int tries = 0; tries < 10'000 && !done(); ++tries) {
      step();
      usleep(1000);
    }
    return done();
  }

  NotingListener listener;
  FakePlatform platform;
  RawServer server;
  cNet& net = *cNet::sharedClass();
};

}  // namespace quenza
