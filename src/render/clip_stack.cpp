/*
 * Limits drawing to nested quads: a shrinking bounding box stands for upright edges, while slanted
 * ones join a list that polygons are cut against in turn. The levels share the edge and fade
 * lists, and each remembers their lengths from before it. Cutting and fading both rest on cutAt.
 */
#include "render/clip_stack.h"

#include <algorithm>
#include <cmath>

namespace quenza {
namespace {

bool isSlanted(Vec2 direction) {
  constexpr float kTolerance = 0.01f;
  return std::abs(direction.x) > kTolerance && std::abs(direction.y) > kTolerance;
}

Vertex between(const Vertex& from, const Vertex& to, float t) {
  return {from.position + (to.position - from.position) * t, from.uv + (to.uv - from.uv) * t,
          std::lerp(from.opacity, to.opacity, t)};
}

}  // namespace

void ClipStack::push(const VxQuad2D& quad) {
  const Rect box = Rect::around(quad);
  // The lengths are taken before this quad's own edges are added, so that pop drops just those.
  levels_.push_back({levels_.empty() ? box : box.intersected(levels_.back().bounds), edges_.size(), fades_.size()});

  // The diagonals' cross product tells the winding. A clockwise quad gets its edges reversed,
  // which puts its inside on their left.
  const bool anticlockwise = (quad[2] - quad[0]).cross(quad[3] - quad[1]) >= 0;
  for (std::size_t i = 0; i < quad.size(); ++i) {
    const Vec2 direction = quad[(i + 1) % quad.size()] - quad[i];
    if (isSlanted(direction)) edges_.push_back({quad[i], anticlockwise ? direction : -direction});
  }
}

void ClipStack::pop() {
  if (levels_.empty()) return;
  edges_.resize(levels_.back().outerEdges);
  fades_.resize(levels_.back().outerFades);
  levels_.pop_back();
}

void ClipStack::addFade(Vec2 full, Vec2 gone) {
  // Equal points would make progressAt divide by zero.
  if (!levels_.empty() && full != gone) fades_.push_back({full, gone - full});
}

std::optional<Rect> ClipStack::bounds() const {
  if (levels_.empty()) return std::nullopt;
  return levels_.back().bounds;
}

std::vector<Vertex> ClipStack::cut(std::span<const Vertex> polygon) const {
  std::vector<Vertex> kept(polygon.begin(), polygon.end());
  for (const Edge& edge : edges_) kept = cutAt(edge, kept);
  return kept;
}

bool ClipStack::fades(std::span<const Vertex> polygon) const {
  return std::ranges::any_of(fades_, [&](const Fade& fade) {
    return std::ranges::any_of(polygon, [&](const Vertex& vertex) { return fade.progressAt(vertex.position) > 0; });
  });
}

std::vector<std::vector<Vertex>> ClipStack::fade(std::vector<Vertex> polygon) const {
  std::vector<std::vector<Vertex>> pieces;
  for (const Fade& fade : fades_) {
    const Vec2 along{-fade.way.y, fade.way.x};
    // The piece is the band between `full` and `gone`; what lies beyond `gone` is dropped. Only
    // the part before `full` goes on to the next fade.
    auto& piece = pieces.emplace_back(cutAt({fade.full + fade.way, along}, cutAt({fade.full, -along}, polygon)));
    for (Vertex& vertex : piece) vertex.opacity = std::clamp(1 - fade.progressAt(vertex.position), 0.0f, 1.0f);
    polygon = cutAt({fade.full, along}, polygon);
  }
  pieces.push_back(std::move(polygon));
  return pieces;
}

std::vector<Vertex> ClipStack::cutAt(const Edge& edge, const std::vector<Vertex>& polygon) {
  std::vector<Vertex> kept;
  for (std::size_t i = 0; i < polygon.size(); ++i) {
    const Vertex& from = polygon[i];
    const Vertex& to = polygon[(i + 1) % polygon.size()];
    const float fromSide = edge.direction.cross(from.position - edge.start);
    const float toSide = edge.direction.cross(to.position - edge.start);
    if (fromSide >= 0) kept.push_back(from);
    // The sides differ in sign here, so the divisor is not zero: 3 and -1 put the new corner 3/4
    // of the way along.
    if ((fromSide >= 0) != (toSide >= 0)) kept.push_back(between(from, to, fromSide / (fromSide - toSide)));
  }
  return kept;
}

}  // namespace quenza
