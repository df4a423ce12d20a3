// A picture in memory: straight RGBA, top row first. Images touch no GL state, so any thread may decode one.
#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "render/math.h"

namespace quenza {

class Image {
 public:
  static constexpr int kMaxSide = 8192;

  Image() = default;
  Image(int width, int height, VxColorB fill = {0, 0, 0, 0});

  // PNG, JPEG or the first frame of a GIF, with no side above `maxSide`. A failure is logged under `name`.
  static std::optional<Image> decode(std::string_view bytes, std::string_view name, int maxSide = kMaxSide);
  // Looks the file up through the search paths.
  static std::optional<Image> load(std::string_view file);
  bool savePng(const std::string& path) const;

  int width() const { return width_; }
  int height() const { return height_; }
  bool empty() const { return pixels_.empty(); }
  VxColorB& at(int x, int y) { return pixels_[indexOf(x, y)]; }
  VxColorB at(int x, int y) const { return pixels_[indexOf(x, y)]; }
  std::span<VxColorB> pixels() { return pixels_; }
  std::span<const VxColorB> pixels() const { return pixels_; }

  void flipVertically();

 private:
  std::size_t indexOf(int x, int y) const { return static_cast<std::size_t>(y) * width_ + x; }

  int width_ = 0;
  int height_ = 0;
  std::vector<VxColorB> pixels_;
};

}  // namespace quenza
