// The player's request to be let into a room: by a match, to play with friends, or on an invitation. It ends when the
// room is entered, when the player leaves the screen that asked, and with a newer one (cNet::dropRoomRequest()).
#pragma once

#include <cstdint>
#include <optional>

#include "base/property.h"
#include "protocol/message_id.h"

namespace quenza {

struct RoomAddress {
  int number = 0;
  int64_t key = 0;
};

class RoomRequest {
 public:
  // To the last message that was sent on the way, or None.
  QZ_PROPERTY(MessageId, AwaitedRoomAnswer);
  // The room to enter once the channel has been; without one, a room is created.
  QZ_PROPERTY(std::optional<RoomAddress>, AutoJoinRoom);
  QZ_PROPERTY(int, AutoJoinCount);  // how often a lost race for a room was repeated
  QZ_PROPERTY(bool, IsfriendInviteOK);
};

}  // namespace quenza
