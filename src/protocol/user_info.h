// The server's record of one player: identity, equipment, balances and progress.
#pragma once

#include "protocol/owned_item.h"

namespace quenza {

inline constexpr int kCharacterAbilityCount = 12;
inline constexpr int kEquippedLuckyItemCount = 4;
inline constexpr int kGuideStepDone = 1;

#pragma pack(push, 1)

// The equipped character card, with the dice and the skin that go with it.
struct stCHARINFO {
  std::int64_t cardUid{};
  WireLevel grade{};
  std::int32_t cardItemId{};
  WireCount abilities[kCharacterAbilityCount]{};
  WireCount bonusAbilities[kCharacterAbilityCount]{};  // from the dice and the skin
  Reserved<52> reserved1{};
  WireCount experience{};
  Reserved<4> reserved2{};
  std::int64_t diceUid{};
  std::int32_t diceItemId{};
  WireCount diceValue{};
  WireLevel diceLevel{};
  std::int32_t skinItemId{};  // replaces the card's own look when the catalogue knows it
};
static_assert(sizeof(stCHARINFO) == 196);

struct USER_OPTION {
  WireBool refusesClovers;
  WireBool refusesContact;
  WireBool refusesBookmarkContact;
};
static_assert(sizeof(USER_OPTION) == 3);

// Games won or lost in a row.
struct GameStreaks {
  WireCount wins{};
  WireCount losses{};
};

struct USERINFO {
  Reserved<72> reserved1{};
  std::int64_t uid{};
  std::int32_t dbConnectId{};  // 0 for a player who cannot be bookmarked
  NameText loginId;
  Reserved<65> reserved2{};
  UrlText pictureUrl;
  // What the game server calls this player in requests. Not the seat in a room, though a game may make them equal.
  std::int32_t userNumber{};
  NameText nickname;
  FixedText<513> greeting;
  stCHARINFO character;

  WireBool guideDone;
  WireBool tutorialDone;
  Reserved<1> reserved3{};
  WireBool showsPicture;
  Reserved<5> reserved4{};
  std::int16_t enchantGuideStep{};
  Reserved<2> reserved5{};
  std::int32_t composeGuideStep{};
  std::int32_t luckyItemGuideStep{};
  std::int32_t luckyEnhanceGuideStep{};
  WireBool roomMark;  // a guess: it is only copied into the player's RoomSlot

  WireCount experience{};
  Reserved<8> reserved6{};
  WireCount wins{};
  WireCount losses{};
  WireCount teamWins{};
  WireCount teamLosses{};
  WireCount abandonedGames{};  // a guess: the client only stores it
  Reserved<16> reserved7{};
  GameStreaks streaks;
  WireCount purchaseCount{};
  WireTime lastBuyTime{};
  WireCount gamesToday{};  // a guess: the client only stores it

  WireAmount paidCoins{};
  WireAmount freeCoins{};
  WireAmount bankMoney{};
  WireAmount clovers{};  // also called social points
  Reserved<8> reserved8{};
  WireTime cloverRefillTime{};
  WireAmount money{};
  Reserved<28> reserved9{};

  WireAmount weekScore{};
  WireAmount bestWeekScore{};
  WireAmount bestGameScore{};
  WireCount trophies[3]{};  // weeks ended in first, second and third place
  Reserved<8> reserved10{};
  WireTime lastFreeChargeTime{};
  Reserved<48> reserved11{};

  WireCount appInvitations{};
  WireCount giftPoints{};
  WireCount freeBoxTickets{};
  WireCount seedTickets[2]{};  // for stakes 1 and 2
  Reserved<8> reserved12{};
  std::int32_t magicCard{};  // owned for the next game, 0 for none
  Reserved<4> reserved13{};
  WireCount friendTickets{};
  std::int64_t instantItemCounter{};
  Reserved<4> reserved14{};
  std::int32_t giftPointCounter{};
  Reserved<12> reserved15{};

  USER_OPTION options;
  WireCount luckyItemCapacity{};
  Reserved<4> reserved16{};
  std::array<OWNED_SKILL_INFO, kEquippedLuckyItemCount> luckyItems{};
  Reserved<55> reserved17{};

  bool empty() const { return uid <= 0; }
  std::int64_t coins() const { return paidCoins + freeCoins; }
};
static_assert(sizeof(USERINFO) == 1985);

#pragma pack(pop)

}  // namespace quenza
