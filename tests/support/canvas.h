// Draws for real, without a display, and reads the pixels back.
#pragma once

#include <functional>
#include <optional>
#include <ostream>

#include "render/image.h"
#include "render/offscreen_context.h"
#include "render/renderer.h"

namespace quenza {

inline constexpr VxColorB kBlackPixel{0, 0, 0, 255};
inline constexpr VxColorB kWhitePixel{255, 255, 255, 255};
inline constexpr VxColorB kRedPixel{255, 0, 0, 255};
inline constexpr VxColorB kGreenPixel{0, 255, 0, 255};
inline constexpr VxColorB kBluePixel{0, 0, 255, 255};

// GoogleTest finds PrintTo by its name and argument type when a check fails. The plus signs turn
// the bytes into ints, which would otherwise print as characters.
inline void PrintTo(VxColorB c, std::ostream* out) { *out << +c.r << ',' << +c.g << ',' << +c.b << ',' << +c.a; }
inline void PrintTo(const Rect& r, std::ostream* out) {
  *out << r.minX() << ',' << r.minY() << ' ' << r.size.width << 'x' << r.size.height;
}

// Keeps the pixels of the last painted frame, and answers questions about them in points. At
// density 2, a canvas of 100 by 50 points has 200 by 100 pixels.
class Canvas {
 public:
  explicit Canvas(Size size, int density = 1) : viewport_{{{}, size * static_cast<float>(density)}, size} {
    loseContext();
  }

  void loseContext() {
    // Replaces the context by a new one of the same size; the constructor makes the first one this
    // way too. The last image stays readable.
    context_.emplace(static_cast<int>(viewport_.pixels.size.width), static_cast<int>(viewport_.pixels.size.height));
  }

  // Draws one frame on black.
  void paint(const std::function<void()>& draw) {
    Renderer::shared().beginFrame(viewport_);
    draw();
    image_ = Renderer::shared().readPixels();
  }

  const Image& image() const { return image_; }
  // In points, y up.
  VxColorB at(int x, int y) const {
    const Vec2 pixel = viewport_.toPixels().apply({x, y});
    // Image rows run downwards while points run upwards, so the row is flipped after scaling: in
    // an image 100 pixels high, pixel y 0 is row 99.
    return image_.at(static_cast<int>(pixel.x), image_.height() - 1 - static_cast<int>(pixel.y));
  }

  // The box, in points, round every pixel that passes the test.
  Rect boxOf(const std::function<bool(VxColorB)>& test) const {
    std::optional<Rect> box;
    for (int y = 0; y < image_.height(); ++y) {
      for (int x = 0; x < image_.width(); ++x) {
        const Rect pixel{x, image_.height() - 1 - y, 1, 1};
        // The first hit starts the box. Starting from an empty Rect would draw the origin into it.
        if (test(image_.at(x, y))) box = box.value_or(pixel).united(pixel);
      }
    }
    // The box was gathered in pixels, so it is scaled back here. If no pixel passed, it is empty.
    return viewport_.toPixels().inverse().applyToRect(box.value_or(Rect{}));
  }
  Rect boxOf(VxColorB color) const {
    return boxOf([color](VxColorB pixel) { return pixel == color; });
  }
  Rect inkBox() const {
    return boxOf([](VxColorB pixel) { return pixel != kBlackPixel; });
  }

 private:
  Viewport viewport_;
  std::optional<OffscreenContext> context_;
  Image image_;
};

}  // namespace quenza
