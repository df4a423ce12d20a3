/*
 * Builds a message in a leased pool unit or reads one inside the caller's buffer, and converts
 * whole packets between plain and compressed form. Writing starts with SetHeader, after which
 * PushData extends the packet and its length together. Reading starts with GetHeader, and TakeData
 * then walks the payload with a cursor. Both starts clear what the object held. Bytes taken from a
 * received packet point into the caller's buffer, which has to outlive them.
 */
#include "protocol/comm_msg.h"

#include <array>

#include "protocol/util_zip.h"

namespace quenza {
namespace {

// A compressed payload begins with the size that it inflates to.
using InflatedSize = std::uint32_t;
constexpr std::size_t kStreamOffset = kHeaderSize + sizeof(InflatedSize);
constexpr std::size_t kInflateSlack = 116;  // by which a payload may exceed that size
constexpr std::uint8_t kZlibCompressed = CCommMsg::kZlibType * 10;

bool holdsWholePacket(Bytes buffer) {
  if (buffer.size() < kHeaderSize) return false;
  const WireHeader header = WireHeader::of(buffer);
  // The header is subtracted from the buffer, which the first check permits, so that a huge
  // announced length cannot wrap in a sum.
  return header.magic == kWireMagic && header.length <= buffer.size() - kHeaderSize;
}

}  // namespace

bool CCommMsg::SetHeader(MessageId id, std::size_t capacity) {
  ClearMember();
  unit_ = CMsgBuffer::messagePool().GetFreeBuf();
  if (!unit_) return false;
  packet_ = unit_->Prepare(capacity).first(kHeaderSize);
  WireHeader{.id = static_cast<std::uint16_t>(id)}.writeTo(packet_);
  return good_ = true;
}

void CCommMsg::PushData(Bytes field) {
  // A message opened by GetHeader holds no unit, so pushing to it does nothing.
  if (!unit_ || field.empty()) return;
  const std::size_t offset = packet_.size();
  const std::size_t size = offset + field.size();
  packet_ = unit_->Prepare(size).first(size);
  std::memcpy(packet_.data() + offset, field.data(), field.size());

  WireHeader header = WireHeader::of(packet_);
  header.length = static_cast<std::uint32_t>(size - kHeaderSize);
  header.writeTo(packet_);
}

bool CCommMsg::GetHeader(MutableBytes buffer) {
  ClearMember();
  if (!holdsWholePacket(buffer)) return false;
  const WireHeader header = WireHeader::of(buffer);
  // Scrambling goes on after compression, so it has to come off first. The length is read again
  // below because inflating changes it.
  if (header.state == WireState::Scrambled && !DecodeAll(buffer)) return false;
  if (header.compressed() && !DePressAll(buffer)) return false;
  packet_ = buffer.first(kHeaderSize + WireHeader::of(buffer).length);
  cursor_ = kHeaderSize;
  return good_ = true;
}

Bytes CCommMsg::TakeData(std::size_t size) {
  if (size > packet_.size() - cursor_) fail();
  if (!good_) return {};
  cursor_ += size;
  return packet_.subspan(cursor_ - size, size);
}

std::optional<std::size_t> CCommMsg::CompressAll(Bytes packet, MutableBytes destination) {
  const bool zlib = CompressReservedType == kZlibType || CompressReservedType / 10 == kZlibType;  // or as on the wire
  if (!zlib || destination.size() < kStreamOffset) return std::nullopt;
  WireHeader header = WireHeader::of(packet);
  const InflatedSize inflated = header.length;
  const auto streamSize = UtilCompress(destination.subspan(kStreamOffset), packet.subspan(kHeaderSize, inflated));
  if (!streamSize) return std::nullopt;

  header.compression = kZlibCompressed;
  // The length covers the size prefix too: 1000 bytes that compress to 300 travel as a payload of
  // 304, which begins with the number 1000.
  header.length = static_cast<std::uint32_t>(sizeof inflated + *streamSize);
  header.writeTo(destination);
  std::memcpy(destination.data() + kHeaderSize, &inflated, sizeof inflated);
  return kHeaderSize + header.length;
}

bool CCommMsg::DePressAll(MutableBytes buffer) {
  WireHeader header = WireHeader::of(buffer);
  InflatedSize announced = 0;
  if (header.length < sizeof announced) return false;
  std::memcpy(&announced, buffer.data() + kHeaderSize, sizeof announced);
  // The size is the peer's word, so it is bounded before anything is allocated for it.
  const std::size_t room = std::min(buffer.size(), kMaxPacketSize) - kHeaderSize;
  // With room for 5000 bytes, an announced 1000 gives 1116 and an announced four billion gives
  // 5000. The inner minimum comes first so that adding the slack cannot wrap a 32-bit size.
  const std::size_t capacity = std::min(std::min<std::size_t>(announced, room) + kInflateSlack, room);

  // Inflating needs a second unit, because output written straight into the buffer would run over
  // compressed bytes that are still to be read.
  const auto scratch = CMsgBuffer::messagePool().GetFreeBuf();
  if (!scratch) return false;
  const MutableBytes payload = scratch->Prepare(capacity).first(capacity);
  const auto inflated = UtilDecompress(payload, buffer.subspan(kStreamOffset, header.length - sizeof announced));
  if (!inflated) return false;

  header.compression = kNotCompressed;
  header.length = static_cast<std::uint32_t>(*inflated);
  header.writeTo(buffer);
  std::memcpy(buffer.data() + kHeaderSize, payload.data(), *inflated);
  return true;
}

// Spare operations.

void CCommMsg::PushVSTR(std::string_view text) {
  // The terminator is counted, so the longest text has 65534 bytes. The count goes low byte first:
  // 300 characters give 301, sent as 2d 01 in hex.
  if (text.size() >= UINT16_MAX) return fail();
  const std::size_t count = text.size() + 1;
  PushData(std::array{static_cast<std::uint8_t>(count), static_cast<std::uint8_t>(count >> 8)});
  PushData({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
  PushData(std::array<std::uint8_t, 1>{});
}

std::string_view CCommMsg::TakeVSTR() {
  const Bytes count = TakeData(sizeof(std::uint16_t));
  const Bytes field = good_ ? TakeData(count[0] | count[1] << 8) : Bytes();
  const std::string_view text(reinterpret_cast<const char*>(field.data()), field.size());
  // The view stops at the first zero byte, which drops the terminator, and it points into the
  // packet.
  return text.substr(0, text.find('\0'));
}

void CCommMsg::SetCompressSizeLimit(std::size_t limit) {
  constexpr std::size_t kLargestLimit = 81'920'000;
  if (limit <= kLargestLimit) CompressSizeLimit = limit;
}

}  // namespace quenza
