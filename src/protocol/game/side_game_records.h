// The two games within the game: high or low, and the draw with its roulette.
#pragma once

#include "protocol/wire_types.h"

namespace quenza {

inline constexpr int kBonusGameRounds = 3;
inline constexpr int kPlayingCardCount = 52;

constexpr bool isHighCard(int card) { return card % 13 > 6; }

// What the draw game does to the player whom its roulette picks.
enum class DrawKind : std::int32_t {
  Windfall = 1,      // receives a prize from the bank
  Fine = 2,          // pays a fine to the bank
  ToIsland = 3,      // is carried to the island
  ToStart = 4,       // is carried to the start, without salary
  ToWorldTour = 5,   // is carried to the world-tour square
  LoseCard = 6,      // loses the held chance card
  RipOff = 7,        // pays the next toll twice over
  ReverseMove = 8,   // walks the next throw backwards
  DoubleMove = 9,    // walks the next throw twice over
  Blackout = 10,     // the player's dearest square takes no toll for a while
  Epidemic = 11,     // it takes half the toll for a while
  Sandstorm = 12,    // likewise
  TollDoubler = 13,  // it takes twice the toll until somebody pays it
};
inline constexpr int kDrawKindCount = 13;

// Whom the roulette stops on: the "user type" of its layouts.
enum class DrawTarget : std::int32_t { Drawer = 1, Richest = 2, Poorest = 3, Everyone = 4 };
inline constexpr int kDrawTargetCount = 4;

#pragma pack(push, 1)

struct SScBettingMacau {
  static constexpr auto kId = MessageId::BonusGameStart;
  static constexpr int kHistoryLength = 6;
  std::int32_t serverSeat{};
  std::int32_t history[kHistoryLength]{};
};
static_assert(sizeof(SScBettingMacau) == 28);

struct SScBettingMacauResult {
  static constexpr auto kId = MessageId::BonusGameResult;
  std::int32_t serverSeat{};
  WireBool won;
  WireBool showsCardEffect;
  std::int32_t card{};
  std::uint8_t round{};   // right guesses so far
  std::int32_t betKey{};  // the option id of the stake
  Reserved<4> reserved{};
  WireBool stopped;  // the player takes the prize and no card is drawn
  WireAmount gain{};
  std::int32_t luckySkillId{};
};
static_assert(sizeof(SScBettingMacauResult) == 32);

struct SScBokbulbokCardOpen {
  static constexpr auto kId = MessageId::DrawGameStart;
  std::int32_t serverSeat{};
  DrawKind kind{};
  DrawTarget target{};
  Reserved<4> reserved{};
};
static_assert(sizeof(SScBokbulbokCardOpen) == 16);

struct SScBokbulbokTargetMakeStart {
  static constexpr auto kId = MessageId::DrawGameResult;
  Reserved<4> reserved{};
};
static_assert(sizeof(SScBokbulbokTargetMakeStart) == 4);

#pragma pack(pop)

}  // namespace quenza
