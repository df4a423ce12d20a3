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

  // Empty while nothing is pushed.
  std::optional<Rect> bounds() const;
  bool hasSlantedEdges() const { return !edges_.empty(); }
  std::vector<Vertex> cut(std::span<const Vertex> polygon) const;

 private:
  // Keeps what lies to the left of it.
  struct Edge {
    Vec2 start;
    Vec2 direction;
  };
  struct Level {
    Rect bounds;
    std::size_t outerEdges;
  };

  static std::vector<Vertex> cutAt(const Edge& edge, const std::vector<Vertex>& polygon);

  std::vector<Level> levels_;
  std::vector<Edge> edges_;
};

}  // namespace quenza
