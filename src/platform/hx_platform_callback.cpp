#include "platform/hx_platform_callback.h"

#include <utility>

#include "platform/zantorq_manager.h"

namespace quenza {

HxPlatformCallback* HxPlatformCallback::instance() {
  static HxPlatformCallback callback;
  return &callback;
}

void HxPlatformCallback::setJavaVM(JavaVM_* vm) {
  if (!std::exchange(m_psJavaVM, vm) && vm) HxPlatform::GetInstance()->init(vm, instance());
}

void HxPlatformCallback::OnLoginNotify(const LoginRet& result) { cZantorqManager::SuccessLogin(result); }

void HxPlatformCallback::OnWakeupNotify(const WakeupRet& result) {
  if (const auto invitation = LaunchParameter::parse(result.media_tag_name)) {
    cZantorqManager::ReceiveRunParamInfo(*invitation);
  }
}

}  // namespace quenza
