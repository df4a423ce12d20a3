// Numbers and amounts of money as the screens write them.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace quenza {

using MoneyUnits = std::array<std::string, 5>;  // for the second to the sixth group of digits

const MoneyUnits& unitLetters();

// `pad` is put in front once for each digit that is lacking to `minWidth`.
std::string paddedNumber(int64_t value, int minWidth, std::string_view pad);

// As paddedNumber, with a comma between groups of three: 1,234,567.
std::string groupedNumber(int64_t value, int minWidth, std::string_view pad);

// The leading group, one decimal and a unit letter: 12.3M. Plain digits when no letter fits.
std::string shortMoney(int64_t value, int groupDigits);

// The leading group of four, its unit and up to four further digits: 1234万56.
std::string myriadMoney(int64_t value, int decimals, const MoneyUnits& units);

}  // namespace quenza
