/*
 * Opens the short notices of a game and handles their few buttons. Each set loads one layout and
 * stops there if that fails; the timed ones also start closing by themselves. Most buttons only
 * close the popup, but those for quitting and for ending automatic play also send a request.
 */
#include "game/popups/notice_pop_ups.h"
#include "game/scene_game.h"
#include "net/net.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"
#include "widgets/popup_x.h"

namespace quenza {

void TimedNotice::openNotice(PopupType type, std::string_view scene) {
  // The closing timer is started only for a layout that did open.
  if (openLayout(type, kNoticeFile, scene)) closeAfterReading();
}

void TimedNotice::onCommand(Node*, const std::string& command) {
  // Layouts opened here may name their closing button either way; other commands are ignored.
  if (matchCommand("<btn>close", command) || matchCommand("<btn>Cancel", command)) closeUiPopUp();
}

void CNotice1PopUp::set(std::string_view nameId, std::string_view firstTextId, std::string_view secondTextId) {
  if (!openLayout(PopupType::Notice1, kNoticeFile, "popNotice_1")) return;
  closeAfterReading();
  changCtrlMultiScene(layout_, "<_text>popName", TextKind::FromTable, nameId);
  changCtrlMultiScene(layout_, "<_text>popText_1", TextKind::FromTable, firstTextId);
  changCtrlMultiScene(layout_, "<_text>popText_2", TextKind::FromTable, secondTextId);
}

void CNotice1PopUp::onCommand(Node*, const std::string& command) {
  if (matchCommand("<btn>closeBtn", command)) closeUiPopUp();
}

void CQuitPopUp::set() {
  if (!openLayout(PopupType::Quit, kNoticeFile, "popIngmaeQuit")) return;
  layout_->m_bClaimOutsideTouch = true;
  layout_->setControlCosts("<btn>btnOk");
}

void CQuitPopUp::onCommand(Node*, const std::string& command) {
  if (matchCommand("<btn>cancle", command)) return closeUiPopUp();
  // The request goes out only while the computer-play flag is set, and the popup is not closed
  // here after it.
  if (matchCommand("<btn>btnOk", command) && global().getAiPlayFlag())
    cNet::sharedClass()->SendCCS_SINGLE_MATCH_GIVEUP();
}

void CAutoPlayPopUp::set() {
  if (!openLayout(PopupType::AutoPlay, "spr/GameBtnAuto.vxspr", "Auto_me", Placement::InPlace)) return;
  layout_->setPosition(kWorldCenter.x, 0);
}

// The command's name is not looked at: any command from this layout turns automatic play off and
// closes the popup.
void CAutoPlayPopUp::onCommand(Node*, const std::string&) {
  sceneGame().NET_AUTOPLAY(0, nullptr, AutoPlayMode::Off);
  closeUiPopUp();
}

void CBlackHoleInfoPopUp::set() { openLayout(PopupType::BlackHoleInfo, kNoticeFile, "Pop_BlackHole"); }

void CBlackHoleInfoPopUp::onCommand(Node*, const std::string& command) {
  if (matchCommand("<btn>close", command)) closeUiPopUp();
}

}  // namespace quenza
