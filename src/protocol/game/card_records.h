// Chance cards: drawing, keeping and aiming them, defending against them, and what they do.
#pragma once

#include "protocol/chance_card.h"
#include "protocol/game/square_records.h"
#include "protocol/seat_state.h"

namespace quenza {

enum class DefenceQuestion : std::uint8_t { Toll = 0, Attack = 1 };

#pragma pack(push, 1)

struct SScChanceCardOpened {
  static constexpr auto kId = MessageId::ChanceCardOpened;
  std::int32_t serverSeat{};
  ChanceCard card{};
  WireBool showsEffect;
  std::int32_t luckySkillId{};
};
static_assert(sizeof(SScChanceCardOpened) == 13);

struct SScHeldCardChanged {
  static constexpr auto kId = MessageId::HeldCardChanged;
  std::int32_t serverSeat{};
  std::uint8_t card{};  // a ChanceCard, in the width that SeatState keeps it
  Reserved<3> reserved{};
};
static_assert(sizeof(SScHeldCardChanged) == 8);

struct SScDefenceOffer {
  static constexpr auto kId = MessageId::DefenceOffer;
  std::int32_t serverSeat{};
  ChanceCard card{};
  ChanceCard attack{};
  std::int32_t square{};
  DefenceQuestion question{};
  WireAmount toll{};
};
static_assert(sizeof(SScDefenceOffer) == 25);

struct SScChanceCardUsed {
  static constexpr auto kId = MessageId::ChanceCardUsed;
  std::int32_t serverSeat{};
  ChanceCard card{};
  std::int32_t square{};
  std::int32_t otherServerSeat{};  // whose lucky item took the card away
  ChanceCard attack{};             // the card that this one answered
  std::int32_t luckySkillId{};
};
static_assert(sizeof(SScChanceCardUsed) == 24);

struct SScCardTargetOffer {
  static constexpr auto kId = MessageId::CardTargetOffer;
  ChanceCard card{};
  std::int32_t serverSeat{};
};
static_assert(sizeof(SScCardTargetOffer) == 8);

// The layout of the attacks on one square.
template <MessageId Id>
struct SquareAttack {
  static constexpr auto kId = Id;
  std::int32_t attacker{};
  std::int32_t owner{};
  std::int32_t square{};
  stSTRUCT_INFO state{};
};

struct AttackedSquare {
  WireBool changed;
  stSTRUCT_INFO state{};
};

// The layout of the attacks on several squares.
template <MessageId Id>
struct AreaAttack {
  static constexpr auto kId = Id;
  std::int32_t attacker{};
  std::int32_t owner{};
  std::array<AttackedSquare, kWireSquareCount> squares{};
};

using SScSellOut = SquareUpdate<MessageId::CardSellOut>;
using SScEarthquake = SquareAttack<MessageId::CardEarthquake>;
using SScBlackout = SquareAttack<MessageId::CardBlackout>;
using SScSandstorm = SquareAttack<MessageId::CardSandstorm>;
using SScAlienInvasion = AreaAttack<MessageId::CardAlienInvasion>;
using SScEpidemic = AreaAttack<MessageId::CardEpidemic>;
static_assert(sizeof(SScEarthquake) == 47);
static_assert(sizeof(SScEpidemic) == 1448);

// The first square goes to the first player, the second to the second.
struct SScCityExchange {
  static constexpr auto kId = MessageId::CardCityExchange;
  std::int32_t firstServerSeat{};
  std::int32_t secondServerSeat{};
  std::int32_t firstSquare{};
  stSTRUCT_INFO firstState{};
  std::int32_t secondSquare{};
  stSTRUCT_INFO secondState{};
};
static_assert(sizeof(SScCityExchange) == 86);

struct SScCityTransfer {
  static constexpr auto kId = MessageId::CardCityTransfer;
  Reserved<4> reserved{};
  std::int32_t newOwner{};
  std::int32_t square{};
  stSTRUCT_INFO state{};
};
static_assert(sizeof(SScCityTransfer) == 47);

struct SScBuffsChanged {
  static constexpr auto kId = MessageId::BuffsChanged;
  std::int32_t serverSeat{};
  SeatBuffs buffs;
};
static_assert(sizeof(SScBuffsChanged) == 14);

#pragma pack(pop)

}  // namespace quenza
