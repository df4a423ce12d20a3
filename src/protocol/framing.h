// The two directions of a connection between plain packets and the byte stream. Client and server share them.
#pragma once

#include <optional>

#include "protocol/msg_buffer.h"
#include "protocol/stream_buf.h"

namespace quenza {

// Cuts received bytes into packets, which are still scrambled.
class PacketFramer {
 public:
  CStreamBuf& input() { return input_; }

  // The next whole packet, valid until more input is added. Bytes that begin no scrambled packet are skipped.
  std::optional<Bytes> next();
  // The peer announced a packet that can never be received; the connection has to be closed.
  bool overflowed() const { return overflowed_; }

 private:
  bool skipToMagic();

  CStreamBuf input_{kMaxWirePacketSize};
  bool overflowed_ = false;
};

// Compresses, numbers and scrambles outgoing packets.
class PacketSealer {
 public:
  static constexpr std::size_t kSendBufferSize = 655'360;

  // Appends the wire form of a plain packet to the output. False when there is no room for it.
  bool add(Bytes packet);
  CStreamBuf& output() { return output_; }

 private:
  MutableBytes wireCopy(Bytes packet);

  CStreamBuf output_{kSendBufferSize};
  CBufferUnit slot_;
  std::uint16_t sequence_ = 0;
};

}  // namespace quenza
