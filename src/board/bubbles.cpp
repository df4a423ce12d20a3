#include "board/bubbles.h"

#include "board/board_sprites.h"
#include "widgets/resizable_popup_ex.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr float kBodyHeight = 54;
constexpr float kTailHeight = 12;

}  // namespace

CCVxResizablePopupEx* createBubble(int bubble, Vec2 over, Vec2 under) {
  auto* popup = CCVxResizablePopupEx::simplePopup(CCVxSpriteACT::GetFileNameByPreLoad(kAlarmFile), bubble, false,
                                                  ePopupOpenActionType::UnfoldVertically);
  if (!popup) return nullptr;
  popup->setIsTouchEnabled(false);
  popup->adjustUINodeToPivot();
  popup->playControl("<_scene>indicator", true);
  if (const CCVxFont* body = popup->getBodyFont()) popup->resizeWithText(std::string(body->getText()));
  const bool stands = belowPanels(over, kTailHeight + kBodyHeight) == over;
  popup->setControlVisible("<scene>tail", stands);
  popup->setControlVisible("<scene>upperTail", !stands);
  popup->setPosition(stands ? over : under - Vec2{0, kBodyHeight + 2 * kTailHeight});
  return popup;
}

}  // namespace quenza
