// The spinner that covers the screen, and swallows every touch, while a reply is awaited. A popup, despite its name.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cLoadingScene : public CCVxPopupEx {
 public:
  QZ_NODE(cLoadingScene)

  bool init() {
    if (!initWithMultiSceneOfFile("spr/Loadingicon.vxspr", "Loading", false)) return false;
    m_bClaimOutsideTouch = true;
    playControl("<scene>mark", true);
    return true;
  }
};

}  // namespace quenza
