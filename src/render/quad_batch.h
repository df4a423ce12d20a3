// Gathers triangles that share a texture and draws them in one GL call. A polygon joins an earlier call of its texture
// when it touches nothing that was added in between, so the picture is that of drawing everything in order.
#pragma once

#include <span>
#include <vector>

#include "render/math.h"

namespace quenza {

struct Vertex {
  Vec2 position;  // on the logical screen
  Vec2 uv;
  float opacity = 1;
};

class QuadBatch {
 public:
  // Adds a convex polygon. Texture 0 is plain colour; `color` is premultiplied.
  void add(unsigned texture, std::span<const Vertex> polygon, VxColorB color);
  void flush();
  // Forgets what was gathered and restarts the count of draw calls.
  void reset();

  bool empty() const { return used_ == 0; }
  int drawCalls() const { return drawCalls_; }

 private:
  struct Call {
    unsigned texture = 0;
    std::vector<Vertex> vertices;
    std::vector<VxColorB> colors;
    std::vector<Rect> boxes;  // one for each polygon
    Rect bounds;              // of all boxes

    bool touches(const Rect& box) const;
    void draw() const;
  };

  Call& callFor(unsigned texture, const Rect& box);
  Call& insertCall(std::size_t place, unsigned texture);

  // The first `used_` are waiting. The others are kept for their memory.
  std::vector<Call> calls_;
  std::size_t used_ = 0;
  int drawCalls_ = 0;
};

}  // namespace quenza
