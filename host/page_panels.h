// The desktop has no browser engine. Where the Java side would show a web page, a panel shows the page's address.
#pragma once

struct JNIEnv_;

namespace quenza::host {

// Supplies the native methods of the Java class WebViews.
void registerPagePanels(JNIEnv_* env);

}  // namespace quenza::host
