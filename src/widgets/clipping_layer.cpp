/*
 * Draws the content through a clip rectangle and hides the items that miss it. UpdateChildVisible
 * carries each item's box into layer space and tests it there, while visit only pushes the clip,
 * draws and pops. Drawing never recomputes visibility, so code that moves the content has to call
 * UpdateChildVisible itself.
 */
#include "widgets/clipping_layer.h"

#include "render/renderer.h"

namespace quenza {

cClippingLayer* cClippingLayer::CreateClippingLayer(Tag tag, const Rect& rect, Node* content, bool updateNow) {
  cClippingLayer* layer = node();
  layer->setTag(tag);
  layer->InitClippingRect(rect);
  layer->addChild(content, 0, 0);
  if (updateNow) layer->UpdateChildVisible();
  return layer;
}

void cClippingLayer::InitClippingRect(const Rect& rect) {
  setClippingRect(rect);
  setContentSize(rect.size);
}

Node* cClippingLayer::getContent() const { return getChildren().empty() ? nullptr : getChildren().front().get(); }

void cClippingLayer::UpdateChildVisible() {
  const Node* content = getContent();
  if (!content || getIsPassUpdateChildVisible()) return;
  const Mat3 toLayer = content->nodeToParentTransform();
  const auto items = content->getChildren();  // A copy: the delegate of a list may add or remove items.
  for (Node* item : items) {
    setChildVisible(item, toLayer.applyToRect(item->boundingBox()).intersects(getClippingRect()));
  }
}

// Clearing the flag recomputes nothing: the items stay as they are until the next
// UpdateChildVisible.
void cClippingLayer::SetPassChildVisible(bool pass) {
  setIsPassUpdateChildVisible(pass);
  if (!pass || !getContent()) return;
  const auto items = getContent()->getChildren();
  for (Node* item : items) setChildVisible(item, true);
}

// Writes only on a change, so an overridden setIsVisible is not run again on every pass.
void cClippingLayer::setChildVisible(Node* item, bool visible) {
  if (item->getIsVisible() != visible) item->setIsVisible(visible);
}

void cClippingLayer::visit() {
  if (!getIsVisible()) return;
  Renderer::shared().pushClip(nodeToParentTransform().applyToQuad(getClippingRect().corners()));
  fadeEdges();
  Layer::visit();
  Renderer::shared().popClip();
}

bool cClippingLayer::showsPoint(Vec2 worldPoint) const {
  return getClippingRect().contains(convertToNodeSpace(worldPoint));
}

}  // namespace quenza
