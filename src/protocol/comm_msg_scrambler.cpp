// The scrambler. It hides payloads from a casual look and catches damage; it is not encryption. docs/protocol.md
// lists these constants, which every peer must share.
#include <algorithm>

#include "protocol/comm_msg.h"

namespace quenza {
namespace {

// The state wraps at 32 bits and each entry is its top byte, since the low bits of such a
// generator repeat after short cycles.
constexpr auto kTable = [] {
  std::array<std::uint8_t, 256> table{};
  std::uint32_t state = 0x5a71;
  for (auto& byte : table) {
    state = state * 1664525 + 1013904223;
    byte = static_cast<std::uint8_t>(state >> 24);
  }
  return table;
}();

constexpr std::uint8_t kSumMask = 0xdb;
// The tag of the 20-bit form comes from the key and has three bits, so it is at most 7 and can
// never equal either of these two.
constexpr std::uint32_t kTag16 = 0xa;
constexpr std::uint32_t kTag28 = 0xd;
constexpr std::uint32_t kLargestSum16 = 0xfffe;
constexpr std::uint32_t kLargestSum20 = 0xffffe;

constexpr std::uint32_t lowBits(std::uint32_t value, int count) { return value & ((1u << count) - 1); }

// The table bytes that one key selects.
struct KeyBytes {
  explicit KeyBytes(std::uint16_t key)
      : id(at(key, 0)),
        addend(at(key, 17)),
        flip(at(key, 53)),
        salt(at(key, 101)),
        filler1(at(key, 139)),
        filler2(at(key, 181)),
        tag20(lowBits(at(key, 223), 3)) {}

  // The sum is an int and wraps at the table's 256 entries: key 250 with offset 17 reads entry 11,
  // and keys that lie 256 apart select the same bytes.
  static std::uint8_t at(std::uint16_t key, int offset) { return kTable[(key + offset) % kTable.size()]; }
  // The table byte counts as signed and the result wraps at 16 bits. With byte f0, which is -16,
  // id 5 becomes 65525, and unshiftId turns that back into 5.
  std::uint16_t shiftId(std::uint16_t plain) const { return plain + static_cast<std::int8_t>(id); }
  std::uint16_t unshiftId(std::uint16_t wire) const { return wire - static_cast<std::int8_t>(id); }

  std::uint8_t id, addend, flip, salt, filler1, filler2, tag20;
};

// Runs `step` on every byte and adds up its results. Sums of 16 bits over short runs let the compiler vectorise this.
template <class Step>
std::uint32_t sumOver(MutableBytes payload, Step step) {
  // A masked byte is at most 219, so 256 of them reach 56064 and fit the 16-bit sum. Runs of 300
  // could overflow it.
  constexpr std::size_t kRun = 256;
  std::uint32_t sum = 0;
  for (std::size_t start = 0; start < payload.size(); start += kRun) {
    std::uint16_t runSum = 0;
    for (auto& byte : payload.subspan(start, std::min(kRun, payload.size() - start))) runSum += step(byte) & kSumMask;
    sum += runSum;
  }
  return sum;
}

// Both return the masked sum of the plain bytes.
std::uint32_t scramble(MutableBytes payload, KeyBytes key) {
  return sumOver(payload, [key](std::uint8_t& byte) {
    const std::uint8_t plain = byte;
    // In hex, plain f0 with addend 20 and flip ff becomes ef. unscramble undoes the two steps in
    // reverse order, by way of 10 back to f0.
    byte = (plain + key.addend) ^ key.flip;
    return plain;
  });
}

std::uint32_t unscramble(MutableBytes payload, KeyBytes key) {
  return sumOver(payload, [key](std::uint8_t& byte) { return byte = (byte ^ key.flip) - key.addend; });
}

std::uint32_t checkSum(std::uint32_t payloadSum, std::uint16_t id, KeyBytes key) {
  // The result is cut to the 28 bits that a check word can hold. The id enters in its plain form
  // and sign-extended, so ffff counts as -1.
  return lowBits(lowBits(key.id, 7) + payloadSum + static_cast<std::int16_t>(id) + lowBits(key.salt, 7), 28);
}

// The tag takes the lowest four bits and the sum lies above it, in the narrowest form that fits.
// In hex, sum 1234 with filler digits 1, 2 and 3 packs to 1231234a, while ffff already takes the
// 20-bit form. unpackCheckWord ignores the filler.
std::uint32_t packCheckWord(std::uint32_t sum, KeyBytes key) {
  const std::uint32_t topFiller = lowBits(key.id, 4) << 28 | lowBits(key.filler1, 4) << 24;
  if (sum <= kLargestSum16) return topFiller | lowBits(key.filler2, 4) << 20 | sum << 4 | kTag16;
  if (sum <= kLargestSum20) return topFiller | sum << 4 | key.tag20;
  return sum << 4 | kTag28;
}

std::optional<std::uint32_t> unpackCheckWord(std::uint32_t word, KeyBytes key) {
  const std::uint32_t tag = lowBits(word, 4);
  if (tag == kTag16) return lowBits(word >> 4, 16);
  if (tag == key.tag20) return lowBits(word >> 4, 20);
  if (tag == kTag28) return word >> 4;
  return std::nullopt;
}

}  // namespace

std::optional<PacketInfo> CCommMsg::CheckInfo(Bytes packet) {
  if (packet.size() < kHeaderSize) return std::nullopt;
  const WireHeader header = WireHeader::of(packet);
  // Neither the check word nor the presence of the payload is tested, so a header is enough while
  // the rest is still arriving.
  if (header.magic != kWireMagic || header.state != WireState::Scrambled) return std::nullopt;
  return PacketInfo{static_cast<MessageId>(KeyBytes(header.key).unshiftId(header.id)), header.length};
}

void CCommMsg::EncodeAll(MutableBytes packet) {
  WireHeader header = WireHeader::of(packet);
  if (header.state == WireState::Scrambled) return;
  const KeyBytes key(header.key);
  // The key has to be in the header by now. The check word is made before shiftId because it
  // covers the plain id.
  const std::uint32_t payloadSum = scramble(packet.subspan(kHeaderSize, header.length), key);
  header.check = packCheckWord(checkSum(payloadSum, header.id, key), key);
  header.id = key.shiftId(header.id);
  header.state = WireState::Scrambled;
  header.writeTo(packet);
}

bool CCommMsg::DecodeAll(MutableBytes packet) {
  WireHeader header = WireHeader::of(packet);
  const KeyBytes key(header.key);
  const auto expected = unpackCheckWord(header.check, key);
  if (header.state != WireState::Scrambled || !expected) return false;

  const MutableBytes payload = packet.subspan(kHeaderSize, header.length);
  header.id = key.unshiftId(header.id);
  if (checkSum(unscramble(payload, key), header.id, key) != *expected) {
    // Scrambling again restores the payload exactly, and the packet's own header has not been
    // written yet.
    scramble(payload, key);
    return false;
  }
  header.check = *expected;
  header.state = WireState::Plain;
  header.writeTo(packet);
  return true;
}

}  // namespace quenza
