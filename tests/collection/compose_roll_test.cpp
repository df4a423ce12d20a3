/*
 * Checks where a card roll stops and which cards its strip holds. A helper runs a pace to its last
 * step, with and without a skip, while the other tests draw strips from a seeded generator and
 * count the cards.
 */
#include "collection/compose/compose_roll.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "base/random.h"

namespace quenza {
namespace {

int stepsLeft(RollPace& pace, int resultPosition) {
  // The bound turns a roll that never reports its last step into a failure with -1 instead of a
  // hang.
  for (int steps = 1; steps < 100; ++steps) {
    const RollPace::Step step = pace.next();
    if (!step.last) continue;
    // The result is three places after the first position of the last step, wrapping at the
    // strip's end: a result at 11 needs a first position of 8.
    EXPECT_EQ((step.firstPosition + 3) % kRollLength, resultPosition);
    EXPECT_FLOAT_EQ(step.seconds, 0.51f);
    return steps;
  }
  return -1;
}

TEST(ComposeRoll, StopsAtTheResultWithOrWithoutASkip) {
  for (int position = 11; position < kRollLength; ++position) {
    RollPace patient(position);
    EXPECT_EQ(stepsLeft(patient, position), 28 + position);
    RollPace hasty(position);
    hasty.next();
    hasty.skip();
    EXPECT_EQ(stepsLeft(hasty, position), 2);
  }
}

TEST(ComposeRoll, FillsTheStripFromItsPools) {
  struct Case {
    int resultGrade;
    bool lucky;
    std::array<int, 3> counts;  // of grade 0, of grade 1, of the rest
  };
  Random random(7);
  for (const Case& c : {Case{0, false, {7, 4, 3}}, Case{1, false, {8, 3, 3}}, Case{4, true, {7, 4, 3}}}) {
    const auto onlyEven = [](const RollCard& card) { return card.catalogueIndex % 2 == 0; };
    const RollStrip strip = drawRollStrip({c.resultGrade, 3, c.lucky, 8, onlyEven}, random);
    std::array<int, 3> counts{};
    for (const RollCard& card : strip.cards) {
      // Grades above 2 share the last counter, and a card that the filter refuses is not counted.
      if (onlyEven(card)) ++counts[std::min(card.grade, 2)];
    }
    EXPECT_EQ(counts, c.counts);
    EXPECT_EQ(strip.cards[strip.resultPosition].catalogueIndex, RollCard::kResult);
  }
}

TEST(ComposeRoll, EndsEvenWhenNoCardMayBeShown) {
  Random random(7);
  const RollStrip strip = drawRollStrip({1, 1, false, 8, [](const RollCard&) { return false; }}, random);
  EXPECT_EQ(std::ranges::count(strip.cards, RollCard::kResult, &RollCard::catalogueIndex), 1);
}

}  // namespace
}  // namespace quenza
