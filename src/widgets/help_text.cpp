/*
 * Splits the text into lines and each line into plain and bracketed runs, which keep the order of
 * the text.
 */
#include "widgets/help_text.h"

#include "base/text.h"
#include "base/vx_string.h"

namespace quenza {
namespace {

void parseLine(std::string_view rest, int line, std::vector<HelpElement>& elements) {
  const auto take = [&](std::size_t length, bool isButton) {
    // Empty runs are dropped, so a blank line yields no element but still uses up its line number.
    if (length > 0) elements.push_back({isButton, line, std::string(rest.substr(0, length))});
    rest.remove_prefix(length);
  };
  // Looks for the first "]" behind the first "["; without a "[" the search starts at npos and ends
  // the loop.
  for (std::size_t close = 0; (close = rest.find(']', rest.find('['))) != std::string_view::npos;) {
    // The nearest "[" before the "]" wins: "a [b [c] d" becomes "a [b ", "[c]" and " d".
    const std::size_t open = rest.rfind('[', close);
    take(open, false);
    take(close - open + 1, true);
  }
  take(rest.size(), false);
}

}  // namespace

std::vector<HelpElement> parseHelpText(std::string_view text) {
  VxString cleaned(text);
  cleaned.Replace("\\n", "\n");
  std::erase(cleaned, '\r');

  std::vector<HelpElement> elements;
  int line = 0;
  for (const std::string_view content : split(cleaned, '\n')) parseLine(content, line++, elements);
  return elements;
}

}  // namespace quenza
