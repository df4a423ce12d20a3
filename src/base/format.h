// printf-style formatting that is safe when the format comes from a data file: conversions are checked against the
// arguments, and a format that does not fit them is logged and shown as it stands.
#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace quenza {

using FormatArgument = std::variant<int32_t, uint32_t, int64_t, uint64_t, double, char, std::string_view>;

template <class T>
FormatArgument toFormatArgument(const T& value) {
  if constexpr (std::is_enum_v<T>) {
    return toFormatArgument(static_cast<std::underlying_type_t<T>>(value));
  } else if constexpr (std::is_same_v<T, char>) {
    return value;
  } else if constexpr (std::is_floating_point_v<T>) {
    return static_cast<double>(value);
  } else if constexpr (std::is_integral_v<T> && sizeof(T) > sizeof(int32_t)) {
    return static_cast<std::conditional_t<std::is_signed_v<T>, int64_t, uint64_t>>(value);
  } else if constexpr (std::is_integral_v<T>) {
    return static_cast<std::conditional_t<std::is_same_v<T, uint32_t>, uint32_t, int32_t>>(value);
  } else if constexpr (std::is_pointer_v<T>) {
    return std::string_view(value ? value : "");
  } else {
    return std::string_view(value);
  }
}

std::string formatArguments(std::string_view format, std::span<const FormatArgument> arguments);

// Spare arguments are ignored, and "%d" prints all bits of a 64-bit one.
template <class... Args>
std::string formatText(std::string_view format, const Args&... args) {
  const std::array<FormatArgument, sizeof...(Args)> arguments{toFormatArgument(args)...};
  return formatArguments(format, arguments);
}

}  // namespace quenza
