// The events of the process's life, which the application delegate answers.
#pragma once

namespace quenza {

class Application {
 public:
  virtual ~Application() = default;

  virtual bool initInstance() { return true; }
  virtual bool applicationDidFinishLaunching() = 0;
  virtual void applicationDidEnterBackground() = 0;
  virtual void applicationWillEnterForeground() = 0;
  // The GL context was made anew: whatever lived in the old one has to be restored.
  virtual void applicationDidRecreateSurface() {}

  bool run() { return initInstance() && applicationDidFinishLaunching(); }

  // Asks the Java side to close the app after this frame.
  static void terminateProcess();
};

}  // namespace quenza
