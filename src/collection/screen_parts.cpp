/*
 * Holds small steps that several collection screens share, and keeps no state of its own. The
 * layout helpers change what they are handed, while the bubble makers return a new popup that the
 * caller must add to a node, or null if its layout can't be loaded.
 */
#include "collection/screen_parts.h"

#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/string_table.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {
namespace {

constexpr uint8_t kRevealDimOpacity = 192;

}  // namespace

void leaveCollection() {
  // During a room move the way back is the previous scene, with the lobby handed over as its
  // argument.
  if (global().getIsRoomMove()) return global().PrevScene(SCENE::Lobby);
  changeScene(SCENE::Lobby);
}

void setColoredText(CCVxUILayer& layout, std::string_view label, std::string_view text, std::string_view colorKey) {
  layout.setText(label, text);
  layout.setTextColor(label, trColor(colorKey));
}

void showSortMark(CCVxUILayer& layout, std::string_view glow, std::string_view arrow, bool active, bool descending) {
  layout.setControlsVisible({glow, arrow}, active);
  // An inactive mark is hidden already, so its animation and arrow direction don't matter.
  if (!active) return;
  layout.playControl(glow, true);
  layout.setControlScene(arrow, descending ? "arrowdown" : "arrowup");
}

void dimForReveal(CCVxPopup& popup) {
  // A fade still running would go on changing the opacity, so it is stopped before the fixed value
  // is set. Of 255, 192 is about three quarters.
  popup.getBackColorLayer()->stopAllActions();
  popup.getBackColorLayer()->setOpacity(kRevealDimOpacity);
}

CCVxPopup* makeBubble(std::string_view file, std::string_view layout, std::string_view text) {
  auto* bubble = CCVxResizablePopupEx::simplePopup(file, layout, false, ePopupOpenActionType::UnfoldVertically);
  if (!bubble) return nullptr;
  // The text decides the size, so resizing comes before the adjustment to the pivot.
  bubble->resizeWithText(text);
  bubble->adjustUINodeToPivot();
  bubble->m_bCloseOnInsideTouch = bubble->m_bCloseOnOutsideTouch = true;
  return bubble;
}

CCVxPopup* makeHint(std::string_view file, std::string_view layout, std::string_view textId) {
  CCVxPopup* hint = makeBubble(file, layout, tr(textId));
  if (hint) hint->m_bClaimInsideTouch = false;
  return hint;
}

}  // namespace quenza
