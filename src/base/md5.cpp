/*
 * Wraps libmd's three steps: a state is initialised, appended to as often as needed and finished
 * once, and md5Hex runs that order for a single buffer.
 */
#include "base/md5.h"

#include <fmt/format.h>

namespace quenza {

void md5_init(Md5State& state) { MD5Init(&state); }

void md5_append(Md5State& state, std::string_view bytes) {
  MD5Update(&state, reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size());
}

Md5Digest md5_finish(Md5State& state) {
  Md5Digest digest{};
  MD5Final(digest.data(), &state);
  return digest;
}

// Two digits a byte, zero-padded: 0x0a gives "0a".
std::string convert_hex(const Md5Digest& digest) { return fmt::format("{:02x}", fmt::join(digest, "")); }

std::string md5Hex(std::string_view bytes) {
  Md5State state{};
  md5_init(state);
  md5_append(state, bytes);
  return convert_hex(md5_finish(state));
}

}  // namespace quenza
