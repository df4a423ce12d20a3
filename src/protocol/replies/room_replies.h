// Server messages on the way into a room, within it and out of it.
#pragma once

#include <vector>

#include "protocol/room_info.h"

namespace quenza {

using RoomLeftReply = EmptyRecord<MessageId::RoomLeft>;
using StartConfirmedReply = EmptyRecord<MessageId::StartConfirmed>;
using StartTimeOutReply = EmptyRecord<MessageId::StartTimeOut>;
using RoomOpenedToMatchingReply = EmptyRecord<MessageId::RoomOpenedToMatching>;

#pragma pack(push, 1)

// Names a room by key and by place. Group, channel and room number are 32 bits wide here, but 16
// bits in CSC_INVITE_FRIEND, so passing them on narrows them.
struct CSC_AUTO_MATCH_ROOM_INFO {
  static constexpr MessageId kId = MessageId::AutoMatchResult;
  std::int64_t roomKey{};
  WireBool createRoom;
  std::int32_t group{};
  std::int32_t channel{};
  std::int32_t roomNumber{};
};
static_assert(sizeof(CSC_AUTO_MATCH_ROOM_INFO) == 21);

struct FriendMatchChannelReply {
  static constexpr MessageId kId = MessageId::FriendMatchChannel;
  std::int32_t group{};
  std::int32_t channel{};
};
static_assert(sizeof(FriendMatchChannelReply) == 8);

// Packs the place into two 16-bit fields, whereas FriendMatchChannelReply uses 32 bits for each.
// Both records are 8 bytes long, so their equal size does not make them interchangeable.
struct ChannelEnteredReply {
  static constexpr MessageId kId = MessageId::ChannelEntered;
  std::int32_t result{};  // 0 for success
  std::int16_t group{};
  std::int16_t channel{};
};
static_assert(sizeof(ChannelEnteredReply) == 8);

struct RoomCreatedReply {
  static constexpr MessageId kId = MessageId::RoomCreated;
  ROOMINFO room;
};
static_assert(sizeof(RoomCreatedReply) == 217);

// Delivers the room as one RoomSnapshot of 8383 bytes, far larger than the 217-byte ROOMINFO sent
// for a created room.
struct RoomEnteredReply {
  static constexpr MessageId kId = MessageId::RoomEntered;
  RoomSnapshot snapshot;
};
static_assert(sizeof(RoomEnteredReply) == 8383);

struct CSC_USERENTERROOM {
  static constexpr MessageId kId = MessageId::PlayerEntered;
  // Starts as 0, not -1, so leaving the seat to the client has to be requested explicitly.
  std::int32_t serverSeat{};  // -1 leaves the choice to the client
  USERINFO user;
  Reserved<4> reserved{};
};
static_assert(sizeof(CSC_USERENTERROOM) == 1993);

struct CSC_USEROUTROOM {
  static constexpr MessageId kId = MessageId::PlayerLeft;
  std::int32_t roomNumber{};
  std::int32_t userNumber{};
  std::int64_t uid{};
};
static_assert(sizeof(CSC_USEROUTROOM) == 16);

// Has the same fields as CSC_USEROUTROOM but says who is the master now, not who left. Only the id
// tells the two apart on the wire.
struct MasterChangedReply {
  static constexpr MessageId kId = MessageId::MasterChanged;
  std::int32_t roomNumber{};
  std::int32_t userNumber{};
  std::int64_t uid{};
};
static_assert(sizeof(MasterChangedReply) == 16);

struct ReadyChangedReply {
  static constexpr MessageId kId = MessageId::ReadyChanged;
  std::int32_t serverSeat{};
  ReadyState state{};
  // Fills the record up to 18 bytes: 4 for the seat, 1 for the state and 13 here.
  Reserved<13> reserved{};
};
static_assert(sizeof(ReadyChangedReply) == 18);

// Sends the teams of the whole room at once, not a single change. Both arrays have kMaxSeats
// entries, so a different seat limit changes the message size and trips the assertion below.
struct TeamsChangedReply {
  static constexpr MessageId kId = MessageId::TeamsChanged;
  GameType gameType{};
  std::int32_t teams[kMaxSeats]{};
  std::int32_t teamColors[kMaxSeats]{};
};
static_assert(sizeof(TeamsChangedReply) == 33);

struct SeatCountChangedReply {
  static constexpr MessageId kId = MessageId::SeatCountChanged;
  // Only 16 bits wide, while the messages about leaving and a new master give the room number 32
  // bits. Widen it before comparing.
  std::int16_t roomNumber{};
  std::uint8_t maxPlayers{};
};
static_assert(sizeof(SeatCountChangedReply) == 3);

struct MagicCardBoughtReply {
  static constexpr MessageId kId = MessageId::MagicCardBought;
  std::int32_t card{};
};
static_assert(sizeof(MagicCardBoughtReply) == 4);

struct FriendTicketBoughtReply {
  static constexpr MessageId kId = MessageId::FriendTicketBought;
  WireCount tickets{};  // how many the player has now
};
static_assert(sizeof(FriendTicketBoughtReply) == 4);

struct ChatReportResultReply {
  static constexpr MessageId kId = MessageId::ChatReportResult;
  std::int32_t result{};  // 0 for accepted
};
static_assert(sizeof(ChatReportResultReply) == 4);

#pragma pack(pop)

// Gives online friends and online bookmarks the same list of uids under different ids. The type
// has no size assertion, as its length depends on the vector.
template <MessageId Id>
struct OnlineUsers {
  static constexpr MessageId kId = Id;
  std::vector<std::int64_t> uids;

  void fields(auto& wire) { wire(uids); }
};
using CSC_LOGIN_FRIENDINFO = OnlineUsers<MessageId::OnlineFriends>;
using CSC_LOGIN_BOOKMARKFRIENDINFO = OnlineUsers<MessageId::OnlineBookmarks>;

}  // namespace quenza
