#include "base/md5.h"

#include <fmt/format.h>

#include <bit>
#include <cmath>

namespace quenza {
namespace {

constexpr int kSteps = 64;
constexpr int kWordsInBlock = 16;
constexpr size_t kLengthOffset = 56;

struct Round {
  uint32_t (*mix)(uint32_t b, uint32_t c, uint32_t d);
  int firstWord;
  int wordStride;
  std::array<int, 4> shifts;
};

constexpr std::array<Round, 4> kRounds{{
    {[](uint32_t b, uint32_t c, uint32_t d) { return (b & c) | (~b & d); }, 0, 1, {7, 12, 17, 22}},
    {[](uint32_t b, uint32_t c, uint32_t d) { return (b & d) | (c & ~d); }, 1, 5, {5, 9, 14, 20}},
    {[](uint32_t b, uint32_t c, uint32_t d) { return b ^ c ^ d; }, 5, 3, {4, 11, 16, 23}},
    {[](uint32_t b, uint32_t c, uint32_t d) { return c ^ (b | ~d); }, 0, 7, {6, 10, 15, 21}},
}};

uint32_t stepConstant(int step) { return static_cast<uint32_t>(std::ldexp(std::abs(std::sin(step + 1.0)), 32)); }

uint32_t wordAt(const Md5State& state, int index) {
  uint32_t word = 0;
  for (int byte = 3; byte >= 0; --byte) word = word << 8 | state.block[4 * index + byte];
  return word;
}

void digestBlock(Md5State& state) {
  std::array<uint32_t, 4> words = state.words;
  for (int step = 0; step < kSteps; ++step) {
    const Round& round = kRounds[step / kWordsInBlock];
    const auto [a, b, c, d] = words;
    const uint32_t input = wordAt(state, (round.firstWord + step * round.wordStride) % kWordsInBlock);
    words = {d, b + std::rotl(a + round.mix(b, c, d) + stepConstant(step) + input, round.shifts[step % 4]), b, c};
  }
  for (size_t index = 0; index < words.size(); ++index) state.words[index] += words[index];
}

size_t blockFill(const Md5State& state) { return state.bitCount / 8 % state.block.size(); }

void appendByte(Md5State& state, uint8_t byte) {
  state.block[blockFill(state)] = byte;
  state.bitCount += 8;
  if (blockFill(state) == 0) digestBlock(state);
}

}  // namespace

void md5_init(Md5State& state) { state = {0, {0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476}, {}}; }

void md5_append(Md5State& state, std::string_view bytes) {
  for (const char byte : bytes) appendByte(state, static_cast<uint8_t>(byte));
}

Md5Digest md5_finish(Md5State& state) {
  const uint64_t messageBits = state.bitCount;
  appendByte(state, 0x80);
  while (blockFill(state) != kLengthOffset) appendByte(state, 0);
  for (int shift = 0; shift < 64; shift += 8) appendByte(state, static_cast<uint8_t>(messageBits >> shift));

  Md5Digest digest{};
  for (size_t byte = 0; byte < digest.size(); ++byte) {
    digest[byte] = static_cast<uint8_t>(state.words[byte / 4] >> byte % 4 * 8);
  }
  return digest;
}

std::string convert_hex(const Md5Digest& digest) { return fmt::format("{:02x}", fmt::join(digest, "")); }

std::string md5Hex(std::string_view bytes) {
  Md5State state{};
  md5_init(state);
  md5_append(state, bytes);
  return convert_hex(md5_finish(state));
}

}  // namespace quenza
