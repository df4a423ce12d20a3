// The advisor of easy mode.
#pragma once

#include "base/shared.h"
#include "protocol/game/turn_records.h"

namespace quenza {

// TODO(advisor): it gives no advice yet.
class cCiceroneAi : public Shared<cCiceroneAi> {
 public:
  void computingPlaying(int /*seat*/, TurnState) {}
  void computingPlayingTips(int /*seat*/, int /*square*/) {}
  void computingBankruptPopup() {}
};

}  // namespace quenza
