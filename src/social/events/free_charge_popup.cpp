/*
 * Loads the top-up notice and, on receiving a command from its layout, plays the click and closes,
 * whichever command it was.
 */
#include "social/events/free_charge_popup.h"

#include "social/events/event_popup.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"

namespace quenza {

bool cFreeChargePopup::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "freeCharge")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cFreeChargePopup::OnCommand);
  setTag(kEventPopupTag);
  return true;
}

void cFreeChargePopup::OnCommand() {
  playEffect(SE::Click);
  closePopup();
}

}  // namespace quenza
