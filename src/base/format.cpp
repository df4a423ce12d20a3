#include "base/format.h"

#include <fmt/args.h>
#include <fmt/printf.h>

#include "base/log.h"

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
      run = kDigits.find(c) == kDigits.npos ? 0 : run + 1;
      if (c == '*' || run > kMaxWidthDigits) return true;
    }
    at = end == format.npos ? end : format.find('%', end + 1);
  }
  return false;
}

}  // namespace

std::string formatArguments(std::string_view format, std::span<const FormatArgument> arguments) {
  fmt::dynamic_format_arg_store<fmt::printf_context> store;
  for (const auto& argument : arguments) std::visit([&](auto value) { store.push_back(value); }, argument);
  try {
    if (asksForHugeField(format)) throw fmt::format_error("field too wide");
    return fmt::vsprintf(fmt::string_view(format), fmt::printf_args(store));
  } catch (const fmt::format_error& error) {
    logMissing("The format \"{}\" does not fit its {} arguments: {}", format, arguments.size(), error.what());
    return std::string(format);
  }
}

}  // namespace quenza
