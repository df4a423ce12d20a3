// What text input asks of the Java side. Without it, nothing happens.
#pragma once

#include <string>

namespace quenza {

// Replaces the text that the keyboard believes it is editing.
void JRefreshImeFocus(const std::string& text);
// The answer arrives at KeyboardNotificationLayer::onKeyboardMeasured.
void JCalcKeyboardHight();

}  // namespace quenza
