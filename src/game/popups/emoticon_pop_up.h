// Lets the player pick emoticons and send them.
#pragma once

#include "game/popups/ui_pop_up.h"

namespace quenza {

class CEmoticonPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CEmoticonPopUp)
  void set() {}  // TODO(advisor)
};

}  // namespace quenza
