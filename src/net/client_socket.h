// A TCP connection to one server that never holds up a frame once it is made.
#pragma once

#include <memory>
#include <string_view>

#include "net/socket_delegate.h"
#include "protocol/wire_header.h"

namespace quenza {

class clClientSocket {
 public:
  explicit clClientSocket(IClientSocketEventDelegate& delegate);
  clClientSocket(const clClientSocket&) = delete;
  clClientSocket& operator=(const clClientSocket&) = delete;
  ~clClientSocket();

  // Waits for up to three seconds once the host's name is looked up, which takes as long as the system lets it.
  // An earlier connection is closed first.
  bool Connect(std::string_view host, std::uint16_t port);
  void Close(bool notify = false);
  bool isConnected() const { return streams_ != nullptr; }

  // Once a frame: sends what is still waiting, receives once and reports every whole packet. What the owner has no room
  // for waits, and the rest in the system's buffer with it.
  void Update();
  // Compresses, numbers, scrambles and sends a plain packet.
  void SendData(Bytes packet);

  // Spare: whether bytes wait in either direction.
  bool CheckUseBuffer() const;

 protected:
  // The number of bytes that the system took.
  std::size_t sendRaw(Bytes bytes) const;

 private:
  struct Streams;

  bool fail(_ERROR error);
  void CloseSocket();
  void Send();
  void OnReceive();
  // False when the owner has no room for the next packet.
  bool PacketProc();

  IClientSocketEventDelegate& delegate_;
  int descriptor_ = -1;
  std::unique_ptr<Streams> streams_;
};

// A socket that can introduce itself to the connection gateway.
class clHvoSocket : public clClientSocket {
 public:
  using clClientSocket::clClientSocket;

  // Asks the gateway to forward the connection. It goes out as plain text, ahead of any packet.
  bool SendHvoPacket(std::string_view host, int port);
};

}  // namespace quenza
