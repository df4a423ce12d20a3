// Gathers triangles that share a texture and draws them in one GL call.
#pragma once

#include <span>
#include <vector>

#include "render/math.h"

namespace quenza {

struct Vertex {
  Vec2 position;  // on the logical screen
  Vec2 uv;
};

class QuadBatch {
 public:
  // Adds a convex polygon. Texture 0 is plain colour; `color` is premultiplied.
  void add(unsigned texture, std::span<const Vertex> polygon, VxColorB color);
  void flush();
  // Forgets what was gathered and restarts the count of draw calls.
  void reset();

  int drawCalls() const { return drawCalls_; }

 private:
  unsigned texture_ = 0;
  std::vector<Vertex> vertices_;
  std::vector<VxColorB> colors_;
  int drawCalls_ = 0;
};

}  // namespace quenza
