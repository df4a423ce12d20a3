// The picture formats. The bytes may come from a stranger: a decoder takes no memory for sides above `maxSide`, and
// reads no parts of a file that the picture does not need.
#pragma once

#include <optional>
#include <string_view>

#include "render/image.h"

namespace quenza {

std::optional<Image> decodePng(std::string_view file, int maxSide);
std::optional<Image> decodeJpeg(std::string_view file, int maxSide);
// The first frame, in its own size.
std::optional<Image> decodeGif(std::string_view file, int maxSide);

}  // namespace quenza
