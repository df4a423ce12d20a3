// The whole game with a bare screen in the lobby's place, which records what the platform bridge asks of it.
#pragma once

#include "engine/notification_center.h"
#include "platform/login_view.h"
#include "platform/sns_bridge.h"
#include "platform/zantorq_manager.h"
#include "server/practice_server.h"
#include "server/web/platform_service.h"
#include "server/world.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "tests/support/journey.h"
#include "tests/support/platform_apps.h"

namespace quenza {

// Counts the calls that matter to the tests and ignores the others. The counters belong to one
// scene object, so a new lobby starts at zero.
class BareLobby : public cSceneBase, public LoginView {
 public:
  QZ_SCREEN(BareLobby, SCENE::Lobby)
  bool init() {
    NotificationCenter::shared().addObserver(this, kNotificationConnectSNS, [this] { ++logins; });
    return cSceneBase::init();
  }

  void UpdateConnect(ConnectState) override {}
  void EndConnect() override { ++connectsEnded; }
  void CloseConnect() override {}
  void UpdateLobby() override { ++rebuilds; }

  int logins = 0;
  int connectsEnded = 0;
  int rebuilds = 0;
};

class BridgeJourney : public Journey {
 protected:
  using Manager = cZantorqManager;

  void reachLobby() {
    launch();
    // Must be replaced before the lobby is first built. lobby() looks the scene up as a BareLobby
    // and dereferences the result, so it is usable only while that scene exists.
    shellHooks().sceneFactories[SCENE::Lobby] = BareLobby::scene;
    waitScene(SCENE::Lobby);
  }

  void startLogin(eSNSTYPE platform) {
    reachLobby();
    // A login resumed on the way to the lobby may already have been counted, and would end the
    // wait in logIn too early.
    lobby().logins = 0;
    Manager::m_platform = platform;
    // Returns without waiting, so a test can look at the state before the answer arrives.
    Manager::Login();
  }

  void logIn(eSNSTYPE platform) {
    startLogin(platform);
    waitUntil([&] { return lobby().logins > 0; }, "the platform login");
  }

  BareLobby& lobby() { return *sceneManager().find<BareLobby>(SCENE::Lobby); }
  server::PlatformService& service() { return server().world().service<server::PlatformService>(); }
};

}  // namespace quenza
