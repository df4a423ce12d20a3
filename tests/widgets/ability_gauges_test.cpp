/*
 * Feeds cards and dice to the cUtil functions that fill ability gauges, on layers loaded from a
 * baked panel, and reads back texts, bar lengths and arrows. Expected values are taken from the
 * item catalogue rather than written down, so they follow its data. The fixture also captures the
 * log, and a single logged line fails the test.
 */
#include "state/util.h"
#include "tests/support/log_capture.h"
#include "tests/support/state_fixture.h"
#include "ui/ui_layer.h"
#include "widgets/gauge.h"

namespace quenza {
namespace {

class AbilityGauges : public StateFixture {
 protected:
  // Runs after TearDown but before the members are destroyed, so the log is still readable and
  // holds what the teardown wrote as well.
  ~AbilityGauges() override { EXPECT_EQ(log.lines, std::vector<std::string>{}); }

  CCVxUILayer* show(const char* layout) { return add(CCVxUILayer::simpleUI("spr/ability_panel.vxspr", layout)); }

  // A card of character type 1 with the most experience its grade allows; abilitiesOf() looks up
  // the same type.
  static stQUENZA_ITEM topLevelCard(int grade) {
    return {.itemId = itemCatalogue().characterItem(1)->id,
            .grade = grade,
            .experience = itemCatalogue().GetCharacterTypeMaxLevelExp(grade, 1)};
  }

  static AbilityValues abilitiesOf(const stQUENZA_ITEM& card) {
    return *itemCatalogue().GetCharacterTypeAbilityInfo(1, card.grade, card.experience);
  }

  // The share of its holder that a bar fills; 0 for one that is hidden or absent.
  static float filled(const Node* holder, int tag) {
    // A bar's animation need not fill the holder at its end. gaugeProgress() for 1 gives the
    // progress at which it does, and dividing by it gives the share: if full is at 0.8, a progress
    // of 0.4 reads as 0.5.
    const auto* bar = holder->getChildByTag<CCVxSprite>(tag);
    if (!bar || !bar->getIsVisible()) return 0;
    return bar->aniGetProgressRatio() / gaugeProgress(*holder, *bar, 1);
  }

  LogCapture log;
};

TEST_F(AbilityGauges, ShowATopGradeCardWithItsDiceAndClearAgain) {
  CCVxUILayer* panel = show("card");
  const stQUENZA_ITEM card = topLevelCard(kTopCardGrade);
  const stQUENZA_ITEM dice{.itemId = item_id::kStarterDice, .level = kMaxDiceLevel};
  AbilityValues values = abilitiesOf(card);
  // A top grade card shows its last ability in the first place.
  values.front() = values.back();
  const AbilityValues added = *itemCatalogue().GetDiceMaxAbilityInfo(dice.itemId);

  cUtil::UpdateAbilityGauge(panel, &card, &dice);
  cUtil::UpdateAbilityDiceGauge(show("dice"), &dice, false);
  sleep(300);
  shot("ability_gauges");
  EXPECT_EQ(panel->getText("<text>gageInfoText_1"), tr("s2388"));
  // Tag 0 is the bar for values below 50, tag 1 the one from 50 up, and the other of the two must
  // be hidden. Tag 2 includes the dice and stops at 100, so 95 plus 10 fills exactly the holder.
  // Control names count from 1, the values from 0.
  for (int ability = 0; ability < kAbilityCount; ++ability) {
    const int value = values[ability];
    const Node* holder = panel->getControl(formatText("<layer>gage_%d", ability + 1));
    EXPECT_NEAR(filled(holder, value >= 50 ? 1 : 0), value / 100.0, 0.001) << ability;
    EXPECT_EQ(filled(holder, value >= 50 ? 0 : 1), 0) << ability;
    EXPECT_NEAR(filled(holder, 2), std::min(value + added[ability], 100) / 100.0, 0.001) << ability;
    EXPECT_EQ(panel->getText(formatText("<text>diceNum_%d", ability + 1)).empty(), added[ability] == 0);
  }

  // Without a card, the bars and numbers of the previous one must go.
  cUtil::UpdateAbilityGauge(panel);
  for (int tag : {0, 1, 2}) EXPECT_EQ(filled(panel->getControl("<layer>gage_2"), tag), 0);
  EXPECT_EQ(panel->getText("<text>gageNum_2"), "");
}

// The arrow judges the second card against the first: "statarrow" when it is better, "statdown"
// when worse, hidden when equal. The first ability shows "-" and no arrow, because the top grade
// puts another one in its place.
TEST_F(AbilityGauges, CompareAllButTheAbilityThatTheTopGradeReplaces) {
  CCVxUILayer* panel = show("card");
  const stQUENZA_ITEM plain = topLevelCard(0);
  const stQUENZA_ITEM top = topLevelCard(kTopCardGrade);
  const CCVxSprite* arrow = panel->sprite("<scene>statarrow2");

  cUtil::UpdateCompareAbility(panel, &plain, &top, nullptr);
  EXPECT_EQ(panel->getText("<text>gageNum_1"), "-");
  EXPECT_FALSE(panel->isControlVisible("<scene>statarrow1"));
  EXPECT_EQ(arrow->getSceneName(arrow->getIndex()), "statarrow");

  cUtil::UpdateCompareAbility(panel, &top, &plain, nullptr);
  EXPECT_EQ(arrow->getSceneName(arrow->getIndex()), "statdown");
  cUtil::UpdateCompareAbility(panel, &top, &top, nullptr);
  EXPECT_FALSE(arrow->getIsVisible());
}

// Abilities that the dice lacks take up no row; the list closes up from the first, and the rows
// left over are emptied.
TEST_F(AbilityGauges, ADiceListsOnlyTheAbilitiesThatItHas) {
  CCVxUILayer* panel = show("dice");
  const stQUENZA_ITEM dice{.itemId = item_id::kStarterDice, .level = kMaxDiceLevel};
  cUtil::UpdateAbilityDiceGauge(panel, &dice, false);
  EXPECT_EQ(panel->getText("<text>status_1"), "Dice control");
  EXPECT_EQ(panel->getText("<text>gageNum_1"), "10/10p");
  EXPECT_EQ(panel->getText("<text>status_2"), "");
  EXPECT_EQ(panel->getText("<text>gageNum_2"), "");
}

TEST_F(AbilityGauges, HeartsRemoveThemselves) {
  Node* button = add(Node::node());
  button->setPosition(kWorldCenter);
  cUtil::AddSocialPointEffectLobby(button, add(Node::node()), false);
  cUtil::AddSocialPointEffect(button, {});
  EXPECT_EQ(button->getChildrenCount(), 2);
  sleep(1500);
  EXPECT_EQ(button->getChildrenCount(), 0);
}

}  // namespace
}  // namespace quenza
