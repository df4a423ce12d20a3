/*
 * Checks how owned items are stored, sorted and offered as material, and how the catalogue tables
 * are reloaded. Cards are created by catalogue row, so tests can ask for the same or another
 * character without knowing item ids. Results are reduced to lists of uids, which makes the exact
 * order comparable.
 */
#include <gmock/gmock.h>

#include "rules/rgn_info.h"
#include "tests/support/log_capture.h"
#include "tests/support/state_fixture.h"

namespace quenza {
namespace {

using testing::ElementsAre;

class Inventory : public StateFixture {
 protected:
  static cQuenzaItem* addCard(int64_t uid, int row, int grade, int experience = 0) {
    return inventory().AddItem(
        {.uid = uid, .itemId = itemCatalogue().characterItem(row)->id, .grade = grade, .experience = experience});
  }

  static std::vector<int64_t> uids(const OwnedItems& items) {
    std::vector<int64_t> result;
    for (const cQuenzaItem* item : items) result.push_back(item->uid());
    return result;
  }

  static std::vector<int64_t> cards(ItemOrder order) {
    return uids(inventory().GetHaveItemList(ItemType::CharacterCard, order));
  }
};

TEST_F(Inventory, SortsCardsAndReplacesAKnownUid) {
  const cQuenzaItem* first = addCard(1, 2, 0);
  addCard(2, 1, 4);
  addCard(3, 1, 0, 10);
  addCard(4, 2, 4);
  // A known uid is overwritten in place, so pointers to the item stay valid. Card 1 thereby
  // changes from row 2 to row 1.
  EXPECT_EQ(addCard(1, 1, 0), first);
  inventory().AddItem({.uid = 5, .itemId = item_id::kStarterDice});
  inventory().AddItem({.uid = 6, .itemId = -5});

  EXPECT_THAT(cards(ItemOrder::HighestGrade), ElementsAre(4, 2, 3, 1));
  // The exact reverse of the list above, so cards of equal grade swap places too.
  EXPECT_THAT(cards(ItemOrder::LowestGrade), ElementsAre(1, 3, 2, 4));
  EXPECT_THAT(cards(ItemOrder::Newest), ElementsAre(4, 3, 2, 1));
  EXPECT_THAT(cards(ItemOrder::Oldest), ElementsAre(1, 2, 3, 4));
  // An order outside the known values gives an empty list.
  EXPECT_THAT(cards(ItemOrder{4}), ElementsAre());
}

TEST_F(Inventory, OffersTheSameCharacterAndMaxedCardsAsMaterial) {
  const cQuenzaItem* card = addCard(1, 1, 1);
  const int64_t equipped = addCard(2, 1, 0)->uid();
  addCard(3, 1, 0);
  addCard(4, 2, 0);
  EXPECT_FALSE(inventory().checkHaveMaxEnchantCard(equipped, card));

  // Full experience makes card 5 usable although it is another character; card 4 of the same row
  // stays out.
  addCard(5, 2, 0, itemCatalogue().GetCharacterTypeMaxLevelExp(0, 2));
  EXPECT_TRUE(inventory().checkHaveMaxEnchantCard(equipped, card));
  EXPECT_THAT(uids(inventory().GetHaveItemListforEnchant(equipped, card, ItemOrder::Oldest, false)), ElementsAre(3));
  // Maxed cards lead, so 5 precedes the older 3. The card itself and the equipped one are left
  // out.
  EXPECT_THAT(uids(inventory().GetHaveItemListforEnchant(equipped, card, ItemOrder::Oldest, true)), ElementsAre(5, 3));
}

TEST_F(Inventory, ListsTheSkinThatACardWears) {
  const _SKIN_INTEGRATION_INFO& skin = itemCatalogue().skins().rbegin()->second;
  const int skinId = skin.itemInfoId;
  inventory().AddItem({.uid = 1, .itemId = skinId});
  // The card points to its skin by the skin's uid, 1, whereas both lists hold catalogue ids.
  inventory().AddItem({.uid = 2, .itemId = skin.characterId, .skinUid = 1});
  EXPECT_THAT(inventory().GetEquipedSkinInfoUIDList(), testing::Contains(skinId).Times(1));
  EXPECT_THAT(inventory().GetCharacterSkinInfoUIDList(skin.characterId), testing::Contains(skinId));
}

TEST_F(Inventory, BoardRulesSurviveAReloadOfTheTables) {
  ASSERT_TRUE(global().LoadRgnInfo());
  const int64_t salary = global().getRgnInfo()->GetWithdrawMoney(0);
  ASSERT_GT(salary, 0);
  inventory().ClearItemInfo();
  // The board rules read the inventory's tables, so they empty with them and come back with Init,
  // without another LoadRgnInfo.
  EXPECT_EQ(global().getRgnInfo()->GetWithdrawMoney(0), 0);
  ASSERT_TRUE(inventory().Init());
  EXPECT_EQ(global().getRgnInfo()->GetWithdrawMoney(0), salary);
}

TEST_F(Inventory, ReportsATableThatFailsThoughLaterOnesLoad) {
  patchFile("Data/PriceTier.dat", "cut");
  const LogCapture log;
  // Later tables that load must not overwrite the path of the failed one.
  EXPECT_EQ(inventory().Init().failedPath, "Data/PriceTier.dat");
  EXPECT_THAT(log.lines, testing::Contains(testing::HasSubstr("PriceTier.dat")));
}

}  // namespace
}  // namespace quenza
