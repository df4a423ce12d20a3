/*
 * Carries a layer from its one build through use to removal. A press or sendCommand ends in
 * defaultMenuCallback, which delivers nothing until enableUI has switched the layer on, as a
 * successful build does. Placement and hit tests share root_ and bounds_, both in the layout's
 * space, so before a build they change nothing or answer false. Touch settings are pushed down the
 * whole tree.
 */
#include "ui/ui_layer.h"

#include "ui/menu.h"
#include "ui/node_helpers.h"
#include "ui/touch_window.h"

namespace quenza {

std::string CCVxUILayer::s_defaultFontName = "font/NanumGothicBold.ttf";

CCVxUILayer::CCVxUILayer() { setTouchMode(TouchMode::Swallowing, kMenuTouchPriority); }

// A set root_ marks a finished build, so a second call returns false and leaves the first layout
// alone. enableUI comes last because it is virtual: an override can already look up the controls.
bool CCVxUILayer::initWithMultiSceneOfFile(std::string_view file, SpriteItem multiScene) {
  if (root_ || !createUIFromMultiScene(file, multiScene)) return false;
  enableUI(true);
  return true;
}

// A true result means only that the control was found; while the UI is off its command is still
// dropped.
bool CCVxUILayer::sendCommand(std::string_view name) {
  Node* sender = getControl(name);
  if (sender) defaultMenuCallback(sender);
  return sender != nullptr;
}

void CCVxUILayer::defaultMenuCallback(Node* sender) {
  if (!uiEnabled_) return;
  keepAliveThisFrame();  // The handler may drop the last reference to this layer.
  // A copy of the name, so it stays valid even if the handler destroys the controls.
  const std::string command = getCommand(sender);
  if (onCommand_) {
    onCommand_(sender, command);
  } else {
    onCommand(sender, command);
  }
}

void CCVxUILayer::destroyUI() {
  keepAliveThisFrame();
  // The handler is taken out of onDestroy_ before it runs, so calling destroyUI again from inside
  // it does not tell the owner twice.
  std::exchange(onDestroy_, nullptr)(this);
  removeFromParent();
}

Action* CCVxUILayer::getTrackAction(SpriteItem track, bool relative) const {
  return layout_ ? layout_->getTrackAction(layout_->aniGetTrack(track), relative) : nullptr;
}

CCVxSprite* CCVxUILayer::getEffectSpriteContainingTrack(std::string_view name) const {
  const int track = layout_ ? layout_->aniGetTrackNo(name) : -1;
  if (track < 0) return nullptr;
  for (CCVxSprite* part : decoration_) {
    if (part->getMultiSceneDrawingTrackScope().contains(track)) return part;
  }
  return nullptr;
}

void CCVxUILayer::adjustUINodeToPivot(bool centered) { place(centered ? Placement::CenteredPivot : Placement::Pivot); }

void CCVxUILayer::adjustUINodeToCenter() { place(Placement::Center); }

void CCVxUILayer::adjustUINodeAgain(bool keepPosition) {
  const Vec2 position = getPosition();
  place(placement_);
  if (keepPosition) setPosition(position);
}

// Take bounds with origin (10, 20) and size 100x40: the centre is (60, 40) and the anchor (0.6,
// 1). CenteredPivot puts the anchor at (60, 40), so layout co-ordinates do not shift. Center in a
// 320x480 layer puts it at (160, 240), which moves the layout's origin to (100, 200).
void CCVxUILayer::place(Placement placement) {
  if (!root_) return;
  placement_ = placement;
  root_->setContentSize(bounds_.size);
  if (placement == Placement::Pivot) {
    root_->setAnchorPoint({});
    root_->setPosition({});
    return;
  }
  root_->setAnchorPoint(ccvxAnchorPointOfRectCenter(bounds_));
  const Node* frame = root_->getParent();
  const Vec2 frameCenter = frame ? frame->getContentSize().center() : kWorldCenter;
  // The anchor is the bounds' centre, except along a side of length 0.
  root_->setPosition(placement == Placement::Center ? frameCenter : root_->getAnchorPointInPoints());
}

Vec2 CCVxUILayer::convertLayoutToNodeSpace(Vec2 point, const Node* node) const {
  Mat3 toLayout;
  // The product leads from the node up to the layout, so its inverse takes the point down. Null or
  // root_ itself skips the loop and leaves the point unchanged.
  for (; node && node != root_.get(); node = node->getParent()) toLayout = toLayout * node->nodeToParentTransform();
  return toLayout.inverse().apply(point);
}

void CCVxUILayer::setFont(std::string_view file, float size, CCVxFont::FontQuality quality) {
  font_ = {std::string(file), size, quality};
}

void CCVxUILayer::setDefaultFont(std::string_view file, CCVxFont::FontQuality quality) {
  s_defaultFontName = file;
  s_defaultFontQuality = quality;
}

void CCVxUILayer::changeTouchPriority(int priority) {
  if (isScheduled(&CCVxUILayer::applyTouchPriority)) return;
  pendingTouchPriority_ = priority;
  scheduleOnce(&CCVxUILayer::applyTouchPriority, 0);
}

void CCVxUILayer::applyTouchPriority() { ccvxRecursiveSetTouchPriority(this, pendingTouchPriority_); }

void CCVxUILayer::recursiveLayerTouchEnabled(bool enabled) { ccvxRecursiveSetIsTouchEnabled(this, enabled); }

void CCVxUILayer::setTouchIgnoreForControl(bool ignore) {
  for (const Control& entry : controls_) {
    if (auto* menu = dynamic_cast<CCVxMenu*>(entry.node.get())) menu->setTouchIgnore(ignore);
  }
}

void CCVxUILayer::setIsVisible(bool visible) {
  // Without this test, showing a visible layer again would switch on touch handling that an owner
  // had turned off inside it.
  if (visible == getIsVisible()) return;
  CCVxLayer::setIsVisible(visible);
  recursiveLayerTouchEnabled(visible);
}

bool CCVxUILayer::isInsideLayout(const Touch& touch) const {
  return root_ && bounds_.contains(touch.locationIn(root_));
}

bool CCVxUILayer::ccTouchBegan(const Touch& touch) {
  // A row that swallowed touches would keep its list from scrolling.
  return m_bClaimInsideTouch && isVisibleInTree() && isInsideLayout(touch) && !TouchWindow::around(this);
}

}  // namespace quenza
