/*
 * Both parsers walk the text once from left to right and look back at the last token to decide how
 * to treat the next: after "text", in either case, blanks are kept.
 */
#include "base/tokenizer.h"

#include "base/text.h"

namespace quenza {
namespace {

constexpr std::string_view kSeparators = "()=,\n<>";
constexpr size_t kPaddedGroup = 4;

bool expectsFreeText(const std::deque<VxString>& tokens) {
  return !tokens.empty() && equalsIgnoringCase(tokens.back(), "text");
}

}  // namespace

std::deque<VxString> scriptParser(std::string_view text, bool pad) {
  std::deque<VxString> tokens;
  for (size_t start, end = 0; (start = text.find_first_not_of(kSeparators, end)) != text.npos;) {
    const bool freeText = expectsFreeText(tokens);
    end = text.find_first_of(freeText ? "\n" : kSeparators, start);
    const std::string_view token = freeText ? text.substr(start, end - start) : trim(text.substr(start, end - start));
    if (pad && token == "0") {
      // Fills up the current group of four with empty tokens: after one token the size becomes 4.
      // After a full group of four it becomes 8, a whole empty group.
      tokens.resize((tokens.size() / kPaddedGroup + 1) * kPaddedGroup);
    } else {
      tokens.emplace_back(token);
    }
  }
  return tokens;
}

std::deque<VxString> scriptParserBySEPARATOR(std::string_view text, std::string_view separators) {
  std::deque<VxString> tokens;
  for (size_t start = 0; start < text.size();) {
    const size_t end = std::min(text.find_first_of(separators, start), text.size());
    const std::string_view token = text.substr(start, end - start);
    tokens.emplace_back(expectsFreeText(tokens) ? token : trim(token));
    // The loop stops at the text's size, so a separator at the very end adds no empty token.
    start = end + (text.substr(end).starts_with('\n') ? 2 : 1);
  }
  return tokens;
}

}  // namespace quenza
