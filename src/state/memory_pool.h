// One shared scratch buffer for short texts. Nothing in the client uses it: texts are built as std::string.
#pragma once

#include <array>
#include <memory>
#include <span>
#include <utility>

#include "base/shared.h"

namespace quenza {

class cMemoryPool : public Shared<cMemoryPool> {
 public:
  static constexpr size_t kBufferSize = 512;
  using Buffer = std::array<char, kBufferSize>;

  // Every user overwrites it.
  std::span<char, kBufferSize> getBuffer() { return *buffer_; }
  // Spare: puts another buffer, which must not be null, in its place and hands the old one to the caller.
  std::unique_ptr<Buffer> setBuffer(std::unique_ptr<Buffer> buffer) {
    return std::exchange(buffer_, std::move(buffer));
  }

 private:
  std::unique_ptr<Buffer> buffer_ = std::make_unique<Buffer>();
};

}  // namespace quenza
