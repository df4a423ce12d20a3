// What cNet does when a connection is lost or cannot be made, and where the player goes from there.
#include "net/client_socket.h"
#include "net/net.h"
#include "render/network_status.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"

namespace quenza {
namespace {

// The popup's scene and the string table ids of its title and its description, in that order.
struct NoticeTexts {
  const char* scene;
  const char* notice1;
  const char* notice2;
};

constexpr NoticeTexts kConnectionLost{"server_notice1", "s1975", "s1976"};
constexpr NoticeTexts kMobileConnectionLost{"server_notice2", "s1977", "s1978"};
constexpr NoticeTexts kConnectFailed{"server_notice1", "s2120", "s2121"};
constexpr NoticeTexts kNetworkChanged{"server_notice2", "s2001", "s2002"};
constexpr NoticeTexts kNoNetwork{"server_notice2", "s1999", "s2000"};
// These ids serve only where the server sent no text of its own.
constexpr NoticeTexts kServerNotice{"server_notice2", "s1960", "s1976"};
constexpr NoticeTexts kUnknownTrouble{"server_notice2", "s1975", "s1976"};

NoticeTexts textsFor(DisconnectKind kind) {
  switch (kind) {
    case DisconnectKind::ConnectionLost:
      // The network is looked at when the box is shown, so the text follows the connection in use
      // at that moment.
      return vxCheckNetworkStatus() == NetworkStatus::Mobile ? kMobileConnectionLost : kConnectionLost;
    case DisconnectKind::ConnectFailed: return kConnectFailed;
    case DisconnectKind::NetworkChanged: return kNetworkChanged;
    case DisconnectKind::NoNetwork: return kNoNetwork;
    case DisconnectKind::ServerNotice: return kServerNotice;
  }
  // Reached only by a value outside the enum. With no default label above, compilers can warn when
  // a new kind has no case.
  return kUnknownTrouble;
}

// Scenes from which a lost connection leads back to Intro and not to Reconnect.
bool precedesLobby(SCENE scene) { return scene == SCENE::Intro || scene == SCENE::Patch || scene == SCENE::CharCreate; }

}  // namespace

void cNet::OnDisConnect(clClientSocket& socket) {
  const SCENE scene = listener_->currentScene();
  if (scene == SCENE::Room || scene == SCENE::Game) listener_->closeChatKeyboard();
  // The block holds back only the box; the login flags below are cleared all the same.
  if (!global().getBlockMsgBox()) ShowMessageBoxDisconnect(DisconnectKind::ConnectionLost);
  // Losing the master connection leaves the login flags alone, as they belong to the game server.
  if (&socket == gameSocket_.get()) {
    global().setIsLogin(false);
    global().setServerConnect(false);
  }
}

void cNet::ForceCloseAllSocket() {
  if (!masterSocket_ && !gameSocket_) return;
  // Closes before the box appears. With both sockets gone, a second call returns above and shows
  // no second box.
  hangUp();
  ShowMessageBoxDisconnect(DisconnectKind::NetworkChanged);
}

void cNet::ShowMessageBoxDisconnect(DisconnectKind kind, std::string_view description, std::string_view title) {
  // No answer comes any more, and the indicator would cover the text.
  stopTimeOutProcess();
  HideIndicator();
  // Kept for OnDestroyConnectPopup(), which chooses the next scene by it once the player closes
  // the box.
  setDisconnectType(kind);
  const auto givenOr = [kind](std::string_view given, const char* id) {
    // Each text is chosen by itself: a server notice with a description but no title shows the
    // given description under s1960.
    return kind == DisconnectKind::ServerNotice && !given.empty() ? std::string(given) : tr(id);
  };
  const NoticeTexts texts = textsFor(kind);
  listener_->showDisconnectPopup({texts.scene, givenOr(title, texts.notice1), givenOr(description, texts.notice2)});
}

void cNet::OnDestroyConnectPopup() {
  playEffect(SE::Click);
  const SCENE scene = listener_->currentScene();
  // Only a connection that was lost, from the lobby on, is worth restoring; every other kind goes
  // to Intro.
  if (getDisconnectType() != DisconnectKind::ConnectionLost || precedesLobby(scene)) return DisConnectScene();

  hangUp();
  if (scene == SCENE::Game) listener_->endCurrentScene();
  // The loss of the game server clears this flag in OnDisConnect(), and from the lobby the player
  // then logs in anew.
  if (scene == SCENE::Lobby && !global().getServerConnect()) return DisConnectScene();
  // A loss while reconnecting keeps the goal: returning to the reconnect scene would start it over for ever.
  if (scene != SCENE::Reconnect) global().setRestoreSceneID(scene);
  listener_->changeScene(SCENE::Reconnect);
}

void cNet::DisConnectScene() {
  // Changing to Intro from Intro would start the scene again.
  if (listener_->currentScene() != SCENE::Intro) listener_->changeScene(SCENE::Intro);
}

}  // namespace quenza
