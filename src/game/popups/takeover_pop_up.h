// Offers to buy the rival's city on which the local player stands.
#pragma once

#include "game/popups/ui_pop_up.h"

namespace quenza {

class CTakeoverPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CTakeoverPopUp)
  void set(int64_t money, int64_t price, int64_t discount);

 private:
  void onCommand(Node* sender, const std::string& command) override;
  void answer(bool accept);
};

}  // namespace quenza
