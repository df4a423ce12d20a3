// The game's observer of the SDK: login results go to the platform manager, and wake-ups become invitations.
#pragma once

#include "platform/hx_platform.h"

namespace quenza {

class HxPlatformCallback : public HxPlatformObserver {
 public:
  static HxPlatformCallback* instance();
  // The first call initialises HxPlatform with the VM and this observer.
  static void setJavaVM(JavaVM_* vm);
  static JavaVM_* getJavaVM() { return m_psJavaVM; }

  void OnLoginNotify(const LoginRet& result) override;
  void OnShareNotify(const ShareRet&) override {}
  void OnWakeupNotify(const WakeupRet& result) override;

 private:
  static inline JavaVM_* m_psJavaVM = nullptr;
};

}  // namespace quenza
