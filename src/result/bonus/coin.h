// The bonus game as a coin toss.
#pragma once

#include "result/bonus/bonus_game.h"

namespace quenza {

class cCoinObject;

class cCoin : public BonusGame {
 public:
  QZ_NODE(cCoin)

  // Null when the model or its place is missing.
  cCoinObject* getCoinObj() const { return coin_; }

 private:
  void initSkin() override;
  float playGuess(const SScBettingMacauResult& result) override;

  WeakRef<cCoinObject> coin_;
  Vec2 target_;
};

}  // namespace quenza
