/*
 * Passes what the network layer reports on to the scene manager, the message box or the shell
 * hooks, and answers its questions about the current scene. The one thing it keeps is a weak
 * reference to the disconnect popup, which belongs to the screen it was added to.
 */
#include "shell/shell_net_listener.h"

#include "net/net.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/sprite_files.h"
#include "widgets/popup_ex.h"
#include "widgets/touch_priority.h"

namespace quenza {

void ShellNetListener::onPacket(Packet& packet) { sceneManager().RecvPacketProcess(packet); }

void ShellNetListener::showBusyIndicator(bool show) { sceneManager().BuildIndicator(show); }

void ShellNetListener::showDisconnectPopup(const DisconnectNotice& notice) {
  // Takes down the earlier popup first, so that two never stand together; it goes even if no new
  // one can be shown.
  if (disconnectPopup_) disconnectPopup_->removeFromParent();
  cSceneBase* screen = sceneManager().getCurScene();
  auto* popup = CCVxPopupEx::simplePopup(kLobbyNoticeFile, notice.scene, true, ePopupOpenActionType::UnfoldVertically);
  if (!popup || !screen) return;

  popup->setText("<text>notice1", notice.notice1);
  popup->setText("<text>notice2", notice.notice2);
  popup->m_eCloseActionType = ePopupCloseActionType::None;
  popup->m_bCloseOnInsideTouch = popup->m_bCloseOnOutsideTouch = popup->m_bClaimOutsideTouch = true;
  popup->changeTouchPriority(touch_priority::kDisconnectPopup);
  // Tells the network layer when the popup goes. The callback captures nothing, so it doesn't
  // depend on this listener.
  popup->setOnDestroyTarget([] { cNet::sharedClass()->OnDestroyConnectPopup(); });
  screen->addChild(popup, OverlayDepth::ConnectionNotice, OverlayTag::ConnectionNotice);
  disconnectPopup_ = popup;
}

// A popup that something still holds but that has left its screen counts as closed, hence the
// check for a parent.
bool ShellNetListener::disconnectPopupIsOpen() const { return disconnectPopup_ && disconnectPopup_->getParent(); }

void ShellNetListener::showErrorBox(std::string_view bodyId, std::string_view titleId) {
  cMessageBox::ShowMessageBoxError(bodyId, titleId);
}

SCENE ShellNetListener::currentScene() const { return currentSceneId(); }

void ShellNetListener::changeScene(SCENE scene) { sceneManager().ChangeScene(scene); }

void ShellNetListener::endCurrentScene() {
  if (cSceneBase* screen = sceneManager().getCurScene()) screen->EndScene();
}

void ShellNetListener::closeChatKeyboard() { shellHooks().room.closeChatKeyboard(); }

void ShellNetListener::updateWeekCountdown() { shellHooks().lobby.updateWeekCountdown(); }

void ShellNetListener::onTutorialAlreadyDone() { shellHooks().script.acceptTutorialResult(); }

}  // namespace quenza
