/*
 * Draws a sheet as one quad, or as up to nine when it has borders to preserve, and looks up
 * layers, tracks and key frame bounds. For a sliced sheet, RenderSheet divides the stretch out of
 * the transform and drawSliced puts it back by enlarging the box, so the borders escape it and the
 * middle absorbs it.
 */
#include "render/sprite_data.h"

#include <algorithm>

#include "render/texture.h"

namespace quenza {
namespace {

template <class Named>
int indexByName(const std::vector<Named>& items, std::string_view name) {
  const auto found = std::ranges::find(items, name, &Named::name);
  return found == items.end() ? -1 : static_cast<int>(found - items.begin());
}

using Cuts = std::array<float, 4>;

// Where a length is cut into border, middle and border. Borders that do not fit shrink together.
Cuts cutsOf(float start, float length, float firstBorder, float lastBorder) {
  const float borders = firstBorder + lastBorder;
  // Borders of 8 and 12 in a length of 10 shrink by half. From a start of 0 the cuts are 0, 4, 4
  // and 10, which leaves no middle.
  const float shrink = borders > length && borders > 0 ? length / borders : 1;
  return {start, start + firstBorder * shrink, start + length - lastBorder * shrink, start + length};
}

void drawSliced(const VxSheet& sheet, const VxSheet::Slice& slice, VxColorB color, VxSheetEffect effect) {
  const Rect box = Mat3::MakeScale(effect.stretch).applyToRect(sheet.bounds());
  const Rect& source = sheet.source;
  const Cuts us = cutsOf(source.minX(), source.size.width, slice.left, slice.right);
  const Cuts vs = cutsOf(source.minY(), source.size.height, slice.top, slice.bottom);
  const Cuts xs = cutsOf(box.minX(), box.size.width, slice.left / slice.density, slice.right / slice.density);
  // Borders are in pixels and the box in points: 12 pixels at density 2 make 6 points. The box
  // grows upward, so its bottom border comes first.
  const Cuts ys = cutsOf(box.minY(), box.size.height, slice.bottom / slice.density, slice.top / slice.density);
  for (std::size_t row = 0; row < 3; ++row) {
    for (std::size_t column = 0; column < 3; ++column) {
      const Rect target = Rect::between({xs[column], ys[row]}, {xs[column + 1], ys[row + 1]});
      if (target.empty()) continue;
      // The page's rows run down from the top, so row 0, the lowest in the box, takes the last
      // strip, vs[2] to vs[3].
      const Rect part = Rect::between({us[column], vs[2 - row]}, {us[column + 1], vs[3 - row]});
      Renderer::shared().drawQuad(*sheet.page, part, target.corners(), color, effect.blend);
    }
  }
}

}  // namespace

void VxSheet::RenderSheet(const Mat3& transform, VxColorB tint, VxSheetEffect effect) const {
  if (!page) return;
  if (slice) {
    const ScopedTransform space(Mat3::MakeScale(effect.stretch).inverse() * transform);
    drawSliced(*this, *slice, color * tint, effect);
  } else {
    Renderer::shared().drawQuad(*page, source, transform.applyToQuad(bounds().corners()), color * tint, effect.blend);
  }
}

Rect XLayerData::GetBoundingRect(int keyFrame) const {
  if (box) return *box;
  // A negative number turns into a huge one in the cast and so fails the test.
  return static_cast<std::size_t>(keyFrame) < keys.size() ? keys[keyFrame].bounds : Rect{};
}

int XSceneData::FindLayerIndexByName(std::string_view layerName) const { return indexByName(layers, layerName); }

int XMSceneData::FindTrackIndexByName(std::string_view trackName) const { return indexByName(tracks, trackName); }

}  // namespace quenza
