// Reads how large a picture is without decoding it, so that a small file cannot claim gigabytes of memory.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace quenza {

struct PixelSize {
  int width = 0;
  int height = 0;
};

// Of a PNG, JPEG or GIF picture; empty for anything else, and for sides of 0 or above Image::kMaxSide.
std::optional<PixelSize> readImageSize(std::string_view file);
std::optional<PixelSize> readPngSize(const std::string& path);

}  // namespace quenza
