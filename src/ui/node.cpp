/*
 * Wraps the plain visit of a node in optional culling, clipping and an outline, each switched by a
 * public flag.
 */
#include "ui/node.h"

#include <optional>

#include "render/renderer.h"

namespace quenza {

void CCVxNode::visit() {
  if (!getIsVisible()) return;
  if (m_bCullChildren) cullChildren();
  {
    // Lives only in this block, so the clip ends before the outline is drawn.
    std::optional<ScopedClip> clip;
    if (m_bClipToBounds) clip.emplace(boundingBox());
    visitWithNoPushMatrix();
  }
  if (m_bDrawBoundingBox) Renderer::shared().drawOutline(boundingBox(), 1, {});
}

void CCVxNode::cullChildren() {
  for (const auto& child : getChildren()) {
    const bool inside = child->boundingBox().intersects(contentRect());
    if (inside != child->getIsVisible()) child->setIsVisible(inside);
  }
}

}  // namespace quenza
