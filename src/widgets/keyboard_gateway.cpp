/*
 * Carries the keyboard calls between C++ and Java in both directions.
 */
#include "widgets/keyboard_gateway.h"

#include <jni.h>

#include "engine/jni_helper.h"
#include "widgets/keyboard_notification_layer.h"

namespace quenza {

void JRefreshImeFocus(const std::string& text) { jni::callVoid(jni::kGatewayClass, "refreshImeFocus", {text}); }

void JCalcKeyboardHight() { jni::callVoid(jni::kGatewayClass, "CalcKeyboardhight"); }

}  // namespace quenza

// The JVM finds this function by its name, which must match the package, class and method on the
// Java side.
extern "C" JNIEXPORT void JNICALL Java_kr_co_k3vane_utils_JNIGateway_nativeKeyboardHight(JNIEnv*, jclass, jint height) {
  quenza::KeyboardNotificationLayer::onKeyboardMeasured(height);
}
