#include "collection/compose/compose_roll.h"

#include <algorithm>

#include "base/random.h"

namespace quenza {
namespace {

constexpr int kFirstResultPosition = 11;
constexpr int kMostDraws = 500;

// A kind is a grade, or this one for the best grade that was put in.
constexpr int kTopGradeKind = 5;

// How many more cards of each kind the strip takes.
struct Pools {
  int lowest, second, higher, top;

  int& of(int kind) {
    if (kind == kTopGradeKind) return top;
    return kind == 0 ? lowest : kind == 1 ? second : higher;
  }
};

// A good result takes the place of one of its like.
Pools poolsFor(const RollRecipe& recipe) {
  Pools pools = recipe.lucky ? Pools{6, 4, 3, 1} : Pools{7, 4, 2, 1};
  --pools.of(std::min(recipe.resultGrade, kTopGradeKind - 1));
  ++pools.lowest;
  return pools;
}

RollCard drawCard(const RollRecipe& recipe, Pools& pools, Random& random) {
  RollCard card;
  for (int draw = 0; draw < kMostDraws; ++draw) {
    const int kind = random.between(0, kTopGradeKind);
    card = {random.below(recipe.catalogueSize), kind == kTopGradeKind ? recipe.topGrade : kind};
    if (pools.of(kind) == 0 || recipe.catalogueSize == 0 || !recipe.mayShow(card)) continue;
    --pools.of(kind);
    break;
  }
  return card;
}

constexpr int kEvenSteps = 9;
constexpr float kFastSeconds = 0.1f;
constexpr float kSlowingSeconds = 0.015f;
constexpr float kCrawlFromSeconds = 0.5f;
constexpr float kCrawlSeconds = 0.51f;
// The card in this place of the view reaches the middle with the step's end.
constexpr int kArrivingPlace = 3;

}  // namespace

RollStrip drawRollStrip(const RollRecipe& recipe, Random& random) {
  RollStrip strip{.resultPosition = random.between(kFirstResultPosition, kRollLength - 1)};
  Pools pools = poolsFor(recipe);
  for (int position = 0; position < kRollLength; ++position) {
    if (position != strip.resultPosition) strip.cards[position] = drawCard(recipe, pools, random);
  }
  return strip;
}

RollPace::Step RollPace::next() {
  const float seconds = kFastSeconds + kSlowingSeconds * static_cast<float>(std::max(0, stepsTaken_++ - kEvenSteps));
  const bool crawling = skipped_ || seconds >= kCrawlFromSeconds;
  const Step step{m_CurRollingIndex, crawling ? kCrawlSeconds : seconds,
                  crawling && (m_CurRollingIndex + kArrivingPlace) % kRollLength == m_ResultRollingPosition};
  m_CurRollingIndex = (m_CurRollingIndex + 1) % kRollLength;
  return step;
}

void RollPace::skip() {
  skipped_ = true;
  m_CurRollingIndex = m_ResultRollingPosition - kArrivingPlace - 1;
}

}  // namespace quenza
