// Reusable buffers, so that an ordinary message is built without allocating.
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "protocol/wire_header.h"

namespace quenza {

// A buffer that grows on demand and never shrinks.
class CBufferUnit {
 public:
  static constexpr std::size_t kInitialSize = 16'000;

  // The whole buffer, of at least `size` bytes. Growing keeps the content but moves it.
  MutableBytes Prepare(std::size_t size);
  MutableBytes bytes() { return bytes_; }

 private:
  friend class CMsgBuffer;

  std::vector<std::uint8_t> bytes_ = std::vector<std::uint8_t>(kInitialSize);
  bool inUse_ = false;
};

class CMsgBuffer {
  struct GiveBack {
    void operator()(CBufferUnit* unit) const { unit->inUse_ = false; }
  };

 public:
  static constexpr std::size_t kUnitCount = 20;
  using Lease = std::unique_ptr<CBufferUnit, GiveBack>;

  // The calling thread's pool.
  static CMsgBuffer& messagePool();

  // The next free unit in rotation; null when all are out.
  Lease GetFreeBuf();

 private:
  std::array<CBufferUnit, kUnitCount> units_;
  std::size_t next_ = 0;
};

}  // namespace quenza
