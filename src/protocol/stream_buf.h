// A byte queue of fixed capacity whose content is always contiguous, as send and receive calls need it.
#pragma once

#include <memory>

#include "protocol/wire_header.h"

namespace quenza {

class CStreamBuf {
 public:
  explicit CStreamBuf(std::size_t capacity);

  // False, and nothing is added, when the bytes do not fit.
  bool AddData(Bytes bytes);
  // Room for a receive call, after which AddUsedSize counts what it wrote. Moves the content.
  MutableBytes freeSpace();
  void AddUsedSize(std::size_t size);
  // The removed bytes stay readable until the next addition.
  void DelData(std::size_t size);

  Bytes data() const { return {bytes_.get() + begin_, end_ - begin_}; }
  bool empty() const { return begin_ == end_; }
  void clear() { begin_ = end_ = 0; }

  // Spare operations, which the game does not use.
  // Adds the bytes masked; Data_Decode unmasks the whole content in place.
  bool AddData_Encode(Bytes bytes);
  void Data_Decode();
  // Both copy from the front as much as fits and return that number. GetData also removes it.
  std::size_t PeekData(MutableBytes destination) const;
  std::size_t GetData(MutableBytes destination);

 private:
  void toggleMask(std::size_t from);

  std::unique_ptr<std::uint8_t[]> bytes_;
  std::size_t capacity_;
  std::size_t begin_ = 0;
  std::size_t end_ = 0;
};

}  // namespace quenza
