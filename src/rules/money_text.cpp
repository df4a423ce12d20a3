/*
 * Writes signed 64-bit amounts as text, either padded and grouped with commas or cut down to a
 * leading group with its unit. The work is done on the bare digits and the sign is added
 * separately, so it does not count towards a width. The short forms cut digits off and do not
 * round.
 */
#include "rules/money_text.h"

#include <algorithm>
#include <cstddef>

namespace quenza {
namespace {

constexpr size_t kCommaGroup = 3;
constexpr int kMyriadGroup = 4;

std::string signOf(int64_t value) { return value < 0 ? "-" : ""; }

std::string digitsOf(int64_t value) {
  const auto bits = static_cast<uint64_t>(value);
  // Negating as unsigned also holds for the lowest int64_t, whose magnitude does not fit into a
  // positive int64_t.
  return std::to_string(value < 0 ? 0 - bits : bits);
}

std::string paddedDigits(int64_t value, int minWidth, std::string_view pad) {
  const std::string digits = digitsOf(value);
  std::string padding;
  for (auto width = std::ssize(digits); width < minWidth; ++width) padding += pad;
  return padding + digits;
}

struct Groups {
  std::string head;
  std::string unit;  // empty when the head is all there is
  std::string rest;
};

Groups splitLeadingGroup(int64_t value, int groupDigits, const MoneyUnits& units) {
  const std::string digits = digitsOf(value);
  const size_t lowerGroups = groupDigits > 0 ? (digits.size() - 1) / groupDigits : 0;
  if (lowerGroups == 0 || lowerGroups > units.size()) return {signOf(value) + digits, "", ""};
  // With groups of three, 12345678 has two lower groups, so the head is 12, the unit is units[1]
  // and the rest is 345678.
  const size_t headLength = digits.size() - lowerGroups * groupDigits;
  return {signOf(value) + digits.substr(0, headLength), units[lowerGroups - 1], digits.substr(headLength)};
}

// The first `count` digits, or nothing when they are all zero.
std::string significantPrefix(const std::string& digits, size_t count) {
  // Leading zeros stay when another digit follows, since 05 behind a unit means something else
  // than 5.
  const std::string prefix = digits.substr(0, count);
  return prefix.find_first_not_of('0') == prefix.npos ? "" : prefix;
}

}  // namespace

const MoneyUnits& unitLetters() {
  static const MoneyUnits letters{"K", "M", "B", "T", "Q"};
  return letters;
}

std::string paddedNumber(int64_t value, int minWidth, std::string_view pad) {
  return signOf(value) + paddedDigits(value, minWidth, pad);
}

std::string groupedNumber(int64_t value, int minWidth, std::string_view pad) {
  std::string digits = paddedDigits(value, minWidth, pad);
  // Working from the right keeps the places still to come unmoved: 1234567 becomes 1234,567 and
  // then 1,234,567. The padding is already in and gets commas too.
  for (size_t end = digits.size(); end > kCommaGroup; end -= kCommaGroup) digits.insert(end - kCommaGroup, ",");
  return signOf(value) + digits;
}

std::string shortMoney(int64_t value, int groupDigits) {
  const auto [head, unit, rest] = splitLeadingGroup(value, groupDigits, unitLetters());
  const std::string decimal = significantPrefix(rest, 1);
  return head + (decimal.empty() ? "" : ".") + decimal + unit;
}

std::string myriadMoney(int64_t value, int decimals, const MoneyUnits& units) {
  const auto [head, unit, rest] = splitLeadingGroup(value, kMyriadGroup, units);
  return head + unit + significantPrefix(rest, std::clamp(decimals, 0, kMyriadGroup));
}

}  // namespace quenza
