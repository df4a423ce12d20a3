// The base of the framework's drawables and of its layout layers.
#pragma once

#include "engine/layer.h"

namespace quenza {

class CCVxNode : public Node {
 public:
  QZ_NODE(CCVxNode)

  void visit() override;
  // The plain visit, without culling, clipping or outline. It saves and restores the transform: no stack grows.
  void visitWithNoPushMatrix() { Node::visit(); }
  void selfDestroyAndCleanup() { removeFromParent(); }

  bool m_bDrawBoundingBox = false;
  bool m_bClipToBounds = false;
  bool m_bCullChildren = false;  // Shows only the children that meet the content rectangle.

 private:
  void cullChildren();
};

class CCVxLayer : public Layer {
 public:
  QZ_NODE(CCVxLayer)
};

}  // namespace quenza
