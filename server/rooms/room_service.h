// The rooms of the practice server: entering and leaving, teams, getting ready and the start of a game. Seats that no
// person takes go to computer players.
#pragma once

#include <list>

#include "protocol/requests/room_requests.h"
#include "server/rooms/room.h"
#include "server/service.h"

namespace quenza::server {

class RoomService : public Service {
 public:
  explicit RoomService(World& world);

  const std::list<Room>& rooms() const { return rooms_; }
  // Null for a person who is in none.
  Room* roomOf(const Account& account);
  Room* findRoom(std::int64_t key);
  // Whether the player is in no room and no game; one who is gets told. The stake is only checked on getting ready,
  // since a ticket can be bought inside the room.
  bool isFree(Account& account);
  // Takes the map, stake, game type, size and kind from `settings`. False when there is no such game.
  bool create(Account& master, ROOMINFO settings);

  void onLogout(Account& account) override;
  void update() override;

 private:
  Room* waitingRoomOf(const Account& account);
  Room* waitingRoomLedBy(const Account& account);
  int freeRoomNumber() const;
  void fillSeat(Room& room);
  void startGame(Room& room);

  void onEnter(Account& account, const CCS_ASK_ENTERROOM& request);
  void onLeave(Account& account, const CCS_ASK_OUTROOM&);
  void onReady(Account& account, const CCS_READY& request);
  void onSelectTeam(Account& account, const CCS_SELECT_TEAM& request);
  void onOpenSeat(Account& account, const CCS_SLOT_CHANGE&);
  void onOpenToMatching(Account& account, const CCS_INSERT_AUTO_MATCH_ROOM&);
  void onStart(Account& account, const CCS_ASK_STARTGAME& request);

  std::list<Room> rooms_;  // none is erased while it plays, so a game may refer to its room
};

}  // namespace quenza::server
