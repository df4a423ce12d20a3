#pragma once

namespace quenza {

// Base of a popup that is still open when the player comes back to its screen. All others close as it is left.
class StaysOpen {
 public:
  virtual ~StaysOpen() = default;
};

}  // namespace quenza
