#include "board/bubbles.h"

#include <algorithm>

#include "board/board_sprites.h"
#include "state/sprite_files.h"
#include "widgets/resizable_popup_ex.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

// How far a body that stands at `x` has to move to be clear of the screen's sides.
float wayIntoView(const Rect& body, float x) {
  constexpr float kMargin = 8;
  const Rect view = readableRect(kBoardFile, "camera_rest");
  return std::clamp(0.0f, view.minX() + kMargin - body.minX() - x, view.maxX() - kMargin - body.maxX() - x);
}

}  // namespace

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
  const Vec2 place = stands ? over : under - Vec2{0, body.maxY() + body.origin.y};
  const Vec2 aside{wayIntoView(bubble.getLayoutBounds(), place.x), 0};
  bubble.setPosition(place + aside);
  for (const std::string_view tail : {"<scene>tail", "<scene>upperTail"}) {
    bubble.setControlVisible(tail, (tail == "<scene>tail") == stands);
    if (Node* node = bubble.getControl(tail)) node->setPosition(bubble.getControlProperty(tail)->center() - aside);
  }
}

}  // namespace quenza
