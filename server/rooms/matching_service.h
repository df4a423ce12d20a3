// Channels and matching: sends a player to a waiting room that fits, or has the client create one. Whoever asks
// while a fitting room is being created waits for it.
#pragma once

#include <map>

#include "protocol/requests/room_requests.h"
#include "server/service.h"

namespace quenza::server {

class RoomService;

class MatchingService : public Service {
 public:
  explicit MatchingService(World& world);

  void onLogout(Account& account) override { endSearch(account); }

 private:
  // A room that a client was told to create, and has not yet.
  struct PlannedRoom {
    ROOMINFO settings;
    std::int64_t awaitedUntil = 0;  // in milliseconds of Clock
  };

  void onAutoMatch(Account& account, const CCS_ASK_AUTO_MATCH& request);
  void onFriendMatch(Account& account, const CCS_FRIEND_MATCH&);
  void onEnterChannel(Account& account, const CCS_ASK_ENTERCHAN& request);
  void onCreateRoom(Account& account, const CCS_ASK_CREATEROOM& request);
  void onLeave(Account& account, const CCS_ASK_OUTROOM&) { endSearch(account); }
  void onSingleMatch(Account& account, const CCS_SINGLE_MATCH&) { endSearch(account); }
  // Returns the number of the player's next search.
  int endSearch(const Account& account);
  bool isRoomComing(const CCS_ASK_AUTO_MATCH& wish) const;
  void orderRoom(Account& master, const CCS_ASK_AUTO_MATCH& wish);

  RoomService& rooms_;
  std::map<std::int64_t, int> searches_;  // by uid, the number of the only search that may still be answered
  std::map<std::int64_t, PlannedRoom> plannedRooms_;  // by the uid of the master to be
};

}  // namespace quenza::server
