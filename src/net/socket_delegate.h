// What a client socket reports to its owner.
#pragma once

#include <cstdint>
#include <span>

namespace quenza {

class clClientSocket;

// Why connecting failed.
enum class _ERROR {
  CreateSocket = 0,
  ReadFlags = 1,
  SetNonBlocking = 2,
  Connect = 3,
  TimedOut = 4,
  Refused = 5,
  NotReady = 6,
};

class IClientSocketEventDelegate {
 public:
  virtual ~IClientSocketEventDelegate() = default;

  virtual void OnConnect(clClientSocket& socket) {}
  virtual void OnError(clClientSocket& socket, _ERROR error) {}
  // The packet is still scrambled, and valid during the call only. False, when there is no room for it, has it offered
  // again in the next frame.
  virtual bool OnCompletePacket(clClientSocket& socket, std::span<const std::uint8_t> packet) { return true; }
  // Whether packets still wait to be handled. A lost connection is not reported before.
  virtual bool hasPackets() const { return false; }
  // The socket is closed by now.
  virtual void OnDisConnect(clClientSocket& socket) {}
};

}  // namespace quenza
