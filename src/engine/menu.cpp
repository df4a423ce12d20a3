/*
 * Turns touches into button presses. A menu finds the item under the finger, and each change of
 * the held item goes through one step that releases the old item before it selects the new one;
 * lifting the finger over the held item activates it. Items marked as costing something also keep
 * the time since which they have been in view, and refuse a press that the touch dispatcher does
 * not accept for that time.
 */
#include "engine/menu.h"

#include "base/clock.h"
#include "engine/director.h"
#include "engine/touch_dispatcher.h"

namespace quenza {

MenuItem::MenuItem() { setAnchorPoint(kAnchorCenter); }

void MenuItem::setCosts(bool costs) {
  if (std::exchange(costs_, costs) != costs) comeIntoView();
}

bool MenuItem::takesPress() const { return !costs_ || TouchDispatcher::shared().isMadeInViewOf(inViewSinceMs_); }

void MenuItem::setAwaited() { awaitedUntilMs_ = Clock::nowMs(); }

void MenuItem::onEnter() {
  comeIntoView();
  Node::onEnter();
}

// Calling this again adds no second timer: for a repeating timer that is still live, the scheduler
// only updates the interval.
void MenuItem::comeIntoView() {
  inViewSinceMs_ = Clock::nowMs();
  if (costs_) schedule(&MenuItem::watchView);  // Anew, since a timer ends when its node is removed.
}

void MenuItem::watchView() {
  const auto* menu = dynamic_cast<Layer*>(getParent());
  const bool inView =
      isVisibleInTree() && !Director::shared().isChangingScene() && !TouchDispatcher::shared().isCovered(menu);
  // While the item is hidden, covered or in a scene change, the time keeps moving up to now, so it
  // ends as that of the last check that failed.
  if (!inView) inViewSinceMs_ = Clock::nowMs();
}

void MenuItem::activate() {
  inViewSinceMs_ = Clock::nowMs();
  const Callback callback = callback_;  // It may replace itself.
  if (enabled_ && callback) callback(this);
}

bool ImageMenuItem::init(Node* normal, Node* selected, Node* disabled, Callback callback) {
  setNormalImage(normal);
  setSelectedImage(selected);
  setDisabledImage(disabled);
  setCallback(std::move(callback));
  if (normal) setContentSize(normal->getContentSize());
  return true;
}

void ImageMenuItem::setIsEnabled(bool enabled) {
  MenuItem::setIsEnabled(enabled);
  showCurrentImage();
}

void ImageMenuItem::selected() {
  MenuItem::selected();
  showCurrentImage();
}

void ImageMenuItem::unselected() {
  MenuItem::unselected();
  showCurrentImage();
}

void ImageMenuItem::setColor(Color3 color) {
  MenuItem::setColor(color);
  for (Node* image : {normal_.get(), selectedImage_.get(), disabled_.get()}) {
    if (image) image->setColor(color);
  }
}

void ImageMenuItem::setOpacity(uint8_t opacity) {
  MenuItem::setOpacity(opacity);
  for (Node* image : {normal_.get(), selectedImage_.get(), disabled_.get()}) {
    if (image) image->setOpacity(opacity);
  }
}

void ImageMenuItem::replaceImage(RefPtr<Node>& slot, Node* image) {
  if (slot.get() == image) return;
  removeChild(slot);
  slot = image;
  if (image) image->setAnchorPoint({0, 0});
  addChild(image);
  showCurrentImage();
}

void ImageMenuItem::showCurrentImage() {
  Node* shown = normal_;
  // A disabled item without a disabled image shows the normal one, even while it is selected.
  if (!getIsEnabled() && disabled_) shown = disabled_;
  if (getIsEnabled() && getIsSelected() && selectedImage_) shown = selectedImage_;
  for (Node* image : {normal_.get(), selectedImage_.get(), disabled_.get()}) {
    if (image) image->setIsVisible(image == shown);
  }
}

Menu::Menu() {
  setTouchMode(TouchMode::Swallowing, kMenuTouchPriority);
  setIsTouchEnabled(true);
}

bool Menu::ccTouchBegan(const Touch& touch) {
  MenuItem* item = !touchIgnore_ && isVisibleInTree() ? itemAt(touch) : nullptr;
  press(item);
  return item;  // An item that refuses the press keeps the touch from what lies behind it.
}

// Sliding off an item releases it, and sliding onto another presses that one. touchIgnore_ is not
// asked here, so a touch already under way goes on.
void Menu::ccTouchMoved(const Touch& touch) { press(itemAt(touch)); }

void Menu::ccTouchEnded(const Touch& touch) {
  // Held here because press() drops the menu's reference, and the callback may remove the item.
  const RefPtr<MenuItem> item = pressed_;
  press(nullptr);
  // The item may have gone from under the finger.
  if (item && isVisibleInTree() && itemAt(touch) == item) item->activate();
}

void Menu::ccTouchCancelled(const Touch&) { press(nullptr); }

void Menu::onExit() {
  press(nullptr);
  Layer::onExit();
}

void Menu::setColor(Color3 color) {
  Layer::setColor(color);
  for (const auto& item : getChildren()) item->setColor(color);
}

void Menu::setOpacity(uint8_t opacity) {
  Layer::setOpacity(opacity);
  for (const auto& item : getChildren()) item->setOpacity(opacity);
}

// Where items overlap, the first in drawing order wins. An item that refuses the press is still
// returned; press() turns it down.
MenuItem* Menu::itemAt(const Touch& touch) const {
  for (const auto& child : getChildren()) {
    auto* item = dynamic_cast<MenuItem*>(child.get());
    if (item && item->getIsVisible() && item->getIsEnabled() && item->contentRect().contains(touch.locationIn(item))) {
      return item;
    }
  }
  return nullptr;
}

void Menu::press(MenuItem* item) {
  if (item && !item->takesPress()) item = nullptr;
  // Moves within the held item stop here, so selected() is not called again for each of them.
  if (pressed_.get() == item) return;
  if (const RefPtr<MenuItem> released = std::exchange(pressed_, item)) {
    released->unselected();
    // Subclasses ignore the release while they are disabled, but the item must not come back pressed.
    released->MenuItem::unselected();
  }
  if (item) item->selected();
}

}  // namespace quenza
