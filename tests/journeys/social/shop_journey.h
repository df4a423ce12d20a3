// The fixture of journeys that buy or receive something.
#pragma once

#include "base/clock.h"
#include "protocol/requests/item_requests.h"
#include "server/practice_server.h"
#include "server/shop/event_service.h"
#include "server/world.h"
#include "state/global.h"
#include "state/inventory.h"
#include "tests/support/match_journey.h"

namespace quenza {

class ShopJourney : public MatchJourney {
 protected:
  USERINFO& account() { return server().player().user; }
  int purchases() { return server().requestCount(MessageId::BuyItem); }

  // The sales run, but the day's card and stamp have been had.
  void startSales() {
    options.events = true;
    auto& visits = server().player().data<server::Attendance>();  // starting the server sets the clock
    visits.lastDay = Clock::epochSeconds() / 86'400;
  }

  void keepComputersAway() { options.seatFillDelayMs = 3'600'000; }

  // The room starts anew, as it does after a game.
  void reenterRoom() {
    tap("<btn>idchange");
    waitScene(SCENE::Inventory);
    back();
    waitScene(SCENE::Room);
  }

  void settledShot(const std::string& name) {
    sleep(900);
    shot("shop/" + name);
  }

  void expectInStepWithServer() {
    sleep(500);
    waitRoundTrip();
    EXPECT_EQ(+myUser().money, +account().money);
    EXPECT_EQ(myUser().coins(), account().coins());
    EXPECT_EQ(+myUser().clovers, +account().clovers);
    EXPECT_EQ(inventory().getInvenList().size(), server().player().items.size());
  }
};

}  // namespace quenza
