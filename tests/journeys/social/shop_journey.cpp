/*
 * Buys, gifts and refuses goods in the shop, at the stakes and in a room, and checks each outcome
 * against the server. ShelfJourney adds ways around the shop scene itself; the tests on
 * ShopJourney open the same popup from other scenes. purchases() counts the requests that arrive,
 * even those the server was told to ignore, which lets a test hold back the answer and push one of
 * its own at a chosen moment. Changing account() without a message gives the client outdated
 * balances, while values set before login are known to both sides.
 */
#include "tests/journeys/social/shop_journey.h"

#include "protocol/replies/account_replies.h"
#include "protocol/replies/shop_replies.h"
#include "rules/rule_book.h"
#include "shell/lobby_tags.h"
#include "shell/scene_manager.h"
#include "social/events/dice_psy_test_result_popup.h"
#include "social/shop/shop_pop_up.h"
#include "social/shop/shop_scene.h"
#include "state/util.h"
#include "ui/ui_layer.h"

namespace quenza {
namespace {

constexpr int kStarDice = 60003;
constexpr int kRainbowDice = 60006;

class ShelfJourney : public ShopJourney {
 protected:
  // To be called while the shop is the current scene, as the result is dereferenced at once.
  static cShopScene& shop() { return *sceneManager().current<cShopScene>(); }

  // Climbs from the control to the nearest layer above it, or returns the control if it is a layer
  // itself. The control must therefore sit inside one.
  CCVxUILayer& layoutWith(std::string_view control) {
    Node* node = waitFor(control);
    while (!dynamic_cast<CCVxUILayer*>(node)) node = node->getParent();
    return dynamic_cast<CCVxUILayer&>(*node);
  }

  // Acts as a press of that button would, in the layout that holds `control`.
  void sendCommandBeside(std::string_view control, const std::string& button) {
    layoutWith(control).sendCommand(button);
  }

  void enterShop() {
    logIn();
    tap("<btn>Shop");
    waitScene(SCENE::Shop);
  }

  // Our own catalogue has nothing giftable.
  static const _ITEM_INFO& makeCloversGiftable() {
    // The catalogue has to be loaded, so this comes after login. It changes the shared entries in
    // place, and a shelf must be opened afterwards for its cards to show the gift button.
    const auto shelf = inventory().GetShopItemListDisplayOrder(ShopCategory::Clovers);
    for (const _ITEM_INFO* item : shelf) const_cast<_ITEM_INFO*>(item)->giftable = true;
    return *shelf.front();
  }

  void openShelf(int category) {
    waitFor("<btn>category");
    // The pauses let the cards come to rest, since a tap aims at where a control is at that
    // moment.
    sleep(500);
    tap(formatText("<btn>category#%d", category));
    waitFor("<btn>slotShop");
    sleep(500);
  }
};

TEST_F(ShelfJourney, BuysGoldOnSaleOnceForADoubleTap) {
  startSales();
  const int64_t money = account().money, coins = account().coins(), clovers = account().clovers;
  enterShop();
  settledShot("categories");
  openShelf(1);
  settledShot("gold");
  EXPECT_EQ(textOf("<text>badgeInfor"), "+6000");
  EXPECT_EQ(textOf("<text>event"), "Plus 5 Clovers!");

  tap("<btn>slotShop#3");
  settledShot("confirm");
  // The place is measured once and touched twice, because looking the button up again could fail
  // after the first touch has closed it. One purchase may come of it.
  const Vec2 ok = waitFor("<btn>okBtn")->worldBoundingBox().center();
  touch(ok);
  touch(ok);
  waitText("Thank you");
  settledShot("success");
  EXPECT_EQ(purchases(), 1);
  EXPECT_EQ(+account().money, money + 66'000);
  EXPECT_EQ(account().coins(), coins - 100);
  EXPECT_EQ(+account().clovers, clovers + 5);
  EXPECT_EQ(+myUser().giftPoints, 10);
  expectInStepWithServer();

  tap("<btn>okBtn");
  for (const int category : {0, 2}) {
    // The first step leaves the open shelf for the categories, where the next shelf is chosen.
    tap("<btn>lobbyBack");
    openShelf(category);
    settledShot(formatText("shelf%d", category));
  }
  back();
  waitFor("<btn>category");
  back();
  waitScene(SCENE::Lobby);
}

TEST_F(ShelfJourney, TapsThatGoOnBuyNothing) {
  enterShop();
  openShelf(0);
  const Vec2 diamonds = centerOf("<btn>slotShop#4");  // where the question will have its "Buy"
  // The first round taps on the same spot; in the second the finger drifts by 35 with each tap, to
  // 35, 70 and 105. Each round is played with gaps of 100, 200, 300 and 400 ms.
  for (const Vec2 slip : {Vec2{}, Vec2{35, 0}}) {
    for (int gapMs = 100; gapMs < 500; gapMs += 100) {
      quickTap(diamonds, 500);
      for (int more = 1; more <= 3; ++more) {
        // A touch elsewhere in between must not make the next tap on the goods count as a fresh,
        // deliberate one.
        touch({20, 240});  // the other thumb
        quickTap(diamonds + slip * more, gapMs);
      }
      EXPECT_EQ(purchases(), 0) << gapMs;
      if (visible("<btn>closeBtn")) tap("<btn>closeBtn");
      waitGone("<btn>closeBtn");
    }
  }
  quickTap(diamonds, 500);
  // After 480 ms of quiet a tap on the button is meant, and it must buy. This keeps the guard
  // against hasty taps from growing so long that it swallows real ones.
  sleep(480);
  quickTap(centerOf("<btn>okBtn"), 0);
  sleep(200);
  waitRoundTrip();
  EXPECT_EQ(purchases(), 1);
}

TEST_F(ShelfJourney, APressThatSeemsLostOnASlowLineBuysOnce) {
  enterShop();
  openShelf(1);
  const int64_t coins = account().coins();
  // An answer now takes four seconds, so the whole second press, from the card to the button,
  // happens while the first purchase is still open.
  server().line().roundTripMs = 4000;
  for (int press = 0; press < 2; ++press) {
    tap("<btn>slotShop#3");
    tap("<btn>okBtn");
  }
  settledShot("still_waiting");
  waitText("Thank you");
  tap("<btn>okBtn");
  EXPECT_EQ(purchases(), 1);
  EXPECT_EQ(account().coins(), coins - 100);

  // Once the answer has come, the same item can be bought again: the guard must end with the
  // request it belongs to.
  tap("<btn>slotShop#3");
  tap("<btn>okBtn");
  waitText("Thank you");
  EXPECT_EQ(purchases(), 2);
}

TEST_F(ShelfJourney, ARefusalShowsWhatWasAskedForWhateverWasTappedSince) {
  // The server counts the purchase but does not answer, so the refusal can be pushed after another
  // card has been tapped.
  server().ignore(MessageId::BuyItem);
  enterShop();
  openShelf(1);
  tap("<btn>slotShop#3");
  tap("<btn>okBtn");
  waitUntil([&] { return purchases() == 1; }, "the purchase");
  tap("<btn>slotShop#1");
  waitFor("<btn>okBtn");
  // This reply holds a result code and no item, so the popup has to name the item from what the
  // client remembers of its request.
  server().push(RequestResultReply{ResultCode::NotEnoughMoney});
  waitText("Sorry");
  const auto& refusal = dynamic_cast<cShopPopUp&>(layoutWith("<btn>okBtn"));
  EXPECT_EQ(refusal.getItemInfo()->id, server().lastRequest<CCS_BUY_QUENZA_ITEM>()->itemId);
}

TEST_F(ShelfJourney, ABoughtPackIsOpenedAndARefusedOneIsNot) {
  enterShop();
  openShelf(3);
  settledShot("packs");
  const size_t owned = server().player().items.size();
  drag({700, 300}, {450, 300}, 1500);
  settledShot("packs_dragged");

  const int64_t money = account().money;
  // The client is not told of the loss, so it sends the purchase and the server refuses it. No
  // pack may open and nothing may be charged.
  account().money = 10;
  tap("<btn>slotShop#2");
  tap("<btn>okBtn");
  waitText("Sorry");
  settledShot("error");
  EXPECT_EQ(shop().getChildByTag(ScreenPopup::CardPack), nullptr);
  EXPECT_EQ(+account().money, 10);
  EXPECT_EQ(server().player().items.size(), owned);
  tap("<btn>okBtn");
  waitGone("<btn>okBtn");

  account().money = money;
  tap("<btn>slotShop#2");
  tap("<btn>okBtn");
  waitUntil([] { return shop().getChildByTag(ScreenPopup::CardPack) != nullptr; }, "the pack's opening");
  tap("<btn>open");
  waitFor("<btn>cardnext");
  settledShot("pack_first_page");
  tap("<btn>cardnext");
  waitFor("<btn>Receive");
  // On the last page the button for the next one gives way to Receive.
  EXPECT_FALSE(visible("<btn>cardnext"));
  tap("<btn>Receive");
  waitUntil([] { return shop().getChildByTag(ScreenPopup::CardPack) == nullptr; }, "the shelf");
  EXPECT_EQ(server().player().items.size(), owned + 20);
  EXPECT_EQ(+account().money, money - 25'000);
  expectInStepWithServer();

  // What has come was bought, whatever the result says.
  server().push(SC_RESULT_BUY_QUENZA_ITEM{
      .result = 1, .itemId = server().lastRequest<CCS_BUY_QUENZA_ITEM>()->itemId, .items{server().player().items[0]}});
  tap("<btn>open");
  EXPECT_FALSE(shows("Sorry"));
}

TEST_F(ShelfJourney, AShortageLeadsToTheShelfThatSellsItAndBack) {
  // Set before login, so the client knows of the shortage: it offers the gold shelf without
  // sending a purchase.
  account().money = 1499;
  enterShop();
  openShelf(3);
  tap("<btn>slotShop#0");
  waitText("more gold");
  settledShot("short");
  tap("<btn>okBtn");
  EXPECT_EQ(shop().getState(), ShopState::Money);
  EXPECT_EQ(purchases(), 0);
  tap("<btn>lobbyBack");
  // The way back leads to the packs the player came from and not to the categories.
  EXPECT_EQ(shop().getState(), ShopState::CardPacks);

  tap("<btn>cardInfo");
  tap("<btn>close");
  waitGone("<btn>close");
  tap("<btn>coupon");
  waitText("/coupon?");
  settledShot("coupon");
}

TEST_F(ShelfJourney, AGiftableItemAsksForAFriendAndReportsItsSending) {
  enterShop();
  makeCloversGiftable();
  openShelf(1);
  EXPECT_FALSE(visible("<btn>giftBtn"));
  tap("<btn>lobbyBack");
  openShelf(2);
  settledShot("giftable");
  tap("<btn>giftBtn#0");
  waitFor("<btn>inviteBtn");
  // A gift needs a receiver, so the button stays off until a friend is picked.
  EXPECT_FALSE(enabled("<btn>okBtn"));
  tap("<btn>inviteBtn#0");
  settledShot("gift_friend");
  EXPECT_EQ(textOf("<text>userName"), "Amara");
  EXPECT_TRUE(enabled("<btn>okBtn"));

  // The reply says no more than that it worked. The friend's name and the goods in the notice come
  // from the choice made before.
  server().push(GiftSentReply{true});
  waitText("Gift sent");
  settledShot("gift_sent");
  EXPECT_EQ(textOf("<text>popInfor_2"), "Amara");
  EXPECT_EQ(textOf("<text>popInfor_3"), "5 Clovers");
  EXPECT_EQ(purchases(), 0);
}

TEST_F(ShelfJourney, AProfilesGiftCommandListsWhatCanBeGiven) {
  logIn();
  const _ITEM_INFO& first = makeCloversGiftable();
  tap("<btn>flistSlot#0");
  sendCommandBeside("<btn>exit", "<btn>gift");
  waitText("A gift for Mabel");
  settledShot("friend_gift");
  // The list takes the place of the profile, and its cards have no gift button, since the whole
  // list is for giving.
  EXPECT_FALSE(visible("<btn>exit") || visible("<btn>giftBtn"));
  tap("<btn>slotShop#0");
  // Tapping a card records the item and the friend in the global state, and no purchase is sent by
  // it.
  EXPECT_EQ(global().getSelectItemInfoUID(), +first.id);
  EXPECT_EQ(global().getSelectGiftFriendUID(), "friend:Mabel");
  tap("<btn>closeBtn");
  waitGone("<btn>slotShop");
  EXPECT_EQ(purchases(), 0);
}

TEST_F(ShelfJourney, ACardFlipsToItsDescriptionAndBack) {
  enterShop();
  openShelf(1);
  sendCommandBeside("<btn>slotShop#5", "<btn>inforBtn");
  waitText("Gold pays for");
  settledShot("card_back");
  tap("<btn>slotShopBack_G");
  sleep(500);
  EXPECT_FALSE(shows("Gold pays for"));
  EXPECT_TRUE(shows("340,000 Gold"));
}

TEST_F(ShelfJourney, ADiceBoughtHereIsNotEquipped) {
  enterShop();
  shop().ShowPopUp(ShopPopupType::Buy, global().GetItemInfo(kStarDice));
  tap("<btn>okBtn");
  waitText("Thank you");
  expectInStepWithServer();
  EXPECT_EQ(+account().character.diceItemId, item_id::kStarterDice);
}

TEST_F(ShopJourney, TicketsAndDiceOfCategoryZeroAreNotPricedInRealMoney) {
  account().seedTickets[0] = 0;
  goToStakes();
  // Puts the item into category zero and on sale for gold from level 1, by changing the loaded
  // catalogue in place. The price on the button must still be the one in gold.
  const auto ofCategoryZero = [](int id) {
    auto* item = const_cast<_ITEM_INFO*>(global().GetItemInfo(id));
    item->shopCategory = ShopCategory::Coins;
    item->moneySaleLevel = 1;
    return item;
  };
  const _ITEM_INFO* dice = ofCategoryZero(kStarDice);
  showShopPopUpHere(ShopPopupType::BuyWithChoice, dice);
  EXPECT_EQ(textOf("<text>popBtnText"), cUtil::NumToMoney(dice->wholePrice()));
  tap("<btn>closeBtn");
  waitGone("<btn>closeBtn");

  ofCategoryZero(item_id::kBusinessTicket);
  tap("<btn>business");
  EXPECT_EQ(textOf("<text>popBtnText"), "1,000");
}

TEST_F(ShopJourney, ALackOfMoneyIsToldWhereThePurchaseWasMade) {
  keepComputersAway();
  enterRoom();
  global().setSelectItemInfoUID(item_id::kBusinessTicket);  // a refused ticket would send the player out
  // Keeps the server from answering by itself, so the pushed refusal is the one the popup gets.
  server().ignore(MessageId::BuyItem);
  showShopPopUpHere(ShopPopupType::Buy, global().GetItemInfo(kStarDice));
  tap("<btn>okBtn");
  server().push(RequestResultReply{ResultCode::NotEnoughMoney});
  waitText("Sorry");
  EXPECT_NE(serverRoom(), nullptr);
}

// The intro frees the tables. The screens outlive it unless the server's feature flags have them rebuilt.
TEST_F(ShopJourney, OffersLeftOpenSurviveAReloadOfTheTables) {
  // Frees both tables and loads them anew, so whatever an open popup took from them by address is
  // no longer valid. It runs before each press that leads on to a purchase.
  const auto reloadTables = [] {
    global().ClearRecommendItemMgr();
    global().LoadRecommendItemMgr();
    ASSERT_TRUE(inventory().Init());
  };
  account().seedTickets[0] = 0;
  server().ignore(MessageId::BuyItem);
  goToStakes();
  tap("<btn>business");
  reloadTables();
  tap("<btn>okBtn");
  waitUntil([&] { return purchases() == 1; }, "the ticket's purchase");
  EXPECT_EQ(+server().lastRequest<CCS_BUY_QUENZA_ITEM>()->itemId, item_id::kBusinessTicket);

  // Opens the result directly, without the questions, as the test is about the offer behind it.
  cDicePsyTestResultPopup::show(4, true);
  reloadTables();
  tap("<btn>check_2");
  tap("<btn>go");
  reloadTables();
  tap("<btn>okBtn");
  waitUntil([&] { return purchases() == 2; }, "the dice's purchase");
  EXPECT_EQ(+server().lastRequest<CCS_BUY_QUENZA_ITEM>()->itemId, kStarDice);
}

TEST_F(ShopJourney, ATicketIsBoughtAndItsStakeEntered) {
  account().seedTickets[0] = 0;
  goToStakes();
  const int64_t money = account().money;
  tap("<btn>business");
  settledShot("ticket");
  EXPECT_EQ(textOf("<text>popBtnText"), "1,000");
  tap("<btn>okBtn");
  waitScene(SCENE::Match);
  EXPECT_EQ(+myUser().seedTickets[0], 1);
  EXPECT_EQ(+account().money, money - 1000);
  expectInStepWithServer();
  back();
  waitScene(SCENE::MatchMode);
  sleep(800);
  // The player goes straight on to the stake, so the usual thanks must not turn up, not even after
  // coming back.
  EXPECT_FALSE(shows("Thank you"));

  // The new count may come in any message.
  account().seedTickets[0] = 0;
  // The client has to learn that the ticket is gone, or it would enter the stake without offering
  // one.
  server().player().sendInstantItems();
  server().ignore(MessageId::BuyItem);
  waitRoundTrip();
  sleep(100);
  tap("<btn>business");
  tap("<btn>okBtn");
  waitUntil([&] { return purchases() == 2; }, "the purchase");
  // The purchase itself stays unanswered. The ticket arrives with ordinary messages, and the
  // waiting client must enter the stake as soon as it sees the count.
  account().seedTickets[0] = 1;
  server().player().sendUserInfo();
  server().player().sendInstantItems();
  waitScene(SCENE::Match);
}

TEST_F(ShopJourney, ARoomOffersAMissingTicketAndSendsOutWhoeverDeclines) {
  keepComputersAway();
  account().money = 500'000;
  account().seedTickets[1] = 1;
  enterRoom({.stakeButton = "<btn>first"});
  // Takes the ticket away on the server, lets the client hear of it and enters the room again,
  // which has to bring up the offer. The round trip makes sure the new count is there before the
  // room is.
  const auto comeBackWithoutTicket = [&] {
    account().seedTickets[1] = 0;
    server().player().sendInstantItems();
    waitRoundTrip();
    reenterRoom();
    waitFor("<btn>laterBtn");
  };

  comeBackWithoutTicket();
  settledShot("room_ticket");
  tap("<btn>okBtn");
  waitText("Thank you");
  settledShot("room_ticket_bought");
  tap("<btn>okBtn");
  EXPECT_EQ(+server().lastRequest<CCS_BUY_QUENZA_ITEM>()->itemId, item_id::kFirstClassTicket);
  EXPECT_EQ(+myUser().seedTickets[1], 1);
  // Buying keeps the seat; declining below costs it and leads back to the stakes with a notice.
  EXPECT_NE(serverRoom(), nullptr);
  expectInStepWithServer();

  comeBackWithoutTicket();
  tap("<btn>laterBtn");
  waitScene(SCENE::MatchMode);
  waitFor("<btn>okBtn");
  settledShot("room_ticket_declined");
  EXPECT_EQ(serverRoom(), nullptr);
  EXPECT_EQ(purchases(), 1);
}

TEST_F(ShopJourney, TheCoinButtonOfADiceBuysOnceOrTellsOfTheShortage) {
  // Sixty coins do not pay for the rainbow dice but do for the star dice, so one account shows
  // both outcomes.
  account().freeCoins = 60;
  account().experience = server().world().rules().boards.GetLevelToMaxExp(25);  // Both are for sale in gold too.
  logIn();
  tap("<btn>Dice");
  waitScene(SCENE::InventoryDice);
  showShopPopUpHere(ShopPopupType::BuyWithChoice, global().GetItemInfo(kRainbowDice));
  tap("<btn>okBtn2");
  waitText("more diamonds");
  EXPECT_EQ(purchases(), 0);

  server().ignore(MessageId::BuyItem);
  showShopPopUpHere(ShopPopupType::BuyWithChoice, global().GetItemInfo(kStarDice));
  settledShot("choice");
  tap("<btn>okBtn2");
  sleep(500);
  waitRoundTrip();
  // With the request still unanswered, the button must no longer take a tap, or the dice would be
  // asked for twice.
  EXPECT_FALSE(tryTap("<btn>okBtn2"));
  ASSERT_EQ(purchases(), 1);
  // The second button pays in coins, and the request has to say so, as this dice could be bought
  // with gold as well.
  EXPECT_TRUE(server().lastRequest<CCS_BUY_QUENZA_ITEM>()->payWithCoins);
}

TEST_F(ShopJourney, WithoutCloversTheStakesLeadToTheShopAndBack) {
  account().clovers = 0;
  goToStakes();
  tap("<btn>econo");
  waitText("more clovers");
  tap("<btn>okBtn");
  waitScene(SCENE::Shop);
  waitText("5 Clovers");
  // The shop was entered from the stakes, so its way back leads there and not to the lobby.
  tap("<btn>lobbyBack");
  waitScene(SCENE::MatchMode);
}

}  // namespace
}  // namespace quenza
