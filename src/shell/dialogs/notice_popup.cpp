/*
 * Shows a notice before or in the lobby and leads on to what follows it. StartWebView picks the
 * layout by kind and fills it with text or a web page; dismiss then either goes on to last week's
 * ranking, for the kinds shown in the lobby, or changes to the lobby scene. The title doubles as
 * the key under which a daily notice's put-off time is stored.
 */
#include "shell/dialogs/notice_popup.h"

#include "shell/dialogs/present_at_once.h"
#include "shell/dialogs/web_view_popup.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

constexpr auto kTick = "<_btn>check_ok1";

const char* layoutOf(NoticeKind kind) {
  return kind == NoticeKind::LobbyText ? "notice_4" : kind == NoticeKind::LobbyPage ? "notice_3" : "notice_2";
}

}  // namespace

bool cNoticePopup::StartWebView(std::string_view page, std::string_view title, NoticeKind kind) {
  kind_ = kind;
  storeKey_ = title;
  // A daily notice that is not due yet must still move the player on, since no popup will be there
  // to do it on closing.
  if (kind == NoticeKind::BeforeLobbyDaily && !cGlobal::CheckOpenTime(storeKey_)) {
    changeScene(SCENE::Lobby);
    return false;
  }
  if (!initWithMultiSceneOfFile(kLobbyNoticeFile, layoutOf(kind))) return false;
  changeTouchPriority(touch_priority::kNoticePopup);
  // Has to come before the page is made, because the web view takes its place from the frame as it
  // is then.
  presentAtOnce(*this);
  setCommandTarget(this, &cNoticePopup::OnCommand);

  // Matches putOff_, which starts as false.
  setControlVisible(kTick, false);
  setText("<text>title", title);
  setControlVisible("<text>notice", kind == NoticeKind::LobbyText);
  if (kind == NoticeKind::LobbyText) {
    setText("<text>notice", page);
  } else {
    showPageInControl(*this, "<layer>notice", page);
  }
  return true;
}

void cNoticePopup::toggleTick() {
  putOff_ = !putOff_;
  setControlVisible(kTick, putOff_);
}

void cNoticePopup::dismiss() {
  destroyUI();
  if (kind_ == NoticeKind::LobbyText || kind_ == NoticeKind::LobbyPage) return shellHooks().lobby.showLastWeekRank();
  // The time is stored on closing, not on ticking, so a tick that was taken back leaves no trace.
  if (kind_ == NoticeKind::BeforeLobbyDaily) SaveNoticeTime();
  changeScene(SCENE::Lobby);
}

void cNoticePopup::SaveNoticeTime() const {
  // Without a title there is no key to store under.
  if (putOff_ && !storeKey_.empty()) cGlobal::SaveCheckTime(storeKey_);
}

void cNoticePopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cNoticePopup> kCommands{
      {"<_btn>check1", &cNoticePopup::toggleTick},
      {kTick, &cNoticePopup::toggleTick},
      {"<_btn>close", &cNoticePopup::dismiss},
      {"<btn>close", &cNoticePopup::dismiss},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

}  // namespace quenza
