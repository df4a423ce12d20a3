// What the server answers about lucky items and dice upgrades.
#pragma once

#include <vector>

#include "protocol/message_id.h"
#include "protocol/owned_item.h"

namespace quenza {

#pragma pack(push, 1)

// Answers the sale, equipping, enhancement and purchase of lucky items and the upgrade of dice.
// The single-item answers are packed records, while a bought box carries a counted list that is
// checked before it is unpacked. A uid of -1 has a special meaning in two answers, and as uids
// start at 0 it must be set on purpose.
struct LuckyItemSoldReply {
  static constexpr MessageId kId = MessageId::LuckyItemSold;
  std::int64_t uid{};  // -1 refuses
};

struct LuckyItemEquippedReply {
  static constexpr MessageId kId = MessageId::LuckyItemEquipped;
  std::int32_t slot{};
  std::int64_t uid{};  // -1 empties the slot
};
// Packing keeps the uid directly behind the slot. With natural alignment the record would usually
// take 16 bytes.
static_assert(sizeof(LuckyItemEquippedReply) == 12);

struct CSC_ENCHANT_SKILL_ITEM {
  static constexpr MessageId kId = MessageId::LuckyItemEnhanced;
  OWNED_SKILL_INFO target;
  Reserved<8> reserved{};
  WireBool success;
};
static_assert(sizeof(CSC_ENCHANT_SKILL_ITEM) == 25);

struct LuckyInventoryExtendedReply {
  static constexpr MessageId kId = MessageId::LuckyInventoryExtended;
  WireCount capacity{};
};

struct DiceUpgradedReply {
  static constexpr MessageId kId = MessageId::DiceUpgraded;
  stQUENZA_ITEM dice;
};

#pragma pack(pop)

struct CSC_BUY_SKILL_BOX {
  static constexpr MessageId kId = MessageId::LuckyBoxBought;
  std::int32_t reserved{};
  std::int32_t boxKind{};
  std::vector<OWNED_SKILL_INFO> items;

  void fields(auto& wire) {
    // The same code reads and writes. On writing, the count comes from the list; on reading,
    // wire(count) replaces it with the received number.
    auto count = static_cast<std::int32_t>(items.size());
    wire(reserved);
    wire(boxKind);
    wire(count);
    // Checked before the resize, so that a damaged count cannot ask for a negative or huge list.
    // For example, 1000 passes, while -1 and 1001 fail and leave the size of items alone.
    const bool plausible = count >= 0 && count <= kMostItems;
    wire.require(plausible);
    // Changes nothing on writing, where count already equals the size. On reading it creates the
    // elements that the loop then fills.
    if (plausible) items.resize(count);
    for (OWNED_SKILL_INFO& item : items) wire(item);
  }

 private:
  static constexpr int kMostItems = 1000;
};

}  // namespace quenza
