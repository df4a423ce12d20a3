// The bonus game as a coin toss.
#pragma once

#include "result/bonus_game.h"

namespace quenza {

// TODO(result)
class cCoin : public BonusGame {
 public:
  QZ_NODE(cCoin)
};

}  // namespace quenza
