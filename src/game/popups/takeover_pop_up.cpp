#include "game/popups/takeover_pop_up.h"

#include "base/vx_string.h"
#include "board/pieces/object_player.h"
#include "game/popups/popup_helpers.h"
#include "game/scene_game.h"
#include "state/room_seats.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"

namespace quenza {

void CTakeoverPopUp::set(int64_t money, int64_t price, int64_t discount) {
  if (!openLayout(PopupType::TakeOver, kNoticeFile, "popBankrup_2", Placement::CenteredSeeThrough)) return;
  layout_->setControlEnabled("<btn>cancle", !scriptOverlayIsUp());
  layout_->setControlCosts("<btn>ok");
  showMoney("<text>subNum_1", money + discount - price);
  showMoney("<text>takeovercostValue", price);
  showMoney("<text>taxdiscountValue", discount);
  showMoney("<_text>okCost", price - discount);
  if (const CObjectPlayer* piece = inGame().getObjectPlayer(kMySeat)) {
    VxString text = layout_->getLayoutText("<text>popText_1");
    text.Replace("%s", squareName(piece->m_curPos));
    layout_->setText("<text>popText_1", text);
  }
}

void CTakeoverPopUp::onCommand(Node* sender, const std::string& command) {
  static const CommandTable<CTakeoverPopUp> kCommands{
      {"<btn>ok", &CTakeoverPopUp::answer, true},
      {"<btn>cancle", &CTakeoverPopUp::answer, false},
  };
  kCommands.dispatch(this, sender, command);
}

void CTakeoverPopUp::answer(bool accept) {
  if (!accept && scriptOverlayIsUp()) return;
  reportAnswerToTutorial();
  sceneGame().NET_TAKE_OVER(0, nullptr, accept);
  closeUiPopUp();
}

}  // namespace quenza
