// Names the price of a lucky compose. Its opener answers the buttons.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cLuckyComposePopup : public CCVxPopupEx {
 public:
  QZ_NODE(cLuckyComposePopup)

  bool init() {
    m_bClaimOutsideTouch = true;
    return initWithMultiSceneOfFile("spr/lobby_pop.vxspr", "luckyCompose");
  }

  void InitLuckyComposePopup(int price) { setText("<text>popBtnText", std::to_string(price)); }
};

}  // namespace quenza
