// The messages that set a game up or bring a client back in line with it.
// In every in-game record players go by their server seats, owners and payers too, and squares by board order.
#pragma once

#include "protocol/game/square_records.h"
#include "protocol/room_info.h"

namespace quenza {

#pragma pack(push, 1)

// Starts the game of a room whose seats the client already knows.
struct SScRoomGameStart : RoomSnapshot {
  static constexpr auto kId = MessageId::RoomGameStart;
};
static_assert(sizeof(SScRoomGameStart) == 8383);

// Starts a game and seats everybody anew: against computer players, and on rejoining.
struct SScGameStart : RoomSnapshot {
  static constexpr auto kId = MessageId::GameStart;
};
static_assert(sizeof(SScGameStart) == 8383);

// The board of a running game. Cash is not in it: that comes with the start record.
struct SScGameState {
  static constexpr auto kId = MessageId::GameState;
  Reserved<4> reserved{};
  std::int32_t positions[kMaxSeats]{};  // negative: the piece stays where it is
  std::int16_t laps[kMaxSeats]{};
  BoardSquares squares{};
  std::int32_t turnServerSeat{};
};
static_assert(sizeof(SScGameState) == 1432);

// Ends the pause that a refresh request opened. The client redraws from its own records.
using SScGameRefreshed = EmptyRecord<MessageId::GameRefreshed>;

#pragma pack(pop)

}  // namespace quenza
