/*
 * Drives the card enchanting, composing and class enchanting screens against the test server.
 * Tests first give cards to the server's account, then open a tab, choose cards by uid and compare
 * the client's inventory with the account once an answer has come. Some send requests directly or
 * push replies themselves, to reach refusals and answers that arrive when the screen has moved on.
 * Cards given after the tab is open are unknown to the client until a reply carries them.
 */
#include "host/controls.h"
#include "net/net.h"
#include "protocol/replies/card_replies.h"
#include "protocol/requests/item_requests.h"
#include "server/account/login_service.h"
#include "server/social/mail_service.h"
#include "tests/journeys/collection/inventory_journey.h"

namespace quenza {
namespace {

// The player owns the equipped card and what the test gives.
class CardCraftJourney : public InventoryJourney {
 protected:
  // Experience given to cards of grade 0, while the 560 below goes with grade 2. A class enchant
  // depends on it: the server refuses a pair when one card's experience is set back to 0.
  static constexpr int kTopOfGradeC = 80;
  static constexpr int kTopOfGradeA = 560;

  void SetUp() override {
    // Item numbers are compared by their thousands, so 40003 and 40006 fall into the same group.
    // The equipped card has to stay, because the account still refers to it.
    std::erase_if(player().items, [&](const auto& item) {
      return item.second.itemId / 1000 == kFox / 1000 && item.first != player().user.character.cardUid;
    });
  }

  // Changes the server's account only. The uid is returned because it identifies the card on both
  // sides, in the account and in the client's inventory.
  int64_t give(int itemId, int grade = 0, int exp = 0) {
    stQUENZA_ITEM& card = player().grantItem(itemId, grade);
    card.experience = exp;
    return card.uid;
  }

  void openTab(std::string_view button) {
    openInventory();
    tap(button);
    sleep(300);
  }

  // A popup's face of a card is laid out after that of the list behind it.
  void pick(int64_t uid) {
    // The pause lets the previous pick or popup settle, and the buttons are collected after it
    // because nodes found earlier may have moved or gone.
    sleep(700);
    const auto buttons = cardButtons();
    const auto found = std::find_if(buttons.rbegin(), buttons.rend(), [&](const Node* button) {
      return button->getUserData<cQuenzaItem>()->uid() == uid;
    });
    if (found == buttons.rend()) fail("that card is not in view");
    tap(*found);
  }

  // Walks the whole enchant dialogue: target, selection, take everything offered, confirm,
  // enchant, agree. It stops at the last tap, so the caller waits for the outcome it expects.
  void feedEverythingTo(int64_t target) {
    pick(target);
    tap("<btn>cardselect");
    tap("<btn>cardall");
    tap("<btn>ok");
    tap("<btn>enchant");
    tap("<btn>yesBtn");
  }

  void lookAfter(int ms, const std::string& name) {
    sleep(ms);
    shot("enchant/" + name);
  }

  // The inventories are compared after the popup has appeared, since until the answer is applied
  // the client still holds the old cards.
  void expectNewCard() {
    waitText("Character card");
    tap("<btn>ok");
    expectInventoryInStep();
  }

  // Checks a class enchant's answer on whichever tab is open. The first card leaving the client's
  // inventory marks the answer as applied, and the pause gives the list time to be rebuilt.
  void expectResultInPlaceOf(int64_t first, int64_t second) {
    waitUntil([&] { return !inventory().GetItem(first); }, "the answer");
    sleep(300);
    const auto listed = [&](int64_t uid) {
      return std::ranges::any_of(cardButtons(),
                                 [&](const Node* button) { return button->getUserData<cQuenzaItem>()->uid() == uid; });
    };
    EXPECT_FALSE(listed(first) || listed(second));
    // Items are ordered by uid, so the last one is the newest, here the card the pair was turned
    // into.
    EXPECT_TRUE(listed(player().items.rbegin()->first));
  }

  int mixRequests() { return static_cast<int>(server().requestCount(MessageId::ComposeCards)); }
};

TEST_F(CardCraftJourney, EnchantsWithTheChosenMaterials) {
  // The target has grade 1. The two plain owls and the training card are its materials, and one
  // owl is taken out again before the enchant.
  const int64_t target = give(kOwl, 1);
  const int64_t spared = give(kOwl);
  const int64_t twin = give(kOwl);
  const int64_t coach = give(kTrainingCard, 2);
  const int64_t money = player().user.money;
  openTab("<btn>Cardenchant");
  lookAfter(300, "tab");
  pick(target);
  tap("<btn>cardselect");
  for (const int64_t uid : {spared, twin, coach}) pick(uid);
  // Everything on offer is chosen by now, so the button that takes all has nothing left to add.
  EXPECT_FALSE(enabled("<btn>cardall"));
  EXPECT_EQ(textOf("<text>cost"), "1,560");
  lookAfter(300, "selection");
  tap("<btn>ok");
  waitGone("<btn>ok");
  touch({505, 330});  // the first material
  sleep(300);
  // Without the first owl the price drops by 180, from 1,560 to 1,380. The money check below uses
  // the lower price.
  EXPECT_EQ(textOf("<text>enchant"), "1,380");
  lookAfter(300, "ready");
  tap("<btn>enchant");
  waitText("higher grade");
  tap("<btn>yesBtn");
  lookAfter(1000, "feeding");
  // Level 3 is passed on the way to 6, so waiting for it catches the bar while it is still
  // climbing.
  waitText("Level 3/10");
  lookAfter(450, "climbing");
  waitFor("<btn>cardselect");
  lookAfter(500, "gains");

  EXPECT_TRUE(shows("Level 6/10"));
  EXPECT_EQ(+player().user.money, money - 1380);
  EXPECT_TRUE(player().findItem(spared));
  EXPECT_FALSE(player().findItem(twin) || player().findItem(coach));
  expectInventoryInStep();
  tap("<btn>cardselect");  // goes through the effect, which is still there
  waitText("Selected: 0");
  // The spared owl becomes a chosen material again, which the pushed answers below need.
  pick(spared);
  tap("<btn>ok");
  waitGone("<btn>ok");

  const int64_t other = give(40003);
  // Pushes an answer that enchants a different card and uses up the given one. The account itself
  // is not changed, so from here on the two inventories are no longer compared.
  const auto answerLate = [&](int64_t used) {
    server().push(CSC_QUENZA_ITEM_CARD_ENCHANT{.card = *player().findItem(other), .materialUids = {used}});
    waitUntil([&] { return !inventory().GetItem(used); }, "the answer about another card");
    sleep(300);
  };
  // The equipped card is neither the target nor a chosen material, so losing it must leave the
  // selection alone.
  answerLate(player().user.character.cardUid);
  EXPECT_TRUE(shows("Level 6/10") && visible("<btn>enchant")) << "the choice stays";
  answerLate(spared);
  EXPECT_TRUE(shows("Level 6/10") && visible("<btn>cardselect")) << "that material is gone";
  // This time the target itself is used up, so the tab has to return to its empty state.
  answerLate(target);
  waitText("Tap a card below");
}

TEST_F(CardCraftJourney, RewardsTheTopLevelAtOnceOrByMail) {
  const int64_t first = give(kOwl);
  const int64_t second = give(40003);
  // These owls stay unused in the first enchant and serve as food for the second one, further
  // down.
  for (int i = 0; i < 7; ++i) give(kOwl);
  const int64_t coach = give(kTrainingCard, 4);
  const size_t luckyItems = player().luckyItems.size();
  openTab("<btn>Cardenchant");
  pick(second);
  tap("<btn>cardselect");
  pick(coach);
  tap("<btn>ok");
  tap("<btn>enchant");
  tap("<btn>yesBtn");
  waitText("Max level!");
  lookAfter(900, "top_level");
  EXPECT_FALSE(visible("<btn>cardselect"));
  // The reward for the top level arrives at once as a lucky item, in the account and in the
  // client's inventory.
  ASSERT_EQ(player().luckyItems.size(), luckyItems + 1);
  EXPECT_TRUE(inventory().GetSkillItem(player().luckyItems.rbegin()->first));
  expectInventoryInStep();

  tap("<btn>okBtn");
  waitFor("<btn>capsule");

  // With no room for lucky items the next reward has to come by mail.
  player().user.luckyItemCapacity = 0;
  const int mails = global().getTotalMailBoxCount();
  cQuenzaItem* material = inventory().GetItem(second);
  cNet::sharedClass()->SendCS_QUENZA_ITEM_CARD_ENCHANT(first, {&material, 1});
  // The second card must be gone before the list of remaining materials is made, or it would be
  // offered again.
  waitUntil([&] { return !inventory().GetItem(second); });
  std::vector<cQuenzaItem*> rest = inventory().GetHaveItemListforEnchant(0, inventory().GetItem(first), {}, false);
  cNet::sharedClass()->SendCS_QUENZA_ITEM_CARD_ENCHANT(first, rest);
  waitUntil([&] { return global().getTotalMailBoxCount() == mails + 1; });
  EXPECT_TRUE(global().getMailBoxList().contains(player().data<server::Mailbox>().mails.rbegin()->first));
  // The count is still one higher than at the start: the second reward exists only as a mail.
  EXPECT_EQ(player().luckyItems.size(), luckyItems + 1);
}

TEST_F(CardCraftJourney, OffersOtherCharactersOnlyWhileTheyAreIncluded) {
  const int64_t target = give(kOwl, 2);
  // A different character from the target, so at first the selection has nothing to offer.
  give(40003, 0, kTopOfGradeC);
  openTab("<btn>Cardenchant");
  pick(target);
  tap("<btn>cardselect");
  waitFor("<text>nocard");
  // The box is named check while it is off and checked while it is on, so each tap also proves the
  // state it starts from.
  tap("<btn>check");
  tap("<btn>cardall");
  waitText("higher level");
  EXPECT_TRUE(shows("Selected: 1"));
  lookAfter(500, "maxed_material");
  tap("<btn>checked");
  // Turning the box off must also drop the card that was chosen through it.
  waitText("Selected: 0");
}

TEST_F(CardCraftJourney, AnEnchantThatIsTooDearOrRefusedLosesNothing) {
  const int64_t target = give(kOwl);
  const int64_t material = give(kOwl);
  // One short of the 180 that a plain owl added to the price in the first test. The complaint
  // comes from the client, as no request has reached the server.
  player().user.money = 179;
  openTab("<btn>Cardenchant");
  feedEverythingTo(target);
  waitText("You need more gold");
  lookAfter(800, "too_dear");
  EXPECT_EQ(server().requestCount(MessageId::EnchantCard), 0);

  // Naming one card twice is sent directly to the server, which has to refuse it and keep the
  // card.
  cQuenzaItem* twice[] = {inventory().GetItem(material), inventory().GetItem(material)};
  cNet::sharedClass()->SendCS_QUENZA_ITEM_CARD_ENCHANT(target, twice);
  waitText("can't be used as material");
  EXPECT_TRUE(player().findItem(material));
  expectInventoryInStep();
}

TEST_F(CardCraftJourney, AsksBeforeEnchantingATrainingCardAndHidesWhatIsNotOffered) {
  auto& features = server().world().service<server::LoginService>().features;
  // Both features are switched off before the inventory opens. The second button named compose and
  // the check box must then be hidden.
  features["MaxLevelMaterialCard"] = features["ClassEnchant"] = 0;
  const int64_t coach = give(kTrainingCard, 1);
  give(kTrainingCard);
  openTab("<btn>Cardenchant");
  EXPECT_FALSE(visible("<btn>compose#1"));
  pick(coach);
  tap("<btn>cardselect");
  // A training card as the target brings up a question first. Materials are offered once it is
  // answered with yes.
  waitText("Enchant it anyway?");
  tap("<btn>yesBtn");
  tap("<btn>cardall");
  EXPECT_TRUE(shows("Selected: 1"));
  EXPECT_FALSE(visible("<btn>check"));
  lookAfter(500, "features_off");
}

TEST_F(CardCraftJourney, LeavingDropsAnOpenWarningAndTheShopLeadsBackToTheTab) {
  // One of the two cards has gained experience, which is what brings up the second warning after
  // the compose is confirmed.
  const int64_t cards[] = {give(kOwl, 0, kTopOfGradeC), give(40003)};
  openTab("<btn>Compose");
  for (const int64_t uid : cards) pick(uid);
  tap("<btn>compose");
  tap("<btn>yesBtn");
  waitText("Use it anyway?");
  // Leaves the screen with the warning still open. It must not reappear on return, and it must not
  // have sent a request.
  back();
  tap("<btn>Inventory");
  tap("<btn>Compose");
  EXPECT_FALSE(shows("Use it anyway?"));

  tap("<btn>shop");
  waitScene(SCENE::Shop);
  tap("<btn>lobbyBack");
  waitScene(SCENE::Inventory);
  waitFor("<_text>preserve");
  EXPECT_EQ(mixRequests(), 0);
}

TEST_F(CardCraftJourney, EnchantsAndComposesAmongTwoHundredCards) {
  const int64_t target = give(kOwl, kTopCardGrade);
  // With the equipped card and the target this makes 200, half of the new ones with grade 0 and
  // half with grade 1.
  for (int i = 0; i < 198; ++i) give(kOwl, i % 2);
  openTab("<btn>Compose");
  EXPECT_THAT(textOf("<text>cardea"), testing::StartsWith("Cards 200/"));
  // Latest puts the newest cards first, so the pair picked next is in view. pick doesn't scroll
  // and fails on a card it can't find.
  tap("<btn>Latest");
  const int64_t newest = player().items.rbegin()->first;
  for (const int64_t uid : {newest, newest - 1}) pick(uid);
  tap("<btn>compose");
  tap("<btn>yesBtn");
  expectNewCard();

  tap("<btn>Cardenchant");
  // After the pair has been composed, what remains is still enough to take the target to its top
  // level in one enchant.
  feedEverythingTo(target);
  waitText("Max level!");
  expectInventoryInStep();
}

TEST_F(CardCraftJourney, RaisesTheClassOfAPair) {
  const int64_t first = give(kOwl, 2, kTopOfGradeA);
  const int64_t second = give(40003, 2, kTopOfGradeA);
  give(kOwl, 2);
  const int64_t money = player().user.money;
  openTab("<btn>Cardenchant");
  tap("<btn>compose#1");  // the first is the tab of that name
  pick(first);
  lookAfter(300, "class_one");
  pick(second);
  EXPECT_EQ(textOf("<_text>composecost"), "12000");
  lookAfter(300, "class_pair");
  // The button is reached through its price label, because its own name is shared with the tab.
  // The position is kept for both tries.
  const Vec2 button = find("<_text>composecost")->getParent()->worldBoundingBox().center();

  // Changed in the account only: the client still sees two finished cards and sends the request,
  // which the server then refuses.
  player().findItem(second)->experience = 0;  // so that the first try is refused
  touch(button);
  tap("<btn>okBtn");
  player().findItem(second)->experience = kTopOfGradeA;
  sleep(800);
  touch(button);
  waitRoundTrip();
  lookAfter(1500, "class_orbit");
  // The result is still hidden 1.5 seconds after the answer and has to be visible 1.9 seconds
  // later.
  EXPECT_FALSE(visible("<layer>scard"));
  lookAfter(1900, "class_result");
  EXPECT_TRUE(visible("<layer>scard"));
  expectNewCard();
  EXPECT_EQ(+player().items.rbegin()->second.grade, 3);
  // The price is taken once, so the refused try cost nothing.
  EXPECT_EQ(+player().user.money, money - 12000);
}

TEST_F(CardCraftJourney, SendsAClassEnchantOnceUnlessItWillNotBeAnswered) {
  const int64_t pair[] = {give(kOwl, 0, kTopOfGradeC), give(kOwl, 0, kTopOfGradeC)};
  // The requests are counted but not answered, so the client is left waiting.
  server().ignore(MessageId::ComposeCards);
  openTab("<btn>Cardenchant");
  tap("<btn>compose#1");  // the first is the tab of that name
  for (const int64_t uid : pair) pick(uid);
  const Vec2 button = find("<_text>composecost")->getParent()->worldBoundingBox().center();
  // The touches come at 0, 300, 600 and 17,600 ms. The first three make one request, and the last
  // makes a second because the client has given up waiting by then. That gives the 2 checked
  // below.
  for (const int pause : {300, 300, 17'000, 300}) {
    touch(button);
    sleep(pause);
  }
  waitRoundTrip();
  EXPECT_EQ(mixRequests(), 2);
}

TEST_F(CardCraftJourney, AClassEnchantAnsweredOnAnotherTabUpdatesThatTab) {
  // The request has five places, and the unused ones are filled with -1. It is sent directly, so
  // that the answer arrives while the Compose tab is open.
  const int64_t uids[] = {give(kOwl, 0, kTopOfGradeC), give(kOwl, 0, kTopOfGradeC), -1, -1, -1};
  openTab("<btn>Compose");
  cNet::sharedClass()->SendCS_QUENZA_ITEM_CARD_MIX(myUser().userNumber, false, uids, true);
  expectResultInPlaceOf(uids[0], uids[1]);
}

TEST_F(CardCraftJourney, AClassEnchantAnsweredAfterItsPopupWasClosedLeavesTheNextOneAlone) {
  const int64_t target = give(kTrainingCard);
  const int64_t pairs[][2] = {{give(kOwl, 0, kTopOfGradeC), give(kOwl, 0, kTopOfGradeC)},
                              {give(kOwl, 0, kTopOfGradeC), give(kOwl, 0, kTopOfGradeC)}};
  openTab("<btn>Cardenchant");
  // Sends a class enchant for the pair and closes its popup after about 900 ms, before an answer
  // with the given delay is due.
  const auto closeEarly = [&](const int64_t(&pair)[2], int roundTripMs) {
    tap("<btn>compose#1");  // the first is the tab of that name
    for (const int64_t uid : pair) pick(uid);
    server().line().roundTripMs = roundTripMs;
    touch(find("<_text>composecost")->getParent()->worldBoundingBox().center());
    sleep(900);
    tap("<btn>close");
  };
  // With a delay of one second the answer comes just after the popup has closed.
  closeEarly(pairs[0], 1'000);
  expectResultInPlaceOf(pairs[0][0], pairs[0][1]);
  // Four seconds leave time to choose a target on the tab before the answer arrives. Updating the
  // list must not discard that choice.
  closeEarly(pairs[1], 4'000);
  pick(target);
  expectResultInPlaceOf(pairs[1][0], pairs[1][1]);
  lookAfter(300, "class_closed_early");
  EXPECT_TRUE(visible("<btn>cardselect")) << "the target that was chosen meanwhile";
}

TEST_F(CardCraftJourney, AnEnchantAnsweredOnTheComposeTabLeavesTheSlotsAlone) {
  const int64_t chosen[] = {give(kOwl), give(40003), give(40004)};
  const int64_t used = give(40005);
  openTab("<btn>Compose");
  for (const int64_t uid : chosen) pick(uid);
  // Pushes an enchant of the equipped card that uses up the given one, as if it had been started
  // before the tab was changed.
  const auto answerLate = [&](int64_t material) {
    const stQUENZA_ITEM& enchanted = *player().findItem(player().user.character.cardUid);
    server().push(CSC_QUENZA_ITEM_CARD_ENCHANT{.card = enchanted, .materialUids = {material}});
    waitUntil([&] { return !inventory().GetItem(material); }, "the answer");
    sleep(300);
  };
  // This card is in none of the slots, so the three chosen ones must stay and keep their odds.
  answerLate(used);
  EXPECT_TRUE(shows("80-99%")) << "three cards are still chosen";
  answerLate(chosen[0]);
  EXPECT_TRUE(visible("<btn>luckyCompose")) << "two are left";
  // One card is left after this, and composing needs at least two, so the button disappears.
  answerLate(chosen[1]);
  EXPECT_FALSE(visible("<btn>luckyCompose"));
}

TEST_F(CardCraftJourney, FiveQuickPicksFillTheSlots) {
  for (int card = 0; card < 6; ++card) give(kOwl);
  openTab("<btn>Compose");
  sleep(700);
  // The same point is tapped five times: after a pick the next card has to move into the first
  // place within 260 ms.
  const Vec2 first = host::screenRectOf(cardButtons().front()).center();
  for (int card = 0; card < 5; ++card) quickTap(first, 260);
  shot("enchant/quick_picks");
  constexpr float kShelfTop = 177;
  // Cards in the slots are buttons too, so the two kinds are told apart by position. Of six owls,
  // five fill the slots and one is left on the shelf.
  const auto onShelf = [](Node* card) { return host::screenRectOf(card).minY() < kShelfTop; };
  EXPECT_EQ(std::ranges::count_if(cardButtons(), onShelf), 1);
}

TEST_F(CardCraftJourney, ShufflesPlainCards) {
  const int64_t cards[] = {give(kOwl), give(40003), give(40004)};
  openTab("<btn>Compose");
  lookAfter(300, "compose_empty");
  pick(cards[0]);
  EXPECT_FALSE(visible("<btn>luckyCompose"));
  pick(cards[1]);
  pick(cards[2]);
  // Picking a chosen card again takes it out, which is why this one survives the compose at the
  // end.
  pick(cards[1]);
  EXPECT_TRUE(shows("80-99%"));
  tap("<btn>compose");
  // Set right before the confirmation, so that no earlier draw uses up the sequence. The assertion
  // on the grade below stops the test if the draw turns out differently.
  server().world().random() = Random(3);  // a draw of the lowest grade
  tap("<btn>yesBtn");
  waitRoundTrip();
  lookAfter(950, "shuffle");
  ASSERT_EQ(+player().items.rbegin()->second.grade, 0);
  lookAfter(1300, "shuffled");
  EXPECT_NEAR(find("<layer>hologram")->worldBoundingBox().center().x, kWorldCenter.x, 2) << "no new card";
  waitUntil([&] { return shows("Character card"); }, "the new card", 1000);
  expectNewCard();
  EXPECT_TRUE(player().findItem(cards[1]));
  EXPECT_FALSE(player().findItem(cards[0]) || player().findItem(cards[2]));
}

TEST_F(CardCraftJourney, RollsALuckyComposeThatCanBeSkipped) {
  // Five cards fill the slots. The grade 3 owl gives the "A+" label, and the 100 experience on the
  // second card causes the warning about lost levels.
  const int64_t cards[] = {give(kOwl, 3), give(40003, 1, 100), give(40004), give(40005), give(40006)};
  const int64_t coins = player().user.coins();
  openTab("<btn>Compose");
  for (const int64_t uid : cards) pick(uid);
  EXPECT_EQ(textOf("<_text>preserve"), "Best grade put in: A+");
  EXPECT_TRUE(shows("60-80%"));
  lookAfter(600, "compose_full");
  // The space is part of the button's name.
  tap("<btn> turn");
  lookAfter(800, "compose_turned");
  tap("<btn>luckyCompose");
  lookAfter(900, "lucky_offer");
  tap("<btn>okBtn");
  waitText("levels will be lost");
  tap("<btn>yesBtn");
  waitRoundTrip();
  lookAfter(2000, "roll");
  // A touch during the roll skips the rest of it. The new card then has to show within 4.2
  // seconds, while the unskipped roll in the next test is still running after nine.
  touch({400, 240});
  lookAfter(1700, "rolled");
  waitUntil([&] { return shows("Character card"); }, "the new card", 2500);
  expectNewCard();
  EXPECT_EQ(player().user.coins(), coins - 40);
}

TEST_F(CardCraftJourney, RollsToTheEndAndSellsNoLuckOnCredit) {
  const int64_t cards[] = {give(kOwl, 1), give(40003, 1)};
  // Too little for the lucky compose at the end, while the plain one before it doesn't need coins.
  player().user.freeCoins = 9;
  openTab("<btn>Compose");
  for (const int64_t uid : cards) pick(uid);
  tap("<btn>compose");
  tap("<btn>yesBtn");
  sleep(9000);
  EXPECT_FALSE(shows("Character card"));
  expectNewCard();

  // The card is created in the account and reaches the client through this reply, which is used
  // here just to deliver it.
  server().push(CSC_QUENZA_EQUIPSKIN_ITEM{{*player().findItem(give(kOwl, 1))}});
  sleep(800);
  // Sorts the lowest grades first, which brings the cards to be picked into view.
  tap("<btn>Rating");
  for (const auto& [uid, item] : player().items) {
    // Uids grow with age, so those above the second card's are the composed card and the one just
    // delivered: two, as many as a compose needs.
    if (uid > cards[1]) pick(uid);
  }
  tap("<btn>luckyCompose");
  tap("<btn>okBtn");
  waitText("You need more diamonds");
  // The one request is the plain compose. The lucky one was stopped before it was sent.
  EXPECT_EQ(mixRequests(), 1);
}

TEST_F(CardCraftJourney, EachGuideGivesItsCardOnce) {
  openTab("<btn>Compose");
  // The steps are reset in both the account and the client, because the client already took its
  // copy when the tab was opened.
  player().user.enchantGuideStep = player().user.composeGuideStep = 0;
  myUser().enchantGuideStep = myUser().composeGuideStep = 0;
  const size_t items = player().items.size();
  for (int attempt = 0; attempt < 2; ++attempt) {
    cNet::sharedClass()->SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_ENCHANT();
    cNet::sharedClass()->SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_COMPOSE();
  }
  expectNewCard();
  // Two guides, each reported twice, give two cards and not four.
  EXPECT_EQ(player().items.size(), items + 2);
}

}  // namespace
}  // namespace quenza
