// Upgrades dice for money.
#pragma once

#include "protocol/requests/item_requests.h"
#include "server/service.h"

namespace quenza::server {

// The constructor registers the single handler, through which requests reach onUpgrade; the class
// keeps no state of its own.
class DiceService : public Service {
 public:
  explicit DiceService(World& world) : Service(world) { handle(&DiceService::onUpgrade); }

 private:
  void onUpgrade(Account& account, const CCS_QUENZA_ITEM_DICE_ENCHANT& request);
};

}  // namespace quenza::server
