// Starts, pauses and ends the game.
#pragma once

#include "engine/application.h"
#include "engine/director.h"
#include "ui/render_bridge.h"

namespace quenza {

// TODO(app): the launch sequence, the services' pause and resume, and the teardown.
class AppDelegate : public Application {
 public:
  bool applicationDidFinishLaunching() override {
    Director::shared().runWithScene(Scene::node());
    return CCVxRender::sharedVxRender()->init();
  }
  void applicationDidEnterBackground() override { Director::shared().pause(); }
  void applicationWillEnterForeground() override { Director::shared().resume(); }
  void applicationDidRecreateSurface() override {
    CCVxRender::sharedVxRender()->processDeviceLost();
    CCVxRender::sharedVxRender()->processDeviceRestore();
  }
};

}  // namespace quenza
