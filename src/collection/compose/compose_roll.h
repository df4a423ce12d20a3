// The roll that reveals a composed card, without its looks: which cards are on the strip, and how it moves.
#pragma once

#include <array>
#include <functional>

namespace quenza {

class Random;

inline constexpr int kRollLength = 15;

struct RollCard {
  static constexpr int kResult = -1;
  int catalogueIndex = kResult;
  int grade = 0;
};

struct RollStrip {
  std::array<RollCard, kRollLength> cards;
  int resultPosition = 0;
};

struct RollRecipe {
  int resultGrade = 0;
  int topGrade = 0;  // among the cards put in
  bool lucky = false;
  int catalogueSize = 0;
  std::function<bool(const RollCard&)> mayShow;
};

// Where the recipe allows no card, the last one drawn is shown all the same.
RollStrip drawRollStrip(const RollRecipe& recipe, Random& random);

// The strip moves by one card a step: fast at first, then ever slower, until the result has come to the middle.
class RollPace {
 public:
  struct Step {
    int firstPosition;  // of the leftmost card in view
    float seconds;
    bool last;
  };

  explicit RollPace(int resultPosition = 0) : m_ResultRollingPosition(resultPosition) {}
  Step next();
  // Leaves two steps to go.
  void skip();

 private:
  int m_ResultRollingPosition;
  int m_CurRollingIndex = 0;
  int stepsTaken_ = 0;
  bool skipped_ = false;
};

}  // namespace quenza
