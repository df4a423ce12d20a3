// Starts and ends the render library, and tells it when the GL context is lost and made again.
#pragma once

namespace quenza {

class CCVxRender {
 public:
  // Initialised on first use.
  static CCVxRender* sharedVxRender();

  // False when the resources cannot be found or the library does not start; a later call tries again.
  bool init();
  void cleanup();

  void restoreResource();
  void processDeviceLost();
  void processDeviceRestore();

 private:
  CCVxRender() { init(); }

  bool initialized_ = false;
};

}  // namespace quenza
