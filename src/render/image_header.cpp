/*
 * Finds a picture's width and height by walking only its header bytes. The leading signature
 * selects the format: a PNG has its size at a fixed place, while GIF and JPEG need a walk over the
 * blocks before the first frame. Each walk works on a view that shrinks from the front, and sizes
 * from all three formats pass through checkedSize.
 */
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
constexpr std::size_t kGifFlagsAt = 10;
constexpr std::size_t kGifHeaderLength = 13;

std::uint32_t bigEndian(Bytes bytes) {
  std::uint32_t value = 0;
  for (const std::uint8_t byte : bytes) value = value << 8 | byte;
  return value;
}

std::uint32_t littleEndian16(Bytes bytes) { return bytes[0] | bytes[1] << 8; }

std::optional<PixelSize> checkedSize(std::uint32_t width, std::uint32_t height) {
  // Compared while still unsigned, so a huge 32-bit value is turned down before the casts to int.
  if (std::min(width, height) == 0 || std::max(width, height) > Image::kMaxSide) return std::nullopt;
  return PixelSize{static_cast<int>(width), static_cast<int>(height)};
}

// Clamped to what is left, so a length that points past the end gives an empty view, which ends
// the walks.
Bytes skipped(Bytes bytes, std::size_t count) { return bytes.subspan(std::min(count, bytes.size())); }

// The low three bits double the shortest palette of two RGB colours: 0x80 gives 6 bytes, 0x87
// gives 6 << 7 = 768, or 256 colours.
std::size_t gifPaletteLength(std::uint8_t flags) {
  constexpr std::uint8_t kHasPalette = 0x80;
  constexpr std::uint8_t kDepthMask = 7;
  constexpr std::size_t kShortestPalette = 2 * 3;
  return (flags & kHasPalette) != 0 ? kShortestPalette << (flags & kDepthMask) : 0;
}

// The decoder goes by the first frame's own size, whatever the header says. Extensions may come before that frame:
// each is a mark, a kind, and counted pieces up to an empty one.
std::optional<PixelSize> gifSize(Bytes file) {
  constexpr std::uint8_t kExtensionMark = '!';
  constexpr std::uint8_t kFrameMark = ',';
  // The frame mark and two 16-bit offsets, left and top, come before the size: 1 + 2 + 2 = 5.
  constexpr std::size_t kFrameSizeAt = 5;
  Bytes rest = skipped(file, kGifHeaderLength + gifPaletteLength(file[kGifFlagsAt]));
  while (!rest.empty() && rest[0] == kExtensionMark) {
    rest = skipped(rest, 2);
    while (!rest.empty() && rest[0] != 0) rest = skipped(rest, 1 + rest[0]);
    rest = skipped(rest, 1);
  }
  if (rest.size() < kFrameSizeAt + 4 || rest[0] != kFrameMark) return std::nullopt;
  return checkedSize(littleEndian16(rest.subspan(kFrameSizeAt)), littleEndian16(rest.subspan(kFrameSizeAt + 2)));
}

// A JPEG file is a row of segments (0xFF, kind, length); the frame segment holds precision, height and width.
std::optional<PixelSize> jpegSize(Bytes segments) {
  constexpr std::uint8_t kMark = 0xFF;
  constexpr std::array<std::uint8_t, 5> kFrameKinds{0xC0, 0xC1, 0xC2, 0xC9, 0xCA};
  constexpr std::size_t kFrameLength = 9;
  // Nine bytes reach from the mark to the end of the width, so the subspans below stay in range.
  while (segments.size() >= kFrameLength && segments[0] == kMark) {
    if (std::ranges::count(kFrameKinds, segments[1]) != 0) {
      return checkedSize(bigEndian(segments.subspan(7, 2)), bigEndian(segments.subspan(5, 2)));
    }
    const bool padding = segments[1] == kMark;
    // The stored length counts its own two bytes but not the mark and kind: FF E0 00 10 takes 2 +
    // 16 = 18 bytes. A doubled 0xFF is padding and is stepped over one byte at a time.
    const std::size_t length = padding ? 1 : 2 + bigEndian(segments.subspan(2, 2));
    segments = skipped(segments, length);
  }
  return std::nullopt;
}

}  // namespace

std::optional<PixelSize> readImageSize(std::string_view file) {
  const Bytes bytes(reinterpret_cast<const std::uint8_t*>(file.data()), file.size());
  if (file.starts_with("\x89PNG") && bytes.size() >= kPngHeaderLength) {
    return checkedSize(bigEndian(bytes.subspan(kPngSizeAt, 4)), bigEndian(bytes.subspan(kPngSizeAt + 4, 4)));
  }
  if (file.starts_with("GIF8") && bytes.size() >= kGifHeaderLength) return gifSize(bytes);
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
