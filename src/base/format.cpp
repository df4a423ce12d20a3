/*
 * Formats printf-style text through fmt after two passes over the format. One rewrites grouped
 * integers as strings and notes which arguments they use, so that the argument store can be filled
 * with comma-separated text in their place; the other refuses very wide fields. A format error
 * from either fmt or the width check ends in one handler, which logs it and returns the original
 * format.
 */
#include "base/format.h"

#include <fmt/args.h>
#include <fmt/printf.h>

#include <set>

#include "base/log.h"
#include "base/text.h"

namespace quenza {
namespace {

// Three digits of width are plenty; more would let a data file ask for gigabytes of padding.
constexpr size_t kMaxWidthDigits = 3;

bool asksForHugeField(std::string_view format) {
  constexpr std::string_view kDigits = "0123456789";
  for (size_t at = format.find('%'); at != format.npos;) {
    const size_t end = format.find_first_not_of("0123456789$#+- .*", at + 1);
    size_t run = 0;
    for (char c : format.substr(at + 1, end - at - 1)) {
      // Other characters restart the count, so width and precision are measured apart: "%999d"
      // passes and "%1000d" does not. A "*" is refused because its width would come from an
      // argument.
      run = kDigits.find(c) == kDigits.npos ? 0 : run + 1;
      if (c == '*' || run > kMaxWidthDigits) return true;
    }
    at = end == format.npos ? end : format.find('%', end + 1);
  }
  return false;
}

std::string withThousandsCommas(std::string number) {
  const int firstDigit = number.starts_with('-') ? 1 : 0;
  // "-1234567" gets commas at 5 and then 2, giving "-1,234,567". Stopping at the first digit keeps
  // "-123" from becoming "-,123".
  for (int at = static_cast<int>(number.size()) - 3; at > firstDigit; at -= 3) number.insert(at, ",");
  return number;
}

// fmt lacks printf's grouping flag, so each "%'d" becomes "%s", and each "%2$'d" a "%2$s". Returns the indices of their
// arguments.
std::set<size_t> takeGroupingFlags(std::string& format) {
  constexpr std::string_view kGrouped = "'d";
  std::set<size_t> grouped;
  // Index of the argument that the next unnumbered conversion takes. "%d of %'d" becomes "%d of
  // %s" and yields {1}; "%2$'d" also yields 1, as printf's numbers start at 1.
  size_t next = 0;
  for (size_t at = format.find('%'); at != format.npos; at = format.find('%', at + 2)) {
    const size_t afterNumber = format.find_first_not_of("0123456789", at + 1);
    const bool numbered = afterNumber > at + 1 && afterNumber < format.size() && format[afterNumber] == '$';
    const size_t flag = numbered ? afterNumber + 1 : at + 1;
    if (format.compare(flag, kGrouped.size(), kGrouped) == 0) {
      format.replace(flag, kGrouped.size(), "s");
      grouped.insert(numbered ? leadingInt(std::string_view(format).substr(at + 1)) - 1 : next);
    }
    // "%%" takes no argument, and the step of two in the loop keeps its second sign from being
    // read as a new conversion.
    if (!numbered && format[at + 1] != '%') ++next;
  }
  return grouped;
}

}  // namespace

std::string formatArguments(std::string_view format, std::span<const FormatArgument> arguments) {
  fmt::dynamic_format_arg_store<fmt::printf_context> store;
  std::string plain(format);
  const std::set<size_t> grouped = takeGroupingFlags(plain);
  try {
    for (size_t index = 0; index < arguments.size(); ++index) {
      const auto add = [&](auto value) {
        // The store copies a std::string, so the temporary text may go; a string_view argument
        // still refers to the caller's characters.
        grouped.contains(index) ? store.push_back(withThousandsCommas(fmt::sprintf("%d", value)))
                                : store.push_back(value);
      };
      std::visit(add, arguments[index]);
    }
    if (asksForHugeField(format)) throw fmt::format_error("field too wide");
    return fmt::vsprintf(fmt::string_view(plain), fmt::printf_args(store));
  } catch (const fmt::format_error& error) {
    logMissing("The format \"{}\" does not fit its {} arguments: {}", format, arguments.size(), error.what());
    return std::string(format);
  }
}

}  // namespace quenza
