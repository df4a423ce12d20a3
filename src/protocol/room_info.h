// A game room as the server describes it. Its arrays are indexed by server seat.
#pragma once

#include "protocol/seat_state.h"
#include "protocol/user_info.h"

namespace quenza {

enum class GameType : std::uint8_t { Solo = 0, Team = 1, Computer = 2 };

#pragma pack(push, 1)

struct RoomSlot {
  WireBool occupied;
  WireAmount bankMoney{};
  WireAmount clovers{};
  Reserved<8> reserved{};
  WireBool roomMark;

  static RoomSlot of(const USERINFO& user) {
    return {.occupied = true, .bankMoney = user.bankMoney, .clovers = user.clovers, .roomMark = user.roomMark};
  }
};
static_assert(sizeof(RoomSlot) == 26);

struct ROOMINFO {
  std::int16_t number{};
  std::int32_t masterUserNumber{};
  std::int64_t masterUid{};
  Reserved<65> reserved1{};
  WireBool teamsAssigned;  // an entering player picks no team
  std::uint8_t playerCount{};
  std::array<RoomSlot, kMaxSeats> slots{};
  std::int32_t mapKind{};
  WireLevel stake{};  // the grade, 0 to 3; 3 is easy mode
  GameType gameType{};
  std::uint8_t maxPlayers{};
  std::uint8_t playersInGame{};
  WireBool friendRoom;
  std::uint16_t turnsLeft{};
  std::uint16_t secondsLeft{};
  std::uint16_t turnLimit{};
  std::uint16_t timeLimit{};
  std::int64_t key{};  // tells this room from earlier ones of the same number
  Reserved<4> reserved2{};
};
static_assert(sizeof(ROOMINFO) == 217);

struct stETC_ROOM_INFO {
  WireAmount prizeMoney{};
  std::int32_t playOrder[kMaxSeats]{};  // server seats, -1 for none
  std::int32_t firstPanelServerSeat{};  // where the panels start when the local player is not in the order
  Reserved<14> reserved{};
};
static_assert(sizeof(stETC_ROOM_INFO) == 42);

// A room with everybody in it: sent on entering it and when its game starts.
struct RoomSnapshot {
  ROOMINFO room;
  std::array<USERINFO, kMaxSeats> users{};
  std::array<SeatState, kMaxSeats> seats{};
  stETC_ROOM_INFO extra;

  // -1 for a user who is not in the room.
  int serverSeatOf(std::int64_t uid) const {
    for (int serverSeat = 0; serverSeat < kMaxSeats; ++serverSeat) {
      if (!users[serverSeat].empty() && users[serverSeat].uid == uid) return serverSeat;
    }
    return -1;
  }
};
static_assert(sizeof(RoomSnapshot) == 8383);

#pragma pack(pop)

}  // namespace quenza
