// Tells about the player whose panel was tapped.
#pragma once

#include "game/popups/ui_pop_up.h"

namespace quenza {

class CCharInfoPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CCharInfoPopUp)
  void set(int /*seat*/) {}  // TODO(advisor)
};

}  // namespace quenza
