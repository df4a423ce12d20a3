/*
 * Holds the geometry that needs the maths library or is too long for the header. Rectangles are
 * combined through their extreme corners, and transforms are six numbers worked out directly.
 */
#include "render/math.h"

#include <algorithm>
#include <cmath>

namespace quenza {

float Vec2::length() const { return std::hypot(x, y); }

Vec2 Vec2::normalized() const {
  const float size = length();
  return size > 0 ? *this / size : Vec2{};
}

Rect Rect::around(const VxQuad2D& quad) {
  Vec2 min = quad[0];
  Vec2 max = quad[0];
  for (const Vec2 corner : quad) {
    min = {std::min(min.x, corner.x), std::min(min.y, corner.y)};
    max = {std::max(max.x, corner.x), std::max(max.y, corner.y)};
  }
  return between(min, max);
}

Rect Rect::united(const Rect& other) const {
  return between({std::min(minX(), other.minX()), std::min(minY(), other.minY())},
                 {std::max(maxX(), other.maxX()), std::max(maxY(), other.maxY())});
}

Rect Rect::intersected(const Rect& other) const {
  const Vec2 min{std::max(minX(), other.minX()), std::max(minY(), other.minY())};
  const Vec2 max{std::min(maxX(), other.maxX()), std::min(maxY(), other.maxY())};
  // Ranges 0..2 and 3..5 give min 3 above max 2, which would make a negative size. Ranges that
  // just touch pass through and get a width of 0.
  return max.x < min.x || max.y < min.y ? Rect{min, Size{}} : between(min, max);
}

Mat3 Mat3::MakeTransform(Vec2 position, float radians, Vec2 scale) {
  const float cosine = std::cos(radians);
  const float sine = std::sin(radians);
  // With scale (2, 1), a quarter turn and position (5, 0), the point (1, 0) goes to (2, 0), (0,
  // 2), then (5, 2).
  return {cosine * scale.x, sine * scale.x, -sine * scale.y, cosine * scale.y, position.x, position.y};
}

Mat3 Mat3::inverse() const {
  constexpr float kFarAway = -1e9f;
  const float determinant = a * d - b * c;
  if (determinant == 0) return {0, 0, 0, 0, kFarAway, kFarAway};
  const float k = 1 / determinant;
  return {d * k, -b * k, -c * k, a * k, (c * ty - d * tx) * k, (b * tx - a * ty) * k};
}

}  // namespace quenza
