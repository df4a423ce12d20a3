// Sells what a room's item bar offers: the magic card and the ticket for a game among friends.
#pragma once

#include "protocol/requests/item_requests.h"
#include "server/service.h"

namespace quenza::server {

class RoomItemService : public Service {
 public:
  explicit RoomItemService(World& world);

 private:
  void onBuyMagicCard(Account& account, const CCS_BUY_QUENZA_ITEM_GOLD_CARD& request);
  void onBuyFriendTicket(Account& account, const CCS_BUY_QUENZA_ITEM_FRIEND_TICKET& request);
  // How many the player has paid for; 0 after telling why not.
  int charge(Account& account, int wantedItemId, int offeredItemId);
};

}  // namespace quenza::server
