/*
 * Converts between a node's own space, its parent's and the world's. Matrix products apply the
 * left factor first, so the way to the world multiplies the node's transform by its parent's, and
 * so on up to the root.
 */
#include <cmath>

#include "engine/node.h"

namespace quenza {

Vec2 Node::getAnchorPointInPoints() const { return anchor_.scaledBy({contentSize_.width, contentSize_.height}); }

Mat3 Node::nodeToParentTransform() const {
  const Vec2 anchor = getAnchorPointInPoints();
  // For an unscaled, unrotated 100 x 50 node at (400, 240) with a centred anchor, the lower-left
  // corner lands on (350, 215); with the anchor ignored, it lands on (400, 240).
  const Vec2 pivot = ignoresAnchor_ ? position_ + anchor : position_;
  Mat3 transform = rotation_ == 0 ? Mat3{scale_.x, 0, 0, scale_.y, pivot.x, pivot.y}
                                  : Mat3::MakeTransform(pivot, -toRadians(rotation_), scale_);
  if (skew_ != Vec2{}) {
    transform = Mat3{1, std::tan(toRadians(skew_.y)), std::tan(toRadians(skew_.x)), 1, 0, 0} * transform;
  }
  return Mat3::MakeTranslation(-anchor) * transform;
}

Mat3 Node::nodeToWorldTransform() const {
  return parent_ ? nodeToParentTransform() * parent_->nodeToWorldTransform() : nodeToParentTransform();
}

Vec2 Node::convertToWorldSpace(Vec2 point) const { return nodeToWorldTransform().apply(point); }

Vec2 Node::convertToNodeSpace(Vec2 worldPoint) const { return nodeToWorldTransform().inverse().apply(worldPoint); }

Vec2 Node::convertToNodeSpaceAR(Vec2 worldPoint) const {
  return convertToNodeSpace(worldPoint) - getAnchorPointInPoints();
}

Rect Node::boundingBox() const { return nodeToParentTransform().applyToRect(contentRect()); }

Rect Node::worldBoundingBox() const { return nodeToWorldTransform().applyToRect(contentRect()); }

}  // namespace quenza
