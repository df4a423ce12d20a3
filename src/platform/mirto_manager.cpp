#include "platform/mirto_manager.h"

#include "engine/text_field.h"
#include "net/net.h"
#include "platform/login_view.h"
#include "shell/scene_manager.h"
#include "state/global.h"

namespace quenza {
namespace {

constexpr int64_t kInvitationLifeSeconds = 999;
constexpr int kConnectionLostError = 0;
constexpr float kKeyboardDelaySeconds = 0.2f;

}  // namespace

void cMiRtoManager::ReceiveRunParamInfo(const LaunchParameter& invitation) {
  if (currentSceneId() != SCENE::Lobby || !global().getServerConnect()) return;
  if (invitation.inviteTime == 0 || invitation.isOlderThan(kInvitationLifeSeconds)) return;
  invitation.storeAsInvitation();
  cNet::sharedClass()->InviteFriendReq();
}

void cMiRtoManager::ReceiveMirtoError(int code) {
  LoginView* view = loginView();
  if (currentSceneId() != SCENE::Lobby || !view) return;
  view->UpdateLobby();
  if (code == kConnectionLostError) cNet::sharedClass()->ShowMessageBoxDisconnect(DisconnectKind::ConnectionLost);
}

void cMiRtoManager::KeyboardHide() {
  if (cSceneBase* screen = sceneManager().getCurScene()) screen->runAfter(kKeyboardDelaySeconds, vxHideSoftKeyboard);
}

}  // namespace quenza
