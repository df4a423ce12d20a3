// The bonus game as a penalty kick: to the left for High, to the right for Low.
#pragma once

#include "result/bonus/bonus_game.h"

namespace quenza {

class cFootBall : public BonusGame {
 public:
  QZ_NODE(cFootBall)

 private:
  void initSkin() override;
  float playGuess(const SScBettingMacauResult& result) override;
  void onRoundEnd() override;
  // The kick gives way to the waiting player from `delay` on.
  void lineUpAgain(CCVxSpriteACT& kick, float delay);
};

}  // namespace quenza
