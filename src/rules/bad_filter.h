// What players write. The banned-word list gives a verdict for input fields, and masks chat lines. All text is UTF-8.
#pragma once

#include <cstddef>
#include <set>
#include <string>
#include <string_view>

namespace quenza {

enum class BadChat { Clean, HasSpace, HasBannedWord, NotConvertible };

// The text as this game's own input would have it: one line without control characters, and no gap wide enough to make
// it look like two.
std::string readableLine(std::string_view text);

class cBadFilter {
 public:
  // Loads the game's list, unless words are loaded already.
  void init();
  void load(const std::string& path);

  // Compares the case as written.
  BadChat CheckBadChat(std::string_view text, bool refuseSpace) const;

  // Masks every banned word, whatever its case, and gives Clean unless the text is malformed or too long.
  // `out` is written only when a word was found, and gets fewer than `outSize` bytes.
  BadChat CheckBadChat(std::string_view text, std::string& out, size_t outSize, std::string_view mask) const;

 private:
  bool maskOneWord(std::u32string& text, std::u32string& lowerCase, char32_t mask) const;

  // So that a word is masked whole rather than a shorter one inside it.
  struct LongestFirst {
    bool operator()(const std::u32string& a, const std::u32string& b) const {
      return a.size() != b.size() ? a.size() > b.size() : a < b;
    }
  };

  std::set<std::u32string, LongestFirst> words_;
};

}  // namespace quenza
