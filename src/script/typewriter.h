// Reveals a message a little at a time.
#pragma once

#include <string>
#include <string_view>

#include "base/text.h"

namespace quenza {

// Holds the whole text and the length in bytes of the part on show.
class Typewriter {
 public:
  static constexpr size_t kMaxBytes = 259;
  static constexpr size_t kCharactersPerStep = 2;

  Typewriter() = default;
  explicit Typewriter(std::string_view text) : text_(utf8CutBytes(text, kMaxBytes)) {}

  // Counts characters but advances by their bytes, so no UTF-8 character is split: "aéb" shows 3
  // bytes, then all 4. At the end it adds nothing.
  void step() { shownBytes_ += utf8Left(std::string_view(text_).substr(shownBytes_), kCharactersPerStep).size(); }
  std::string_view shown() const { return std::string_view(text_).substr(0, shownBytes_); }
  bool isComplete() const { return shownBytes_ == text_.size(); }

 private:
  std::string text_;
  size_t shownBytes_ = 0;
};

}  // namespace quenza
