// Lets a player on the island try for a double, pay the charge or play the escape card.
#pragma once

#include "game/popups/ui_pop_up.h"

namespace quenza {

enum class IslandChoice : int32_t;

class CEscapeIslandPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CEscapeIslandPopUp)
  void set();

 private:
  void onCommand(Node* sender, const std::string& command) override;
  void answer(IslandChoice choice);
};

}  // namespace quenza
