// The base of message and notice boxes: a resizable popup whose text controls come from the string table.
#pragma once

#include "ui/resizable_popup.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

class CCVxResizablePopupEx : public WithStringTable<CCVxResizablePopup> {
 public:
  QZ_CREATOR(CCVxResizablePopupEx, simplePopup, initWithMultiSceneOfFile)
};

}  // namespace quenza
