/*
 * Reads single rows and columns of pixels back from the framebuffer and stretches each over the
 * margin next to it. The picture must therefore be drawn already when extendEdges is called.
 */
#include "render/edge_extension.h"

#include <GLES/gl.h>

#include "render/quad_batch.h"

namespace quenza {
namespace {

// Stretches a line of pixels across an area.
void spread(const Rect& line, const Rect& area) {
  GLuint copy = 0;
  glGenTextures(1, &copy);
  glBindTexture(GL_TEXTURE_2D, copy);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
  // Many phones draw a size that is no power of two only when it is clamped.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  // Copies from the framebuffer that is current, into the texture bound above.
  glCopyTexImage2D(GL_TEXTURE_2D, 0, GL_RGB, static_cast<GLint>(line.minX()), static_cast<GLint>(line.minY()),
                   static_cast<GLsizei>(line.size.width), static_cast<GLsizei>(line.size.height), 0);

  const VxQuad2D at = area.corners();
  QuadBatch batch;
  batch.add(copy, std::array<Vertex, 4>{{{at[0], {0, 0}}, {at[1], {1, 0}}, {at[2], {1, 1}}, {at[3], {0, 1}}}}, {});
  // Draws before the texture is deleted, as the batch refers to it by name.
  batch.flush();
  glDeleteTextures(1, &copy);
}

}  // namespace

void extendEdges(const Rect& picture, Size surface) {
  const Vec2 min = picture.origin;
  const Vec2 max{picture.maxX(), picture.maxY()};
  const auto [width, height] = picture.size;
  // Margins under one pixel are skipped. With a surface 800 wide and a picture from 100 to 740,
  // the column at 739 fills the 60 pixels from 740 on.
  if (min.x >= 1) spread({min, {1, height}}, {0, min.y, min.x, height});
  if (surface.width - max.x >= 1) spread({max.x - 1, min.y, 1, height}, {max.x, min.y, surface.width - max.x, height});
  if (min.y >= 1) spread({min, {width, 1}}, {min.x, 0, width, min.y});
  if (surface.height - max.y >= 1) spread({min.x, max.y - 1, width, 1}, {min.x, max.y, width, surface.height - max.y});
}

}  // namespace quenza
