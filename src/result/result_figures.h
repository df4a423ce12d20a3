// The arithmetic of the result screen: the order of the rows, the VIP bonus and the counting of the gold.
#pragma once

#include <cstdint>

namespace quenza {

struct GAMEOVERRESULT;

// Gives the empty rows a rank, filling up the winning team with them, and puts the rows in the order they are shown in.
void arrangeResultRows(GAMEOVERRESULT& result, bool teamGame);

// Rounded in single precision, as the servers do.
int64_t vipBonusOf(int64_t amount, int percent);

// An amount on its way to its target, which takes in `reward` in about ten ticks.
class GoldCountUp {
 public:
  GoldCountUp() = default;
  GoldCountUp(int64_t start, int64_t reward, int64_t target);

  void tick();
  bool done() const { return remaining_ == 0 && shown_ == target_; }
  int64_t shown() const { return shown_; }

 private:
  int64_t shown_ = 0;
  int64_t remaining_ = 0;
  int64_t target_ = 0;
  int64_t step_ = 0;
};

}  // namespace quenza
