// Nodes and actions count in seconds, sprite files in milliseconds.
#pragma once

#include <cmath>

namespace quenza {

constexpr float secondsOfFileTime(int milliseconds) { return static_cast<float>(milliseconds) / 1000; }

// Rounded, so that a length converted back and forth still reaches the last key frame.
inline unsigned fileTimeOfSeconds(float seconds) {
  return seconds > 0 ? static_cast<unsigned>(std::lround(seconds * 1000)) : 0;
}

}  // namespace quenza
