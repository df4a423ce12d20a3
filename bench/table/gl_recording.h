// What a frame hands to GL, caught at GL's own entry points so that the game needs no hook for it.
#pragma once

#include <functional>
#include <vector>

#include "render/quad_batch.h"

namespace quenza::bench {

class GlRecording {
 public:
  explicit GlRecording(const std::function<void()>& drawFrame);

  int drawCalls() const { return static_cast<int>(batches_.size()) + meshes_; }
  int quads() const;
  // The area of all quads, in screens.
  double overdraw(Size screen) const;
  // Clears the surface and draws the same quads with the same textures and clips, in the same calls. Leaves out meshes.
  void replay() const;

  void noteTriangles(int vertexCount);
  void noteMesh() { ++meshes_; }

 private:
  struct Batch {
    int texture = 0;
    bool clipped = false;
    int clip[4]{};
    std::vector<Vertex> vertices;
    std::vector<VxColorB> colors;
  };

  std::vector<Batch> batches_;
  int meshes_ = 0;
};

}  // namespace quenza::bench
