// Draws everything flat: transformed, tinted, clipped quads, gathered into as few GL calls as their order allows.
// Coordinates given to it are in the space of its current transform. GL thread only.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>

#include "render/math.h"

namespace quenza {

class Image;
class Texture;

enum class Blend : std::uint8_t { Normal, Additive };

// Where the logical screen lies on the drawing surface.
struct Viewport {
  Rect pixels;  // from the surface's lower left
  Size logical;
  Vec2 origin{};  // the logical point at the lower left
  // When not empty, the picture's edges are continued over the rest of a surface of this size.
  Size filled{};

  Rect shown() const { return {origin, logical}; }
  // From the logical screen to the surface's pixels.
  Mat3 toPixels() const;
};

class Renderer {
 public:
  static Renderer& shared();

  // Sets all GL state that drawing relies on and clears the whole surface.
  void beginFrame(const Viewport& viewport, VxColorB background = {0, 0, 0, 255});
  void endFrame();
  // Hands the gathered quads to GL. Needed only before using GL directly.
  void flush();

  // From the space being drawn in to the logical screen. See also ScopedTransform.
  const Mat3& transform() const;
  void setTransform(const Mat3& toScreen);
  const Viewport& viewport() const;
  // False when nothing drawn inside `rect` could show.
  bool isVisible(const Rect& rect) const;

  // `source` is in texture pixels from the top left; `quad` starts at the corner that shows its lower left.
  void drawQuad(const Texture& texture, const Rect& source, const VxQuad2D& quad, VxColorB tint = {},
                Blend blend = Blend::Normal);
  void drawTexture(const Texture& texture, const Rect& target, VxColorB tint = {}, Blend blend = Blend::Normal);
  void fillQuad(const VxQuad2D& quad, VxColorB color, Blend blend = Blend::Normal);
  void fillRect(const Rect& rect, VxColorB color, Blend blend = Blend::Normal);
  void drawLine(Vec2 from, Vec2 to, float width, VxColorB color);
  // A line with round ends, which reach beyond its two points.
  void drawStroke(Vec2 from, Vec2 to, float width, VxColorB color);
  void drawOutline(const Rect& rect, float width, VxColorB color);

  // Limits drawing to what lies inside every pushed shape. See also ScopedClip.
  void pushClip(const VxQuad2D& quad);
  void popClip();
  // Softens an edge of the innermost shape: until that is popped, drawing fades out from `full` to `gone`.
  void fadeClip(Vec2 full, Vec2 gone);

  // Runs `draw` on a transparent off-screen surface that shows `area`, with `density` pixels to the point.
  // Works inside and outside a frame; empty without a context or for an unusable size.
  std::optional<Image> capture(const Rect& area, float density, const std::function<void()>& draw);
  // The viewport's pixels as drawn so far, or the whole surface's where the picture fills it.
  Image readPixels();

  // GL draw calls since the frame began.
  int drawCalls() const;

 private:
  struct State;

  Renderer();
  ~Renderer();

  std::unique_ptr<State> state_;
};

// Draws in a child space, `local`, until the end of the scope.
class ScopedTransform {
 public:
  explicit ScopedTransform(const Mat3& local) : outer_(Renderer::shared().transform()) {
    Renderer::shared().setTransform(local * outer_);
  }
  ScopedTransform(const ScopedTransform&) = delete;
  ScopedTransform& operator=(const ScopedTransform&) = delete;
  ~ScopedTransform() { Renderer::shared().setTransform(outer_); }

 private:
  Mat3 outer_;
};

// Clips to a rectangle of the current space until the end of the scope.
class ScopedClip {
 public:
  explicit ScopedClip(const Rect& rect) { Renderer::shared().pushClip(rect.corners()); }
  ScopedClip(const ScopedClip&) = delete;
  ScopedClip& operator=(const ScopedClip&) = delete;
  ~ScopedClip() { Renderer::shared().popClip(); }
};

}  // namespace quenza
