// The bonus game as a penalty kick.
#pragma once

#include "result/bonus_game.h"

namespace quenza {

// TODO(result)
class cFootBall : public BonusGame {
 public:
  QZ_NODE(cFootBall)
};

}  // namespace quenza
