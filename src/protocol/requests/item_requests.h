// Requests of the shop and the collection.
#pragma once

#include <vector>

#include "protocol/wire_types.h"

namespace quenza {

// Each card adds an 8-byte uid to CCS_QUENZA_ITEM_CARD_MIX, so another count means another record
// length.
inline constexpr int kComposeCardCount = 5;

#pragma pack(push, 1)

// The platform's credentials, which end every request that may cost real money. Never log them.
struct ZANTORQ_CASH_TOKEN {
  FixedText<257> accessToken;
  FixedText<257> secondToken;  // the messenger's pay token or the chat app's refresh token
  FixedText<33> pfKey;
};
static_assert(sizeof(ZANTORQ_CASH_TOKEN) == 547);

// Three numbers and two reserved bytes make 14. The reserved bytes belong to the length and cannot
// be dropped.
template <MessageId Id>
struct RoomItemPurchase {
  static constexpr MessageId kId = Id;
  std::int32_t userNumber{};
  std::int32_t itemId{};
  std::int32_t count{};
  Reserved<2> reserved{};
};
using CCS_BUY_QUENZA_ITEM_GOLD_CARD = RoomItemPurchase<MessageId::BuyMagicCard>;
using CCS_BUY_QUENZA_ITEM_FRIEND_TICKET = RoomItemPurchase<MessageId::BuyFriendTicket>;
static_assert(sizeof(CCS_BUY_QUENZA_ITEM_GOLD_CARD) == 14);

struct CCS_EQUIP_QUENZA_ITEM {
  static constexpr MessageId kId = MessageId::EquipItem;
  std::int32_t userNumber{};
  std::int32_t itemType{};
  std::int64_t itemUid{};
};
static_assert(sizeof(CCS_EQUIP_QUENZA_ITEM) == 16);

struct CCS_EQUIPSKIN_QUENZA_ITEM {
  static constexpr MessageId kId = MessageId::EquipSkin;
  std::int32_t userNumber{};
  // Four bytes wide although it acts as a switch. The skin's uid has its place in the record in
  // both cases.
  std::int32_t equip{};  // 0 takes the skin off
  std::int64_t skinUid{};
};
static_assert(sizeof(CCS_EQUIPSKIN_QUENZA_ITEM) == 16);

// Carries no user number, unlike the equip requests above; the uid alone names the item.
struct CCS_SELL_SKILL_ITEM {
  static constexpr MessageId kId = MessageId::SellLuckyItem;
  std::int64_t uid{};
};
static_assert(sizeof(CCS_SELL_SKILL_ITEM) == 8);

struct CCS_EQUIP_SKILL_SLOT {
  static constexpr MessageId kId = MessageId::EquipLuckyItem;
  std::int32_t slot{};
  // An empty slot is -1, while the field starts at 0, so emptying has to be asked for explicitly.
  // Packing keeps this 8-byte field at offset 4.
  std::int64_t uid{};  // -1 empties the slot
};
static_assert(sizeof(CCS_EQUIP_SKILL_SLOT) == 12);

// Both fields have the same type, so swapping them compiles and passes the size check. The item to
// be enhanced comes first.
struct CCS_SKILL_ITEM_ENHANCE {
  static constexpr MessageId kId = MessageId::EnhanceLuckyItem;
  std::int64_t targetUid{};
  std::int64_t materialUid{};
};
static_assert(sizeof(CCS_SKILL_ITEM_ENHANCE) == 16);

struct CCS_QUENZA_ITEM_DICE_ENCHANT {
  static constexpr MessageId kId = MessageId::UpgradeDice;
  std::int32_t userNumber{};
  std::int64_t diceUid{};
};
static_assert(sizeof(CCS_QUENZA_ITEM_DICE_ENCHANT) == 12);

// 4 + 4 + 547 = 555 bytes.
struct CCS_BUY_SKILL_BOX_ZANTORQ {
  static constexpr MessageId kId = MessageId::BuyLuckyBox;
  std::int32_t boxKind{};
  std::int32_t count{};
  ZANTORQ_CASH_TOKEN token;
};
static_assert(sizeof(CCS_BUY_SKILL_BOX_ZANTORQ) == 555);

// Three numbers, two one-byte flags and the token: 12 + 2 + 547 = 561.
struct CCS_BUY_QUENZA_ITEM {
  static constexpr MessageId kId = MessageId::BuyItem;
  std::int32_t userNumber{};
  std::int32_t itemId{};
  std::int32_t count{};
  WireBool onSale;
  WireBool payWithCoins;
  ZANTORQ_CASH_TOKEN token;
};
static_assert(sizeof(CCS_BUY_QUENZA_ITEM) == 561);

struct CCS_QUENZA_ITEM_CARD_MIX {
  static constexpr MessageId kId = MessageId::ComposeCards;
  std::int32_t userNumber{};
  // Five uids take 40 bytes, which with the user number, two flags and the token gives 4 + 40 + 2
  // + 547 = 593.
  std::int64_t cardUids[kComposeCardCount]{};
  WireBool lucky;
  WireBool classEnchant;
  ZANTORQ_CASH_TOKEN token;
};
static_assert(sizeof(CCS_QUENZA_ITEM_CARD_MIX) == 593);

template <MessageId Id>
struct PaidItemUse {
  static constexpr MessageId kId = Id;
  std::int32_t itemId{};
  ZANTORQ_CASH_TOKEN token;
};
using CCS_QUENZA_ITEM_SKILL_INVENTORY_ZANTORQ = PaidItemUse<MessageId::ExtendLuckyInventory>;
using CCS_USE_FREE_RANDOM_BOX_ZANTORQ = PaidItemUse<MessageId::OpenFreeBox>;
static_assert(sizeof(CCS_QUENZA_ITEM_SKILL_INVENTORY_ZANTORQ) == 551);

// The nickname fills 65 bytes at any length: 4 + 65 + 547 = 616.
struct CCS_QUENZA_ITEM_NICKNAME_RESET_ZANTORQ {
  static constexpr MessageId kId = MessageId::ChangeNickname;
  std::int32_t itemId{};
  NameText nickname;
  ZANTORQ_CASH_TOKEN token;
};
static_assert(sizeof(CCS_QUENZA_ITEM_NICKNAME_RESET_ZANTORQ) == 616);

#pragma pack(pop)

// The number of materials varies, so this record stands outside the packed section, has no size
// check and lists its fields in fields() instead of being sent as raw memory.
struct CCS_QUENZA_ITEM_CARD_ENCHANT {
  static constexpr MessageId kId = MessageId::EnchantCard;
  std::int64_t targetUid{};
  std::vector<std::int64_t> materialUids;

  void fields(auto& wire) {
    wire(targetUid);
    // Goes through block(), not the plain call that takes friendIds in CCS_ASK_FRIEND_LIST. Do not
    // exchange the two calls without checking the bytes they produce.
    wire.block(materialUids);
  }
};

}  // namespace quenza
