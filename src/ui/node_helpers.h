// Anchor arithmetic, switches that reach a whole subtree, and the capture of a node into an image.
#pragma once

#include <optional>

#include "engine/node.h"
#include "render/image.h"

namespace quenza {

// The point as fractions of the rectangle's size; 0 along a side of no length.
Vec2 ccvxAnchorPointOfRectByPosition(const Rect& rect, float x, float y);
Vec2 ccvxAnchorPointOfRectByAnchor(const Rect& rect, Vec2 anchor);
Vec2 ccvxAnchorPointOfRectCenter(const Rect& rect);
inline Vec2 ccvxCenterOfRect(const Rect& rect) { return rect.center(); }
inline Rect ccvxUnionRect(const Rect& first, const Rect& second) { return first.united(second); }

// From a rectangle given by its edges, with y growing upward.
template <class Edges>
Rect ccvxConvertRECTtoCCRect(const Edges& edges) {
  return {edges.left, edges.bottom, edges.right - edges.left, edges.top - edges.bottom};
}

// All of these accept null.
bool ccvxGetIsVisibleFromAncestor(const Node* node);
void ccvxRecursiveSetIsTouchEnabled(Node* node, bool enabled);
// Changes present registrations only: a layer that registers again goes back to its own priority.
void ccvxRecursiveSetTouchPriority(Node* node, int priority);
// `relative` multiplies instead of replacing. Menus pass both values on to their items, hence `skipMenuChildren`.
void ccvxRecursiveSetColor(Node* node, Color3 color, bool relative = false, bool skipMenuChildren = true);
void ccvxRecursiveSetOpacity(Node* node, uint8_t opacity, bool relative = false, bool skipMenuChildren = true);
void ccvxRecursiveSetCCVxMenuTouchIgnore(Node* node, bool ignore);
int ccvxRecursiveGetChildrenCount(const Node* node, int* visibleCount = nullptr);

// Draws the node as its parent would see it and returns that part, a pixel to the point. A width or height of 0 means
// the node's content size.
std::optional<Image> ccvxCreateCaptureImage(Node* node, int x = 0, int y = 0, int width = 0, int height = 0);

}  // namespace quenza
