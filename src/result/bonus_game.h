// The high/low bonus game, whichever skin it wears. It removes itself when it is over.
#pragma once

#include "engine/layer.h"
#include "protocol/game/side_game_records.h"

namespace quenza {

class BonusGame : public Layer {
 public:
  void InitBonusGame(const SScBettingMacau& /*start*/) {}            // TODO(result)
  void SetBettingResult(const SScBettingMacauResult& /*result*/) {}  // TODO(result)
};

}  // namespace quenza
