#include "net/packet_queue.h"

#include <algorithm>

namespace quenza {

std::size_t RingBuffer::Write(Bytes source) {
  const std::size_t count = std::min(source.size(), GetWriteAvail());
  const std::size_t position = (readPosition_ + held_) % GetSize();
  const std::size_t beforeWrap = std::min(count, GetSize() - position);
  std::copy_n(source.data(), beforeWrap, bytes_.data() + position);
  std::copy_n(source.data() + beforeWrap, count - beforeWrap, bytes_.data());
  held_ += count;
  return count;
}

std::size_t RingBuffer::Read(MutableBytes destination) {
  const std::size_t count = std::min(destination.size(), held_);
  const std::size_t beforeWrap = std::min(count, GetSize() - readPosition_);
  std::copy_n(bytes_.data() + readPosition_, beforeWrap, destination.data());
  std::copy_n(bytes_.data(), count - beforeWrap, destination.data() + beforeWrap);
  held_ -= count;
  // Starting over whenever the ring runs dry keeps ordinary traffic within a few cached pages.
  readPosition_ = held_ == 0 ? 0 : (readPosition_ + count) % GetSize();
  return count;
}

bool PacketQueue::push(Bytes packet) { return packet.size() <= ring_.GetWriteAvail() && ring_.Write(packet) > 0; }

std::optional<Packet> PacketQueue::pop() {
  const MutableBytes buffer = assembly_;
  if (ring_.Read(buffer.first(kHeaderSize)) == 0) return std::nullopt;
  const auto info = CCommMsg::CheckInfo(buffer);
  if (!info) return std::nullopt;
  // The payload is taken out even for a bad id, or it would be mistaken for the next header.
  lastSize_ = kHeaderSize + ring_.Read(buffer.subspan(kHeaderSize, info->length));
  if (toNumber(info->id) <= 0) return std::nullopt;
  return Packet(info->id, buffer);
}

}  // namespace quenza
