// One-shot zlib compression into a buffer of the caller's.
#pragma once

#include <optional>

#include "protocol/wire_header.h"

namespace quenza {

// The number of bytes written; nothing when the source is bad or the result does not fit.
std::optional<std::size_t> UtilCompress(MutableBytes destination, Bytes source);
std::optional<std::size_t> UtilDecompress(MutableBytes destination, Bytes source);

}  // namespace quenza
