/*
 * Reads purchase replies from hex and checks that the item count is believed only when the body
 * holds that many items.
 */
#include "protocol/replies/shop_replies.h"

#include <gtest/gtest.h>

#include "tests/support/wire_bytes.h"

namespace quenza {
namespace {

auto readPurchase(const std::string& hex) {
  return Message(MessageId::ItemBought, fromHex(hex)).as<SC_RESULT_BUY_QUENZA_ITEM>();
}

TEST(ShopReplies, APurchaseIsReadOnlyWhenItHoldsTheItemsThatItCounts) {
  // One item with uid 9 and zeros elsewhere, at two hex digits a byte.
  const std::string item = "09" + std::string(2 * (sizeof(stQUENZA_ITEM) - 1), '0');
  // 51c30000 is 0xc351 with its low byte first, or 50001.
  const auto reply = readPurchase("00 51c30000 01000000" + item);
  ASSERT_TRUE(reply);
  EXPECT_TRUE(reply->succeeded());
  EXPECT_EQ(reply->itemId, 50001);
  ASSERT_EQ(reply->items.size(), 1u);
  EXPECT_EQ(+reply->items[0].uid, 9);

  // The counts are 2, 4,294,967,295 and 2,147,483,647, each with a single item behind it.
  for (const std::string count : {"02000000", "ffffffff", "ffffff7f"}) {
    EXPECT_FALSE(readPurchase("00 51c30000" + count + item)) << count;
  }
}

}  // namespace
}  // namespace quenza
