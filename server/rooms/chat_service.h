// Passes chat on to the sender's room, before and during its game, and takes reports about it.
#pragma once

#include "protocol/requests/room_requests.h"
#include "server/service.h"

namespace quenza::server {

class ChatService : public Service {
 public:
  explicit ChatService(World& world);

 private:
  void onChat(Account& account, const CCS_CHATDATA& line);
  void onReport(Account& account, const CCS_CHAT_REPORT& request);
};

}  // namespace quenza::server
