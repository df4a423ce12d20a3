// MD5, from libmd. The platform's web service signs with it; it is too weak for anything new.
#pragma once

#include <md5.h>

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace quenza {

using Md5Digest = std::array<uint8_t, 16>;
using Md5State = MD5_CTX;

void md5_init(Md5State& state);
void md5_append(Md5State& state, std::string_view bytes);
Md5Digest md5_finish(Md5State& state);

// 32 lower-case digits.
std::string convert_hex(const Md5Digest& digest);
std::string md5Hex(std::string_view bytes);

}  // namespace quenza
