#include "board/bubbles.h"

#include "board/board_sprites.h"
#include "state/sprite_files.h"
#include "widgets/resizable_popup_ex.h"
#include "widgets/sprite_act.h"

namespace quenza {

CCVxResizablePopupEx* createBubble(int bubble) {
  auto* popup = CCVxResizablePopupEx::simplePopup(CCVxSpriteACT::GetFileNameByPreLoad(kAlarmFile), bubble, false,
                                                  ePopupOpenActionType::UnfoldVertically);
  if (!popup) return nullptr;
  popup->setIsTouchEnabled(false);
  popup->adjustUINodeToPivot();
  popup->playControl("<_scene>indicator", true);
  if (const CCVxFont* body = popup->getBodyFont()) popup->resizeWithText(std::string(body->getText()));
  return popup;
}

void placeBubble(CCVxUILayer& bubble, Vec2 over, Vec2 under) {
  const bool stands = belowPanels(over, kAlarmFile, bubble.getLayoutName()) == over;
  // The lower tail spans from the origin to the body, and the upper one is as long.
  const Rect body = readableRect(kAlarmFile, bubble.getLayoutName());
  bubble.setControlVisible("<scene>tail", stands);
  bubble.setControlVisible("<scene>upperTail", !stands);
  bubble.setPosition(stands ? over : under - Vec2{0, body.maxY() + body.origin.y});
}

}  // namespace quenza
