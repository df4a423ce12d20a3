#include "render/quad_batch.h"

#include <GLES/gl.h>

#include <algorithm>

namespace quenza {
namespace {

// Bounds the search for a call to join, and with it the cost of a polygon.
constexpr std::size_t kLookBack = 128;

Rect boxAround(std::span<const Vertex> polygon) {
  Vec2 low = polygon.front().position;
  Vec2 high = low;
  for (const auto& [position, uv, opacity] : polygon) {
    low = {std::min(low.x, position.x), std::min(low.y, position.y)};
    high = {std::max(high.x, position.x), std::max(high.y, position.y)};
  }
  return Rect::between(low, high);
}

// Shapes that only share an edge share no pixel.
bool overlap(const Rect& a, const Rect& b) {
  return a.minX() < b.maxX() && b.minX() < a.maxX() && a.minY() < b.maxY() && b.minY() < a.maxY();
}

}  // namespace

bool QuadBatch::Call::touches(const Rect& box) const {
  return overlap(bounds, box) && std::ranges::any_of(boxes, [&](const Rect& each) { return overlap(each, box); });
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

// The earliest call that will do leaves the most room for what is drawn on top of this polygon. So does an early place
// for a texture's first call. One that needs a further call alternates with others, and is best joined at the end.
QuadBatch::Call& QuadBatch::callFor(unsigned texture, const Rect& box) {
  Call* earliest = nullptr;
  std::size_t place = used_;
  for (; place > 0 && used_ - place < kLookBack; --place) {
    Call& before = calls_[place - 1];
    if (before.texture == texture) earliest = &before;
    if (before.touches(box)) break;
  }
  if (earliest) return *earliest;
  const bool isFirst = std::ranges::count(std::span(calls_).first(place), texture, &Call::texture) == 0;
  return insertCall(isFirst ? place : used_, texture);
}

QuadBatch::Call& QuadBatch::insertCall(std::size_t place, unsigned texture) {
  if (used_ == calls_.size()) calls_.emplace_back();
  const auto later = std::span(calls_).first(++used_).subspan(place);
  std::ranges::rotate(later, later.end() - 1);
  Call& call = later.front();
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
  for (const Vertex& vertex : std::span(call.vertices).subspan(call.colors.size())) {
    const auto share = static_cast<std::uint8_t>(255 * vertex.opacity);
    call.colors.push_back(share == 255 ? color : color * VxColorB{share, share, share, share});
  }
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
