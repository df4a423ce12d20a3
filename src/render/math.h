// Plane geometry and colours. Units are logical points and y grows upward.
#pragma once

#include <array>
#include <cstdint>

namespace quenza {

inline constexpr float kPi = 3.14159265358979f;

constexpr float toRadians(float degrees) { return degrees * (kPi / 180); }

struct Vec2 {
  float x = 0;
  float y = 0;

  constexpr Vec2() = default;
  // Takes any mix of numbers, so that `{column * 40, y}` needs no casts.
  template <class X, class Y>
  constexpr Vec2(X px, Y py) : x(static_cast<float>(px)), y(static_cast<float>(py)) {}

  constexpr Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
  constexpr Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
  constexpr Vec2 operator-() const { return {-x, -y}; }
  constexpr Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
  constexpr Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
  constexpr Vec2& operator+=(Vec2 other) { return *this = *this + other; }
  constexpr Vec2& operator-=(Vec2 other) { return *this = *this - other; }
  constexpr bool operator==(const Vec2&) const = default;

  constexpr Vec2 scaledBy(Vec2 factors) const { return {x * factors.x, y * factors.y}; }
  constexpr float dot(Vec2 other) const { return x * other.x + y * other.y; }
  // Positive when `other` points to the left of this vector.
  constexpr float cross(Vec2 other) const { return x * other.y - y * other.x; }
  float length() const;
  float distanceTo(Vec2 other) const { return (other - *this).length(); }
  // The zero vector stays zero.
  Vec2 normalized() const;
};

struct Size {
  float width = 0;
  float height = 0;

  constexpr Size() = default;
  template <class W, class H>
  constexpr Size(W w, H h) : width(static_cast<float>(w)), height(static_cast<float>(h)) {}

  constexpr Size operator*(float factor) const { return {width * factor, height * factor}; }
  constexpr bool operator==(const Size&) const = default;

  constexpr Vec2 center() const { return {width / 2, height / 2}; }
  constexpr bool empty() const { return width <= 0 || height <= 0; }
};

// The corners of a convex quadrangle, in order round it. Rectangles start at the lower left, anticlockwise.
using VxQuad2D = std::array<Vec2, 4>;

struct Rect {
  Vec2 origin;  // lower left
  Size size;

  constexpr Rect() = default;
  constexpr Rect(Vec2 lowerLeft, Size extent) : origin(lowerLeft), size(extent) {}
  template <class X, class Y, class W, class H>
  constexpr Rect(X x, Y y, W width, H height) : origin(x, y), size(width, height) {}
  static constexpr Rect between(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }
  static Rect around(const VxQuad2D& quad);

  constexpr bool operator==(const Rect&) const = default;

  constexpr float minX() const { return origin.x; }
  constexpr float minY() const { return origin.y; }
  constexpr float maxX() const { return origin.x + size.width; }
  constexpr float maxY() const { return origin.y + size.height; }
  constexpr Vec2 center() const { return origin + size.center(); }
  constexpr bool empty() const { return size.empty(); }
  constexpr VxQuad2D corners() const { return {{origin, {maxX(), minY()}, {maxX(), maxY()}, {minX(), maxY()}}}; }

  // Edges count as inside.
  constexpr bool contains(Vec2 p) const { return p.x >= minX() && p.x <= maxX() && p.y >= minY() && p.y <= maxY(); }
  constexpr bool intersects(const Rect& other) const {
    return minX() <= other.maxX() && other.minX() <= maxX() && minY() <= other.maxY() && other.minY() <= maxY();
  }
  Rect united(const Rect& other) const;
  // Has a zero size when the two are apart.
  Rect intersected(const Rect& other) const;
};

// An affine transform: x' = a x + c y + tx, y' = b x + d y + ty.
// Products read left to right: `first * second` applies `first`, then `second`, so world = local * parentWorld.
struct Mat3 {
  float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  static constexpr Mat3 MakeTranslation(Vec2 offset) { return {1, 0, 0, 1, offset.x, offset.y}; }
  static constexpr Mat3 MakeScale(Vec2 scale) { return {scale.x, 0, 0, scale.y, 0, 0}; }
  // Scales, then turns anticlockwise, then moves to `position`.
  static Mat3 MakeTransform(Vec2 position, float radians, Vec2 scale);

  constexpr Mat3 operator*(const Mat3& m) const {
    return {a * m.a + b * m.c, a * m.b + b * m.d,          c * m.a + d * m.c,
            c * m.b + d * m.d, tx * m.a + ty * m.c + m.tx, tx * m.b + ty * m.d + m.ty};
  }
  constexpr bool operator==(const Mat3&) const = default;

  constexpr Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  constexpr VxQuad2D applyToQuad(const VxQuad2D& q) const {
    return {apply(q[0]), apply(q[1]), apply(q[2]), apply(q[3])};
  }
  // The bounding box of the transformed rectangle.
  Rect applyToRect(const Rect& rect) const { return Rect::around(applyToQuad(rect.corners())); }
  // A transform that collapses the plane has no inverse: the result then sends every point far off the screen.
  Mat3 inverse() const;
};

// Straight (not premultiplied) RGBA. The default is opaque white, which tints nothing.
struct VxColorB {
  std::uint8_t r = 255, g = 255, b = 255, a = 255;

  // From 0xRRGGBB.
  static constexpr VxColorB rgb(std::uint32_t hex, std::uint8_t alpha = 255) {
    return {static_cast<std::uint8_t>(hex >> 16), static_cast<std::uint8_t>(hex >> 8), static_cast<std::uint8_t>(hex),
            alpha};
  }
  static constexpr std::uint8_t modulate(std::uint8_t x, std::uint8_t y) {
    return static_cast<std::uint8_t>(x * y / 255);
  }

  constexpr VxColorB operator*(VxColorB tint) const {
    return {modulate(r, tint.r), modulate(g, tint.g), modulate(b, tint.b), modulate(a, tint.a)};
  }
  constexpr bool operator==(const VxColorB&) const = default;

  constexpr VxColorB withAlpha(std::uint8_t alpha) const { return {r, g, b, alpha}; }
  constexpr VxColorB premultiplied() const { return *this * VxColorB{a, a, a, 255}; }
};

}  // namespace quenza
