// Reads the files whose records vary in length: little-endian numbers, and texts with their length in front.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace quenza {

// Once a field does not fit, it and every later one are empty.
class FieldReader {
 public:
  FieldReader(std::string_view bytes, size_t maxTextBytes) : rest_(bytes), maxTextBytes_(maxTextBytes) {}

  bool atEnd() const { return rest_.empty(); }
  bool failed() const { return failed_; }

  int32_t number() {
    int32_t value = 0;
    take(sizeof value).copy(reinterpret_cast<char*>(&value), sizeof value);
    return value;
  }

  // Up to its first NUL.
  std::string text() {
    const auto length = static_cast<uint32_t>(number());
    failed_ |= length > maxTextBytes_;
    const std::string_view bytes = take(length);
    return std::string(bytes.substr(0, bytes.find('\0')));
  }

 private:
  std::string_view take(size_t count) {
    failed_ |= count > rest_.size();
    if (failed_) return {};
    const std::string_view bytes = rest_.substr(0, count);
    rest_.remove_prefix(count);
    return bytes;
  }

  std::string_view rest_;
  size_t maxTextBytes_;
  bool failed_ = false;
};

}  // namespace quenza
