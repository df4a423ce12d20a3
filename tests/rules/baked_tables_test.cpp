// The baked tables must agree with each other, with the string table and with what the screens take for granted.
#include <gtest/gtest.h>

#include <map>
#include <set>

#include "base/files.h"
#include "rules/bad_filter.h"
#include "rules/rule_book.h"
#include "state/string_table.h"

namespace quenza {
namespace {

// Loads the real tables anew for each test. A failed assertion in SetUp keeps the test body from
// running, so the bodies can rely on both tables being loaded.
class BakedTables : public testing::Test {
 protected:
  void SetUp() override {
    // Comparing the path with an empty text, rather than asking for success, puts the name of the
    // failing table into the message.
    ASSERT_EQ(rules.load().failedPath, "");
    ASSERT_TRUE(cStringTable::sharedClass()->load());
  }
  // The string table is shared by the whole process, unlike the rule book, which goes with the
  // fixture.
  void TearDown() override { cStringTable::purgeSharedClass(); }

  static void expectTexts(std::initializer_list<std::string_view> ids) {
    for (const auto id : ids) EXPECT_NE(cStringTable::sharedClass()->getTableData(id), nullptr) << id;
  }
  // The null check comes first in one expression, so an unknown id is reported as a failure and
  // does not stop the run.
  void expectItem(int id, ItemType type) const {
    const auto* item = rules.items.GetItemInfo(id);
    EXPECT_TRUE(item != nullptr && item->type == type) << id;
  }
  // In these tables -1 stands for "no item"; another id has to be found.
  void expectItemOrNone(int id) const { EXPECT_TRUE(id == -1 || rules.items.FindItemInfo(id)) << id; }

  RuleBook rules;
};

TEST_F(BakedTables, BoardsHaveTheShapeThatTheGameReliesOn) {
  for (int map = 0; map < kMapKindCount; ++map) {
    const auto& board = *rules.boards.GetMapRgnInfo(map);
    // Code may count on these positions on all the maps, so a board that moves one of them fails
    // here.
    EXPECT_EQ((std::array{board.startSquare, board.bonusGameSquare, board.islandSquare, board.olympicSquare,
                          board.worldTourSquare, board.taxSquare}),
              (std::array{0, 2, 8, 16, 24, 30}));
    // Declared inside the map loop, so the counts start again for each board.
    std::map<int, int> groupSizes;
    for (int index = 0; index < board.squareCount; ++index) {
      const auto& square = *board.square(0, index);
      expectTexts({square.nameId});
      // Compared both ways: a city without a colour group fails, and so does another kind of
      // square that has one. The toll check below works alike for special squares.
      EXPECT_EQ(square.colourGroup != 0, square.type == SquareType::City);
      EXPECT_EQ(square.prices(enPROPERTY_KIND::Land).toll > 0, square.buildClass != BuildClass::Special);
      // Counts before it compares: the third city of a colour passes and a fourth fails.
      if (square.colourGroup != 0) EXPECT_LE(++groupSizes[square.colourGroup], 3);
    }
  }
}

TEST_F(BakedTables, EveryItemIsComplete) {
  std::set<int> displayOrders;
  for (const auto& [id, item] : rules.items.items()) {
    SCOPED_TRACE(id);
    expectTexts({item.nameId, item.descriptionId});
    // insert() reports false for a value already in the set, so two items with the same display
    // order fail.
    EXPECT_TRUE(displayOrders.insert(item.displayOrder).second);
    // These comparisons hold in both directions. A gift box needs a box with prizes, and an item
    // of another type must not lead to one; dice, skins and card packs are held to the same rule
    // with their own tables.
    EXPECT_EQ(item.type == ItemType::GiftBox, !rules.items.randomBox(item.randomBoxIndex).empty());
    EXPECT_EQ(item.type == ItemType::Dice, rules.items.GetDiceEnchantInfo(id) != nullptr);
    EXPECT_EQ(item.type == ItemType::Skin, rules.items.FindItemInfo(rules.items.GetEquipAbleSkin(id)));
    EXPECT_EQ(item.type == ItemType::CardPack,
              rules.items.packGrades(item.packKind) && !rules.items.packCharacters(item.packKind).empty());
    // For real money the price is the number of a price tier, not an amount.
    if (item.priceKind == Currency::RealMoney) EXPECT_TRUE(rules.items.GetPriceTierInfo(static_cast<int>(item.price)));
    if (item.type != ItemType::CharacterCard) continue;
    for (int grade = 0; grade < kCardGradeCount; ++grade) {
      // Each card has to start at level 1 in all grades, so a missing grade row shows up here.
      EXPECT_EQ(rules.items.GetCharacterCardLevel(item.characterRow, grade, 0), 1);
    }
  }
  for (const auto& [id, skin] : rules.items.skins()) expectTexts({skin.descriptionIds[0], skin.descriptionIds[1]});
}

TEST_F(BakedTables, IdsThatTheCodeNamesExist) {
  using namespace item_id;
  for (const int id : {kGiftCardPack, kRareGiftCardPack}) expectItem(id, ItemType::CardPack);
  for (const int id : {kStarterDice, kEventDice, kTutorialDice}) expectItem(id, ItemType::Dice);
  for (const int id : {kMagicCard, kMagicCardRedraw}) expectItem(id, ItemType::MagicCard);
  for (const int id : {kNormalGiftBox, kSpecialGiftBox}) expectItem(id, ItemType::GiftBox);
  // These ids come from the options table and not from constants, so editing that table can break
  // them.
  for (const int id : rules.options.limits().FREE_RANDOMBOX_ITEMINFO_UID) expectItem(id, ItemType::GiftBox);
  // The code relies on six ids in a row from the first; renumbering one of them breaks the run.
  for (int step = 0; step < 6; ++step) expectItem(kFirstLuckyCapacity + step, ItemType::LuckyCapacity);
  // A booster entry holds three ids in a fixed order, one for each booster type.
  for (const auto& [oddEven, withdraw, dice] : kBoosters) {
    expectItem(oddEven, ItemType::OddEvenBooster);
    expectItem(withdraw, ItemType::WithdrawBooster);
    expectItem(dice, ItemType::DiceBooster);
  }
  expectItem(kBusinessTicket, ItemType::BusinessTicket);
  expectItem(kFirstClassTicket, ItemType::FirstClassTicket);
  expectItem(kFriendPlayTicket, ItemType::FriendPlayTicket);
  expectItem(kNicknameChange, ItemType::NicknameChange);
  EXPECT_EQ(rules.items.GetCharacterTypeMaxLevel(0, rules.items.GetItemInfo(kGuideCard)->characterRow), 5);

  const int guideGrade = rules.skills.GetSkillUIDInfo(kGuideSkillUid)->grade;
  EXPECT_EQ(rules.skills.GetSkillEnchantRateValue(guideGrade, guideGrade), 1000);
}

TEST_F(BakedTables, RewardsNameThingsThatExist) {
  for (int i = 0; i < kRankRewardCount; ++i) {
    EXPECT_TRUE(rules.items.GetBoxTypeInfo(rules.items.GetRankRewardInfo(i)->reward));
    EXPECT_TRUE(rules.items.GetBoxTypeInfo(rules.items.GetRankRewardInfo(i)->firstPlaceReward));
  }
  for (int i = 0; i < kPlayRewardCount; ++i) expectItemOrNone(rules.items.GetPlayRewardInfo(i)->itemInfoId);
  // Levels count from 1, so the loop includes the highest level.
  for (int level = 1; level <= rules.boards.MAX_PLAYER_LEVEL(); ++level) {
    expectItemOrNone(rules.boards.levelInfo(level)->rewardItemId);
  }
  for (int day = 1; day <= 24; ++day) {
    const auto& reward = *rules.items.GetTermDailyRewardItemInfo(5, day);
    expectItemOrNone(reward.itemInfoId);
    // A day without an item is shown by its label alone, so the label must have a text. On days
    // with an item it is not checked.
    if (reward.itemInfoId == -1) expectTexts({reward.labelId});
  }
  for (int box = 0; box < rules.items.GetMaxRandomBoxProbabilityIndex(); ++box) {
    for (const auto& prize : rules.items.randomBox(box)) {
      const auto* store = rules.skills.GetSkillStoreInfo(prize.skillStoreId);
      // A prize is either a skill or an item. If its store entry is found, the skill behind it
      // must exist and the item id is not looked at; otherwise the item id must be valid.
      EXPECT_TRUE(store ? rules.skills.GetSkillUIDInfo(store->skillUid) != nullptr
                        : rules.items.FindItemInfo(prize.itemInfoId));
    }
  }
}

TEST_F(BakedTables, LuckyItemsAndAdviceHaveTheirTexts) {
  for (const auto& [uid, skill] : rules.skills.skills()) {
    // Goes through the skills and not the dictionary, so a new skill needs an entry with all five
    // texts.
    const auto& entry = *rules.client.GetLuckyItemDictionary(uid);
    expectTexts({entry.nameId, entry.statFormatId, entry.descriptionId, entry.obtainId, entry.rangeFormatId});
  }
  const auto& advice = rules.recommendations;
  // The numbers count from 1 and the ends are written out here, so entries added to these tables
  // are tested only when the loops grow with them.
  for (int reason = 1; reason <= 7; ++reason) expectTexts({advice.GetRecommendItem1(reason)->infoId});
  for (int key = 1; key <= 3; ++key) expectTexts({advice.GetRecommendItem2(key)->subtitleId});
  for (int number = 1; number <= 20; ++number) expectTexts({advice.GetPsyQuestion(number)->textId});
  for (int number = 1; number <= 5; ++number) {
    expectTexts({advice.GetPsyDiceGroup(number)->resultId});
    for (const auto& offer : advice.GetPsyDiceGroup(number)->dice) expectItem(offer.itemInfoId, ItemType::Dice);
  }
}

TEST_F(BakedTables, EveryComposeOfEqualCardsHasOddsThatAddUp) {
  for (int grade = 0; grade < kCardGradeCount; ++grade) {
    for (int cards = 2; cards <= 5; ++cards) {
      // The odds are looked up by points: the number of cards times the mix point of their grade.
      const auto odds = rules.items.GetCharacterCardMixRate(false, cards * rules.items.GetCardGradeMixPoint(grade));
      // With one rate per grade, and less than 1 lost from each, the sum stays within
      // kCardGradeCount of 100,000.
      EXPECT_NEAR(odds.value().total(), 100'000, kCardGradeCount);  // each interpolated rate is truncated
    }
  }
}

TEST_F(BakedTables, TheWordListLoads) {
  cBadFilter filter;
  // Reads the list, so it has to come before the first check.
  filter.init();
  EXPECT_EQ(filter.CheckBadChat("idiot", true), BadChat::HasBannedWord);
  // An ordinary word must still pass, so a filter that refuses everything fails too.
  EXPECT_EQ(filter.CheckBadChat("Classy", true), BadChat::Clean);
}

TEST_F(BakedTables, DiceSoundsExist) {
  const auto& dice = *rules.items.GetDiceEnchantInfo(item_id::kStarterDice);
  EXPECT_TRUE(VxFileUtils::IsFileExist(dice.throwSound));
  // Three sets of bounce sounds for different levels; a missing file is named in the message.
  for (const auto& sounds : {dice.bounceSounds, dice.levelFiveBounceSounds, dice.maxLevelBounceSounds}) {
    for (const auto& sound : sounds) EXPECT_TRUE(VxFileUtils::IsFileExist(sound)) << sound.view();
  }
}

}  // namespace
}  // namespace quenza
