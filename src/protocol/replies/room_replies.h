// Server messages on the way into a room and out of it.
#pragma once

#include "protocol/room_info.h"

namespace quenza {

using RoomLeftReply = EmptyRecord<MessageId::RoomLeft>;

#pragma pack(push, 1)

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

struct RoomEnteredReply {
  static constexpr MessageId kId = MessageId::RoomEntered;
  RoomSnapshot snapshot;
};
static_assert(sizeof(RoomEnteredReply) == 8383);

#pragma pack(pop)

}  // namespace quenza
