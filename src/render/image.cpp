/*
 * Turns encoded bytes into pixels and pixels into PNG files. The decoder is chosen by the leading
 * bytes, so a file's extension has no say.
 */
#include "render/image.h"

#include <png.h>

#include <algorithm>

#include "base/files.h"
#include "base/log.h"
#include "render/decoders.h"

namespace quenza {
namespace {

std::optional<Image> decodeAny(std::string_view bytes, int maxSide) {
  if (bytes.starts_with("\x89PNG")) return decodePng(bytes, maxSide);
  if (bytes.starts_with("\xFF\xD8")) return decodeJpeg(bytes, maxSide);
  if (bytes.starts_with("GIF8")) return decodeGif(bytes, maxSide);
  return std::nullopt;
}

}  // namespace

// The cast comes before the product, which is thus computed in size_t and not in int.
Image::Image(int width, int height, VxColorB fill)
    : width_(width), height_(height), pixels_(static_cast<std::size_t>(width) * height, fill) {}

std::optional<Image> Image::decode(std::string_view bytes, std::string_view name, int maxSide) {
  auto image = decodeAny(bytes, maxSide);
  if (!image) logError("The picture {} is damaged or too large", name);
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
  png_image header{};
  header.version = PNG_IMAGE_VERSION;
  header.width = width_;
  header.height = height_;
  header.format = PNG_FORMAT_RGBA;
  // The stride of 0 tells libpng that rows are packed without gaps, as they are in pixels_.
  return png_image_write_to_file(&header, path.c_str(), 0, pixels_.data(), 0, nullptr) != 0;
}

void Image::flipVertically() {
  // Swaps rows from both ends towards the middle. With a height of 5, rows 0 and 4, then 1 and 3
  // trade places, and row 2 stays.
  for (int y = 0; y < height_ / 2; ++y) std::swap_ranges(&at(0, y), &at(0, y) + width_, &at(0, height_ - 1 - y));
}

}  // namespace quenza
