// The spinner that covers the screen, and swallows every touch, while a reply is awaited. A popup, despite its name.
#pragma once

#include "widgets/popup_ex.h"
#include "widgets/touch_priority.h"

namespace quenza {

class cLoadingScene : public CCVxPopupEx {
 public:
  QZ_NODE(cLoadingScene)

  bool init() {
    if (!initWithMultiSceneOfFile("spr/Loadingicon.vxspr", "Loading", false)) return false;
    m_bClaimOutsideTouch = true;
    setTouchPriority(touch_priority::kAboveMenus);  // as some popups that ask the server
    playControl("<scene>mark", true);
    return true;
  }
};

}  // namespace quenza
