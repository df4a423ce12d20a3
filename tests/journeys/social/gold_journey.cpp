// The example of docs/testing.md.
#include "server/account/account.h"
#include "tests/support/journey.h"

namespace quenza {

using GoldJourney = Journey;

TEST_F(GoldJourney, BuysGold) {
  options.seed = 7;  // options first, then server(), then play
  server().player().user.money = 234;
  logIn();  // from the launch to the hub
  tap("<btn>Shop");
  tap("<btn>category#1");  // the second visible control of that name
  tap("<btn>slotShop");
  tap("<btn>okBtn");
  waitText("Thank you");
  sleep(500);           // while the window unfolds
  shot("shop/thanks");  // build/shots/shop/thanks.png
  tap("<btn>okBtn");
  waitText("5,234");
  EXPECT_EQ(+server().player().user.money, 5234);
}

}  // namespace quenza
