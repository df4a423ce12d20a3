// The bonus game as a shot at one of two alien eggs.
#pragma once

#include "result/bonus/bonus_game.h"

namespace quenza {

class cAlien : public BonusGame {
 public:
  QZ_NODE(cAlien)

 private:
  void initSkin() override;
  float playGuess(const SScBettingMacauResult& result) override;
  void onRoundEnd() override;
};

}  // namespace quenza
