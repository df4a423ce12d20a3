// Shows the bill of the tax square. Any button acknowledges it.
#pragma once

#include "game/popups/ui_pop_up.h"

namespace quenza {

class CTaxPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CTaxPopUp)
  void set(int64_t money, int64_t tax, int64_t discount);

 private:
  void onCommand(Node* sender, const std::string& command) override;
};

}  // namespace quenza
