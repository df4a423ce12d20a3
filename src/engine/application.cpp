/*
 * Closes the app by calling the Java activity's static finish method.
 */
#include "engine/application.h"

#include "engine/jni_helper.h"

namespace quenza {

void Application::terminateProcess() { jni::callVoid(jni::kActivityClass, "finish"); }

}  // namespace quenza
