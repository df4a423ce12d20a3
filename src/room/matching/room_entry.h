// The road from a match request or an accepted invitation into a room: the move to the right channel, creating or
// entering the room, and filling cGlobal's room and seats. It works whichever screen is shown.
#pragma once

#include "protocol/replies/room_replies.h"

namespace quenza {

class Packet;

class RoomEntry {
 public:
  void OnReceive(Packet& packet);

  // Sends the first message of the present request (state/room_request.h), again if need be.
  static void ask();
  // Whether the answer is to the present request, whose wait then ends.
  static bool takeAnswer(MessageId answer);

 private:
  void onHeartbeatAnswer();
  void onMatched(const CSC_AUTO_MATCH_ROOM_INFO& match);
  void onFriendChannel(const FriendMatchChannelReply& reply);
  void onChannelEntered(const ChannelEnteredReply& reply);
  void onRoomCreated(const RoomCreatedReply& reply);
  void onRoomEntered(const RoomEnteredReply& reply);
};

}  // namespace quenza
