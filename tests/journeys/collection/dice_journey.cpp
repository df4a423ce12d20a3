/*
 * Works through the dice screen: upgrading, previewing, buying and equipping, with sales, missing
 * money and slow answers. The tests set up the server's account, enter through the inventory and
 * watch the client's own copy of the character for the result. Money, coins and dice are then
 * compared with the account, or the requests are counted where a tap must not cause one.
 */
#include "board/dice/dice_object.h"
#include "protocol/requests/item_requests.h"
#include "rules/rule_book.h"
#include "server/shop/event_service.h"
#include "shell/scene_manager.h"
#include "tests/journeys/collection/inventory_journey.h"
#include "tests/support/reword.h"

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

  // Finds a die in the scene, or null when none is shown. That tells whether the preview is
  // running, and the last match is the one returned.
  static Node* thrownDie() {
    Node* die = nullptr;
    sceneManager().getCurScene()->forEachInTree([&](Node& node) {
      if (dynamic_cast<cDiceObject*>(&node)) die = &node;
    });
    return die;
  }
};

TEST_F(DiceJourney, UpgradesToTheTopLevel) {
  player().user.money = 10'000'000;
  open();
  // Nine upgrades lead from level 1 to 10. The stored level counts from 0, so level 10 on the
  // screen is 9 in the character below.
  for (int shown = 2; shown <= 10; ++shown) {
    tap("<btn>upgrade");
    waitText("Level " + std::to_string(shown) + "/10");
    sleep(700);
    if (shown <= 3) shot("dice/level_" + std::to_string(shown));
    // Levels 2, 5 and 10 open a popup in place of the short message, and it has to be closed
    // before the next upgrade can be tapped.
    const bool milestone = shown == 2 || shown == 5 || shown == 10;
    EXPECT_EQ(shows("Your dice are now level"), !milestone);
    if (milestone) tap("<btn>okBtn");
    sleep(1500);
  }
  EXPECT_FALSE(enabled("<btn>upgrade"));
  EXPECT_EQ(+myUser().character.diceLevel, 9);
  EXPECT_EQ(+server().lastRequest<CCS_QUENZA_ITEM_DICE_ENCHANT>()->userNumber, +player().user.userNumber);
  expectInventoryInStep();
}

TEST_F(DiceJourney, UpgradesOncePerMeantTap) {
  const auto upgrades = [this] { return server().requestCount(MessageId::UpgradeDice); };
  logIn();
  const Vec2 change = centerOf("<_btn>change");
  quickTap(change, 1000);
  waitScene(SCENE::InventoryDice);
  // The same point is tapped again after the screen has changed, which must not start an upgrade
  // there.
  quickTap(change, 1500);
  EXPECT_EQ(upgrades(), 0) << "by a slow second tap on Change";
  const Vec2 upgrade = centerOf("<btn>upgrade");
  // Tries gaps of 100, 160 and so on up to 460 ms. The long pause before the first tap separates
  // it from the previous round, and the two quick ones after it must not count as further
  // upgrades.
  for (int gapMs = 100; gapMs <= 460; gapMs += 60) {
    const int before = upgrades();
    quickTap(upgrade, 1500);
    quickTap(upgrade, gapMs);
    // Moved 35 units sideways, so the repeat is caught even when the finger doesn't hit the same
    // spot.
    quickTap(upgrade + Vec2{35, 0}, gapMs);
    sleep(200);
    waitRoundTrip();
    EXPECT_EQ(upgrades(), before + 1) << gapMs;
    // Some levels open a popup, which would cover the button in the next round.
    if (visible("<btn>okBtn")) tap("<btn>okBtn");
  }
}

TEST_F(DiceJourney, AsksForNoUpgradeWithoutTheMoney) {
  player().user.money = 0;
  open();
  tap("<btn>upgrade");
  waitFor("<btn>closeBtn");
  // The popup comes from the client itself, so the server must not have been asked.
  EXPECT_EQ(server().requestCount(MessageId::UpgradeDice), 0);
}

TEST_F(DiceJourney, ShowsASalesPricesAndBothPricesInTurn) {
  constexpr int kHeartDice = 60004;
  // Raises the player's level before logging in, so that these dice can be bought.
  player().user.experience = server().world().rules().boards.GetLevelToMaxExp(10);
  server().world().service<server::EventService>().putOnSale({.itemId = kHeartDice, .salePercent = 30});
  open();
  tap("<btn>normal#1");
  // 30 percent off 90 leaves 63, the amount the coins must drop by below.
  EXPECT_EQ(textOf("<_text>sale_cost1"), "90");
  EXPECT_EQ(textOf("<_text>sale_cost2"), "63");
  EXPECT_FALSE(visible("<btn>buy"));
  // The two prices take turns in one place. Seeing the first, the second and the first again
  // proves that the change goes both ways.
  for (const char* price : {"<_text>price", "<_text>price2", "<_text>price"}) waitFor(price);
  EXPECT_FALSE(visible("<_text>price2"));
  sleep(500);
  shot("dice/sale");

  const int64_t coins = myUser().coins();
  tap("<btn>buy_sale");
  tap("<btn>okBtn");
  waitUntil([&] { return myUser().character.diceItemId == kHeartDice; });
  expectInventoryInStep();
  EXPECT_EQ(myUser().coins(), coins - 63);
}

TEST_F(DiceJourney, AnotherTablesGoldPriceGetsANumber) {
  open();
  // The text is replaced by a bare number format, so the label can be parsed. stoi would throw if
  // no number had been filled in.
  reword("s2191", "%d");
  tap("<btn>normal#1");
  EXPECT_GE(std::stoi(textOf("<text>levelinfo2")), 1000);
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
  // Holding a reference keeps the first die's memory in use, so a later die can't get the same
  // address and be taken for it.
  const RefPtr<Node> firstThrown = thrownDie();
  ASSERT_TRUE(firstThrown);
  waitUntil([&] { return thrownDie() && thrownDie() != firstThrown.get(); }, "the next roll");
  tap("<btn>close");
  waitUntil([] { return !thrownDie(); }, "the preview to close");

  tap("<btn>buy");
  sleep(700);
  shot("dice/buy");
  tap("<btn>okBtn");
  waitUntil([&] { return myUser().character.diceItemId != first; });
  sleep(700);
  shot("dice/bought");
  if (visible("<btn>okBtn")) tap("<btn>okBtn");
  // Goes back to the dice used at the start, which tests equipping without buying.
  tap("<btn>keep");
  waitUntil([&] { return myUser().character.diceItemId == first; });
  EXPECT_EQ(+server().lastRequest<CCS_EQUIP_QUENZA_ITEM>()->userNumber, +player().user.userNumber);
  expectInventoryInStep();
}

TEST_F(DiceJourney, AnAnswerThatArrivesUnderAPopupLeavesTheScreenUsable) {
  open();
  const int first = player().user.character.diceItemId;
  tap("<btn>normal#1");
  // Slowed down only after the screen is open. Three seconds leave time to start the preview
  // before the answer to the purchase arrives.
  server().line().roundTripMs = 3000;
  tap("<btn>buy");
  tap("<btn>okBtn");
  tap("<btn>preview");
  waitUntil([&] { return myUser().character.diceItemId != first; });
  sleep(1000);
  tap("<btn>close");
  waitUntil([] { return !thrownDie(); }, "the preview to close");
  // The purchase may have left its own popup under the preview, and it has to be closed before
  // leaving.
  if (visible("<btn>okBtn")) tap("<btn>okBtn");
  tap("<btn>lobbyExit");
  waitScene(SCENE::Lobby);
}

}  // namespace
}  // namespace quenza
