/*
 * Helpers that work on a node and what lies below it: they switch touches, set priorities, change
 * colours and opacities, count children and capture an image. Most of the tree changes select
 * nodes by class through forEachOfClass(), while colour and opacity go through changeTree(), which
 * gathers the new values before it sets them. A null node is accepted throughout and leads to no
 * change or an empty result.
 */
#include "ui/node_helpers.h"

#include "engine/menu.h"
#include "engine/touch_dispatcher.h"
#include "render/renderer.h"

namespace quenza {
namespace {

template <class T, class Visitor>
void forEachOfClass(Node* root, Visitor visitor) {
  if (!root) return;
  root->forEachInTree([&](Node& node) {
    if (auto* match = dynamic_cast<T*>(&node)) visitor(*match);
  });
}

bool isMenuChild(const Node& node) { return dynamic_cast<const Menu*>(node.getParent()) != nullptr; }

// Reads every value before it writes any: menus and items pass theirs on, which a relative change would count twice.
template <class Value, class Change>
void changeTree(Node* root, bool skipMenuChildren, void (Node::*set)(Value), Change newValueOf) {
  std::vector<std::pair<Node*, Value>> changes;
  forEachOfClass<Node>(root, [&](Node& node) {
    if (!skipMenuChildren || !isMenuChild(node)) changes.emplace_back(&node, newValueOf(node));
  });
  for (const auto& [node, value] : changes) (node->*set)(value);
}

}  // namespace

// Divides a point by the size, without regard to the rectangle's origin: (50, 25) in 200 by 50
// gives (0.25, 0.5). A side of length 0 gives 0 instead of a division by zero.
Vec2 ccvxAnchorPointOfRectByPosition(const Rect& rect, float x, float y) {
  const auto [width, height] = rect.size;
  return {width != 0 ? x / width : 0, height != 0 ? y / height : 0};
}

Vec2 ccvxAnchorPointOfRectByAnchor(const Rect& rect, Vec2 anchor) {
  // Here the origin counts: for a rectangle at (10, 0) of 100 by 50, the anchor (0.5, 0.5) is the
  // point (60, 25) and gives (0.6, 0.5).
  const Vec2 point = rect.origin + anchor.scaledBy({rect.size.width, rect.size.height});
  return ccvxAnchorPointOfRectByPosition(rect, point.x, point.y);
}

Vec2 ccvxAnchorPointOfRectCenter(const Rect& rect) { return ccvxAnchorPointOfRectByAnchor(rect, kAnchorCenter); }

bool ccvxGetIsVisibleFromAncestor(const Node* node) { return node && node->isVisibleInTree(); }

void ccvxRecursiveSetIsTouchEnabled(Node* node, bool enabled) {
  forEachOfClass<Layer>(node, [&](Layer& layer) { layer.setIsTouchEnabled(enabled); });
}

void ccvxRecursiveSetTouchPriority(Node* node, int priority) {
  forEachOfClass<Layer>(node, [&](Layer& layer) { TouchDispatcher::shared().setPriority(&layer, priority); });
}

void ccvxRecursiveSetColor(Node* node, Color3 color, bool relative, bool skipMenuChildren) {
  changeTree(node, skipMenuChildren, &Node::setColor, [&](const Node& each) {
    // A relative change tints each node's own colour, so differences between nodes remain; an
    // absolute one gives them all the same colour.
    const VxColorB product = each.getColorWithOpacity() * VxColorB{color.r, color.g, color.b};
    return relative ? Color3{product.r, product.g, product.b} : color;
  });
}

void ccvxRecursiveSetOpacity(Node* node, uint8_t opacity, bool relative, bool skipMenuChildren) {
  changeTree(node, skipMenuChildren, &Node::setOpacity,
             [&](const Node& each) { return relative ? VxColorB::modulate(each.getOpacity(), opacity) : opacity; });
}

void ccvxRecursiveSetCCVxMenuTouchIgnore(Node* node, bool ignore) {
  forEachOfClass<Menu>(node, [&](Menu& menu) { menu.setTouchIgnore(ignore); });
}

// Counts all descendants but not the node itself. The visible ones are added to *visibleCount,
// which the caller must set to 0 first; a child counts there by its own flag, even under a hidden
// parent.
int ccvxRecursiveGetChildrenCount(const Node* node, int* visibleCount) {
  if (!node) return 0;
  int count = 0;
  for (const auto& child : node->getChildren()) {
    if (visibleCount && child->getIsVisible()) ++*visibleCount;
    count += 1 + ccvxRecursiveGetChildrenCount(child, visibleCount);
  }
  return count;
}

std::optional<Image> ccvxCreateCaptureImage(Node* node, int x, int y, int width, int height) {
  if (!node) return std::nullopt;
  const Size content = node->getContentSize();
  // A width or height of 0 stands for that of the node's content.
  const Rect area{x, y, width != 0 ? width : content.width, height != 0 ? height : content.height};
  return Renderer::shared().capture(area, 1, [node] { node->visit(); });
}

}  // namespace quenza
