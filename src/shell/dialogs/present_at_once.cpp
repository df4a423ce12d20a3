/*
 * Takes a popup straight to its open look; actions on the back layer are stopped before its
 * opacity is set, or a fade could overwrite it.
 */
#include "shell/dialogs/present_at_once.h"

#include "ui/popup.h"

namespace quenza {
namespace {

constexpr uint8_t kDimOpacity = 150;

}  // namespace

void presentAtOnce(CCVxPopup& popup) {
  popup.m_bClaimOutsideTouch = true;
  popup.skipOpenAction();
  if (ColorLayer* dim = popup.getBackColorLayer()) {
    dim->stopAllActions();
    dim->setOpacity(kDimOpacity);
  }
}

}  // namespace quenza
