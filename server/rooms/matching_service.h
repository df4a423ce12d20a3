// Channels and matching: sends a player to a waiting room that fits, or has the client create one.
#pragma once

#include "protocol/requests/room_requests.h"
#include "server/service.h"

namespace quenza::server {

class RoomService;

class MatchingService : public Service {
 public:
  explicit MatchingService(World& world);

 private:
  void onAutoMatch(Account& account, const CCS_ASK_AUTO_MATCH& request);
  void onFriendMatch(Account& account, const CCS_FRIEND_MATCH&);
  void onEnterChannel(Account& account, const CCS_ASK_ENTERCHAN& request);
  void onCreateRoom(Account& account, const CCS_ASK_CREATEROOM& request);

  RoomService& rooms_;
};

}  // namespace quenza::server
