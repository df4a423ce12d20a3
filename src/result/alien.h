// The bonus game as a choice of alien eggs.
#pragma once

#include "result/bonus_game.h"

namespace quenza {

// TODO(result)
class cAlien : public BonusGame {
 public:
  QZ_NODE(cAlien)
};

}  // namespace quenza
