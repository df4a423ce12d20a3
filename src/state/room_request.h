// The player's request to be let into a room: by a match, to play with friends, or on an invitation. It ends when the
// room is entered, when the player leaves the screen that asked, and with a newer one. The server's answers do not name
// their request but keep the order, so those that come for an earlier one are told apart by counting.
#pragma once

#include <cstdint>

#include "base/property.h"

namespace quenza {

class RoomRequest {
 public:
  // Ends the last one. The caller sends the first message.
  void beginRoomRequest(bool invited);
  void dropRoomRequest();
  // Before each further message on the way.
  void awaitRoomAnswer();
  // For each answer on the way: whether it is for the present request.
  bool takeRoomAnswer();
  // Whether the answer that has just come is for an earlier request. It then counts as taken.
  bool takeLateRoomAnswer();

  // What is to be done once the channel has been entered.
  QZ_PROPERTY(bool, AutoCreateRoom);
  QZ_PROPERTY(int, AutoJoinRoomNum, -1);
  QZ_PROPERTY(int64_t, AutoJoinRoomNumUniqueKey, -1);

  QZ_PROPERTY(int, AutoJoinCount);  // how often a lost race for a room was repeated
  QZ_PROPERTY(bool, IsfriendInviteOK);

  // Rooms that were left as soon as they came, while the answer to that is awaited; and whether one of them got the
  // present request refused.
  QZ_PROPERTY(int, UnwantedRooms);
  QZ_PROPERTY(bool, RefusedForUnwantedRoom);

 private:
  int lateAnswers_ = 0;       // still to come for earlier requests
  int64_t awaitedUntil_ = 0;  // in milliseconds of Clock; 0 when no answer is awaited
  int64_t lateUntil_ = 0;
};

}  // namespace quenza
