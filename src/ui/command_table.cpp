/*
 * Compares a command with a pattern piece by piece: the text before the number, the number, then
 * the text after it.
 */
#include "ui/command_table.h"

#include <charconv>

#include "base/text.h"

namespace quenza {

std::optional<int> matchCommand(std::string_view pattern, std::string_view command) {
  constexpr std::string_view kNumberMark = "%d";
  const size_t mark = pattern.find(kNumberMark);
  // A command shorter than this part fails here, so the pointer to the number below stays within
  // the command.
  if (!equalsIgnoringCase(pattern.substr(0, mark), command.substr(0, mark))) return std::nullopt;
  if (mark == std::string_view::npos) return 0;

  int number = 0;
  const char* end = command.data() + command.size();
  const auto [rest, error] = std::from_chars(command.data() + mark, end, number);
  // The tail must match to its end: for "slot%d", "slot12" gives 12, but "slot12a" and "slot" give
  // nothing.
  if (error != std::errc() || !equalsIgnoringCase(pattern.substr(mark + kNumberMark.size()), {rest, end})) {
    return std::nullopt;
  }
  return number;
}

}  // namespace quenza
