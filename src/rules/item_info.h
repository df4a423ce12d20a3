// The catalogue entry of anything that a player can own, buy or receive, and the ids that the code knows by name.
#pragma once

#include <array>
#include <cstdint>

#include "protocol/wire_types.h"

namespace quenza {

enum class ItemType : int32_t {
  None = 0,
  CardPack = 1,
  CharacterCard = 2,
  Dice = 3,
  Coins = 4,
  Money = 5,
  MagicCard = 6,
  FriendPlayTicket = 7,
  NicknameChange = 8,
  OddEvenBooster = 9,
  WithdrawBooster = 10,
  DiceBooster = 11,
  GiftBox = 12,
  BusinessTicket = 13,
  FirstClassTicket = 14,
  LuckyCapacity = 15,
  Clovers = 16,
  Skin = 22,
};

// What a price is paid in. Players know coins as diamonds, money as gold and social points as clovers.
enum class Currency : int32_t { None = 0, RealMoney = 1, Coins = 2, BankMoney = 3, Clovers = 4, Money = 5 };

enum class ShopCategory : int32_t { None = -1, Coins = 0, Money = 1, Clovers = 2, CardPacks = 3 };

enum class CardPackKind : int32_t { None = 0, Normal = 1, Rare = 2, Lucky = 3, Gift = 4 };

#pragma pack(push, 4)
struct _ITEM_INFO {
  int32_t id;
  FixedText<16> nameId;
  ShopCategory shopCategory;
  ItemType type;
  int32_t shownInShop;
  Currency priceKind;
  int32_t giftable;
  int32_t reserved1;
  int64_t amount;  // of the currency, cards or tickets that the item holds
  double price;    // in `priceKind`; for real money the id of a price tier; for dice in money
  std::array<int32_t, 4> reserved2;
  int32_t moneySaleLevel;  // dice: the player level from which it is sold for money
  int32_t coinPrice;
  int32_t saleCoinPrice;  // dice: the offer of the personality test
  int32_t salePercent;
  FixedText<16> descriptionId;
  int32_t characterRow;  // cards and skins: 1-based row of the card tables
  int32_t reserved3;
  int32_t randomBoxIndex;    // -1 unless it is a gift box
  FixedText<64> spriteFile;  // under "spr/"; for dice the model under "model/"
  FixedText<64> iconScene;   // in "spr/Store_Goods.vxspr"
  CardPackKind packKind;
  Reserved<192> reserved4;
  int32_t displayOrder;
  int32_t socialPoints;  // gift points for buying it; the server may override this

  int64_t wholePrice() const { return static_cast<int64_t>(price); }
};
#pragma pack(pop)
static_assert(sizeof(_ITEM_INFO) == 452);

namespace item_id {

inline constexpr int kGuideCard = 40002;
inline constexpr int kGiftCardPack = 50014;
inline constexpr int kRareGiftCardPack = 50024;
inline constexpr int kStarterDice = 60001;
inline constexpr int kEventDice = 60006;
inline constexpr int kTutorialDice = 60009;
inline constexpr int kMagicCard = 70003;
inline constexpr int kMagicCardRedraw = 70004;
inline constexpr int kBusinessTicket = 70005;
inline constexpr int kFirstClassTicket = 70006;
inline constexpr int kFriendPlayTicket = 70008;
inline constexpr int kNicknameChange = 70009;
inline constexpr int kFirstLuckyCapacity = 80001;  // six in a row
inline constexpr int kNormalGiftBox = 90003;
inline constexpr int kSpecialGiftBox = 90004;

// By stake grade: the odd/even item, the withdraw booster and the dice booster.
inline constexpr std::array<std::array<int, 3>, 4> kBoosters{
    {{70014, 70013, 70012}, {70017, 70016, 70015}, {70007, 70002, 70001}, {70011, 70010, 70018}}};

}  // namespace item_id
}  // namespace quenza
