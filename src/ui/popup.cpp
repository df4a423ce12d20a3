/*
 * Runs the life of a popup from open() to destroyUI(). Once the layout is loaded, open() adds the
 * dim layer, centres the root and starts the opening action under a tag, by which skipOpenAction()
 * and closePopup() can stop it. closePopup() sets closing_, after which new touches are refused
 * and isModal() answers false, and the UI is destroyed when the closing action ends. The touch
 * methods drag the root or close the popup, depending on its switches.
 */
#include "ui/popup.h"

#include "base/text.h"
#include "ui/node_helpers.h"
#include "ui/sprite_actions.h"

namespace quenza {
namespace {

constexpr uint8_t kDimOpacity = 130;
constexpr float kDimSeconds = 0.1f;
constexpr int kDimZOrder = -1;
constexpr int kOpenActionTag = 0x6f70656e;
// Not 0, because a scale of 0 leaves a transform without an inverse.
constexpr float kFlat = 0.01f;
constexpr float kQuick = 0.15f;

Action* fadeIn(float seconds) { return CCVxRecurseFadeTo::actionWithDuration(seconds, kOpaque, false); }
Action* fadeAway(float seconds) { return CCVxRecurseFadeTo::actionWithDuration(seconds, 0, true); }

Action* unfold(Node& root, float scaleX, float scaleY) {
  root.setScale(scaleX, scaleY);
  return act::spawn(act::easeSineOut(act::scaleTo(kQuick, 1)), fadeIn(kQuick));
}

Action* fold(float scaleX, float scaleY) {
  return act::spawn(act::easeSineOut(act::scaleTo(kQuick, scaleX, scaleY)), fadeAway(kQuick));
}

// Puts the root into the starting pose, if the type has one, and returns the action that leads out
// of it. None and Default give null and leave the root as it is. A spawn lasts as long as its
// longest part: Spin takes 0.4 seconds, though its scaling ends after 0.2 and its turn after 0.23.
Action* openAction(ePopupOpenActionType type, Node& root) {
  using enum ePopupOpenActionType;
  switch (type) {
    case Elastic:
      root.setScale(0.9f, 0.3f);
      return act::spawn(act::easeElasticOut(act::scaleTo(0.4f, 1), 0.4f), fadeIn(kQuick));
    case UnfoldVertically: return unfold(root, 1, kFlat);
    case UnfoldHorizontally: return unfold(root, kFlat, 1);
    case Fade: return fadeIn(0.17f);
    case Spin:
      root.setScale(0.15f);
      return act::spawn(act::easeExponentialIn(act::scaleTo(0.2f, 1)), act::rotateBy(0.23f, 360), fadeIn(0.4f));
    default: return nullptr;
  }
}

Action* closeAction(ePopupCloseActionType type) {
  using enum ePopupCloseActionType;
  switch (type) {
    case Shrink: return act::spawn(act::scaleTo(kQuick, 0.8f), fadeAway(kQuick));
    case FoldVertically: return fold(1, kFlat);
    case FoldHorizontally: return fold(kFlat, 1);
    case Fade: return fadeAway(0.35f);
    case Spin:
      return act::spawn(act::easeExponentialOut(act::spawn(act::scaleTo(0.7f, kFlat), act::rotateBy(0.7f, 540))),
                        fadeAway(0.6f));
    default: return nullptr;
  }
}

}  // namespace

bool CCVxPopup::initWithMultiSceneOfFile(std::string_view file, SpriteItem multiScene, bool dim,
                                         ePopupOpenActionType openAction) {
  if (!CCVxUILayer::initWithMultiSceneOfFile(file, multiScene)) return false;
  // Must be set before open(), which reads it through createPopupOpenAction().
  m_eOpenActionType = openAction;
  open(dim ? kDimOpacity : 0);
  return true;
}

void CCVxPopup::open(uint8_t dimOpacity) {
  setIsTouchEnabled(true);
  m_bClaimInsideTouch = true;
  if (dimOpacity > 0) {
    // A wide surface shows more than the world.
    dimLayer_ = ColorLayer::node({0, 0, 0, 0}, {3 * kWorldSize.width, 3 * kWorldSize.height});
    // Three worlds wide and starting at minus one, the layer reaches from -1 to 2 world widths,
    // with the world in its middle third; the height works alike.
    dimLayer_->setPosition(-kWorldSize.width, -kWorldSize.height);
    addChild(dimLayer_, kDimZOrder);
    dimLayer_->runAction(act::fadeTo(kDimSeconds, dimOpacity));
  }
  adjustUINodeToCenter();
  if (Action* action = createPopupOpenAction()) getUIRoot()->runAction(action, kOpenActionTag);
}

Action* CCVxPopup::createPopupOpenAction() {
  if (!getUIRoot()) return nullptr;
  const bool byDefault = m_eOpenActionType == ePopupOpenActionType::Default;
  Action* action = openAction(byDefault ? s_defaultPopupOpenActionType : m_eOpenActionType, *getUIRoot());
  // Only done when there is an action to fade the root in again; without one the popup would stay
  // unseen.
  if (action) getUIRoot()->setOpacity(0);
  return action;
}

Action* CCVxPopup::createPopupCloseAction() {
  const bool byDefault = m_eCloseActionType == ePopupCloseActionType::Default;
  return closeAction(byDefault ? s_defaultPopupCloseActionType : m_eCloseActionType);
}

void CCVxPopup::skipOpenAction() {
  Node* root = getUIRoot();
  if (!root || !root->getActionByTag(kOpenActionTag)) return;
  root->stopActionByTag(kOpenActionTag);
  root->setScale(1);
  // A Spin stopped halfway leaves the root at an angle.
  root->setRotation(0);
  ccvxRecursiveSetOpacity(root, kOpaque, false, true);
}

std::optional<Image> CCVxPopup::createPopupCaptureImage(int width, int height) {
  Node* root = getUIRoot();
  if (!root) return std::nullopt;
  const Size own = root->getContentSize();
  const Size size{width != 0 ? static_cast<float>(width) : own.width,
                  height != 0 ? static_cast<float>(height) : own.height};
  const Vec2 position = root->getPosition();
  const Vec2 middle = root->nodeToParentTransform().apply(getLayoutBounds().center());
  // The capture takes the part of the parent's space that starts at (0, 0), so the middle of the
  // layout has to move to the middle of the image. With an image of 400 by 300 and the middle at
  // (512, 384), the root moves by (-312, -234) until the picture is taken.
  root->setPosition(position + size.center() - middle);
  auto image = ccvxCreateCaptureImage(root, 0, 0, width, height);
  root->setPosition(position);
  return image;
}

void CCVxPopup::closePopup(Action* action) {
  if (!getUIRoot() || closing_) return;
  // Set before the handler runs, so that a handler which calls closePopup() again returns at once.
  closing_ = true;
  // The handler may let go of the popup, while the lines after it still use its members.
  keepAliveThisFrame();
  if (onClose_) {
    onClose_(this);
  } else {
    onClosePopup();
  }

  if (!action) action = createPopupCloseAction();
  // With the type None there is nothing to wait for, and the dim layer gets no fade either.
  if (!action) return destroyUI();
  enableUI(false);
  recursiveLayerTouchEnabled(false);
  if (dimLayer_) {
    // An opening fade still under way would pull the opacity the other way.
    dimLayer_->stopAllActions();
    dimLayer_->runAction(act::fadeTo(action->getDuration(), 0));
  }
  // Otherwise both actions would drive the scale at the same time. The closing one starts from
  // whatever pose the root has reached.
  getUIRoot()->stopActionByTag(kOpenActionTag);
  getUIRoot()->runAction(act::sequence(action, act::call(this, &CCVxPopup::destroyUI)));
}

bool CCVxPopup::isModal() const {
  return m_bClaimOutsideTouch && m_bClaimInsideTouch && !closing_ && isVisibleInTree();
}

void CCVxPopup::onCommand(Node*, const std::string& command) {
  if (equalsIgnoringCase(command, "<btn>ok") || equalsIgnoringCase(command, "<btn>cancel")) closePopup();
}

bool CCVxPopup::ccTouchBegan(const Touch& touch) {
  if (!getUIRoot() || closing_ || !isVisibleInTree()) return false;
  const bool inside = isInsideLayout(touch);
  const bool claims = inside ? m_bClaimInsideTouch : m_bClaimOutsideTouch;
  // This comes before the drag, so a popup that closes on inside touches cannot be dragged. An
  // unclaimed touch closes it here, as the false returned lets the touch go on to others.
  if (closesOnTouch(inside)) {
    if (!claims) closePopup();
    return claims;
  }
  dragging_ = m_bDraggable && inside;
  return dragging_ || claims;
}

void CCVxPopup::ccTouchMoved(const Touch& touch) {
  if (!dragging_ || closing_) return;
  getUIRoot()->setPosition(getUIRoot()->getPosition() + touch.location - touch.previousLocation);
}

void CCVxPopup::ccTouchEnded(const Touch& touch) {
  dragging_ = false;
  // What counts is where the touch is lifted: one that began inside and ends outside closes the
  // popup if m_bCloseOnOutsideTouch is set.
  if (closesOnTouch(isInsideLayout(touch))) closePopup();
}

void CCVxPopup::ccTouchCancelled(const Touch&) { dragging_ = false; }

}  // namespace quenza
