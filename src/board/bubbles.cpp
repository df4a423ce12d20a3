#include "board/bubbles.h"

#include "widgets/resizable_popup_ex.h"
#include "widgets/sprite_act.h"

namespace quenza {

CCVxResizablePopupEx* createBubble(int bubble, Vec2 tip) {
  auto* popup = CCVxResizablePopupEx::simplePopup(CCVxSpriteACT::GetFileNameByPreLoad("spr/alarm.vxspr"), bubble, false,
                                                  ePopupOpenActionType::UnfoldVertically);
  if (!popup) return nullptr;
  popup->setIsTouchEnabled(false);
  popup->adjustUINodeToPivot();
  popup->playControl("<_scene>indicator", true);
  if (const CCVxFont* body = popup->getBodyFont()) popup->resizeWithText(std::string(body->getText()));
  popup->setPosition(tip);
  return popup;
}

}  // namespace quenza
