/*
 * Passes the SDK's notices to one observer, and keeps the latest login and wake-up while there is
 * none. Setting an observer later hands over what was kept, one notice per call. The Java VM is
 * passed on to the JNI helper.
 */
#include "platform/hx_platform.h"

#include <utility>

#include "base/log.h"
#include "engine/jni_helper.h"

namespace quenza {

// Initialised at compile time, so GetInstance() is usable even from other static initialisers.
constinit HxPlatform HxPlatform::m_Instance;

// The VM comes first, since a kept notice may call back into Java.
void HxPlatform::init(JavaVM_* vm, HxPlatformObserver* observer) {
  if (vm) setVM(vm);
  if (observer) HxSetObserver(observer);
}

void HxPlatform::setVM(JavaVM_* vm) { jni::setJavaVM(vm); }

void HxPlatform::HxSetObserver(HxPlatformObserver* observer) {
  logInfo("HxPlatform::HxSetObserver needDelayWakeupNotify {:d}", keptWakeup_.has_value());
  logInfo("HxPlatform::HxSetObserver needDelayLoginNotify {:d}", keptLogin_.has_value());
  observer_ = observer;
  // Taking the observer away leaves the kept notices in place for the next one.
  if (!observer_) return;
  // The slot is emptied before the call, so an observer that sets itself again from inside it does
  // not get the same wake-up twice. A kept login then waits for the next HxSetObserver.
  if (const auto wakeup = std::exchange(keptWakeup_, std::nullopt)) return notify(*wakeup);
  if (const auto login = std::exchange(keptLogin_, std::nullopt)) notify(*login);
}

void HxPlatform::notify(const LoginRet& result) { observer_ ? observer_->OnLoginNotify(result) : setLoginRet(result); }

void HxPlatform::notify(const WakeupRet& result) { observer_ ? observer_->OnWakeupNotify(result) : setWakeup(result); }

void HxPlatform::notify(const ShareRet& result) {
  if (observer_) observer_->OnShareNotify(result);
}

void HxPlatform::setLoginRet(const LoginRet& result) {
  keptLogin_ = result;
  logInfo("HxPlatform::setLoginRet 1");
}

void HxPlatform::setWakeup(const WakeupRet& result) {
  keptWakeup_ = result;
  logInfo("HxPlatform::setWakeup 1");
}

}  // namespace quenza
