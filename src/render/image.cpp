#include "render/image.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <memory>
#include <mutex>

#include "base/files.h"
#include "base/log.h"
#include "render/image_header.h"

namespace quenza {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype([](SDL_Surface* surface) { SDL_FreeSurface(surface); })>;

// The decoders, and SDL's knowledge of the processor, set themselves up on first use, which is not safe on two threads
// at once. SDL would take the processor for one without vector instructions, and could then convert no sound.
void initDecoders() {
  static std::once_flag once;
  std::call_once(once, [] {
    SDL_SIMDGetAlignment();
    IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
  });
}

Surface decodeToRgba(std::string_view bytes) {
  initDecoders();
  Surface decoded(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), SDL_TRUE));
  if (!decoded || decoded->format->format == SDL_PIXELFORMAT_RGBA32) return decoded;
  return Surface(SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_RGBA32, 0));
}

}  // namespace

Image::Image(int width, int height, VxColorB fill)
    : width_(width), height_(height), pixels_(static_cast<std::size_t>(width) * height, fill) {}

std::optional<Image> Image::decode(std::string_view bytes, std::string_view name) {
  const Surface surface = readImageSize(bytes) ? decodeToRgba(bytes) : nullptr;
  if (!surface || std::min(surface->w, surface->h) <= 0 || std::max(surface->w, surface->h) > kMaxSide) {
    logError("Cannot decode the picture {}", name);
    return std::nullopt;
  }
  Image image(surface->w, surface->h);
  const auto* row = static_cast<const std::uint8_t*>(surface->pixels);
  for (int y = 0; y < image.height(); ++y, row += surface->pitch) {
    std::memcpy(&image.at(0, y), row, image.width() * sizeof(VxColorB));
  }
  return image;
}

std::optional<Image> Image::load(std::string_view file) {
  const auto bytes = VxFileUtils::GetFileData(file);
  if (!bytes) {
    logMissing("picture {}", file);
    return std::nullopt;
  }
  return decode(*bytes, file);
}

bool Image::savePng(const std::string& path) const {
  constexpr int kPixelBytes = sizeof(VxColorB);
  initDecoders();
  const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<VxColorB*>(pixels_.data()), width_, height_,
                                                           kPixelBytes * 8, width_ * kPixelBytes,
                                                           SDL_PIXELFORMAT_RGBA32));
  return surface && IMG_SavePNG(surface.get(), path.c_str()) == 0;
}

void Image::flipVertically() {
  for (int y = 0; y < height_ / 2; ++y) std::swap_ranges(&at(0, y), &at(0, y) + width_, &at(0, height_ - 1 - y));
}

}  // namespace quenza
