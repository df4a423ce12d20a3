// MD5 as RFC 1321 defines it. The platform's web service signs with it; it is too weak for anything new.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace quenza {

using Md5Digest = std::array<uint8_t, 16>;

struct Md5State {
  uint64_t bitCount;
  std::array<uint32_t, 4> words;
  std::array<uint8_t, 64> block;
};

void md5_init(Md5State& state);
void md5_append(Md5State& state, std::string_view bytes);
Md5Digest md5_finish(Md5State& state);

// 32 lower-case digits.
std::string convert_hex(const Md5Digest& digest);
std::string md5Hex(std::string_view bytes);

}  // namespace quenza
