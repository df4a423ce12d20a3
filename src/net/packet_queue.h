// Received packets, still scrambled, waiting for their frame.
#pragma once

#include <optional>
#include <vector>

#include "protocol/packet.h"

namespace quenza {

class RingBuffer {
 public:
  explicit RingBuffer(std::size_t size) : bytes_(size) {}

  // Both move as many bytes as they can and return that number.
  std::size_t Write(Bytes source);
  std::size_t Read(MutableBytes destination);

  std::size_t GetSize() const { return bytes_.size(); }
  std::size_t GetReadAvail() const { return held_; }
  std::size_t GetWriteAvail() const { return GetSize() - held_; }

  void Empty() { *this = RingBuffer(GetSize()); }

 private:
  std::vector<std::uint8_t> bytes_;
  std::size_t readPosition_ = 0;
  std::size_t held_ = 0;
};

class PacketQueue {
 public:
  // Takes a whole packet from the framer. False when there is no room for it.
  bool push(Bytes packet);
  bool empty() const { return ring_.GetReadAvail() == 0; }
  void clear() { ring_.Empty(); }
  // The oldest packet, valid until the next call. Nothing when there is none, or when it has no valid id.
  std::optional<Packet> pop();
  // On the wire, with the header, of the packet popped last.
  std::size_t lastSize() const { return lastSize_; }

 private:
  RingBuffer ring_{kMaxPacketSize};
  std::vector<std::uint8_t> assembly_ = std::vector<std::uint8_t>(kMaxPacketSize);
  std::size_t lastSize_ = 0;
};

}  // namespace quenza
