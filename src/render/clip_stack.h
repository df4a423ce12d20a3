// The nested shapes that drawing is limited to, on the logical screen. Their common bounding box is for GL's
// scissor test; edges that are not upright are cut from the polygons before these are drawn.
#pragma once

#include <optional>
#include <vector>

#include "render/quad_batch.h"

namespace quenza {

class ClipStack {
 public:
  void push(const VxQuad2D& quad);
  void pop();
  // Until the innermost shape is popped, drawing fades out on the way from `full` to `gone`.
  void addFade(Vec2 full, Vec2 gone);

  // Empty while nothing is pushed.
  std::optional<Rect> bounds() const;
  bool hasSlantedEdges() const { return !edges_.empty(); }
  std::vector<Vertex> cut(std::span<const Vertex> polygon) const;
  bool fades(std::span<const Vertex> polygon) const;
  // The polygon in pieces that each fade evenly.
  std::vector<std::vector<Vertex>> fade(std::vector<Vertex> polygon) const;

 private:
  // Keeps what lies to the left of it.
  struct Edge {
    Vec2 start;
    Vec2 direction;
  };
  struct Fade {
    Vec2 full;
    Vec2 way;

    // 0 where the fade begins and 1 where nothing is left.
    float progressAt(Vec2 point) const { return (point - full).dot(way) / way.dot(way); }
  };
  struct Level {
    Rect bounds;
    std::size_t outerEdges;
    std::size_t outerFades;
  };

  static std::vector<Vertex> cutAt(const Edge& edge, const std::vector<Vertex>& polygon);

  std::vector<Level> levels_;
  std::vector<Edge> edges_;
  std::vector<Fade> fades_;
};

}  // namespace quenza
