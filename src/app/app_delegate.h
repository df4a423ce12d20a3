// Starts the client's services in their order, pauses them in the background, and ends them.
#pragma once

#include "engine/application.h"
#include "shell/shell_net_listener.h"

namespace quenza {

class AppDelegate : public Application {
 public:
  ~AppDelegate() override;

  bool applicationDidFinishLaunching() override;
  void applicationDidEnterBackground() override;
  void applicationWillEnterForeground() override;
  void applicationDidRecreateSurface() override;

 private:
  ShellNetListener netListener_;
};

}  // namespace quenza
