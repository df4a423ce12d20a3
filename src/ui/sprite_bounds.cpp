// CCVxSprite: measuring the artwork and fitting the node around it.
#include "ui/sprite.h"
#include "ui/sprite_time.h"

namespace quenza {

Mat3 CCVxSprite::artworkTransform() const {
  return Mat3::MakeScale(nativeScale_) * Mat3::MakeTranslation(contentOffset_);
}

std::optional<Rect> CCVxSprite::artworkBounds(DrawingType type, int index, float time) const {
  // A negative time has no bounds, as nothing is drawn then. The file check also keeps the
  // getXSprAni calls below from giving null.
  if (!file_ || time < 0) return std::nullopt;
  switch (type) {
    case DrawingType::Scene: return getXSprAni()->GetSceneBoundingArea(index, fileTimeOfSeconds(time), m_bLoop);
    case DrawingType::MultiScene: return getXSprAni()->GetMSceneBoundingArea(index, fileTimeOfSeconds(time), m_bLoop);
    case DrawingType::Sheet:
      if (const VxSheet* sheet = getSheet(index)) return sheet->bounds();
      break;
    case DrawingType::None: break;
  }
  return std::nullopt;
}

Rect CCVxSprite::getBoundingRect(DrawingType type, int index, float time, bool apply) const {
  const auto bounds = artworkBounds(type, index, time);
  // Callers cannot tell this from artwork that is really empty; the fitting methods go through
  // artworkBounds for that reason.
  if (!bounds) return {};
  return apply ? artworkTransform().applyToRect(*bounds) : *bounds;
}

Rect CCVxSprite::aniGetLayerBound(SpriteItem layer, int keyFrame, bool apply) const {
  const XLayerData* data = aniGetLayer(layer);
  if (!data) return {};
  const Rect bounds = data->GetBoundingRect(keyFrame);
  return apply ? artworkTransform().applyToRect(bounds) : bounds;
}

void CCVxSprite::adjustContentWithBound(const Rect& bounds, Vec2 anchor) {
  // The fitting methods pass bounds with the native scale already applied, so an origin of (-20,
  // -10) gives an offset of (20, 10) in scaled units.
  contentOffset_ = -bounds.origin;
  setContentSize(bounds.size);
  setAnchorPoint(anchor);
}

std::optional<Rect> CCVxSprite::resetContentOffsetAndMeasure(float time) {
  // Cleared before measuring, or the offset of an earlier fit would shift the new bounds. It stays
  // cleared when there is nothing to measure.
  contentOffset_ = {};
  const auto bounds = artworkBounds(type_, index_, time);
  if (!bounds) return std::nullopt;
  return artworkTransform().applyToRect(*bounds);
}

void CCVxSprite::makeContentToPivot(float time) {
  const auto bounds = resetContentOffsetAndMeasure(time);
  if (!bounds) return;
  // Returns early because the anchor below divides by width and height.
  if (bounds->empty()) return adjustContentWithBound(*bounds, {0, 1});
  // The anchor is the origin's share of the box: minX -20 and width 80 give 20 / 80 = 0.25.
  Vec2 anchor{-bounds->minX() / bounds->size.width, -bounds->minY() / bounds->size.height};
  if (type_ == DrawingType::Sheet) anchor.y += 1;  // Sheets hang below their position.
  adjustContentWithBound(*bounds, anchor);
}

void CCVxSprite::makeContentToCenter(float time) {
  if (const auto bounds = resetContentOffsetAndMeasure(time)) adjustContentWithBound(*bounds, kAnchorCenter);
}

}  // namespace quenza
