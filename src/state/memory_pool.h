// One shared scratch buffer for short texts, such as a control name that is built and used at once.
#pragma once

#include <array>
#include <span>

#include "base/shared.h"

namespace quenza {

class cMemoryPool : public Shared<cMemoryPool> {
 public:
  static constexpr size_t kBufferSize = 512;

  // Every user overwrites it.
  std::span<char, kBufferSize> getBuffer() { return buffer_; }

 private:
  std::array<char, kBufferSize> buffer_{};
};

}  // namespace quenza
