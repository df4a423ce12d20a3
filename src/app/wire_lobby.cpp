/*
 * Connects the shell's lobby hooks to the lobby scene. Display hooks act only while the lobby is
 * the current scene, whereas login and withdrawal answers go through lobbyScene(), which can also
 * reach it unseen. Two more hooks hand state from an old lobby to a new one.
 */
#include "app/wiring.h"
#include "lobby/creation/char_create_scene.h"
#include "lobby/lobby_scene.h"
#include "protocol/requests/login_requests.h"
#include "shell/scene_manager.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

cLobbyScene* shownLobby() { return sceneManager().current<cLobbyScene>(); }

// Wraps a lobby method in a callable that looks the lobby up at each call and drops the call if it
// isn't shown. No hook therefore keeps a pointer to a scene that may be gone.
template <class... Args>
auto onShownLobby(void (cLobbyScene::*method)(Args...)) {
  return [method](Args... args) {
    if (cLobbyScene* lobby = shownLobby()) (lobby->*method)(args...);
  };
}

// False tells the caller that there was no lobby to start the login.
bool loginGameServer() {
  cLobbyScene* lobby = lobbyScene();
  if (lobby) lobby->LoginGameServer(WithdrawalAnswer::None);
  return lobby != nullptr;
}

// The question also comes while reconnecting, when the lobby carries the login through unseen.
void answerWithdrawal(WithdrawalAnswer answer) {
  if (cLobbyScene* lobby = lobbyScene()) lobby->WithDrawlRollback(answer);
}

void takeOverState(Node* newLobby, Node* oldLobby) {
  // If the old node is no lobby, RestoreScene receives null.
  if (auto* lobby = dynamic_cast<cLobbyScene*>(newLobby)) lobby->RestoreScene(dynamic_cast<cLobbyScene*>(oldLobby));
}

void takeOverNews(Node* newLobby, Node* oldLobby) {
  auto* lobby = dynamic_cast<cLobbyScene*>(newLobby);
  const auto* old = dynamic_cast<const cLobbyScene*>(oldLobby);
  // Assigning through the base class copies the AccountNews part alone and leaves the rest of the
  // new lobby as it is.
  if (lobby && old) static_cast<AccountNews&>(*lobby) = *old;
}

}  // namespace

void wireLobby() {
  shellHooks().sceneFactories[SCENE::Lobby] = cLobbyScene::scene;
  shellHooks().sceneFactories[SCENE::CharCreate] = cCharCreateScene::scene;

  ShellHooks::Lobby& hooks = shellHooks().lobby;
  hooks.uiLayer = []() -> Node* { return shownLobby() ? shownLobby()->getUILayer() : nullptr; };
  hooks.connectToSNS = onShownLobby(&cLobbyScene::ConnectToSNS);
  hooks.answerWithdrawal = answerWithdrawal;
  hooks.showLastWeekRank = onShownLobby(&cLobbyScene::ShowLastweekRank);
  hooks.updateWeekCountdown = onShownLobby(&cLobbyScene::UpdateWeekClearTimeCounter);
  hooks.loginGameServer = loginGameServer;
  hooks.takeOverState = takeOverState;
  hooks.takeOverNews = takeOverNews;
}

}  // namespace quenza
