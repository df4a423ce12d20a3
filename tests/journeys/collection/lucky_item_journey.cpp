/*
 * Plays the lucky item screens through their buttons against a practice server: buying boxes,
 * wearing, selling, extending the bag and enhancing. A test stocks the server's account through
 * give() or player() and then calls open(), whose login carries that stock to the client. From
 * there it taps its way through, and expectInStep() compares the client's money, items and worn
 * slots with the account. Some tests push a reply by hand, or delay or suppress the server's own,
 * to reach an order of events that tapping alone would not give.
 */
#include "collection/lucky/lucky_item_info_scene.h"
#include "collection/lucky/lucky_item_popup.h"
#include "protocol/replies/lucky_replies.h"
#include "protocol/requests/item_requests.h"
#include "rules/lucky_capacity.h"
#include "rules/result_code_text.h"
#include "rules/skill_records.h"
#include "server/account/login_service.h"
#include "shell/scene_manager.h"
#include "state/string_table.h"
#include "tests/journeys/collection/inventory_journey.h"
#include "tests/support/reword.h"

namespace quenza {
namespace {

// Item ids. The enhancing tests lean on their grades: an umbrella fed to a piggy bank raises the
// warning about a higher grade, while a coconut goes in without one.
constexpr int kPiggyBank = 41;
constexpr int kCoconut = 43;
constexpr int kUmbrella = 47;
constexpr int kTrident = 50;
constexpr int kCrystalBall = 51;

class LuckyItemJourney : public InventoryJourney {
 protected:
  // Returns the uid that the account assigned, so two items of one kind can still be told apart.
  // Call it before open(), or the client will not have the item from its login.
  int64_t give(int skillId, int level = 0) { return player().grantLuckyItem(skillId, level).uid; }

  void open() {
    logIn();
    tap("<btn>Lucky");
    waitScene(SCENE::LuckyItem);
    waitFor("<text>item_num");
  }

  // The topmost button of that item.
  static Node* itemButton(int64_t uid) {
    Node* button = nullptr;
    sceneManager().getCurScene()->forEachInTree([&](Node& node) {
      const auto* item = node.getUserData<cSkillItem>();
      // Each match overwrites the one before, so the last node visited wins when an item is shown
      // in several places. Without a match the result stays null.
      if (item && item->getSkillItem().uid == uid && node.getName() == "<btn>slot") button = &node;
    });
    return button;
  }

  // The button is looked up after the pause, because a pointer taken earlier could belong to a
  // cell that has since been rebuilt. A missing button fails the test and leaves this helper
  // before a null is tapped, but the calling test carries on.
  void tapItem(int64_t uid) {
    sleep(600);
    ASSERT_TRUE(itemButton(uid));
    tap(itemButton(uid));
  }

  // Goes through the item's info popup to the choice of slots, and returns once the client's own
  // copy of the slot holds the item. Slots count from 0, and slot 3 is the one without a marker in
  // this choice, though it can still be tapped.
  void equip(int64_t uid, int slot) {
    tapItem(uid);
    tap("<btn>ok");
    waitFor("<btn>cancle");
    settledShot("slot_choice");
    EXPECT_TRUE(visible("<scene>slect#2"));
    EXPECT_FALSE(visible("<scene>slect#3")) << "a closed slot invites a tap";
    tap("<btn>slot#" + std::to_string(slot));
    waitUntil([&] { return myUser().luckyItems[slot].uid == uid; });
  }

  void settledShot(const std::string& name) {
    sleep(700);
    shot("lucky/" + name);
  }

  // The pause gives answers still under way time to arrive. The unary plus hands the comparison a
  // plain number instead of the field itself.
  void expectInStep() {
    sleep(500);
    EXPECT_EQ(+myUser().money, +player().user.money);
    EXPECT_EQ(myUser().coins(), player().user.coins());
    EXPECT_EQ(+myUser().luckyItemCapacity, +player().user.luckyItemCapacity);
    // Equal sizes come first: together with finding every uid of the account on the client, they
    // prove that the client holds no extra item either.
    ASSERT_EQ(inventory().getSkillItemList().size(), player().luckyItems.size());
    for (const auto& [uid, item] : player().luckyItems) {
      ASSERT_TRUE(inventory().GetSkillItem(uid));
      EXPECT_EQ(+inventory().GetSkillItem(uid)->getSkillItem().level, +item.level);
    }
    for (int slot = 0; slot < kEquippedLuckyItemCount; ++slot) {
      EXPECT_EQ(+myUser().luckyItems[slot].uid, +player().user.luckyItems[slot].uid);
      EXPECT_EQ(+myUser().luckyItems[slot].level, +player().user.luckyItems[slot].level);
    }
  }

  // The order of the taps decides the roles: the first item becomes the target, the second the
  // material that is used up.
  void chooseForEnhancing(int64_t target, int64_t material) {
    tap("<btn>enhance");
    waitText("Pick the item to enhance");
    tapItem(target);
    tapItem(material);
  }

  // The button that opened the bench has the same name, so the one on the bench is the second, #1.
  // This returns after the confirmation without waiting for a result.
  void runEnhancement() {
    tap("<btn>enhance#1");
    tap("<btn>yesBtn");
  }
};

TEST_F(LuckyItemJourney, OpensBoxesUntilTheMoneyIsGone) {
  // 5000 pays for two boxes but not for a third.
  player().user.money = 5000;
  open();
  settledShot("empty");
  tap("<btn>gacha");
  waitFor("<btn>gacha_Nomal");
  settledShot("machine");
  tap("<btn>gacha_Nomal");
  tap("<btn>yesBtn");
  // The first box is bought at the machine, the second by the button on the prize popup, which
  // sends another kind. The tap that ends the second round finds too little money, so the request
  // count below stays at 2 and the prize stays on show.
  for (const int kind : {skill_store_id::kNormalBox, skill_store_id::kNormalBoxAgain}) {
    waitFor("<btn>capsule");
    settledShot("capsule");
    EXPECT_EQ(+server().lastRequest<CCS_BUY_SKILL_BOX_ZANTORQ>()->boxKind, kind);
    tap("<btn>capsule");
    waitText("is yours!");
    settledShot("prize");
    tap("<btn>gacha");
  }
  expectInStep();
  EXPECT_EQ(player().luckyItems.size(), 2u);
  EXPECT_EQ(server().requestCount(MessageId::BuyLuckyBox), 2);
  EXPECT_TRUE(shows("is yours!"));

  // A reply without items must leave both sides as they were.
  server().push(CSC_BUY_SKILL_BOX{.boxKind = skill_store_id::kNormalBox, .items = {}});
  expectInStep();
}

TEST_F(LuckyItemJourney, ACapsuleThatComesAfterTheMachineWasClosedIsInTheBag) {
  open();
  tap("<btn>gacha");
  tap("<btn>gacha_Nomal");
  // The silence holds the answer back long enough for the machine to be closed half a second after
  // the purchase.
  fallSilent(3000);
  tap("<btn>yesBtn");
  sleep(500);
  tap("<btn>close");
  waitFor("<btn>capsule");
  settledShot("late_capsule");
  tap("<btn>capsule");
  waitText("is yours!");
  tap("<btn>ok");
  sleep(500);
  // A new account owns no lucky items, so the first entry is the one from the capsule.
  EXPECT_TRUE(itemButton(player().luckyItems.begin()->first));
}

TEST_F(LuckyItemJourney, PremiumBoxesCostCoins) {
  // 25 paid and 25 free coins make 50, which the two boxes use up exactly, leaving 0.
  player().user.paidCoins = 25;
  player().user.freeCoins = 25;
  open();
  tap("<btn>gacha");
  tap("<btn>gacha_Premium");
  tap("<btn>yesBtn");
  tap("<btn>capsule");
  waitText("is yours!");
  tap("<btn>gacha");
  waitFor("<btn>capsule");
  expectInStep();
  EXPECT_EQ(myUser().coins(), 0);
}

TEST_F(LuckyItemJourney, ACardsMailedRewardOpensWithoutAnOffer) {
  openInventory();
  // The popup is shown directly, with no purchase behind it. SkillUID takes an item id here, and
  // InvenToryFull brings in the line about the mailbox.
  cLuckyItemPopup::show({.SkillUID = kTrident, .InvenToryFull = true});
  tap("<btn>capsule");
  waitText("Trident is yours!");
  EXPECT_TRUE(shows("mailbox"));
  EXPECT_FALSE(visible("<btn>gacha"));
}

TEST_F(LuckyItemJourney, EquipsSellsExtendsAndReadsTheBook) {
  // Level 3 reads 32%; the same item at level 2 reads 28% in the tool tip test below.
  const int64_t first = give(kUmbrella, 3);
  const int64_t twin = give(kUmbrella);
  give(kCrystalBall, 7);
  give(kTrident);
  open();
  tapItem(first);
  EXPECT_EQ(textOf("<text>itemstat"), "Block chance 32%");
  settledShot("info");
  tap("<btn>close");

  equip(first, 0);
  // The twin is of the same kind as the item in slot 0, so wearing it must empty that slot. Slot 3
  // also brings up the text about a card of grade S.
  equip(twin, 3);
  EXPECT_TRUE(myUser().luckyItems[0].empty()) << "two of one type are never worn";
  waitText("a card of grade S");
  settledShot("bag");
  touch({700, 20});

  const int64_t money = player().user.money;
  tapItem(first);
  tap("<btn>sell");
  EXPECT_EQ(textOf("<text>costnum"), "1,200");
  settledShot("sell");
  // The info popup beneath has an ok button too, so the one that sells is #1.
  tap("<btn>ok#1");
  tap("<btn>okBtn");
  EXPECT_EQ(+player().user.money, money + 1200);

  tap("<btn>invenextend");
  settledShot("extend");
  tap("<btn>ok");
  waitText("from 20 to 25");
  tap("<btn>okBtn");
  // Four items were given and one was sold, which leaves 3; the bag grew from 20 to 25.
  EXPECT_EQ(textOf("<text>item_num"), "3/25");
  expectInStep();

  tap("<btn>ItemBook");
  // The book counts kinds: the umbrella, of which the twin is left, the crystal ball and the
  // trident make 3.
  EXPECT_EQ(textOf("<text>itemnum"), "3/12");
  EXPECT_EQ(textOf("<text>itemname#0"), "Crystal Ball");
  settledShot("book");
}

TEST_F(LuckyItemJourney, TakesAWornItemOff) {
  // The slot gets a copy while the item stays in the account's list. That is why the list still
  // has one entry after the item is taken off.
  player().user.luckyItems[0] = player().grantLuckyItem(kUmbrella, 2);
  open();
  tap("<btn>slot#0");
  settledShot("worn");
  tap("<btn>ok");
  waitUntil([] { return myUser().luckyItems[0].empty(); }, "the empty slot");
  expectInStep();
  EXPECT_EQ(player().luckyItems.size(), 1u);
}

TEST_F(LuckyItemJourney, AWildCapacityMakesNoMoreCellsThanTheLargestBag) {
  give(kUmbrella);
  open();
  // The text repeats the 1000 that the server sent, but the number of cells must stop at the limit
  // from the rules. The count below includes the worn slots, which use the same class.
  server().push(LuckyInventoryExtendedReply{1000});
  waitText("1/1000");
  int slots = 0;
  sceneManager().getCurScene()->forEachInTree(
      [&](Node& node) { slots += dynamic_cast<cLuckyItemInfoScene*>(&node) ? 1 : 0; });
  EXPECT_EQ(slots, maxLuckyCapacity(global().limits()) + kEquippedLuckyItemCount);
  EXPECT_FALSE(enabled("<btn>invenextend"));
}

TEST_F(LuckyItemJourney, EnhancesAWornItem) {
  const int64_t target = give(kPiggyBank);
  const int64_t material = give(kUmbrella);
  // The worn slot is a copy of the bag's item, so a success has to raise the level in both.
  player().user.luckyItems[0] = player().luckyItems[target];
  open();
  chooseForEnhancing(target, material);
  waitText("higher grade than the target");
  tap("<btn>yesBtn");
  waitText("Success rate 100%");
  settledShot("bench");
  runEnhancement();
  sleep(3000);
  settledShot("effect");
  EXPECT_EQ(textOf("<text>stat2"), "Starting cash +4%");
  settledShot("success");
  tap("<btn>ok");
  waitText("Current +1");
  EXPECT_EQ(+myUser().luckyItems[0].level, 1);
  expectInStep();
}

TEST_F(LuckyItemJourney, AFailureCostsOnlyTheMaterial) {
  const int64_t target = give(kCrystalBall);
  const int64_t material = give(kCoconut);
  open();
  chooseForEnhancing(target, material);
  runEnhancement();
  waitText("your item is safe");
  settledShot("failure");
  tap("<btn>ok");
  expectInStep();
  // Of the two items only the target is left.
  EXPECT_EQ(player().luckyItems.size(), 1u);
}

TEST_F(LuckyItemJourney, AnotherTablesStatLinesGetTheBaseValueToo) {
  const int64_t target = give(kPiggyBank);
  const int64_t material = give(kCoconut);
  open();
  // The new wording asks for a second number, the value at level 0. With 3 as the base and 4 at
  // level 1, the lines read "3 from 3" and "4 from 3".
  reword(global().GetLuckyItemDictionary(kPiggyBank)->statFormatId.view(), "%d from %d");
  chooseForEnhancing(target, material);
  server().push(CSC_ENCHANT_SKILL_ITEM{.target = {target, kPiggyBank, 1}, .success = true});
  EXPECT_EQ(textOf("<text>stat1"), "3 from 3");
  EXPECT_EQ(textOf("<text>stat2"), "4 from 3");
}

TEST_F(LuckyItemJourney, AnotherTablesFailureTextGetsItsNumberWithoutGiftPointsToo) {
  const int64_t target = give(kCrystalBall);
  const int64_t material = give(kCoconut);
  open();
  // With social points off there might be no number to fill in; a text that still asks for one
  // must not show a bare %d.
  global().getGameServerInfo()->socialPointsOff = true;
  reword("s3257", "Lost: %d");
  chooseForEnhancing(target, material);
  runEnhancement();
  waitText("Lost: ");
  EXPECT_FALSE(shows("%d"));
}

TEST_F(LuckyItemJourney, TheBenchSortsAndTurnsDownUnfitItems) {
  const int64_t plain = give(kCoconut, 2);
  const int64_t topped = give(kUmbrella, 7);
  const int64_t worn = give(kCrystalBall);
  player().user.luckyItems[0] = player().luckyItems[worn];
  open();
  tap("<btn>enhance");
  waitText("Pick the item to enhance");
  const auto leftmost = [&] {
    // Compares only the x coordinate, so it relies on the three items sharing a row.
    return std::ranges::min({plain, topped, worn}, {},
                            [&](int64_t uid) { return itemButton(uid)->worldBoundingBox().origin.x; });
  };
  EXPECT_EQ(leftmost(), worn);
  // The second press of the level button turns the order round: level 7 leads first, then level 0.
  const std::pair<const char*, int64_t> kSorts[] = {
      {"<btn>class", plain}, {"<btn>level", topped}, {"<btn>level", worn}};
  for (const auto& [button, first] : kSorts) {
    tap(button);
    EXPECT_EQ(leftmost(), first) << button;
  }

  // An item at the top level is refused as a target. Next the coconut is accepted, and the worn
  // item is refused as its material, so the bench stays incomplete and its button disabled.
  tapItem(topped);
  waitText(tr("s3233"));
  settledShot("at_top");
  tapItem(plain);
  tapItem(worn);
  waitText(tr("s3242"));
  EXPECT_FALSE(enabled("<btn>enhance#1"));
  tap("<btn>slotclose");
  waitText("Pick the item to enhance");
}

TEST_F(LuckyItemJourney, TheFifthLevelIsTheTopWhereTheLastTwoAreOff) {
  // Set before open(), because the login service holds these switches. Level 5 then meets the same
  // refusal as level 7 does above.
  server().world().service<server::LoginService>().features["LuckyItemEnchant67"] = 0;
  const int64_t topped = give(kTrident, 5);
  open();
  tap("<btn>enhance");
  waitText("Pick the item to enhance");
  tapItem(topped);
  waitText(tr("s3233"));
  settledShot("at_fifth_level");
}

TEST_F(LuckyItemJourney, ARefusalShowsItsBoxAndLosesNothing) {
  const int64_t target = give(kPiggyBank);
  const int64_t material = give(kCoconut);
  open();
  chooseForEnhancing(target, material);
  // Taking the material out of the account makes the server refuse the request. The extracted
  // entry keeps its uid, so putting it back restores the account that the client still mirrors.
  auto mislaid = player().luckyItems.extract(material);
  runEnhancement();
  waitText(tr(resultCodeTextId(static_cast<int>(ResultCode::ItemNotOwned))));
  settledShot("refusal");
  player().luckyItems.insert(std::move(mislaid));
  expectInStep();
  EXPECT_EQ(player().luckyItems.size(), 2u);
}

TEST_F(LuckyItemJourney, AResultIsAppliedAfterLeaving) {
  const int64_t target = give(kPiggyBank);
  const int64_t material = give(kCoconut);
  open();
  // The request gets no answer, so the one pushed from the lobby is the first to arrive. It names
  // only the target; the client must still know which material to remove.
  server().ignore(MessageId::EnhanceLuckyItem);
  chooseForEnhancing(target, material);
  runEnhancement();
  back();
  waitScene(SCENE::Lobby);
  server().push(CSC_ENCHANT_SKILL_ITEM{.target = {target, kPiggyBank, 1}, .success = true});
  waitUntil([&] { return !inventory().GetSkillItem(material); });
  EXPECT_EQ(+inventory().GetSkillItem(target)->getSkillItem().level, 1);
}

TEST_F(LuckyItemJourney, ASecondEnhancementWaitsForTheFirst) {
  const int64_t target = give(kPiggyBank);
  const int64_t materials[] = {give(kCoconut), give(kCoconut)};
  open();
  // Two rounds of 16 seconds stay below the 40 of the round trip, so the second attempt starts
  // while the first is unanswered. Its material must survive.
  server().line().roundTripMs = 40'000;
  for (const int64_t material : materials) {
    chooseForEnhancing(target, material);
    runEnhancement();
    sleep(16'000);
    tap("<btn>close");
    waitGone("<btn>enhance#1");
  }
  waitRoundTrip();
  server().line().roundTripMs = 0;
  expectInStep();
  EXPECT_TRUE(inventory().GetSkillItem(materials[1]));
}

TEST_F(LuckyItemJourney, AResultThatWasNotAwaitedIsPlayedOnTheBench) {
  const int64_t target = give(kPiggyBank);
  const int64_t material = give(kCoconut);
  open();
  chooseForEnhancing(target, material);
  // Nothing was confirmed on the bench, yet the result is played there and uses up the chosen
  // material.
  server().push(CSC_ENCHANT_SKILL_ITEM{.target = {target, kPiggyBank, 1}, .success = true});
  waitFor("<text>stat2");
  EXPECT_EQ(+inventory().GetSkillItem(target)->getSkillItem().level, 1);
  EXPECT_FALSE(inventory().GetSkillItem(material));
}

TEST_F(LuckyItemJourney, TheInventorysToolTipLeadsHereAndBack) {
  player().user.luckyItems[0] = player().grantLuckyItem(kUmbrella, 2);
  openInventory();
  // tapItem() searches whichever scene is current, so it works in the inventory too.
  tapItem(player().user.luckyItems[0].uid);
  EXPECT_EQ(textOf("<text>itemstat"), "Block chance 28%");
  settledShot("tool_tip");
  tap("<btn>goinven");
  waitScene(SCENE::LuckyItem);
  tap("<btn>lobbyBack");
  waitScene(SCENE::Inventory);
}

}  // namespace
}  // namespace quenza
