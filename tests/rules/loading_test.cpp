/*
 * Loads the baked tables after damaging them and checks which table the load blames and what the
 * rule book still answers. Most tests change files in the fixture's private copy and then call
 * load(), which builds a new rule book and returns the bare name of the failing table, or nothing.
 * The reloading test calls the loader of an existing book instead, since only that can show rows
 * left over from before. Tests that damage many files in turn put each one back before the next,
 * as they share one folder.
 */
#include <gmock/gmock.h>

#include "tests/rules/patched_tables.h"
#include "tests/support/log_capture.h"

namespace quenza {
namespace {

using Loading = PatchedTables;
using testing::Contains;
using testing::HasSubstr;

TEST_F(Loading, ATableOfTheWrongSizeIsNamedOrAccepted) {
  constexpr int kMissing = -1;
  // Size is in bytes, and failure is what load() should return. It may name another table: an
  // empty ItemList.dat is accepted by itself, and the load fails only at FirstCreateCardInfo.dat,
  // which no longer fits it.
  const struct {
    std::string name;
    int size;
    std::string failure;
  } cases[] = {
      {"ItemList.dat", kMissing, "ItemList.dat"},
      {"ItemList.dat", 0, "FirstCreateCardInfo.dat"},
      {"PriceTier.dat", 40, "PriceTier.dat"},
      {"AbilityCorrect.dat", kMissing, ""},
      {"RankRewardInfo.dat", 248 * 9, ""},
      {"CardLevelExpTable_3.dat", 8, "GetCardAbility_"},
      {"DiceAbility_2.dat", 479, "DiceEnchantInfo.dat"},
      {"SkinAbility_1.dat", kMissing, "SkinInfo.dat"},
      {"BuffAbilityIndex.dat", 300, "BuffAbilityIndex.dat"},
      {"TermDailyRewardEvent.dat", 40, "TermDailyRewardEvent.dat"},
      {"RandomBoxProbability_1.dat", 0, "RandomBoxProbability_"},
      {"SkillTypeList.dat", 4, "SkillUIDList.dat"},
      {"SkillStoreList.dat", 24, "GetCardItemGradeToSkill.dat"},
      {"SkillEnchantRate.dat", 120, "SkillEnchantRate.dat"},
      {"RewardTutorialSkill.dat", 15, "RewardTutorialSkill.dat"},
      {"Option.dat", 808, "Option.dat"},
      {"Option.dat", kMissing, ""},
      {"CardPackSpr.dat", kMissing, "CardPackSpr.dat"},
      {"RgnInfo2.dat", 188 * 36, ""},
      {"RgnInfo2.dat", 188 * 30, "RgnInfo2.dat"},
      {"RgnInfo2.dat", 188 * 44, "RgnInfo2.dat"},
      {"RgnInfo4.dat", kMissing, "RgnInfo4.dat"},
      {"TourPrice.dat", 20, ""},
      {"TourPrice.dat", 24, "TourPrice.dat"},
      {"GoldenKey.dat", kMissing, "GoldenKey.dat"},
      {"WaitingRoomBoardRatio.dat", 8 * 49, "WaitingRoomBoardRatio.dat"},
      {"psytest_question.dat", kMissing, "psytest_question.dat"},
  };
  for (const auto& [name, size, failure] : cases) {
    const std::string original = bytes(name);
    // A size above the current one pads the file with zero bytes, so this can lengthen a table as
    // well as cut it.
    size == kMissing ? remove(name) : resize(name, size);
    // Created anew for each case, so that lines logged by an earlier one cannot satisfy the check
    // below.
    const LogCapture log;
    EXPECT_EQ(load(), failure) << name << " of " << size << " bytes";
    // When another table gets the blame, the log is the only place that leads back to the damaged
    // one.
    if (!failure.empty() && failure != name) EXPECT_THAT(log.lines, Contains(HasSubstr(name)));
    writeBytes(name, original);
  }
}

TEST_F(Loading, QueriesSurviveAnyTableBeingCutEmptyOrMissing) {
  // The list is complete before the loop starts, because removing and rewriting files during a
  // directory walk may skip or repeat entries.
  const std::vector<std::filesystem::directory_entry> files(std::filesystem::directory_iterator(path("")), {});
  for (const auto& file : files) {
    const std::string name = file.path().filename();
    const std::string original = bytes(name);
    const auto expectSaneAnswers = [&] {
      // The result is ignored on purpose: the queries have to work on a book whose load stopped
      // halfway.
      load();
      EXPECT_GE(rules->boards.GetExpToLevel(500), 0) << name;
      EXPECT_GE(rules->boards.GetRealTakePrice(4, 3, 31, stSTRUCT_INFO{.cell = {{1, 1, 1, 1, 1}}}), 0) << name;
      EXPECT_GE(rules->items.GetCharacterCardLevel(8, 4, 500), -1) << name;
      EXPECT_GE(rules->skills.GetFailedEnchantReward(4, 4, 7, 7), -1) << name;
    };
    // The larger size comes first. Growing a file again from 0 would fill it with zero bytes
    // instead of leaving half a table.
    for (const size_t size : {original.size() / 2, size_t{0}}) {
      resize(name, size);
      expectSaneAnswers();
    }
    remove(name);
    expectSaneAnswers();
    writeBytes(name, original);
  }
}

TEST_F(Loading, RunningSumsOfHugeWeightsDoNotWrapAround) {
  // The file holds single weights in this field, and loading adds them up. The first sum is
  // already the largest int, so adding the next weight would overflow.
  edit<_RANDOM_BOX_INFO>("RandomBoxProbability_0.dat", [](auto& prizes) { prizes[0].cumulativeWeight = INT32_MAX; });
  edit<_CARD_PROBABILITY_RATE>("GetCardProbability.dat", [](auto& packs) {
    // One below the maximum passes as a first sum, and the second addition goes over it.
    for (auto& pack : packs) pack.cumulativeWeight.fill(INT32_MAX - 1);
  });
  edit<_CHARACTER_SKIN_RATE>("GetCardSkinMix.dat", [](auto& characters) {
    for (auto& character : characters) character.weight.fill(INT32_MAX - 1);
  });
  ASSERT_EQ(load(), "");
  // Sums stop at INT32_MAX, so they never decrease from row to row.
  EXPECT_EQ(rules->items.randomBox(0).back().cumulativeWeight, INT32_MAX);
  EXPECT_EQ(rules->items.packGrades(CardPackKind::Normal)->total(), INT32_MAX);
  EXPECT_EQ(rules->items.cardSkinMix().back().weight[0], INT32_MAX);
}

TEST_F(Loading, AGiftBoxWithTheLargestIndexLacksItsTable) {
  // Adding one to this index, to get a number of tables for instance, would overflow an int.
  edit<_ITEM_INFO>("ItemList.dat", [](auto& items) { items.front().randomBoxIndex = INT32_MAX; });
  EXPECT_NE(load(), "");
}

TEST_F(Loading, TheFirstOfEqualKeysWins) {
  edit<_ITEM_INFO>("ItemList.dat", [](auto& items) {
    // The copy goes to the end, so the two rows with the same id are as far apart as the table
    // allows.
    items.push_back(items.front());
    items.back().nameId = "second";
  });
  edit<_LuckyItemDictionary>("LuckyItemDictionary.dat", [](auto& book) { book[1].skillUid = book[0].skillUid; });
  ASSERT_EQ(load(), "");
  EXPECT_EQ(rules->items.GetItemInfo(40001)->nameId.view(), "item40001");
  EXPECT_EQ(rules->client.GetLuckyItemDictionary(41)->nameId.view(), "lucky41");
  // The book keeps both rows under one key and a lookup returns the first, whereas the count shows
  // that the second was not dropped.
  EXPECT_EQ(rules->client.getLuckItemDictionary().count(41), 2U);
}

TEST_F(Loading, ReloadingLeavesNoStaleRows) {
  ASSERT_EQ(load(), "");
  write<_AI_REWARD_INFO>("RewardValue.dat", {{1, 0, 77, 0, 0, 0}});
  edit<_CardPackSpr>("CardPackSpr.dat", [](auto& packs) { packs[0].shopSlotLayout = "patched"; });
  // Removed only after the first load, so the book holds gateways that the failing reload has to
  // clear.
  remove("Hvo_ConnectInfo.dat");

  EXPECT_TRUE(rules->client.LoadAiRewardInfo(path("RewardValue.dat")));
  // The load fails at this file but is not rolled back: the patched card pack is in force
  // afterwards.
  EXPECT_EQ(rules->client.load(path("")).failedPath, path("Hvo_ConnectInfo.dat"));
  EXPECT_EQ(rules->client.aiReward(1)->minGold, 77);
  // The new table has a row for 1 only. A 2 that still answered would come from the load before.
  EXPECT_EQ(rules->client.aiReward(2), nullptr);
  EXPECT_EQ(rules->client.GetCardPackSpr(50001)->shopSlotLayout.view(), "patched");
  EXPECT_TRUE(rules->client.gateways().empty());
}

}  // namespace
}  // namespace quenza
