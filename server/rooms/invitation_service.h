// Invitations into a friend room, and the lists of who can be invited. A bystander is always there and always comes,
// to be played by the computer.
#pragma once

#include <vector>

#include "protocol/requests/room_requests.h"
#include "server/service.h"

namespace quenza::server {

class RoomService;

class InvitationService : public Service {
 public:
  explicit InvitationService(World& world);

 private:
  void onInvite(Account& account, const CCS_INVITE_FRIEND& request);
  void onAnswer(Account& account, const CCS_RESPONSE_INVITE& answer);
  void onAskOnlineFriends(Account& account, const CCS_ASK_LOGIN_FRIENDINFO&);
  void onAskOnlineBookmarks(Account& account, const CCS_ASK_LOGIN_BOOKMARK_FRIENDINFO&);
  void seatBystander(Account& guest, std::int64_t roomKey);
  std::vector<std::int64_t> reachableUsers() const;

  RoomService& rooms_;
};

}  // namespace quenza::server
