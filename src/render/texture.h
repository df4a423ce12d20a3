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
  // The same, with the size taken from a PNG file's header; null when it has none.
  static std::shared_ptr<Texture> lazyPng(const std::string& path);
  // Decodes the file now; null when it is missing or malformed.
  static std::shared_ptr<Texture> load(std::string_view file);

  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;
  ~Texture();

  int width() const { return width_; }
  int height() const { return height_; }
  Size size() const { return {width_, height_}; }

  // Decodes the file now, on any thread but before the first draw, which then only has to upload it.
  void prepare();
  // Overwrites part of a texture that was made from an image; (x, y) counts from the top left.
  void paste(const Image& patch, int x, int y);
  // The GL name, uploading when needed; 0 when there is nothing to draw. GL thread only.
  unsigned glName() const;

 private:
  bool uploaded() const;
  void upload(Image image) const;

  std::string path_;
  mutable Image image_;  // of a file: only between prepare() and the upload
  int width_;
  int height_;
  mutable unsigned name_ = 0;
  mutable int generation_ = 0;  // of the context that `name_` belongs to
};

}  // namespace quenza
