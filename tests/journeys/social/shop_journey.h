// The fixture of journeys that buy or receive something.
#pragma once

#include "protocol/requests/item_requests.h"
#include "server/practice_server.h"
#include "server/world.h"
#include "state/global.h"
#include "state/inventory.h"
#include "tests/support/match_journey.h"

namespace quenza {

class ShopJourney : public MatchJourney {
 protected:
  USERINFO& account() { return server().player().user; }
  int purchases() { return server().requestCount(MessageId::BuyItem); }

  void settledShot(const std::string& name) {
    sleep(900);
    shot("shop/" + name);
  }

  void expectInStepWithServer() {
    sleep(500);
    EXPECT_EQ(+myUser().money, +account().money);
    EXPECT_EQ(myUser().coins(), account().coins());
    EXPECT_EQ(+myUser().clovers, +account().clovers);
    EXPECT_EQ(inventory().getInvenList().size(), server().player().items.size());
  }
};

}  // namespace quenza
