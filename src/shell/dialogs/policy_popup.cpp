/*
 * Collects two ticks and then carries out the step chosen by the caller. Creation runs InitPolicy,
 * which leaves both ticks off; the caller then calls StartWebView to load the pages and set that
 * step. Each touch on a box goes through toggle to setCheck, which keeps the tick, its picture and
 * the OK button in agreement.
 */
#include "shell/dialogs/policy_popup.h"

#include "net/net.h"
#include "shell/dialogs/web_view_popup.h"
#include "shell/scene_manager.h"
#include "shell/web_pages.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr std::array BtnName{"<btn>check_ok1", "<btn>check_ok2"};

}  // namespace

bool cPolicyPopup::InitPolicy() {
  if (!initWithMultiSceneOfFile(kLobbyNoticeFile, "notice_1", true)) return false;
  skipOpenAction();
  setCommandTarget(this, &cPolicyPopup::OnCommand);
  // These calls also disable the OK button until both ticks are set.
  setCheck(0, false);
  setCheck(1, false);
  return true;
}

bool cPolicyPopup::StartWebView(AfterConsent next) {
  next_ = next;
  showPageInControl(*this, "<layer>notice1", termsUrl(0), 0);
  return showPageInControl(*this, "<layer>notice2", termsUrl(1), 1) != nullptr;
}

void cPolicyPopup::setCheck(int index, bool on) {
  ticked_[index] = on;
  setControlVisible(BtnName[index], on);
  setControlEnabled("<btn>ok", ticked_[0] && ticked_[1]);
}

// The number comes from the control's name and counts from 1, the arrays from 0: "<btn>check_ok2"
// changes ticked_[1]. Other numbers are dropped, as they would index past the arrays.
void cPolicyPopup::toggle(int number) {
  if (number == 1 || number == 2) setCheck(number - 1, !ticked_[number - 1]);
}

void cPolicyPopup::consent() {
  if (!ticked_[0] || !ticked_[1]) return;
  destroyUI();
  switch (next_) {
    // The notice page is opened first, then the lobby is entered as in the next case.
    case AfterConsent::ShowNoticeAndEnterLobby: showNoticePage(NoticePage::Game); [[fallthrough]];
    case AfterConsent::EnterLobby: return changeScene(SCENE::Lobby);
    case AfterConsent::Withdraw: return cNet::sharedClass()->SendCS_ACCOUNT_WITHDRAWAL();
    case AfterConsent::ConnectToPlatform: return shellHooks().lobby.connectToSNS();
  }
}

void cPolicyPopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cPolicyPopup> kCommands{
      {"<btn>check%d", &cPolicyPopup::toggle},
      {"<btn>check_ok%d", &cPolicyPopup::toggle},
      {"<btn>ok", &cPolicyPopup::consent},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

}  // namespace quenza
