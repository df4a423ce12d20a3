#include "ui/menu.h"

#include "ui/popup.h"
#include "ui/touch_window.h"

namespace quenza {
namespace {

bool isClippedAway(const Node* node, Vec2 worldPoint) {
  const TouchWindow* window = TouchWindow::around(node);
  return window && (!window->showsPoint(worldPoint) || isClippedAway(window, worldPoint));
}

}  // namespace

CCVxMenu* CCVxMenu::menuWithItems(std::initializer_list<MenuItem*> items) {
  CCVxMenu* menu = node();
  for (MenuItem* item : items) menu->addChild(item, menu->getChildrenCount());
  return menu;
}

bool CCVxMenu::ccTouchBegan(const Touch& touch) {
  if (!isVisibleInTree() || isClippedAway(this, touch.location) || CCVxPopup::isBehindModalPopup(this)) return false;
  if (!Menu::ccTouchBegan(touch)) return false;
  sharedWith_.reset();
  for (TouchWindow* window = TouchWindow::around(this); window; window = TouchWindow::around(window)) {
    if (window->isFollowingTouch()) break;
    if (window->getIsTouchEnabled() && window->ccTouchBegan(touch)) {
      sharedWith_ = window;
      break;
    }
  }
  return true;
}

void CCVxMenu::ccTouchMoved(const Touch& touch) {
  Menu::ccTouchMoved(touch);
  if (sharedWith_) sharedWith_->ccTouchMoved(touch);
}

void CCVxMenu::ccTouchEnded(const Touch& touch) {
  if (TouchWindow* window = std::exchange(sharedWith_, nullptr)) window->ccTouchEnded(touch);
  Menu::ccTouchEnded(touch);
}

void CCVxMenu::ccTouchCancelled(const Touch& touch) {
  if (TouchWindow* window = std::exchange(sharedWith_, nullptr)) window->ccTouchCancelled(touch);
  Menu::ccTouchCancelled(touch);
}

}  // namespace quenza
