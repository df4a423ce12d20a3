#include "render/texture.h"

#include <GLES/gl.h>
#include <SDL_surface.h>

#include <algorithm>
#include <bit>
#include <utility>

#include "render/device.h"
#include "render/image_header.h"
#include "render/renderer.h"

namespace quenza {
namespace {

int currentGeneration() { return VxResManager::Singleton()->generation(); }

// SDL offers this for one format only. It has alpha in the same byte as ours, and the colours' order does not matter.
void premultiply(Image& image) {
  static_assert(std::endian::native == std::endian::little);
  const int pitch = image.width() * static_cast<int>(sizeof(VxColorB));
  void* pixels = image.pixels().data();
  SDL_PremultiplyAlpha(image.width(), image.height(), SDL_PIXELFORMAT_ARGB8888, pixels, pitch, SDL_PIXELFORMAT_ARGB8888,
                       pixels, pitch);
}

}  // namespace

Texture::Texture(Image image) : image_(std::move(image)), width_(image_.width()), height_(image_.height()) {}

Texture::Texture(std::string path, int width, int height) : path_(std::move(path)), width_(width), height_(height) {}

std::shared_ptr<Texture> Texture::lazyPng(const std::string& path) {
  const auto size = readPngSize(path);
  return size ? std::make_shared<Texture>(path, size->width, size->height) : nullptr;
}

std::shared_ptr<Texture> Texture::load(std::string_view file) {
  auto image = Image::load(file);
  return image ? std::make_shared<Texture>(std::move(*image)) : nullptr;
}

Texture::~Texture() {
  if (!uploaded() || name_ == 0) return;
  Renderer::shared().flush();
  glDeleteTextures(1, &name_);
}

void Texture::prepare() {
  if (image_.empty()) image_ = Image::load(path_).value_or(Image{});
}

void Texture::paste(const Image& patch, int x, int y) {
  for (int row = 0; row < patch.height(); ++row) {
    std::ranges::copy(patch.pixels().subspan(static_cast<std::size_t>(row) * patch.width(), patch.width()),
                      &image_.at(x, y + row));
  }
  if (!uploaded()) return;
  Image pixels = patch;
  premultiply(pixels);
  glBindTexture(GL_TEXTURE_2D, name_);
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, pixels.width(), pixels.height(), GL_RGBA, GL_UNSIGNED_BYTE,
                  pixels.pixels().data());
}

unsigned Texture::glName() const {
  if (uploaded()) return name_;
  if (path_.empty()) {
    upload(image_);
  } else {
    upload(image_.empty() ? Image::load(path_).value_or(Image{}) : std::exchange(image_, {}));
  }
  return name_;
}

bool Texture::uploaded() const { return generation_ == currentGeneration(); }

// A failed picture counts as uploaded under name 0, so that it is tried and logged once, not every frame.
void Texture::upload(Image image) const {
  generation_ = currentGeneration();
  name_ = 0;
  if (image.empty()) return;
  premultiply(image);
  glGenTextures(1, &name_);
  glBindTexture(GL_TEXTURE_2D, name_);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, image.width(), image.height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
               image.pixels().data());
}

}  // namespace quenza
