#include "tests/journeys/collection/inventory_journey.h"

namespace quenza {
namespace {

class DiceJourney : public InventoryJourney {
 protected:
  void open() {
    logIn();
    tap("<btn>Dice");
    waitScene(SCENE::InventoryDice);
    waitFor("<btn>upgrade");
  }
};

TEST_F(DiceJourney, UpgradesToTheTopLevel) {
  player().user.money = 10'000'000;
  open();
  for (int shown = 2; shown <= 10; ++shown) {
    tap("<btn>upgrade");
    waitText("Level " + std::to_string(shown) + " / 10");
    sleep(700);
    if (shown <= 3) shot("dice/level_" + std::to_string(shown));
    const bool milestone = shown == 2 || shown == 5 || shown == 10;
    EXPECT_EQ(shows("Your dice is now level"), !milestone);
    if (milestone) tap("<btn>okBtn");
    sleep(1500);
  }
  EXPECT_FALSE(enabled("<btn>upgrade"));
  EXPECT_EQ(+myUser().character.diceLevel, 9);
  expectInventoryInStep();
}

TEST_F(DiceJourney, AsksForNoUpgradeWithoutTheMoney) {
  player().user.money = 0;
  open();
  tap("<btn>upgrade");
  sleep(500);
  EXPECT_EQ(server().requestCount(MessageId::UpgradeDice), 0);
}

TEST_F(DiceJourney, PreviewsBuysAndEquips) {
  open();
  const int first = player().user.character.diceItemId;
  tap("<btn>normal#1");
  sleep(700);
  shot("dice/offer");
  tap("<btn>preview");
  sleep(1900);
  shot("dice/preview");
  sleep(5000);
  tap("<btn>close");

  tap("<btn>buy");
  sleep(700);
  shot("dice/buy");
  tap("<btn>okBtn");
  waitUntil([&] { return myUser().character.diceItemId != first; });
  sleep(700);
  shot("dice/bought");
  if (visible("<btn>okBtn")) tap("<btn>okBtn");
  tap("<btn>keep");
  waitUntil([&] { return myUser().character.diceItemId == first; });
  expectInventoryInStep();
}

}  // namespace
}  // namespace quenza
