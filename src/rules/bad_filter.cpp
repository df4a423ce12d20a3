/*
 * Tidies and checks what players write against a set of banned words. Text is decoded to whole
 * characters first, so searching and masking never split a UTF-8 sequence. Words must be loaded
 * before a check can find any; one check then only gives a verdict, while the other masks the hits
 * one at a time until none is left.
 */
#include "rules/bad_filter.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "base/text.h"
#include "rules/field_reader.h"
#include "rules/table_file.h"

namespace quenza {
namespace {

constexpr auto kWordListPath = "Data/Badfilter.dat";
constexpr size_t kMaxCharacters = 256;
constexpr size_t kMaxWordBytes = 255;
constexpr char32_t kChatMask = U'*';

// Gives nothing for text that cannot be converted or has more than 256 characters; exactly 256
// still pass.
std::optional<std::u32string> toCharacters(std::string_view text) {
  if (!VxStringConvert::Utf8ToUtf16(text)) return std::nullopt;
  auto characters = utf8Decode(text);
  return characters.size() <= kMaxCharacters ? std::optional(std::move(characters)) : std::nullopt;
}

// Line ends, marks that reverse the text, and every kind of blank.
bool isGap(char32_t c) {
  return c <= U' ' || (c >= 0x7F && c <= 0xA0) || (c >= 0x2000 && c <= 0x200F) || (c >= 0x2028 && c <= 0x202F) ||
         (c >= 0x205F && c <= 0x206F) || c == 0x3000 || c == 0x3164 || c == 0xFEFF;
}

// Masking such a word, or an empty one, would change nothing, and so never end.
bool isAllMask(const std::u32string& word, char32_t mask) { return word.find_first_not_of(mask) == word.npos; }

}  // namespace

std::string readableLine(std::string_view text) {
  std::u32string line;
  bool gap = false;
  for (const char32_t c : utf8Decode(text)) {
    if (isGap(c)) {
      // A gap is only noted here and written when a further character follows, so blanks at either
      // end vanish: "  a   b " becomes "a b".
      gap = !line.empty();
      continue;
    }
    if (std::exchange(gap, false)) line += U' ';
    line += c;
  }
  return utf8Encode(line);
}

void cBadFilter::init() {
  if (words_.empty()) load(kWordListPath);
}

void cBadFilter::load(const std::string& path) {
  // An unreadable file counts as an empty one and adds no words.
  const std::string file = readTableFile(path).value_or("");
  // Reading stops at the first failure, but words read before it stay in the set.
  for (FieldReader in(file, kMaxWordBytes); !in.atEnd() && !in.failed();) {
    const auto word = toCharacters(in.text());
    if (word && !isAllMask(*word, kChatMask)) words_.insert(*word);
  }
}

BadChat cBadFilter::CheckBadChat(std::string_view text, bool refuseSpace) const {
  const auto characters = toCharacters(text);
  if (!characters) return BadChat::NotConvertible;
  const auto occurs = [&](const std::u32string& word) { return characters->find(word) != word.npos; };
  // Tested before the words, so text with both a space and a banned word gives HasSpace.
  if (refuseSpace && occurs(U" ")) return BadChat::HasSpace;
  return std::any_of(words_.begin(), words_.end(), occurs) ? BadChat::HasBannedWord : BadChat::Clean;
}

BadChat cBadFilter::CheckBadChat(std::string_view text, std::string& out, size_t outSize, std::string_view mask) const {
  auto masked = toCharacters(text);
  const auto maskCharacters = toCharacters(mask);
  if (!masked || !maskCharacters || maskCharacters->empty()) return BadChat::NotConvertible;

  // Searched in place of the original, which keeps its case in the output. The same index must
  // mean the same character in both strings.
  auto lowerCase = utf8Decode(toLower(text));
  bool found = false;
  while (maskOneWord(*masked, lowerCase, maskCharacters->front())) found = true;
  // One byte of outSize is held back: a size of 10 allows at most 9 bytes.
  if (found && outSize > 0) out = utf8CutBytes(utf8Encode(*masked), outSize - 1);
  return BadChat::Clean;
}

bool cBadFilter::maskOneWord(std::u32string& text, std::u32string& lowerCase, char32_t mask) const {
  for (const std::u32string& word : words_) {
    const size_t at = lowerCase.find(word);
    if (at == lowerCase.npos || isAllMask(word, mask)) continue;
    // Both copies get a mask of the word's own length, so positions stay aligned: with "bad" and
    // '*', "Bad dog" becomes "*** dog". Each pass removes at least one character that is not the
    // mask, so the caller's loop ends.
    text.replace(at, word.size(), word.size(), mask);
    lowerCase.replace(at, word.size(), word.size(), mask);
    return true;
  }
  return false;
}

}  // namespace quenza
