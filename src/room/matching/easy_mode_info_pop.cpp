/*
 * Builds the popup's frame first and then scrolls the help page inside it; init fails if the
 * layout of either is unavailable.
 */
#include "room/matching/easy_mode_info_pop.h"

#include "state/sprite_files.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

bool cEasyModeInfoPop::init() {
  Node* page = sizedToLayout(CCVxUILayerEx::simpleUI(kLobbyPopupFile, "easymode_ipop_in"));
  if (!page || !build(kLobbyPopupFile, "easymode_ipop", "<btn>closeBtn")) return false;
  showScrolling(*this, "<layer>ipop_in", stackVertically({page}, 0));
  return true;
}

}  // namespace quenza
