#include "protocol/stream_buf.h"

#include <algorithm>

namespace quenza {

CStreamBuf::CStreamBuf(std::size_t capacity)
    : bytes_(std::make_unique_for_overwrite<std::uint8_t[]>(capacity)), capacity_(capacity) {}

bool CStreamBuf::AddData(Bytes bytes) {
  const MutableBytes room = freeSpace();
  if (bytes.size() > room.size()) return false;
  std::copy_n(bytes.data(), bytes.size(), room.data());
  AddUsedSize(bytes.size());
  return true;
}

MutableBytes CStreamBuf::freeSpace() {
  if (begin_ > 0) {
    std::memmove(bytes_.get(), bytes_.get() + begin_, end_ - begin_);
    end_ -= begin_;
    begin_ = 0;
  }
  return {bytes_.get() + end_, capacity_ - end_};
}

void CStreamBuf::AddUsedSize(std::size_t size) { end_ += std::min(size, capacity_ - end_); }

void CStreamBuf::DelData(std::size_t size) { begin_ += std::min(size, end_ - begin_); }

}  // namespace quenza
