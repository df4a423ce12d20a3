// The screen of a running game.
#pragma once

#include "board/state_machine.h"

namespace quenza {

// TODO(game): everything but what the board asks of it.
class CSceneGame : public CStateMachine {
 public:
  // The app is in the background, or waits for the game's full state after it.
  QZ_PROPERTY(bool, InVisibleProcess);
};

}  // namespace quenza
