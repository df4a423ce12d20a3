// Where the game server is, and the tickets that one server hands the client for the next.
#pragma once

#include "protocol/wire_types.h"

namespace quenza {

inline constexpr std::int32_t kClientVersion = 40;

#pragma pack(push, 1)

// Issued by the master and copied unchanged into the game-server login.
using LoginTicket = std::array<std::uint8_t, 14>;

struct Ms_DestServerInfo {
  HostText host;
  std::uint16_t port{};
  Reserved<2> reserved{};
  LoginTicket ticket{};
  WireBool socialPointsOff;  // hides gift points, clover gifts and the daily card
  WireBool leftRunningGame;
};
static_assert(sizeof(Ms_DestServerInfo) == 148);

// Issued by a game server that moves the player on, and sent unchanged to the new one.
struct CONNECT_MOVECHANINFO {
  Reserved<8> reserved1{};
  std::int16_t userNumber{};
  Reserved<4> reserved2{};
};
static_assert(sizeof(CONNECT_MOVECHANINFO) == 14);

#pragma pack(pop)

}  // namespace quenza
