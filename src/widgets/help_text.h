// Cuts a help text into its runs of plain text and its [bracketed] words, line by line.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace quenza {

struct HelpElement {
  bool isButton = false;
  int line = 0;
  std::string text;  // a button's includes its brackets

  bool operator==(const HelpElement&) const = default;
};

// A backslash and an "n" also break the line. A bracket without a partner on its line is plain text.
std::vector<HelpElement> parseHelpText(std::string_view text);

}  // namespace quenza
