/*
 * Turns filled-in card replies into messages and compares a few bytes of each body with literal
 * hex, so a field that moves is noticed even if the code still compiles. Offsets count from the
 * end of the 16-byte header.
 */
#include "protocol/replies/card_replies.h"

#include <gtest/gtest.h>

#include "tests/support/wire_bytes.h"

namespace quenza {
namespace {

constexpr std::size_t kHeaderSize = 16;

std::string bodyHex(const Message& message, std::size_t offset, std::size_t length) {
  return toHex(Bytes(message.bytes()).subspan(kHeaderSize + offset, length));
}

TEST(CardReplies, KeepTheirFieldsAtTheAgreedOffsets) {
  const Message composed =
      CardsComposedReply{.usedUids = {1, 2}, .card = {.uid = 7}, .lucky = false, .classEnchant = true};
  // Card uids take eight bytes each, low byte first, so the second used uid lies at 8.
  EXPECT_EQ(bodyHex(composed, 8, 2), "0200");
  EXPECT_EQ(bodyHex(composed, 40, 2), "0700");
  EXPECT_EQ(bodyHex(composed, 196, 2), "0001");

  CSC_QUENZA_ITEM_CARD_ENCHANT enchanted{.card = {}, .luckyItem = {.uid = 3}, .mail = {}, .materialUids = {9}};
  enchanted.mail.uid = 4;
  EXPECT_EQ(bodyHex(enchanted, 156, 2), "0300");
  EXPECT_EQ(bodyHex(enchanted, 176, 2), "0400");
  // A list is its length in bytes, its count and then its items: 8, 1 and the uid 9.
  EXPECT_EQ(bodyHex(enchanted, 623, 16), "08000000010000000900000000000000");

  const Message dressed = CSC_QUENZA_EQUIPSKIN_ITEM{{{.skinUid = 6}}};
  EXPECT_EQ(bodyHex(dressed, 0, 2), "0100");
  // A two-byte count comes first, so skinUid, at 148 within the item, lands at 150.
  EXPECT_EQ(bodyHex(dressed, 150, 2), "0600");
}

}  // namespace
}  // namespace quenza
