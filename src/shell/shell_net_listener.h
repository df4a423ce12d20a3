// Answers the network layer: hands messages to the scenes and shows what the connection is doing.
#pragma once

#include "engine/ref.h"
#include "net/net_listener.h"

namespace quenza {

class CCVxPopupEx;

class ShellNetListener : public NetListener {
 public:
  void onPacket(Packet& packet) override;
  void showBusyIndicator(bool show) override;
  void showDisconnectPopup(const DisconnectNotice& notice) override;
  bool disconnectPopupIsOpen() const override;
  void showErrorBox(std::string_view bodyId, std::string_view titleId) override;

  SCENE currentScene() const override;
  void changeScene(SCENE scene) override;
  void endCurrentScene() override;

  void closeChatKeyboard() override;
  void updateWeekCountdown() override;
  void onTutorialAlreadyDone() override;

 private:
  WeakRef<CCVxPopupEx> disconnectPopup_;
};

}  // namespace quenza
