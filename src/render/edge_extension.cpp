#include "render/edge_extension.h"

#include <GLES/gl.h>

#include "render/quad_batch.h"

namespace quenza {
namespace {

// How far along the edge a pixel's colour spreads at most, and where on the way out it has done so.
constexpr float kSpreadPixels = 120;
constexpr int kSpreadSteps = 24;
constexpr float kSoftFrom = 0.5f;

// One side of the picture: its edge from `start` to `end`, and the way from there to the surface's own edge.
struct Side {
  Vec2 start, end, outward;

  // The pixels along the edge: a line inside the picture, or the outermost one of the surface.
  Rect innerLine() const {
    return Rect::around({start, end, end - outward.normalized(), start - outward.normalized()});
  }
  Rect outerLine() const {
    const Vec2 rim = outward - outward.normalized();
    return Rect::around({start + rim, end + rim, end + outward, start + outward});
  }
};

// A copy of a line of pixels that was drawn before.
class Line {
 public:
  explicit Line(const Rect& pixels) : isUpright_(pixels.size.height > pixels.size.width) {
    glGenTextures(1, &name_);
    glBindTexture(GL_TEXTURE_2D, name_);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glCopyTexImage2D(GL_TEXTURE_2D, 0, GL_RGB, static_cast<GLint>(pixels.minX()), static_cast<GLint>(pixels.minY()),
                     static_cast<GLsizei>(pixels.size.width), static_cast<GLsizei>(pixels.size.height), 0);
  }
  Line(const Line&) = delete;
  Line& operator=(const Line&) = delete;
  ~Line() { glDeleteTextures(1, &name_); }

  // Between two parts of the way out. `shift` moves the colours along the edge, by a part of its length.
  void addTo(QuadBatch& batch, const Side& side, float from, float to, float opacityFrom, float opacityTo,
             float shift = 0) const {
    const auto uv = [&](float along) { return isUpright_ ? Vec2{0.5f, along + shift} : Vec2{along + shift, 0.5f}; };
    const Vertex corners[] = {{side.start + side.outward * from, uv(0), opacityFrom},
                              {side.end + side.outward * from, uv(1), opacityFrom},
                              {side.end + side.outward * to, uv(1), opacityTo},
                              {side.start + side.outward * to, uv(0), opacityTo}};
    batch.add(name_, corners, {});
  }

 private:
  bool isUpright_;
  GLuint name_ = 0;
};

void extend(const Side& side) {
  QuadBatch batch;
  const Line sharp(side.innerLine());
  // The mean of the line's shifted copies, made on the surface's outermost pixels.
  const float rim = 1 - 1 / side.outward.length();
  const float step = kSpreadPixels / kSpreadSteps / (side.end - side.start).length();
  for (int i = 0; i < kSpreadSteps; ++i) {
    const float share = 1 / static_cast<float>(i + 1);
    sharp.addTo(batch, side, rim, 1, share, share, step * (static_cast<float>(i) - kSpreadSteps / 2.0f));
  }
  batch.flush();

  const Line soft(side.outerLine());
  sharp.addTo(batch, side, 0, kSoftFrom, 1, 1);
  soft.addTo(batch, side, 0, kSoftFrom, 0, 1);
  soft.addTo(batch, side, kSoftFrom, 1, 1, 1);
  batch.flush();
}

}  // namespace

void extendEdges(const Rect& picture, Size surface) {
  const VxQuad2D corner = picture.corners();
  const Side sides[] = {{corner[0], corner[3], {-picture.minX(), 0}},
                        {corner[1], corner[2], {surface.width - picture.maxX(), 0}},
                        {corner[0], corner[1], {0, -picture.minY()}},
                        {corner[3], corner[2], {0, surface.height - picture.maxY()}}};
  for (const Side& side : sides) {
    if (side.outward.length() >= 1) extend(side);
  }
}

}  // namespace quenza
