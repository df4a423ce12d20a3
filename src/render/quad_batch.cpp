#include "render/quad_batch.h"

#include <GLES/gl.h>

#include <algorithm>

namespace quenza {
namespace {

// Bounds the search for a call to join, and with it the cost of a polygon.
constexpr std::size_t kLookBack = 48;

Rect boxAround(std::span<const Vertex> polygon) {
  Vec2 low = polygon.front().position;
  Vec2 high = low;
  for (const auto& [position, uv] : polygon) {
    low = {std::min(low.x, position.x), std::min(low.y, position.y)};
    high = {std::max(high.x, position.x), std::max(high.y, position.y)};
  }
  return Rect::between(low, high);
}

}  // namespace

bool QuadBatch::Call::touches(const Rect& box) const {
  return bounds.intersects(box) && std::ranges::any_of(boxes, [&](const Rect& each) { return each.intersects(box); });
}

void QuadBatch::Call::draw() const {
  if (texture != 0) {
    glEnable(GL_TEXTURE_2D);
    glBindTexture(GL_TEXTURE_2D, texture);
  } else {
    glDisable(GL_TEXTURE_2D);
  }
  glEnableClientState(GL_TEXTURE_COORD_ARRAY);
  glEnableClientState(GL_COLOR_ARRAY);
  glVertexPointer(2, GL_FLOAT, sizeof(Vertex), &vertices[0].position);
  glTexCoordPointer(2, GL_FLOAT, sizeof(Vertex), &vertices[0].uv);
  glColorPointer(4, GL_UNSIGNED_BYTE, 0, colors.data());
  glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(vertices.size()));
}

QuadBatch::Call& QuadBatch::callFor(unsigned texture, const Rect& box) {
  const auto recent = std::span(calls_).first(used_).last(std::min(used_, kLookBack));
  // The earliest call that will do leaves the most room for what is drawn on top of this polygon.
  Call* earliest = nullptr;
  const auto first = std::ranges::find(recent, texture, &Call::texture);
  for (auto call = recent.end(); call != first;) {
    if ((--call)->texture == texture) earliest = &*call;
    if (call == first || call->touches(box)) break;
  }
  if (earliest) return *earliest;

  if (used_ == calls_.size()) calls_.emplace_back();
  Call& call = calls_[used_++];
  call.texture = texture;
  call.vertices.clear();
  call.colors.clear();
  call.boxes.clear();
  return call;
}

void QuadBatch::add(unsigned texture, std::span<const Vertex> polygon, VxColorB color) {
  if (polygon.size() < 3) return;
  const Rect box = boxAround(polygon);
  Call& call = callFor(texture, box);
  call.bounds = call.boxes.empty() ? box : call.bounds.united(box);
  call.boxes.push_back(box);
  for (std::size_t i = 2; i < polygon.size(); ++i) {
    call.vertices.insert(call.vertices.end(), {polygon[0], polygon[i - 1], polygon[i]});
  }
  call.colors.resize(call.vertices.size(), color);
}

void QuadBatch::flush() {
  for (const Call& call : std::span(calls_).first(used_)) call.draw();
  drawCalls_ += static_cast<int>(used_);
  used_ = 0;
}

void QuadBatch::reset() {
  used_ = 0;
  drawCalls_ = 0;
}

}  // namespace quenza
