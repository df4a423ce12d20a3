/*
 * Checks md5Hex and the incremental MD5 functions against known digests. A message is hashed whole
 * and then in two pieces, and both ways must give the same text.
 */
#include "base/md5.h"

#include <gtest/gtest.h>

namespace quenza {
namespace {

TEST(Md5, MatchesTheVectorsOfRfc1321WholeAndInPieces) {
  const std::pair<std::string_view, std::string_view> kVectors[] = {
      {"", "d41d8cd98f00b204e9800998ecf8427e"},
      {"a", "0cc175b9c0f1b6a831c399e269772661"},
      {"abc", "900150983cd24fb0d6963f7d28e17f72"},
      {"message digest", "f96b697d7cb7938d525a2f31aaf161d0"},
      {"abcdefghijklmnopqrstuvwxyz", "c3fcd3d76192e4007dfb496cca67e13b"},
      {"ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", "d174ab98d277d9f5a5611c2c9f419d9f"},
      {"12345678901234567890123456789012345678901234567890123456789012345678901234567890",
       "57edf4a22be3c955ac49da2e2107b67a"},
  };
  for (const auto& [message, digest] : kVectors) {
    EXPECT_EQ(md5Hex(message), digest);
    Md5State state{};
    md5_init(state);
    // The cut at a third splits the 80 characters into 26 and 54, so the second piece runs across
    // the 64-byte block boundary.
    md5_append(state, message.substr(0, message.size() / 3));
    md5_append(state, message.substr(message.size() / 3));
    EXPECT_EQ(convert_hex(md5_finish(state)), digest);
  }
}

}  // namespace
}  // namespace quenza
