// For popups that do without their opening animation.
#pragma once

namespace quenza {

class CCVxPopup;

// Makes the popup modal and shows it fully open, over a screen that is already dimmed. A frame for a web view needs
// this, as the view is placed only once.
void presentAtOnce(CCVxPopup& popup);

}  // namespace quenza
