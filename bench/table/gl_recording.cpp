/*
 * Catches the draw calls of one frame and can repeat them without the game's own work. The two GL
 * functions at the end replace the library's for the whole program: they report to the active
 * recording, if there is one, and then pass the call on. Each triangle call is stored as a batch
 * with its texture, clip, vertices and colours, from which the counts, the area and the replay are
 * taken. Indexed calls are only counted.
 */
#include "bench/table/gl_recording.h"

#include <GLES/gl.h>
#include <dlfcn.h>

#include <cmath>

namespace quenza::bench {
namespace {

constexpr int kVerticesPerQuad = 6;

// Set only while the constructor draws its frame. At other times it is null, and draw calls pass
// through unrecorded.
GlRecording* recording = nullptr;

template <class Element>
std::vector<Element> copyOfArray(GLenum array, int count) {
  // Asks GL where the current array lies in the program's memory. The elements must lie there
  // without gaps, as no stride is looked at.
  void* first = nullptr;
  glGetPointerv(array, &first);
  return {static_cast<Element*>(first), static_cast<Element*>(first) + count};
}

void enable(GLenum feature, bool on) { on ? glEnable(feature) : glDisable(feature); }

}  // namespace

GlRecording::GlRecording(const std::function<void()>& drawFrame) {
  recording = this;
  drawFrame();
  recording = nullptr;
}

void GlRecording::noteTriangles(int vertexCount) {
  Batch& batch = batches_.emplace_back();
  // The texture stays 0 when texturing is off, and replay takes 0 as the sign to switch it off.
  if (glIsEnabled(GL_TEXTURE_2D)) glGetIntegerv(GL_TEXTURE_BINDING_2D, &batch.texture);
  batch.clipped = glIsEnabled(GL_SCISSOR_TEST);
  glGetIntegerv(GL_SCISSOR_BOX, batch.clip);
  // The contents are copied, because the caller may refill its arrays as soon as the draw call
  // returns.
  batch.vertices = copyOfArray<Vertex>(GL_VERTEX_ARRAY_POINTER, vertexCount);
  batch.colors = copyOfArray<VxColorB>(GL_COLOR_ARRAY_POINTER, vertexCount);
}

int GlRecording::quads() const {
  std::size_t vertices = 0;
  for (const Batch& batch : batches_) vertices += batch.vertices.size();
  return static_cast<int>(vertices / kVerticesPerQuad);
}

double GlRecording::overdraw(Size screen) const {
  double area = 0;
  for (const Batch& batch : batches_) {
    for (auto corner = batch.vertices.begin(); corner != batch.vertices.end(); corner += 3) {
      // Half the cross product of two sides is a triangle's area. A quad over 800 by 480 gives
      // twice 192,000, which is 1.0 screen. Overlaps count each time, and clips are ignored.
      area += std::abs((corner[1].position - corner->position).cross(corner[2].position - corner->position)) / 2;
    }
  }
  return area / (screen.width * screen.height);
}

void GlRecording::replay() const {
  // The scissor would limit the clearing too, so it has to go off first.
  glDisable(GL_SCISSOR_TEST);
  glClear(GL_COLOR_BUFFER_BIT);
  // Only this array is switched on here. Those for vertices and colours must still be on from the
  // recorded frame.
  glEnableClientState(GL_TEXTURE_COORD_ARRAY);
  for (const Batch& batch : batches_) {
    enable(GL_TEXTURE_2D, batch.texture != 0);
    glBindTexture(GL_TEXTURE_2D, batch.texture);
    enable(GL_SCISSOR_TEST, batch.clipped);
    glScissor(batch.clip[0], batch.clip[1], batch.clip[2], batch.clip[3]);
    glVertexPointer(2, GL_FLOAT, sizeof(Vertex), &batch.vertices[0].position);
    glTexCoordPointer(2, GL_FLOAT, sizeof(Vertex), &batch.vertices[0].uv);
    glColorPointer(4, GL_UNSIGNED_BYTE, 0, batch.colors.data());
    // Goes through the replacement below, but recording is null by now, so the replay does not
    // record itself.
    glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(batch.vertices.size()));
  }
}

}  // namespace quenza::bench

// The program's own definitions come before the GL library's, for libquenza.so too.
void glDrawArrays(GLenum mode, GLint first, GLsizei count) {
  // Finds the next definition after this one, which is the GL library's. It is looked up once, on
  // the first call.
  static const auto real = reinterpret_cast<decltype(&glDrawArrays)>(dlsym(RTLD_NEXT, "glDrawArrays"));
  if (quenza::bench::recording) quenza::bench::recording->noteTriangles(count);
  real(mode, first, count);
}

void glDrawElements(GLenum mode, GLsizei count, GLenum type, const void* indices) {
  static const auto real = reinterpret_cast<decltype(&glDrawElements)>(dlsym(RTLD_NEXT, "glDrawElements"));
  if (quenza::bench::recording) quenza::bench::recording->noteMesh();
  real(mode, count, type, indices);
}
