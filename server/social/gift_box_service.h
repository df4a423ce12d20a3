// Gift boxes, opened for tickets or for coins. The prize goes to the mail box, so that nothing tells it before the
// client has shown the boxes opening.
#pragma once

#include "protocol/requests/item_requests.h"
#include "server/service.h"

namespace quenza::server {

class GiftBoxService : public Service {
 public:
  explicit GiftBoxService(World& world) : Service(world) { handle(&GiftBoxService::onOpen); }

 private:
  void onOpen(Account& account, const CCS_USE_FREE_RANDOM_BOX_ZANTORQ& request);
};

}  // namespace quenza::server
