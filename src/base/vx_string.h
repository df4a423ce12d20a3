// The program's string: a standard byte string, UTF-8 by convention, with a few extra operations.
#pragma once

#include <string>
#include <string_view>

#include "base/format.h"

namespace quenza {

class VxString : public std::string {
 public:
  // What one call of Format or AppendFormat produces at most.
  static constexpr size_t kMaxFormattedBytes = 510;

  using std::string::string;
  VxString() = default;
  VxString(const char* text) : std::string(text ? text : "") {}
  VxString(std::string text) : std::string(std::move(text)) {}
  VxString(std::string_view text) : std::string(text) {}

  // `count` bytes from `start`, or all the rest for -1. Throws std::out_of_range when start is past the end.
  VxString Mid(int start, int count = -1) const;

  template <class... Args>
  VxString& Format(std::string_view format, const Args&... args) {
    return *this = cutToLimit(formatText(format, args...));
  }

  template <class... Args>
  VxString& AppendFormat(std::string_view format, const Args&... args) {
    append(cutToLimit(formatText(format, args...)));
    return *this;
  }

  // Replaces every occurrence and returns how many there were.
  int Replace(std::string_view pattern, std::string_view replacement);
  void MakeLower();

 private:
  static std::string cutToLimit(std::string_view text);
};

}  // namespace quenza

template <>
struct std::hash<quenza::VxString> : std::hash<std::string> {};
