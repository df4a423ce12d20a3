// Names the price of a lucky compose. Its opener answers the buttons.
#pragma once

#include "state/sprite_files.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cLuckyComposePopup : public CCVxPopupEx {
 public:
  QZ_NODE(cLuckyComposePopup)

  bool init() {
    m_bClaimOutsideTouch = true;
    return initWithMultiSceneOfFile(kLobbyPopupFile, "luckyCompose");
  }

  void InitLuckyComposePopup(int price) {
    setText("<text>popBtnText", std::to_string(price));
    setControlCosts("<btn>okBtn");
  }
};

}  // namespace quenza
