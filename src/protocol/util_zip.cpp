/*
 * Compresses and inflates whole buffers in one call each, through a helper that both directions
 * share.
 */
#include "protocol/util_zip.h"

#include <zlib.h>

namespace quenza {
namespace {

std::optional<std::size_t> runZlib(decltype(&compress) operation, MutableBytes destination, Bytes source) {
  // Goes in as the room in the destination and comes back as the bytes used.
  uLongf written = destination.size();
  if (operation(destination.data(), &written, source.data(), source.size()) != Z_OK) return std::nullopt;
  return written;
}

}  // namespace

std::optional<std::size_t> UtilCompress(MutableBytes destination, Bytes source) {
  return runZlib(compress, destination, source);
}

std::optional<std::size_t> UtilDecompress(MutableBytes destination, Bytes source) {
  return runZlib(uncompress, destination, source);
}

}  // namespace quenza
