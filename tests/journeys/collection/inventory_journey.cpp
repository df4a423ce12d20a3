/*
 * Holds the helpers that collection tests share for finding cards on screen and comparing
 * inventories, followed by tests of the inventory screen itself. A card on screen is recognised by
 * the item attached to its button, and its uid links it to the server's account. Tests change the
 * account, act on the screen and then check that both sides agree, or that a refused or late reply
 * left the right things untouched.
 */
#include "tests/journeys/collection/inventory_journey.h"

#include "collection/cards/card_info_scene.h"
#include "collection/help/card_help_popups.h"
#include "protocol/replies/card_replies.h"
#include "server/account/login_service.h"
#include "shell/scene_manager.h"

namespace quenza {
namespace {

// The button must carry an item, as those from cardButtons do.
const cQuenzaItem& cardOf(const Node* button) { return *button->getUserData<cQuenzaItem>(); }

}  // namespace

// Returns the visible card buttons in tree order, which the sorting tests take as the order of the
// list. The pointers are good until the list is rebuilt, so collect them again after a tap or
// scroll.
std::vector<Node*> InventoryJourney::cardButtons() {
  std::vector<Node*> buttons;
  sceneManager().getCurScene()->forEachInTree([&](Node& node) {
    // The item is checked as well, since a node can have the name without a card attached.
    if (node.getName() == kCardButton && node.isVisibleInTree() && node.getUserData<cQuenzaItem>())
      buttons.push_back(&node);
  });
  return buttons;
}

// Taps the first match and, unlike a scroll to the card, fails when it isn't among the visible
// buttons.
void InventoryJourney::tapCard(int64_t uid) {
  for (Node* button : cardButtons()) {
    if (cardOf(button).uid() == uid) return tap(button);
  }
  fail("that card is not in view");
}

// Compares the client's copy with the account, so call it once the reply has been applied. Equal
// sizes together with a match for each of the account's items rule out extra ones on the client.
void InventoryJourney::expectInventoryInStep() {
  EXPECT_EQ(inventory().getInvenList().size(), player().items.size());
  for (const auto& [uid, item] : player().items) {
    const cQuenzaItem* mine = inventory().GetItem(uid);
    // The records are compared byte by byte, so a difference in any field counts, and an item the
    // client lacks fails here as well.
    EXPECT_TRUE(mine && std::memcmp(&mine->getHaveItem(), &item, sizeof item) == 0) << "item " << uid;
  }
  EXPECT_EQ(+myUser().character.cardUid, +player().user.character.cardUid);
  EXPECT_EQ(+myUser().character.skinItemId, +player().user.character.skinItemId);
  EXPECT_EQ(+myUser().money, +player().user.money);
  EXPECT_EQ(myUser().coins(), player().user.coins());
}

namespace {

TEST_F(InventoryJourney, ComparesAndEquipsACard) {
  stQUENZA_ITEM& best = player().grantItem(kOwl, kTopCardGrade);
  best.experience = 100'000;
  player().grantItem(40005, 3);
  const int64_t coach = player().grantItem(kTrainingCard, 3).uid;
  openInventory();
  EXPECT_TRUE(shows("Level 1/15"));
  sleep(600);
  shot("collection/first_visit");

  tapCard(coach);
  // Training cards can be looked at but not worn, so the button to equip must be missing.
  waitText("Can't be equipped");
  EXPECT_FALSE(visible("<btn>equipCard"));
  sleep(500);
  shot("collection/training_card");
  tapCard(best.uid);
  sleep(1000);
  shot("collection/compare");
  tap("<btn>equipCard");
  waitFor("<scene>max");

  EXPECT_EQ(+player().user.character.cardUid, +best.uid);
  EXPECT_EQ(textOf("<text>status_1"), "Landmark discount");
  // Once equipped, the card is shown apart and must have left the list.
  for (const Node* button : cardButtons()) EXPECT_NE(cardOf(button).uid(), +best.uid);
  expectInventoryInStep();
  sleep(1000);
  shot("collection/equipped");
  back();
  waitScene(SCENE::Lobby);
}

TEST_F(InventoryJourney, ARefusedEquipChangesNothing) {
  const int64_t gone = player().grantItem(kOwl, kTopCardGrade).uid;
  const int64_t equipped = player().user.character.cardUid;
  openInventory();
  // Removed from the account after the client has loaded it, so the card can still be tapped but
  // the server refuses to equip it.
  player().items.erase(gone);
  tapCard(gone);
  tap("<btn>equipCard");
  waitText("That item can't be equipped");
  EXPECT_EQ(+myUser().character.cardUid, equipped);
}

TEST_F(InventoryJourney, SortsAndScrollsTwoHundredCards) {
  const auto cards = [&] {
    return std::ranges::count_if(player().items, [](auto& item) { return item.second.itemId / 1000 == 40; });
  };
  int64_t newest = 0;
  // Grants cards until there are 200 in all, including those the player already had. The last uid
  // given is the newest.
  for (int i = 0; cards() < 200; ++i) newest = player().grantItem(kFox + i % 7, i % kCardGradeCount).uid;
  openInventory();
  EXPECT_THAT(textOf("<text>cardea"), testing::StartsWith("Cards 200/"));

  const auto first = [&]() -> const cQuenzaItem& { return cardOf(cardButtons().front()); };
  // The list starts with the best grades. Tapping Rating turns that around, and a second tap on
  // Latest does the same for age.
  EXPECT_EQ(first().grade(), kTopCardGrade);
  tap("<btn>Rating");
  EXPECT_EQ(first().grade(), 0);
  tap("<btn>Latest");
  EXPECT_EQ(first().uid(), newest);
  sleep(2500);
  shot("collection/two_hundred");
  tap("<btn>Latest");
  EXPECT_LT(first().uid(), cardOf(cardButtons().back()).uid());

  // The oldest come first now, so the newest is at the far end. The limit of 60 swipes keeps a
  // list that doesn't move from looping forever.
  for (int swipe = 0; swipe < 60 && cardOf(cardButtons().back()).uid() != newest; ++swipe) {
    drag({780, 110}, {270, 110}, 100);
    sleep(1000);
  }
  // One more drag brings the end of the list fully into view before the card is tapped.
  drag({780, 110}, {270, 110});
  sleep(1500);
  tapCard(newest);
  tap("<btn>equipCard");
  waitUntil([&] { return myUser().character.cardUid == newest; });
}

TEST_F(InventoryJourney, OffersTheGuideOnceADay) {
  // Step 0 means the guide hasn't been done, so it is offered on the first visit. After a no, the
  // second visit on the same day must not ask again.
  player().user.enchantGuideStep = 0;
  openInventory();
  tap("<btn>noBtn");
  tap("<btn>lobbyExit");
  tap("<btn>Inventory");
  waitScene(SCENE::Inventory);
  sleep(1000);
  EXPECT_FALSE(visible("<btn>noBtn"));
}

TEST_F(InventoryJourney, HidesSkinsWhereTheyAreNotOffered) {
  // Has to be set before the inventory is opened, as the screen is built with the features known
  // by then.
  server().world().service<server::LoginService>().features["Skin"] = 0;
  openInventory();
  EXPECT_FALSE(visible("<btn>skin"));
  EXPECT_TRUE(visible("<_scene>new1"));
  tap("<btn>Cardenchant");
  EXPECT_FALSE(visible("<_scene>new1"));
}

TEST_F(InventoryJourney, AppliesRepliesThatComeAfterLeaving) {
  // A copy, so the changes below reach the client through the pushed replies and not through the
  // account.
  stQUENZA_ITEM target = player().grantItem(kOwl);
  const int64_t material = player().grantItem(kOwl).uid;
  logIn();
  // Makes the client believe that 30 mails are still to be loaded from the server.
  const int unloadedMails = global().GetMailBoxActiveCount() + 30;
  global().setTotalMailBoxCount(unloadedMails);
  const int64_t cursor = global().getLastOwnedMailUid();

  target.experience = 100;
  target.skinUid = 5;
  // A reply without a card must be harmless. The next one carries the changed card.
  server().push(CSC_QUENZA_EQUIPSKIN_ITEM{});
  server().push(CSC_QUENZA_EQUIPSKIN_ITEM{{target}});
  CSC_QUENZA_ITEM_CARD_ENCHANT enchanted{.card = target, .materialUids = {material}};
  enchanted.mail.uid = 9000;
  server().push(enchanted);
  // The material is used up by the last reply pushed, so its absence shows that the earlier ones
  // have been handled too.
  waitUntil([&] { return !inventory().GetItem(material); });

  EXPECT_EQ(+inventory().GetItem(target.uid)->getHaveItem().experience, 100);
  EXPECT_TRUE(global().getMailBoxList().contains(9000));
  EXPECT_EQ(global().getTotalMailBoxCount(), unloadedMails + 1);
  // The new mail is added to the list and the total, but the position for loading older mails must
  // stay, or some of the 30 could be passed over.
  EXPECT_EQ(global().getLastOwnedMailUid(), cursor);
  // The screen for skins isn't open, so its message must not appear elsewhere.
  EXPECT_FALSE(shows("Looking good"));
}

TEST_F(InventoryJourney, ExplainsCardsDiceEnchantingAndComposing) {
  openInventory();
  tap("<btn>i");
  waitText("only be found by combining");
  sleep(800);
  shot("collection/help_cards");
  // Scrolls the help to rows that aren't shown at first.
  drag({400, 70}, {400, 330}, 900);
  sleep(1500);
  waitFor("<text>InfoTitle");
  shot("collection/help_rows");
  tap("<btn>dice");
  waitText("Upgrade your dice");
  tap("<btn>close");
  waitGone("<btn>dice");

  // The enchant and compose helps are added to the scene directly, without going through the tabs
  // that offer them.
  auto* enchant = cCardEnchantHelpPopup::node();
  enchant->InitCardEnchantHelp(HelpTab::First);
  sceneManager().getCurScene()->addChild(enchant, 5);
  waitText("enchant any character");
  // In this popup the button named dice leads to the second page, which is about class enchanting.
  tap("<btn>dice");
  waitText("one grade higher");
  shot("collection/help_class");
  tap("<btn>close");
  sceneManager().getCurScene()->addChild(cComposeHelpPopup::node(), 5);
  waitText("two to five cards");
}

}  // namespace
}  // namespace quenza
