#include "game/popups/tax_pop_up.h"

#include "game/scene_game.h"
#include "state/sprite_files.h"

namespace quenza {

void CTaxPopUp::set(int64_t money, int64_t tax, int64_t discount) {
  if (!openLayout(PopupType::Tax, kNoticeFile, "popTax_1")) return;
  const int64_t due = tax - discount;
  showMoney("<text>subNum_1", tax);
  showMoney("<text>taxdiscountValue", -discount);
  showMoney("<_text>tax", due);
  showMoney("<text>quenzavalue", money - due);
}

void CTaxPopUp::onCommand(Node*, const std::string&) {
  sceneGame().NET_TAX_CHECK(0, nullptr);
  closeUiPopUp();
}

}  // namespace quenza
