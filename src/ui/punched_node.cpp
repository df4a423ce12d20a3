/*
 * Draws one picture in up to four clipped bands, which together leave the hole free. The picture
 * is a hidden child that draw() renders itself, once for each band. The factories load the file,
 * choose what the picture shows and centre it; setContentSize() then measures that choice and
 * stretches it. The hole is either a fixed rectangle or is worked out again from the followed node
 * at each draw.
 */
#include "ui/punched_node.h"

#include "render/renderer.h"
#include "ui/sprite.h"

namespace quenza {
namespace {

// Below, above, left and right.
std::array<Rect, 4> bandsAround(const Rect& hole, Size size) {
  // The bands meet but do not overlap, since a translucent picture would look darker where it is
  // drawn twice. For a size of 100 by 80 and a hole from (20, 30) to (60, 50), the lower band ends
  // at y 30, the upper starts at 50, and the side bands fill only the height between.
  return {Rect::between({0, 0}, {size.width, hole.minY()}), Rect::between({0, hole.maxY()}, {size.width, size.height}),
          Rect::between({0, hole.minY()}, {hole.minX(), hole.maxY()}),
          Rect::between({hole.maxX(), hole.minY()}, {size.width, hole.maxY()})};
}

float stretch(float wanted, float natural) { return natural != 0 ? wanted / natural : wanted; }

}  // namespace

CCVxPunchedNode* CCVxPunchedNode::nodeShowing(std::string_view file, const std::function<void(CCVxSprite&)>& choose) {
  CCVxPunchedNode* node = nodeWithFile(file);
  if (!node) return nullptr;
  choose(*node->overlay_);
  node->overlay_->aniMakeContentToCenter();
  return node;
}

CCVxPunchedNode* CCVxPunchedNode::nodeWithSceneName(std::string_view file, std::string_view scene) {
  return nodeShowing(file, [&](CCVxSprite& sprite) { sprite.setSceneWithName(scene, false); });
}

CCVxPunchedNode* CCVxPunchedNode::nodeWithScene(std::string_view file, int scene) {
  return nodeShowing(file, [&](CCVxSprite& sprite) { sprite.setScene(scene, false); });
}

CCVxPunchedNode* CCVxPunchedNode::nodeWithSheet(std::string_view file, int sheet) {
  return nodeShowing(file, [&](CCVxSprite& sprite) { sprite.setSheet(sheet); });
}

bool CCVxPunchedNode::initWithFile(std::string_view file) {
  if (overlay_) return false;
  overlay_ = CCVxSprite::spriteWithFile(file);
  if (!overlay_) return false;
  // Hidden so that it is not also drawn whole as a child; draw() calls it directly.
  overlay_->setIsVisible(false);
  addChild(overlay_);
  return true;
}

void CCVxPunchedNode::setContentSize(Size size) {
  CCVxNode::setContentSize(size);
  if (!overlay_) return;
  const Size natural = overlay_->getBoundingRect(overlay_->getDrawingType(), overlay_->getIndex(), 0, false).size;
  overlay_->setNativeScale({stretch(size.width, natural.width), stretch(size.height, natural.height)});
  overlay_->aniMakeContentToCenter();
  overlay_->setPosition(size.center());
}

void CCVxPunchedNode::setPunchedRect(const Rect& hole) {
  // A node still followed would overwrite the new hole at the next draw.
  followed_.reset();
  hole_ = hole;
}

void CCVxPunchedNode::setPunchedRectWithNode(Node* node) { followed_ = node; }

void CCVxPunchedNode::updatePunchedRect() {
  if (followed_) hole_ = nodeToWorldTransform().inverse().applyToRect(followed_->worldBoundingBox());
}

Rect CCVxPunchedNode::getPunchedRect() {
  updatePunchedRect();
  return hole_;
}

void CCVxPunchedNode::draw() {
  if (!overlay_) return;
  if (followed_) {
    overlay_->setColor(followed_->getColor());
    overlay_->setOpacity(followed_->getOpacity());
  }
  for (const Rect& band : bandsAround(getPunchedRect(), getContentSize())) {
    if (band.empty()) continue;
    // The band is in this node's space, so the clip must be set before the picture's own
    // transform, which scales and moves.
    const ScopedClip clip(band);
    const ScopedTransform space(overlay_->nodeToParentTransform());
    overlay_->draw();
  }
}

}  // namespace quenza
