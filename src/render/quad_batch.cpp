#include "render/quad_batch.h"

#include <GLES/gl.h>

namespace quenza {

void QuadBatch::add(unsigned texture, std::span<const Vertex> polygon, VxColorB color) {
  if (texture != texture_) flush();
  texture_ = texture;
  for (std::size_t i = 2; i < polygon.size(); ++i) {
    vertices_.push_back(polygon[0]);
    vertices_.push_back(polygon[i - 1]);
    vertices_.push_back(polygon[i]);
  }
  colors_.resize(vertices_.size(), color);
}

void QuadBatch::flush() {
  if (vertices_.empty()) return;
  if (texture_ != 0) {
    glEnable(GL_TEXTURE_2D);
    glBindTexture(GL_TEXTURE_2D, texture_);
  } else {
    glDisable(GL_TEXTURE_2D);
  }
  glEnableClientState(GL_TEXTURE_COORD_ARRAY);
  glEnableClientState(GL_COLOR_ARRAY);
  glVertexPointer(2, GL_FLOAT, sizeof(Vertex), &vertices_[0].position);
  glTexCoordPointer(2, GL_FLOAT, sizeof(Vertex), &vertices_[0].uv);
  glColorPointer(4, GL_UNSIGNED_BYTE, 0, colors_.data());
  glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(vertices_.size()));
  vertices_.clear();
  colors_.clear();
  ++drawCalls_;
}

void QuadBatch::reset() {
  vertices_.clear();
  colors_.clear();
  drawCalls_ = 0;
}

}  // namespace quenza
