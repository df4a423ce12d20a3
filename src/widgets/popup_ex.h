// The base of the game's popups: a popup whose text controls come from the string table.
#pragma once

#include "ui/popup.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

class CCVxPopupEx : public WithStringTable<CCVxPopup> {
 public:
  QZ_CREATOR(CCVxPopupEx, simplePopup, initWithMultiSceneOfFile)
};

}  // namespace quenza
