// What the network layer needs of the layers above it. The application installs both interfaces on cNet; until then
// the empty defaults serve.
#pragma once

#include <string>
#include <string_view>

#include "protocol/sns_type.h"
#include "state/scene_id.h"

namespace quenza {

class Packet;

// The content of the disconnect popup. The texts are ready to show.
struct DisconnectNotice {
  std::string scene;
  std::string notice1;  // for "<text>notice1"
  std::string notice2;  // for "<text>notice2"
};

class NetListener {
 public:
  virtual ~NetListener() = default;

  // Called at most once a frame.
  virtual void onPacket(Packet& packet) {}
  virtual void showBusyIndicator(bool show) {}
  // Replaces an earlier disconnect popup. When the player closes it, call cNet::OnDestroyConnectPopup().
  virtual void showDisconnectPopup(const DisconnectNotice& notice) {}
  virtual bool disconnectPopupIsOpen() const { return false; }
  virtual void showErrorBox(std::string_view bodyId, std::string_view titleId) {}

  virtual SCENE currentScene() const { return SCENE::None; }
  virtual void changeScene(SCENE scene) {}
  virtual void endCurrentScene() {}

  // Takes the keyboard from the chat popup of the room or the game, if that is open.
  virtual void closeChatKeyboard() {}
  // Every frame while logged in and in the lobby.
  virtual void updateWeekCountdown() {}
  // The tutorial's end was not sent, as the account has it already; the script goes on as if the server had agreed.
  virtual void onTutorialAlreadyDone() {}
};

struct PlatformTokens {
  std::string accessToken;
  std::string secondToken;  // the messenger's pay token or the chat app's refresh token
};

class PlatformSession {
 public:
  virtual ~PlatformSession() = default;

  virtual eSNSTYPE platform() const { return eSNSTYPE::None; }
  // Renews the chat app's tokens if need be. False when the player was logged out instead.
  virtual bool checkTokens() { return true; }
  virtual PlatformTokens tokens(eSNSTYPE platform) const { return {}; }
  virtual std::string pfKey() const { return {}; }
};

}  // namespace quenza
