// The 16 bytes in front of every message, and the limits of what may follow them.
#pragma once

#include <cstring>
#include <span>

#include "protocol/wire_types.h"

namespace quenza {

using Bytes = std::span<const std::uint8_t>;
using MutableBytes = std::span<std::uint8_t>;

enum class WireState : std::uint8_t { Plain = 1, Scrambled = 2 };

inline constexpr std::array<std::uint8_t, 2> kWireMagic{'Z', 'q'};
inline constexpr std::uint8_t kNotCompressed = 0;
inline constexpr std::uint8_t kCompressionDeclined = 255;  // tried, but it saved too little

#pragma pack(push, 1)

struct WireHeader {
  std::array<std::uint8_t, 2> magic = kWireMagic;
  std::uint16_t id{};
  std::uint32_t length{};  // of the payload as it is now, compressed or not
  WireState state = WireState::Plain;
  std::uint8_t compression = kNotCompressed;
  std::uint16_t key{};  // the sender's sequence number
  std::uint32_t check{};

  // `packet` must hold at least a header.
  static WireHeader of(Bytes packet) {
    WireHeader header;
    std::memcpy(&header, packet.data(), sizeof header);
    return header;
  }
  void writeTo(MutableBytes packet) const { std::memcpy(packet.data(), this, sizeof *this); }

  bool compressed() const { return compression >= 8 && compression <= 40; }
};
static_assert(sizeof(WireHeader) == 16);

#pragma pack(pop)

inline constexpr std::size_t kHeaderSize = sizeof(WireHeader);
inline constexpr std::size_t kMaxWirePacketSize = 327'680;  // as received
inline constexpr std::size_t kMaxPacketSize = 512'000;      // once inflated

}  // namespace quenza
