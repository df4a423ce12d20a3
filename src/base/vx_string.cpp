/*
 * Adds cutting, replacing and lower-casing by bytes to the standard string.
 */
#include "base/vx_string.h"

#include "base/text.h"

namespace quenza {

VxString VxString::Mid(int start, int count) const {
  // Returns before substr looks at start, so an empty request does not throw even when start is
  // past the end.
  if (count == 0 || count < -1) return {};
  return substr(start, count == -1 ? npos : count);
}

int VxString::Replace(std::string_view pattern, std::string_view replacement) {
  if (pattern.empty()) return 0;
  std::string result;
  size_t done = 0;
  int count = 0;
  for (size_t at = find(pattern); at != npos; at = find(pattern, done), ++count) {
    // The search resumes behind the match in the old text, so a replacement that contains the
    // pattern is not replaced again.
    result.append(*this, done, at - done).append(replacement);
    done = at + pattern.size();
  }
  assign(result.append(*this, done));
  return count;
}

void VxString::MakeLower() { assign(toLower(*this)); }

std::string VxString::cutToLimit(std::string_view text) { return std::string(utf8CutBytes(text, kMaxFormattedBytes)); }

}  // namespace quenza
