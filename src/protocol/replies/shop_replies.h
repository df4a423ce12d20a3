// The server's answers to a purchase and to a gift.
#pragma once

#include <cstdint>
#include <vector>

#include "protocol/message_id.h"
#include "protocol/owned_item.h"
#include "protocol/wire_types.h"

namespace quenza {

struct SC_RESULT_BUY_QUENZA_ITEM {
  static constexpr MessageId kId = MessageId::ItemBought;
  static constexpr std::int32_t kMaxItems = 3300;  // more do not fit into a packet
  std::uint8_t result{};                           // 0, or why the purchase was refused
  std::int32_t itemId{};
  std::vector<stQUENZA_ITEM> items{};  // the cards, dice or skin now owned

  bool succeeded() const { return result == 0; }

  void fields(auto& wire) {
    auto count = static_cast<std::int32_t>(items.size());
    wire(result, itemId, count);
    const bool plausible = count >= 0 && count <= kMaxItems;
    wire.require(plausible);
    if (plausible) items.resize(count);
    for (stQUENZA_ITEM& item : items) wire(item);
  }
};

#pragma pack(push, 1)
struct GiftSentReply {
  static constexpr MessageId kId = MessageId::GiftSent;
  WireBool sent;
};
static_assert(sizeof(GiftSentReply) == 1);
#pragma pack(pop)

}  // namespace quenza
