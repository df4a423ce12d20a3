/*
 * Passes a stored rectangle, view id and URL to the Java side to put a web page up, and uses the
 * id again to take it down. setBoundRect has to come before the page is shown: it only stores what
 * ShowWebView reads, so a page that is already up does not move. removeWebView keeps the stored
 * values, so hiding the node and showing it again brings the same page back.
 */
#include "platform/zq_web_view.h"

#include <cmath>

#include "engine/director.h"
#include "engine/notification_center.h"
#include "engine/text_field.h"
#include "platform/java_gateway.h"

namespace quenza {

ZqWebView::~ZqWebView() { removeWebView(); }

bool ZqWebView::init() {
  NotificationCenter::shared().addObserver(this, kNotificationKeyboardWillShow, [this] { keyboardWillShow(); });
  return Layer::init();
}

// The game's own text fields get no keyboard over a page. The field that asks has to finish attaching first.
void ZqWebView::keyboardWillShow() { runAfter(0, vxHideSoftKeyboard); }

void ZqWebView::setBoundRect(const Node* space, Rect rect, int viewId) {
  if (!space) return;
  const auto onSurface = [space](Vec2 point) {
    return Director::shared().convertToUI(space->convertToWorldSpace(point));
  };
  const Vec2 origin = onSurface(rect.origin);
  const Vec2 corner = onSurface({rect.origin.x + rect.size.width, rect.origin.y + rect.size.height});
  // Node space has y up and the surface has y down, so the top edge comes from the far corner: on
  // an unscaled surface 600 high, y 20 with height 50 gives a top of 530.
  topLeft_ = {origin.x, corner.y};
  extent_ = {std::abs(corner.x - origin.x), std::abs(corner.y - origin.y)};
  viewId_ = viewId;
}

void ZqWebView::ShowWebView(std::string_view url) {
  JShowWebView(url, static_cast<int>(topLeft_.x), static_cast<int>(topLeft_.y), static_cast<int>(extent_.x),
               static_cast<int>(extent_.y), viewId_);
  url_ = url;
}

void ZqWebView::removeWebView() {
  if (viewId_ < 0) return;
  JRemoveWebView(viewId_);
  vxHideSoftKeyboard();
}

void ZqWebView::setIsVisible(bool visible) {
  Layer::setIsVisible(visible);
  visible ? ShowWebView(url_) : removeWebView();
}

}  // namespace quenza
