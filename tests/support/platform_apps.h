// Steers the Java side's stand-in for the platform, and sees what the game handed to it. For journeys, once server()
// or a step has started the VM.
#pragma once

#include <string>

#include "engine/jni_helper.h"
#include "platform/sdk_records.h"

namespace quenza::platform_apps {

inline constexpr auto kClass = "com/zantorq/rilo/api/PlatformApps";

inline void setChatAppInstalled(bool installed) { jni::callVoid(kClass, "setChatAppInstalled", {installed}); }

// Any flag but Success refuses the logins from now on.
inline void answerLoginsWith(LoginFlag flag) { jni::callVoid(kClass, "answerLoginsWith", {static_cast<int>(flag)}); }

// Leaves a login on the device, as an earlier run would.
inline void storeLogin(_ePlatform platform, LoginFlag flag = LoginFlag::Success) {
  jni::callVoid(kClass, "storeLogin", {static_cast<int>(platform), static_cast<int>(flag)});
}

// The player taps a friend's message that carries this launch parameter.
inline void openMessage(const std::string& launchParameter) { jni::callVoid(kClass, "openMessage", {launchParameter}); }

// "MESSENGER" or "CHAT_APP" and the arguments, joined by "|"; a picture counts as its size.
inline std::string lastShare() { return jni::callString(kClass, "lastShare").value_or(""); }

inline std::string lastLink() { return jni::callString("kr/co/k3vane/engine/Browser", "lastLink").value_or(""); }

inline bool isBannerShown() { return jni::callBool(jni::kGatewayClass, "isBannerShown").value_or(false); }

}  // namespace quenza::platform_apps
