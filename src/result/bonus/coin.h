// The bonus game as a coin toss.
#pragma once

#include "result/bonus/bonus_game.h"

namespace quenza {

class cCoinObject;

class cCoin : public BonusGame {
 public:
  QZ_NODE(cCoin)

  // Null when the model or its place is missing.
  QZ_PROPERTY(WeakRef<cCoinObject>, CoinObj);

 private:
  void initSkin() override;
  float playGuess(const SScBettingMacauResult& result) override;

  Vec2 target_;
};

}  // namespace quenza
