#include "render/image_header.h"

#include <algorithm>
#include <array>
#include <fstream>
#include <string_view>

#include "render/image.h"

namespace quenza {
namespace {

using Bytes = std::span<const std::uint8_t>;

constexpr std::size_t kPngSizeAt = 16;
constexpr std::size_t kPngHeaderLength = kPngSizeAt + 8;
constexpr std::size_t kGifSizeAt = 6;
constexpr std::size_t kGifHeaderLength = kGifSizeAt + 4;

std::uint32_t bigEndian(Bytes bytes) {
  std::uint32_t value = 0;
  for (const std::uint8_t byte : bytes) value = value << 8 | byte;
  return value;
}

std::uint32_t littleEndian16(Bytes bytes) { return bytes[0] | bytes[1] << 8; }

std::optional<PixelSize> checkedSize(std::uint32_t width, std::uint32_t height) {
  if (std::min(width, height) == 0 || std::max(width, height) > Image::kMaxSide) return std::nullopt;
  return PixelSize{static_cast<int>(width), static_cast<int>(height)};
}

// A JPEG file is a row of segments (0xFF, kind, length); the frame segment holds precision, height and width.
std::optional<PixelSize> jpegSize(Bytes segments) {
  constexpr std::uint8_t kMark = 0xFF;
  constexpr std::array<std::uint8_t, 5> kFrameKinds{0xC0, 0xC1, 0xC2, 0xC9, 0xCA};
  constexpr std::size_t kFrameLength = 9;
  while (segments.size() >= kFrameLength && segments[0] == kMark) {
    if (std::ranges::count(kFrameKinds, segments[1]) != 0) {
      return checkedSize(bigEndian(segments.subspan(7, 2)), bigEndian(segments.subspan(5, 2)));
    }
    const bool padding = segments[1] == kMark;
    const std::size_t length = padding ? 1 : 2 + bigEndian(segments.subspan(2, 2));
    segments = segments.subspan(std::min(length, segments.size()));
  }
  return std::nullopt;
}

}  // namespace

std::optional<PixelSize> readImageSize(std::string_view file) {
  const Bytes bytes(reinterpret_cast<const std::uint8_t*>(file.data()), file.size());
  if (file.starts_with("\x89PNG") && bytes.size() >= kPngHeaderLength) {
    return checkedSize(bigEndian(bytes.subspan(kPngSizeAt, 4)), bigEndian(bytes.subspan(kPngSizeAt + 4, 4)));
  }
  if (file.starts_with("GIF8") && bytes.size() >= kGifHeaderLength) {
    return checkedSize(littleEndian16(bytes.subspan(kGifSizeAt)), littleEndian16(bytes.subspan(kGifSizeAt + 2)));
  }
  if (file.starts_with("\xFF\xD8")) return jpegSize(bytes.subspan(2));
  return std::nullopt;
}

std::optional<PixelSize> readPngSize(const std::string& path) {
  std::string header(kPngHeaderLength, '\0');
  std::ifstream file(path, std::ios::binary);
  if (!file.read(header.data(), kPngHeaderLength)) return std::nullopt;
  return readImageSize(header);
}

}  // namespace quenza
