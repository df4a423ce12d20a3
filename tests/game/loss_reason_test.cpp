/*
 * Checks that compareEquipment names the first point in which the winner's equipment is ahead of
 * mine, trying the card or the dice before the lucky items.
 */
#include "game/loss_reason.h"

#include <gtest/gtest.h>

namespace quenza {
namespace {

TEST(LossReason, IsTheFirstThingInWhichTheWinnerIsAhead) {
  using enum LossReason;
  // With ownsOtherDice set, a winner ahead in both is explained by the card, and without it by the
  // dice. Among lucky items, my grade sum of 4 against 1 rules out the grade, so the level is
  // named next.
  const struct {
    Equipment mine;
    Equipment winners;
    bool ownsOtherDice;
    LossReason expected;
  } cases[] = {
      {{}, {.cardGrade = 1, .diceRank = 1}, true, CardGrade},
      {{}, {.cardGrade = 1, .diceRank = 1}, false, DiceKind},
      {{}, {.cardLevel = 2, .diceLevel = 1}, true, CardLevel},
      {{}, {.cardLevel = 2, .diceLevel = 1}, false, DiceLevel},
      // Levels count only between equals.
      {{.cardGrade = 2, .diceRank = 2}, {.cardLevel = 9, .diceLevel = 9}, true, None},
      {{}, {.luckyGradeSum = 1, .luckyLevelSum = 1, .luckyCount = 1}, true, LuckyItemGrade},
      {{.luckyGradeSum = 4}, {.luckyGradeSum = 1, .luckyLevelSum = 1, .luckyCount = 1}, false, LuckyItemLevel},
      {{.luckyGradeSum = 4, .luckyLevelSum = 4, .luckyCount = 1}, {.luckyCount = 2}, false, LuckyItemCount},
  };
  for (const auto& each : cases) {
    EXPECT_EQ(compareEquipment(each.mine, each.winners, each.ownsOtherDice), each.expected) << &each - cases;
  }
}

}  // namespace
}  // namespace quenza
