// The 3D coin of the bonus game.
#pragma once

#include "board/dice/thrown_model.h"

namespace quenza {

class cCoinObject : public ThrownModel {
 public:
  enum class Side { Low, High };

  // Null when the model cannot be loaded.
  QZ_CREATOR(cCoinObject, newCoin, init)
  bool init(std::string_view file);

  // Tosses the coin for `tossSeconds`, after which it bounces to rest near `target` with `side` up.
  void rollCoin(Vec2 target, float tossSeconds, Side side);

 private:
  void onLanding(int landing) override;
  // The coin swells as it rises, but its shadow stays on the table.
  float shadowScale() const override { return 1 / getScale(); }
  void CoinThrowEffectSound();
  void DiceBounceEffectSound();
};

}  // namespace quenza
