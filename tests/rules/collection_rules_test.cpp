/*
 * Checks the rules for cards, dice, gifts and rank rewards against small tables whose results can
 * be worked out by hand. SetUp patches the files of a private copy and loads them, so a test
 * starts with four card levels; one that needs other rows writes them and loads again. Each load
 * builds a new rule book, so items() has to be asked again afterwards and a reference taken
 * earlier is dead. A query outside its table is expected to answer -1, an empty optional or null,
 * depending on the method.
 */
#include <gmock/gmock.h>

#include "tests/rules/patched_tables.h"

namespace quenza {
namespace {

using testing::ElementsAre;

// Item ids that have to exist in the baked ItemList.dat, which this fixture leaves as it is.
constexpr int kFirstCharacter = 40001;
constexpr int kSecondCharacter = 40002;

class CollectionRules : public PatchedTables {
 protected:
  void SetUp() override { useLevels({0, 100, 300, 600}); }

  // Gives the cards of grade 0 these levels, and an ability that grows from 100 to 400.
  void useLevels(const std::vector<int32_t>& thresholds) {
    write("CardLevelExpTable_0.dat", thresholds);
    edit<_CARD_ABILITY_INFO>("GetCardAbility_0.dat", [&](auto& cards) {
      for (auto& card : cards) {
        // The cards' highest level has to follow the number of thresholds: a card that reaches
        // beyond its experience table makes the load fail.
        card.maxLevel = card.otherCharacterLimitLevel = static_cast<int>(thresholds.size());
        // The second ability falls from 9 to 5 on purpose, to show what happens to one that
        // shrinks.
        card.atFirstLevel = {100, 9};
        card.atMaxLevel = {400, 5};
      }
    });
    write<ByCardGrade>("GetCardExp.dat", {{80}, {40}});
    write<ByCardGrade>("GetCardExpRaito.dat", {{1000}, {500}});
    write<ByCardGrade>("EnchantRate.dat", {{5000}});
    write<_CREATE_CARD_RATE>("CardMixRate.dat", {{10, {100, 0, 1}}, {20, {0, 50, 2}}});
    // A fatal failure leaves only this helper. When SetUp made the call, googletest skips the test
    // body, but a test that calls useLevels itself runs on.
    ASSERT_EQ(load(), "");
  }

  QuenzaItemManager& items() { return rules->items; }
  int gain(int exp, std::vector<CardProgress> materials) {
    return items().enchantExpGain({kFirstCharacter, 0, exp}, 4, materials);
  }
};

TEST_F(CollectionRules, ExperienceGivesLevelAndAbilities) {
  // A level starts exactly at its threshold: 599 is still level 3 and 600 is level 4.
  for (const auto& [exp, level] : {std::pair{0, 1}, {100, 2}, {599, 3}, {600, 4}}) {
    EXPECT_EQ(items().GetCharacterCardLevel(1, 0, exp), level);
    const auto abilities = items().GetCharacterTypeAbilityInfo(1, 0, exp).value();
    // Three equal steps lead from 100 at level 1 to 400 at level 4, so each level adds 100.
    EXPECT_EQ(abilities[0], 100 * level);
    EXPECT_EQ(abilities[1], 0) << "an ability that would shrink is left out";
  }
  int inLevel = 0;
  int next = 0;
  EXPECT_EQ(items().GetCharacterCardLevelToExp(1, 0, 130, inLevel, next), 2);
  // The two results have different bases: 130 is 30 past the threshold of level 2, while 300 is
  // the full threshold of level 3 and not the 200 between them.
  EXPECT_EQ(std::pair(inLevel, next), std::pair(30, 300));
  EXPECT_EQ(items().GetCharacterCardLevelToExp(1, 0, 600, inLevel, next), 4);
  // At the highest level there is no next threshold, and both results become 0.
  EXPECT_EQ(std::pair(inLevel, next), std::pair(0, 0));

  // Row 0, a row past the end, and grades below and above the range. The two methods take row and
  // grade in opposite order.
  for (const auto& [row, grade] : {std::pair{0, 0}, {99, 0}, {1, -1}, {1, 5}}) {
    EXPECT_EQ(items().GetCharacterCardLevel(row, grade, 0), -1);
    EXPECT_EQ(items().GetCharacterTypeMaxLevelExp(grade, row), -1);
  }
}

TEST_F(CollectionRules, TablesOfOneLevelOrNoneAreSafe) {
  int inLevel = 7;
  int next = 7;
  useLevels({50});
  // With a single threshold of 50, 10 points do not even reach level 1. The level is 0, yet the
  // abilities are those of the first level.
  EXPECT_EQ(items().GetCharacterCardLevelToExp(1, 0, 10, inLevel, next), 0);
  EXPECT_EQ(items().GetCharacterTypeAbilityInfo(1, 0, 10).value()[0], 100);
  useLevels({});
  EXPECT_EQ(items().GetCharacterCardLevelToExp(1, 0, 10, inLevel, next), -1);
  // Still the starting value after both calls, so a caller must not read the result when the level
  // is 0 or -1.
  EXPECT_EQ(inLevel, 7);
}

TEST_F(CollectionRules, EnchantingAddsUpToTheCap) {
  const CardProgress same{kFirstCharacter, 0, 0};
  const CardProgress other{kSecondCharacter, 0, 20};
  EXPECT_EQ(gain(0, {}), 0);
  // The same character brings 80. The other one, with 20 points of its own, brings 30, which fits
  // (40 + 20) * 500 / 1000 from the second rows.
  EXPECT_EQ(gain(0, {same, other}), 80 + 30);
  // Two cards would bring 160, but only 50 are left up to the last threshold of 600.
  EXPECT_EQ(gain(550, {same, same}), 50);
  EXPECT_EQ(gain(600, {same}), 0);
  // One material that is not a character card voids the whole gain, including the 80 of the valid
  // card beside it.
  EXPECT_EQ(gain(0, {same, {item_id::kStarterDice, 0, 0}}), 0);
  // 1,000,000 * 5000 does not fit in 32 bits, so the price has to be computed in 64.
  EXPECT_EQ(items().GetCharacterCardEnchantPrice(0, 1'000'000), 5'000'000'000);
  EXPECT_TRUE(items().isAtEnchantLimit({kFirstCharacter, 0, 600}));
  EXPECT_FALSE(items().isAtEnchantLimit({kFirstCharacter, 0, 599}));
  EXPECT_FALSE(items().isAtEnchantLimit({}));
}

TEST_F(CollectionRules, ComposeRatesAreInterpolated) {
  const auto between = items().GetCharacterCardMixRate(false, 15).value();
  // 15 lies halfway between the rows for 10 and 20: 100 and 0 give 50, 0 and 50 give 25, and 1 and
  // 2 give 1.5, cut to 1.
  EXPECT_THAT(between.rate, ElementsAre(50, 25, 1, 0, 0));
  EXPECT_EQ(between.total(), 76);
  // Past the last row its rates stay in force, whereas below the first row there are none.
  EXPECT_THAT(items().GetCharacterCardMixRate(false, 25).value().rate, ElementsAre(0, 50, 2, 0, 0));
  EXPECT_FALSE(items().GetCharacterCardMixRate(false, 5));
  EXPECT_FALSE(items().GetCharacterCardMixRate(true, 15));
}

TEST_F(CollectionRules, ACharacterIsComposedAtTheGradesWhereItHasWeight) {
  // Loading turns weights into running sums. For the first grade 5, 0, 5 become 5, 5, 10, so row 2
  // holds a sum above zero without any weight of its own; only a comparison with the row before
  // tells the two apart.
  write<_CHARACTER_SKIN_RATE>("GetCardSkinMix.dat", {{1, 0, {5, 0}}, {2, 1, {0, 3}}, {3, 0, {5, 3}}});
  ASSERT_EQ(load(), "");
  const auto grades = [&](int row) {
    return std::pair(items().GetCardSkinMixCheck(row, 0), items().GetCardSkinMixCheck(row, 1));
  };
  EXPECT_EQ(grades(1), std::pair(true, false));
  EXPECT_EQ(grades(2), std::pair(false, true));
  EXPECT_EQ(grades(3), std::pair(true, true));
  EXPECT_EQ(grades(4), std::pair(false, false));
  EXPECT_EQ(items().GetCardSkinMixCreateType(2), 1);
}

TEST_F(CollectionRules, OverriddenGiftPointsCanBeRestored) {
  // Looks the item up again on each call, so that it sees the current value.
  const auto points = [&] { return items().GetItemInfo(20001)->socialPoints; };
  const int loaded = points();
  // The first of two overrides for one item counts, and an override for an unknown item must not
  // create it.
  const _ITEM_MODIFY_INFO overrides[] = {{20001, 30}, {20001, 40}, {7, 1}};
  items().SetItemModifyInfo(overrides);
  EXPECT_EQ(points(), 30);
  EXPECT_FALSE(items().FindItemInfo(7));
  items().RestoreItemModifyInfo();
  EXPECT_EQ(points(), loaded);
}

TEST_F(CollectionRules, PlacesBeyondAThousandAreRewardedByPercentage) {
  EXPECT_EQ(items().allRankRewardFor(1000, 5000), items().GetAllRankRewardInfo(12, false));
  // Place 1001 of 900,000 is about 0.11 percent, which falls in the first percentage row.
  EXPECT_EQ(items().allRankRewardFor(1001, 900'000), items().GetAllRankRewardInfo(0, true));
  // A total of 0 allows no percentage; the answer is row 12 instead of a division by zero.
  EXPECT_EQ(items().allRankRewardFor(1001, 0), items().GetAllRankRewardInfo(12, true));
  EXPECT_EQ(items().allRankRewardFor(0, 5000), nullptr);
}

TEST_F(CollectionRules, DiceAndLuckyItemTablesEndWhereTheirLevelsDo) {
  EXPECT_GT(items().GetDiceEnchantPrice(item_id::kStarterDice, 8), 0);
  EXPECT_EQ(items().GetDiceEnchantPrice(item_id::kStarterDice, 9), -1);
  EXPECT_FALSE(items().GetDiceAbilityInfo(item_id::kStarterDice, -1));
  EXPECT_FALSE(items().GetDiceMaxAbilityInfo(kFirstCharacter));

  write<_SKILL_ENCHANT_PRICE_INFO>("SkillEnchantPrice.dat", {{1, 2, 3, 4, 5, 6, 7}});
  write<_FAILED_SKILL_ENCHANT_REWARD_INFO>("FailedRewardSPointExp.dat", {{1, 2}, {10, 20}});
  ASSERT_EQ(load(), "");
  const auto& skills = rules->skills;
  // The seven prices belong to levels 1 to 7, so level 1 reads the first column, and 0 and 8 lie
  // outside.
  for (const auto& [level, price] : {std::pair{0, -1}, {1, 1}, {7, 7}, {8, -1}}) {
    EXPECT_EQ(skills.GetSkillEnchantPrice(0, level), price);
  }
  // 12 is 10 + 2, one value from each row. If either part lies outside the table, the whole answer
  // is -1 and not the sum of the rest.
  EXPECT_EQ(skills.GetFailedEnchantReward(1, 0, 0, 1), 12);
  EXPECT_EQ(skills.GetFailedEnchantReward(1, 2, 0, 1), -1);
  EXPECT_TRUE(skills.CheckSkillSlotEnable(1, 2));
  EXPECT_FALSE(skills.CheckSkillSlotEnable(1, 1));
  EXPECT_FALSE(skills.CheckSkillSlotEnable(4, 4));
}

}  // namespace
}  // namespace quenza
