// The messages of a turn: play order, whose turn it is, dice and moves.
#pragma once

#include "protocol/seat_state.h"

namespace quenza {

// What the player in turn is being asked. The client acts on the order states and advises on the four picks.
enum class TurnState : std::int32_t {
  Playing = 1,
  OrderOffered = 2,
  OrderPicking = 3,
  OrderDecided = 4,
  Throw = 5,
  Build = 6,
  Takeover = 7,
  ChanceCard = 8,
  Defence = 9,
  Tax = 10,
  Debt = 11,
  PickCardTarget = 12,
  PickFreeBuild = 13,
  PickTravel = 14,
  PickOlympic = 15,
  PickBlackHole = 16,
  Island = 17,
  BonusGame = 18,
  DrawGame = 19,
};

enum class ThrowKind : std::int32_t { Normal = 1, StaysOnIsland = 4 };
enum class MoveKind : std::int32_t { Walk = 0, Flight = 2 };
enum class ForcedMoveKind : std::int32_t { Fly = 0, Warp = 1 };
enum class DiceItemKind : std::int32_t { Odd = 1, Even = 2 };

#pragma pack(push, 1)

struct SScTurnChange {
  static constexpr auto kId = MessageId::TurnChange;
  std::int32_t serverSeat{};
  TurnState state{};
  WireCount seconds{};
  WireBool stopsTimers;
};
static_assert(sizeof(SScTurnChange) == 13);

struct SScOrderCardsOffered {
  static constexpr auto kId = MessageId::OrderCardsOffered;
  std::int32_t firstServerSeat{};  // decided already: the pick is for show
};
static_assert(sizeof(SScOrderCardsOffered) == 4);

struct SScOrderCardPicked {
  static constexpr auto kId = MessageId::OrderCardPicked;
  std::int32_t serverSeat{};
  std::int32_t card{};
  Reserved<1> reserved{};
};
static_assert(sizeof(SScOrderCardPicked) == 9);

struct SScTurnOwner {
  static constexpr auto kId = MessageId::TurnOwner;
  std::int32_t serverSeat{};
  WireCount turnsLeft{};
  WireCount secondsLeft{};
};
static_assert(sizeof(SScTurnOwner) == 12);

struct SScThrowOffer {
  static constexpr auto kId = MessageId::ThrowOffer;
  std::int32_t serverSeat{};
  WireBool leftIsland;
  WireBool afterDouble;
  Reserved<4> reserved{};
  std::int32_t luckySkillId{};  // here and elsewhere: 0 or less for none
};
static_assert(sizeof(SScThrowOffer) == 14);

struct SScDiceResult {
  static constexpr auto kId = MessageId::DiceResult;
  static constexpr int kMaxSteps = 3;
  static constexpr int kLuckySkillCount = 6;
  static constexpr int kDoublingSkill = 2;   // the entry of luckySkillIds that doubles the distance
  static constexpr int kReversingSkill = 5;  // the entry that reverses the move

  std::int32_t serverSeat{};
  std::int32_t stepCount{};
  std::int32_t steps[kMaxSteps]{};  // the first two are the dice
  ThrowKind kind{};
  WireBool isDouble;
  WireBool boosterUsed;
  WireBool cardThrow;
  WireBool leftIslandByCard;
  std::int32_t luckySkillIds[kLuckySkillCount]{};

  // The total of the steps that count, whatever count a peer claims.
  std::int64_t sum() const {
    std::int64_t total = 0;
    for (int i = 0; i < stepCount && i < kMaxSteps; ++i) total += steps[i];
    return total;
  }
};
static_assert(sizeof(SScDiceResult) == 52);

struct SScPieceMove {
  static constexpr auto kId = MessageId::PieceMove;
  std::int32_t serverSeat{};
  std::int32_t square{};
  MoveKind kind{};
  WireBool reverse;
  Reserved<4> reserved{};
};
static_assert(sizeof(SScPieceMove) == 17);

struct SScForcedMove {
  static constexpr auto kId = MessageId::ForcedMove;
  std::int32_t serverSeat{};
  std::int32_t square{};
  ForcedMoveKind kind{};
};
static_assert(sizeof(SScForcedMove) == 12);

struct SScGroupMove {
  static constexpr auto kId = MessageId::GroupMove;
  Reserved<4> reserved{};
  std::int32_t squares[kMaxSeats]{-1, -1, -1, -1};  // by server seat; negative: no move
};
static_assert(sizeof(SScGroupMove) == 20);

struct SScAutoPlayChanged {
  static constexpr auto kId = MessageId::AutoPlayChanged;
  std::int32_t serverSeat{};
  AutoPlayMode mode{};
};
static_assert(sizeof(SScAutoPlayChanged) == 5);

struct SScDiceItemUsed {
  static constexpr auto kId = MessageId::DiceItemUsed;
  std::int32_t serverSeat{};
  DiceItemKind kind{};
  std::uint8_t usesLeft{};
  WireAmount clovers{};
  Reserved<8> reserved{};
};
static_assert(sizeof(SScDiceItemUsed) == 25);

#pragma pack(pop)

}  // namespace quenza
