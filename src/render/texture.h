// A picture that can be drawn. It reaches the GPU when it is first drawn, and again after a lost context, so
// making one needs no GL context and its owner never has to restore it.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "render/image.h"

namespace quenza {

// What a texture that was made from a file comes back from, after a lost context or a trim.
enum class ImageRetainMode { Pixels = 1, File = 2 };

class Texture {
 public:
  // For all textures that are made from files. Set them before the first is drawn.
  struct FileModes {
    ImageRetainMode retain = ImageRetainMode::File;
    bool quarterSized = false;  // uploaded at half the width and half the height
  };
  static FileModes& fileModes();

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
  // The GL name, or 0 when there is nothing to draw. The pixels of a file arrive with finishUploads(), which the
  // renderer calls before it draws. GL thread only.
  unsigned glName() const;
  // Counts as drawing it, but never waits: while all decoders are taken it does nothing. GL thread only.
  void prefetch() const;
  // Waits for all but the `leave` files that were asked for last.
  static void finishUploads(std::size_t leave = 0);

  // Call between frames. Textures made from files give their pixels up, longest unseen first, while together they
  // hold more than `budgetBytes`. Those drawn since the last call stay; the others come back when they are drawn.
  // The budget holds until the next call, so that a new page takes the room of an unseen one before it is decoded.
  static void trim(std::size_t budgetBytes);

 private:
  static void makeRoom(std::size_t bytes);
  // What GL holds is a cache: it comes and goes while the picture stays the same.
  bool uploaded() const;
  void unload() const;
  std::size_t byteCount() const;
  void upload() const;

  std::string path_;
  mutable Image image_;     // of a file: only between prepare() and the upload
  mutable Image retained_;  // of a file, as it was uploaded
  int width_;
  int height_;
  mutable unsigned name_ = 0;
  mutable int generation_ = 0;  // of the context that `name_` belongs to
  mutable std::int64_t lastDrawnFrame_ = 0;
};

}  // namespace quenza
