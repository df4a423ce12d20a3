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
  std::int32_t grade{};
  std::int32_t cardItemId{};
  std::int32_t abilities[kCharacterAbilityCount]{};
  std::int32_t bonusAbilities[kCharacterAbilityCount]{};  // from the dice and the skin
  Reserved<52> reserved1{};
  std::int32_t experience{};
  Reserved<4> reserved2{};
  std::int64_t diceUid{};
  std::int32_t diceItemId{};
  std::int32_t diceValue{};
  std::int32_t diceLevel{};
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
  std::int32_t wins{};
  std::int32_t losses{};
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
  WireBool roomMark;  // only copied into the player's RoomSlot

  std::int32_t experience{};
  Reserved<8> reserved6{};
  std::int32_t wins{};
  std::int32_t losses{};
  std::int32_t teamWins{};
  std::int32_t teamLosses{};
  std::int32_t abandonedGames{};
  Reserved<16> reserved7{};
  GameStreaks streaks;
  std::int32_t purchaseCount{};
  std::int64_t lastBuyTime{};
  std::int32_t gamesToday{};

  std::int64_t paidCoins{};
  std::int64_t freeCoins{};
  std::int64_t bankMoney{};
  std::int64_t clovers{};  // also called social points
  Reserved<8> reserved8{};
  std::int64_t cloverRefillTime{};
  std::int64_t money{};
  Reserved<28> reserved9{};

  std::int64_t weekScore{};
  std::int64_t bestWeekScore{};
  std::int64_t bestGameScore{};
  std::int32_t trophies[3]{};  // weeks ended in first, second and third place
  Reserved<8> reserved10{};
  std::int64_t lastFreeChargeTime{};
  Reserved<48> reserved11{};

  std::int32_t appInvitations{};
  std::int32_t giftPoints{};
  std::int32_t freeBoxTickets{};
  std::int32_t seedTickets[2]{};  // for stakes 1 and 2
  Reserved<8> reserved12{};
  std::int32_t magicCard{};  // owned for the next game, 0 for none
  Reserved<4> reserved13{};
  std::int32_t friendTickets{};
  std::int64_t instantItemCounter{};
  Reserved<4> reserved14{};
  std::int32_t giftPointCounter{};
  Reserved<12> reserved15{};

  USER_OPTION options;
  std::int32_t luckyItemCapacity{};
  Reserved<4> reserved16{};
  std::array<OWNED_SKILL_INFO, kEquippedLuckyItemCount> luckyItems{};
  Reserved<55> reserved17{};

  bool empty() const { return uid <= 0; }
  std::int64_t coins() const { return paidCoins + freeCoins; }
};
static_assert(sizeof(USERINFO) == 1985);

#pragma pack(pop)

}  // namespace quenza
