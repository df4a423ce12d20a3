// The draw game: a card names a fate, and a roulette picks whom it befalls. It removes itself when it is over.
#pragma once

#include "engine/layer.h"
#include "protocol/game/side_game_records.h"

namespace quenza {

class cBokbulbok : public Layer {
 public:
  QZ_NODE(cBokbulbok)
  void InitBokbulbok(const SScBokbulbokCardOpen& /*start*/) {}         // TODO(result)
  void playRoulette(const SScBokbulbokTargetMakeStart& /*result*/) {}  // TODO(result)
};

}  // namespace quenza
