/*
 * Keeps one shared record of whether the render library is running, and passes the events of a
 * lost or restored device on to its resource manager.
 */
#include "ui/render_bridge.h"

#include "base/files.h"
#include "render/device.h"

namespace quenza {

CCVxRender* CCVxRender::sharedVxRender() {
  static CCVxRender bridge;
  return &bridge;
}

bool CCVxRender::init() {
  // The path is checked first, so the library is not started without resources.
  if (!initialized_) initialized_ = !VxFileUtils::GetResourcePath().empty() && VxRender::Singleton()->Initialize();
  return initialized_;
}

void CCVxRender::cleanup() {
  if (initialized_) VxRender::Singleton()->Cleanup();
  initialized_ = false;
}

void CCVxRender::restoreResource() { VxResManager::Singleton()->RestoreResource(); }

void CCVxRender::processDeviceLost() { VxResManager::Singleton()->ProcessDeviceLost(); }

void CCVxRender::processDeviceRestore() { VxResManager::Singleton()->ProcessDeviceRestore(); }

}  // namespace quenza
