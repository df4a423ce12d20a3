/*
 * Cuts a received stream into scrambled packets, and turns plain packets into their wire form for
 * sending. On the way in, next searches for the magic and waits until the announced length has
 * arrived. On the way out, add compresses in a reusable slot, then numbers and scrambles, and
 * appends the result to the output.
 */
#include "protocol/framing.h"

#include <algorithm>

#include "protocol/comm_msg.h"

namespace quenza {

std::optional<Bytes> PacketFramer::next() {
  while (skipToMagic()) {
    const Bytes held = input_.data();
    const auto info = CCommMsg::CheckInfo(held);
    if (!info) {
      input_.DelData(kHeaderSize);
      continue;
    }
    // An incomplete packet stays in the input, so the next call reads its header again and sets
    // this flag anew.
    overflowed_ = info->length > kMaxWirePacketSize - kHeaderSize;
    if (info->length > held.size() - kHeaderSize) break;
    input_.DelData(kHeaderSize + info->length);
    return held.first(kHeaderSize + info->length);
  }
  return std::nullopt;
}

// True when the input now begins with the magic and holds a whole header.
bool PacketFramer::skipToMagic() {
  const Bytes held = input_.data();
  if (held.size() < kHeaderSize) return false;
  const auto magic = std::search(held.begin(), held.end(), kWireMagic.begin(), kWireMagic.end());
  const auto offset = static_cast<std::size_t>(magic - held.begin());
  // Without a magic the last kHeaderSize bytes stay, since one may begin among them and be
  // completed by later input.
  const std::size_t lastHeaderOffset = held.size() - kHeaderSize;
  input_.DelData(std::min(offset, lastHeaderOffset));
  return offset <= lastHeaderOffset;
}

bool PacketSealer::add(Bytes packet) {
  const MutableBytes wire = wireCopy(packet);
  if (WireHeader header = WireHeader::of(wire); header.state != WireState::Scrambled) {
    // EncodeAll reads the key from the header, so it is written first. Keys start at 1 and wrap to
    // 0 after 65535.
    header.key = ++sequence_;
    header.writeTo(wire);
    CCommMsg::EncodeAll(wire);
  }
  return output_.AddData(wire);
}

MutableBytes PacketSealer::wireCopy(Bytes packet) {
  const MutableBytes slot = slot_.Prepare(packet.size()).first(packet.size());
  WireHeader header = WireHeader::of(packet);
  if (header.state == WireState::Plain && header.compression == kNotCompressed && CCommMsg::IsCompress(header.length)) {
    // Room for the payload alone, since compression is only worth while when it saves a header's length.
    if (const auto size = CCommMsg::CompressAll(packet, slot.first(header.length))) return slot.first(*size);
    header.compression = kCompressionDeclined;
  }
  // This also covers whatever a failed compression left in the slot. The header goes on last
  // because it may carry the declined mark.
  std::memcpy(slot.data(), packet.data(), packet.size());
  header.writeTo(slot);
  return slot;
}

}  // namespace quenza
