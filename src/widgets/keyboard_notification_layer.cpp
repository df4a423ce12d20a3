/*
 * Moves its parent clear of the soft keyboard while the text node is edited, and back afterwards.
 * The end of a tap is judged as inside or outside the text node and passed to onClickTrackMode.
 * keyboardWillShow and keyboardWillHide switch the text node, move the parent and report the
 * height. The parent's place is recorded on entering and is where hiding and leaving return it to.
 * A measured height is kept in the global state and, in the chat scenes, raises an open layer
 * again.
 */
#include "widgets/keyboard_notification_layer.h"

#include <cmath>

#include "engine/actions.h"
#include "engine/director.h"
#include "state/global.h"
#include "state/state_hooks.h"
#include "state/string_table.h"
#include "widgets/keyboard_gateway.h"

namespace quenza {
namespace {

constexpr float kMoveSeconds = 0.2f;
constexpr float kMeasureDelaySeconds = 0.5f;
constexpr float kTapSlack = 200;
constexpr int kMoveTag = 0x4B42;

// The measurement arrives in a static function and needs this to find its layer. The reference is
// weak, so it does not keep a closed layer alive.
WeakRef<KeyboardNotificationLayer> lastShown;

SCENE currentScene() { return stateHooks().currentScene(); }

float toPoints(float pixels) {
  // In a world 720 high, 960 pixels of a 1920 pixel surface become 360. Without a surface height
  // the value passes unscaled, which avoids a division by zero.
  const float surfaceHeight = Director::shared().getViewport().size.height;
  return surfaceHeight > 0 ? pixels * kWorldSize.height / surfaceHeight : pixels;
}

// In the lobby and at character creation the input sits in a popup, which goes to the top of the window.
float raisedCenter(float ownHeight, float keyboardHeight) {
  const bool inPopup = currentScene() == SCENE::Lobby || currentScene() == SCENE::CharCreate;
  // The result is the y of the parent's centre. With a parent 100 high and a keyboard of 300, that
  // is 350, so its lower edge rests on the keyboard.
  return inPopup ? kWorldSize.height - ownHeight / 2 : keyboardHeight + ownHeight / 2;
}

}  // namespace

KeyboardNotificationLayer::KeyboardNotificationLayer() {
  setTouchMode(TouchMode::Sharing, kMenuTouchPriority);
  setIsTouchEnabled(true);
  setIsKeypadEnabled(true);
}

void KeyboardNotificationLayer::onKeyboardMeasured(int height) {
  // Stored first, because keyboardWillShow reads the height back from there and prefers it to its
  // argument.
  global().setKeyboardHeight(height);
  const bool inChat = currentScene() == SCENE::Room || currentScene() == SCENE::Game;
  if (inChat && lastShown && lastShown->showKeyboard_) lastShown->keyboardWillShow(static_cast<float>(height));
}

void KeyboardNotificationLayer::keyboardWillShow(float height) {
  if (!trackNode_) return;
  trackNode_->setPlaceHolder("");
  trackNode_->setIsActive(true);
  showKeyboard_ = true;
  lastShown = this;

  // 0 stands for not measured yet, and the caller's height is used until then.
  const int measured = global().getKeyboardHeight();
  keyboardHeight_ = toPoints(measured != 0 ? static_cast<float>(measured) : height);
  if (const Node* parent = getParent()) {
    const Vec2 raised{parent->getPosition().x, raisedCenter(parent->getContentSize().height, keyboardHeight_)};
    moveParent(act::easeSineOut(act::moveTo(kMoveSeconds, raised)));
  }
  scheduleOnce(&KeyboardNotificationLayer::measureKeyboardOnce, kMeasureDelaySeconds);
  reportKeyboard({true, keyboardHeight_});
}

void KeyboardNotificationLayer::keyboardWillHide() {
  if (!trackNode_) return;
  // Hiding twice, or without having shown, starts no movement but still resets the text node and
  // reports.
  if (std::exchange(showKeyboard_, false)) moveParent(act::easeSineIn(act::moveTo(kMoveSeconds, restPosition_)));
  showIdle();
  reportKeyboard({});
}

void KeyboardNotificationLayer::showIdle() {
  trackNode_->setIsActive(false);
  trackNode_->setPlaceHolder(tr(kInputPromptText));
}

void KeyboardNotificationLayer::moveParent(Action* move) {
  if (!getParent()) return;
  // Showing and hiding share one tag, so a new movement replaces the one under way instead of both
  // pulling at the parent.
  getParent()->stopActionByTag(kMoveTag);
  getParent()->runAction(move, kMoveTag);
}

void KeyboardNotificationLayer::reportKeyboard(KeyboardInfo info) {
  if (resizeChatArea_) runAction(act::call([this, info] { resizeChatArea_(info); }));
}

void KeyboardNotificationLayer::measureKeyboardOnce() {
  // Shared by all layers: the platform is asked once in the life of the process.
  static bool asked = false;
  if (!std::exchange(asked, true)) JCalcKeyboardHight();
}

bool KeyboardNotificationLayer::ccTouchBegan(const Touch&) { return isVisibleInTree(); }

void KeyboardNotificationLayer::ccTouchEnded(const Touch& touch) {
  if (!trackNode_) return;
  const Vec2 fromAnchor = trackNode_->convertToNodeSpaceAR(touch.location);
  // Measured from the anchor, as half the size plus slack to the sides. A node of 300 by 40 takes
  // taps up to 350 away sideways, but 20 up or down.
  const Vec2 reach = trackNode_->getContentSize().center() + Vec2{kTapSlack, 0};
  onClickTrackMode(std::abs(fromAnchor.x) <= reach.x && std::abs(fromAnchor.y) <= reach.y);
}

void KeyboardNotificationLayer::onEnter() {
  // Must be read while the parent is still at rest, before a keyboard raises it.
  if (getParent()) restPosition_ = getParent()->getPosition();
  Layer::onEnter();
}

// The keyboard closes with the text node's exit, and nobody is told.
void KeyboardNotificationLayer::onExit() {
  if (std::exchange(showKeyboard_, false)) {
    showIdle();
    if (Node* parent = getParent()) {
      parent->stopActionByTag(kMoveTag);
      // The position is set directly rather than by an action, so the parent is back in place as
      // soon as the layer has left.
      parent->setPosition(restPosition_);
    }
  }
  Layer::onExit();
}

}  // namespace quenza
