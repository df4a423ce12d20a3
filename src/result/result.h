// The screen that shows how a game ended, over the board.
#pragma once

#include "board/state_machine.h"
#include "protocol/game/result_records.h"

namespace quenza {

// TODO(result): it shows nothing yet.
class cResult : public CStateMachine {
 public:
  QZ_NODE(cResult)
  // The records are the game scene's.
  void SetResultInfo(GAMEOVERRESULT*) {}
  void SetResultInfo(SINGLEGAMEOVERRESULT*) {}
};

}  // namespace quenza
