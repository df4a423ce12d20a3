/*
 * Keeps queued bytes in one fixed allocation, between the offsets begin_ and end_. Adding appends
 * at end_ and removing only advances begin_; the gap this leaves at the front is closed when room
 * is next asked for. A receive therefore goes in three steps: take freeSpace(), write into it,
 * then report the count to AddUsedSize(). The masking and copying operations work on the same two
 * offsets.
 */
#include "protocol/stream_buf.h"

#include <algorithm>

namespace quenza {

// The memory starts uninitialised, which is fine as long as only bytes between begin_ and end_ are
// read.
CStreamBuf::CStreamBuf(std::size_t capacity)
    : bytes_(std::make_unique_for_overwrite<std::uint8_t[]>(capacity)), capacity_(capacity) {}

bool CStreamBuf::AddData(Bytes bytes) {
  // Moves the content to the front even if the bytes then turn out not to fit, so earlier views
  // from data() no longer match after a refusal either.
  const MutableBytes room = freeSpace();
  if (bytes.size() > room.size()) return false;
  std::copy_n(bytes.data(), bytes.size(), room.data());
  AddUsedSize(bytes.size());
  return true;
}

MutableBytes CStreamBuf::freeSpace() {
  if (begin_ > 0) {
    // Source and target may overlap, which memmove allows and memcpy does not. With capacity 10,
    // begin_ 4 and end_ 9, five bytes move to the front and the room grows from 1 to 5.
    std::memmove(bytes_.get(), bytes_.get() + begin_, end_ - begin_);
    end_ -= begin_;
    begin_ = 0;
  }
  return {bytes_.get() + end_, capacity_ - end_};
}

// Limited to the capacity, so end_ cannot run past the allocation.
void CStreamBuf::AddUsedSize(std::size_t size) { end_ += std::min(size, capacity_ - end_); }

void CStreamBuf::DelData(std::size_t size) { begin_ += std::min(size, end_ - begin_); }

// Spare operations.

bool CStreamBuf::AddData_Encode(Bytes bytes) {
  if (!AddData(bytes)) return false;
  // The start is worked out after AddData, which may have shifted the content; an end_ remembered
  // from before could point elsewhere.
  toggleMask(end_ - bytes.size());
  return true;
}

void CStreamBuf::Data_Decode() { toggleMask(begin_); }

// XOR undoes itself, so one routine masks and unmasks: 0x41 becomes 0x1b, and 0x1b becomes 0x41
// again. Running it twice over the same bytes cancels out.
void CStreamBuf::toggleMask(std::size_t from) {
  constexpr std::uint8_t kMask = 0x5a;
  for (std::size_t at = from; at < end_; ++at) bytes_[at] ^= kMask;
}

std::size_t CStreamBuf::PeekData(MutableBytes destination) const {
  const std::size_t size = std::min(destination.size(), data().size());
  std::copy_n(data().data(), size, destination.data());
  return size;
}

std::size_t CStreamBuf::GetData(MutableBytes destination) {
  const std::size_t size = PeekData(destination);
  DelData(size);
  return size;
}

}  // namespace quenza
