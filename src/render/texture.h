// A picture that can be drawn. It reaches the GPU when it is first drawn, and again after a lost context, so
// making one needs no GL context and its owner never has to restore it.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "render/image.h"

namespace quenza {

class Texture {
 public:
  // Keeps the image, which it needs again after a lost context.
  explicit Texture(Image image);
  // Decodes the file when first drawn and keeps no copy. A file that fails then draws nothing.
  Texture(std::string path, int width, int height);
  // Decodes the file now; null when it is missing or malformed.
  static std::shared_ptr<Texture> load(std::string_view file);

  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;
  ~Texture();

  int width() const { return width_; }
  int height() const { return height_; }
  Size size() const { return {width_, height_}; }

  // Overwrites part of a texture that was made from an image; (x, y) counts from the top left.
  void paste(const Image& patch, int x, int y);
  // The GL name, uploading when needed; 0 when there is nothing to draw. GL thread only.
  unsigned glName() const;

 private:
  bool uploaded() const;
  void upload(const Image& image) const;

  std::string path_;
  Image image_;
  int width_;
  int height_;
  mutable unsigned name_ = 0;
  mutable int generation_ = 0;  // of the context that `name_` belongs to
};

}  // namespace quenza
