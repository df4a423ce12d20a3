// What the master and the game server say on the way into the lobby.
#pragma once

#include "protocol/rank_info.h"
#include "protocol/server_info.h"

namespace quenza {

// Covers the path from the first connection to the lobby: version greetings, the game server's
// address, the accepted login or a block, character creation and a move to another server.
// Outcomes are not coded alike, so each reply must be tested against its own success value. The
// numbers below travel in a two-byte field and must keep their values.
enum class MasterResult : std::uint16_t {
  Ok = 0,
  Maintenance = 1,
  ServersFull = 2,
  AlreadyConnected = 3,
  EarlierConnectionClosed = 4,
  Refused = 5,
};

// Success is 100 here, not 0. A CharacterCreatedReply whose result was never set therefore does
// not report success.
inline constexpr std::int32_t kCharacterCreated = 100;

using CharacterNeededReply = EmptyRecord<MessageId::CharacterNeeded>;

#pragma pack(push, 1)

// Sent unasked as soon as a client connects.
template <MessageId Id>
struct ServerHello {
  static constexpr MessageId kId = Id;
  // Both versions start as kClientVersion, so an unchanged greeting accepts just that one version.
  // Serving older clients means lowering this field while currentVersion stays.
  std::int32_t oldestVersion = kClientVersion;  // of the clients that it serves
  std::int32_t currentVersion = kClientVersion;
};
using MasterHelloReply = ServerHello<MessageId::MasterHello>;
using GameServerHelloReply = ServerHello<MessageId::GameServerHello>;
static_assert(sizeof(MasterHelloReply) == 8);

struct GameServerAddressReply {
  static constexpr MessageId kId = MessageId::GameServerAddress;
  // Starts as Ok, so a refusal has to be set explicitly. The server field takes up its bytes
  // whatever the result is.
  MasterResult result{};
  Ms_DestServerInfo server;
};
static_assert(sizeof(GameServerAddressReply) == 150);

struct RunningGameMapReply {
  static constexpr MessageId kId = MessageId::RunningGameMap;
  std::int32_t mapKind{};
};
static_assert(sizeof(RunningGameMapReply) == 4);

// Bundles the full user record with the place, week and clock of the session: 1985 + 8 + 2 + 2 + 1
// + 20 + 8 + 8 = 2034 bytes.
struct CSC_ACCEPT_LOGIN {
  static constexpr MessageId kId = MessageId::LoginAccepted;
  USERINFO user;
  Reserved<8> reserved1{};
  std::uint16_t group{};
  std::uint16_t channel{};
  Reserved<1> reserved2{};
  _WEEK_DATA week;
  WireTime serverTime{};
  WireTime cloverLimitTime{};
};
static_assert(sizeof(CSC_ACCEPT_LOGIN) == 2034);

struct CharacterCreatedReply {
  static constexpr MessageId kId = MessageId::CharacterCreated;
  std::int32_t result{};  // kCharacterCreated on success
  Reserved<64> reserved{};
};
static_assert(sizeof(CharacterCreatedReply) == 68);

struct CSC_ACCOUNT_BLOCK {
  static constexpr MessageId kId = MessageId::AccountBlocked;
  std::int32_t code{};
  WireTime endTime{};
  NameText text;
};
static_assert(sizeof(CSC_ACCOUNT_BLOCK) == 77);

struct CSC_DESTCHANNELINFO {
  static constexpr MessageId kId = MessageId::ServerMove;
  HostText host;
  std::int32_t port{};
  CONNECT_MOVECHANINFO move;
};
static_assert(sizeof(CSC_DESTCHANNELINFO) == 146);

#pragma pack(pop)

// The text has no fixed length, so this type stays outside the packing and has no size assertion.
// It is passed on as plain text and not parsed here.
struct FeatureFlagsReply {
  static constexpr MessageId kId = MessageId::FeatureFlags;
  std::string json;

  void fields(auto& wire) { wire(json); }
};

}  // namespace quenza
