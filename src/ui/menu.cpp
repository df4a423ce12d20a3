/*
 * Refuses touches at points that a surrounding touch window hides, and offers each touch that the
 * menu takes to the windows around it, from the inside out, until one accepts.
 */
#include "ui/menu.h"

#include "engine/touch_dispatcher.h"
#include "ui/touch_window.h"

namespace quenza {
namespace {

// Each window around the node must show the point, since an inner window may itself be cut off by
// an outer one.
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
  if (!isVisibleInTree() || isClippedAway(this, touch.location)) return false;
  if (!Menu::ccTouchBegan(touch)) return false;
  // Swallowing would keep the touch from a list that the dispatcher has not asked yet.
  for (TouchWindow* window = TouchWindow::around(this); window; window = TouchWindow::around(window)) {
    if (window->isFollowingTouch()) break;
    if (window->getIsTouchEnabled() && window->ccTouchBegan(touch)) {
      TouchDispatcher::shared().shareTouch(window);
      break;
    }
  }
  return true;
}

}  // namespace quenza
