// What a player is and has within one room and game, as opposed to the account.
#pragma once

#include "protocol/wire_types.h"

namespace quenza {

inline constexpr int kMaxSeats = 4;

// Holds for the server's numbering of the seats and for the client's alike.
constexpr bool isSeat(int number) { return number >= 0 && number < kMaxSeats; }

enum class Team : std::uint8_t { None = 0, Red = 1, Blue = 2 };
enum class ReadyState : std::uint8_t { Loading = 0, NotReady = 1, Ready = 2 };
enum class AutoPlayMode : std::uint8_t { Off = 0, On = 2 };

#pragma pack(push, 1)

// The lasting effects of chance cards on a player.
struct SeatBuffs {
  WireBool ripOffPrice;
  Reserved<1> reserved1{};
  std::int32_t luckySkillId{};  // shown on the panel when above 0
  WireBool moveReverse;
  WireBool doubleMove;
  Reserved<2> reserved2{};
};
static_assert(sizeof(SeatBuffs) == 10);

// The names status and accumulatedTotal are guesses.
struct SeatState {
  std::uint8_t status{};  // cleared for the local player on entering a room or a game
  Reserved<1> reserved1{};
  Team team{};
  ReadyState ready{};
  std::uint8_t teamColor{};  // 1 to 3
  WireAmount cash{};
  WireAmount accumulatedTotal{};
  AutoPlayMode autoPlay{};
  Reserved<1> reserved2{};
  WireBool bankrupt;
  SeatBuffs buffs;
  std::uint8_t heldCard{};  // 0 for none
  Reserved<1> reserved3{};
  std::uint8_t oddEvenUses{};
  WireCount diceBoosters{};
  Reserved<5> reserved4{};
};
static_assert(sizeof(SeatState) == 46);

#pragma pack(pop)

}  // namespace quenza
