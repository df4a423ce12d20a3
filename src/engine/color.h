// The tint of a node. Opacity is kept apart from it.
#pragma once

#include <cstdint>

namespace quenza {

struct Color3 {
  uint8_t r = 255;
  uint8_t g = 255;
  uint8_t b = 255;

  bool operator==(const Color3&) const = default;
};

inline constexpr Color3 kNoTint{255, 255, 255};
inline constexpr uint8_t kOpaque = 255;

}  // namespace quenza
