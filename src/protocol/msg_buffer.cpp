/*
 * Lends out buffers from a pool per thread, which therefore needs no lock.
 */
#include "protocol/msg_buffer.h"

namespace quenza {

MutableBytes CBufferUnit::Prepare(std::size_t size) {
  // Asking a fresh unit for 20,000 bytes leaves it with 40,000.
  if (size > bytes_.size()) bytes_.resize(2 * size);
  return bytes_;
}

CMsgBuffer& CMsgBuffer::messagePool() {
  thread_local CMsgBuffer pool;
  return pool;
}

CMsgBuffer::Lease CMsgBuffer::GetFreeBuf() {
  for (std::size_t step = 0; step < kUnitCount; ++step) {
    const std::size_t index = (next_ + step) % kUnitCount;
    CBufferUnit& unit = units_[index];
    if (unit.inUse_) continue;
    unit.inUse_ = true;
    // May become 20; the modulo above wraps it to 0.
    next_ = index + 1;
    return Lease(&unit);
  }
  return nullptr;
}

}  // namespace quenza
