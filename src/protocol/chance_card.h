// The chance cards, by the number that messages and the card table give them.
#pragma once

#include <cstdint>

namespace quenza {

enum class ChanceCard : int32_t {
  None = 0,
  GoToIsland = 1,
  GoToWorldTour = 2,
  GoToOlympic = 3,
  GoToBonusGame = 4,
  RipOff = 5,  // the next toll costs double
  MoveReverse = 6,
  Escape = 7,
  GoToStart = 8,
  DoubleMove = 9,
  GoToTax = 10,
  Earthquake = 11,
  CityExchange = 12,
  SellOut = 13,
  Blackout = 14,
  YellowDust = 15,
  Shield = 16,
  Angel = 17,
  Epidemic = 18,
  AlienInvasion = 19,
  HalfToll = 20,
  CityTransfer = 21,
  Lottery = 22,
  Charity = 23,
  Birthday = 24,
  RepairBill = 25,
  FreePass = 26,
};

inline constexpr int kChanceCardCount = 27;  // with None

}  // namespace quenza
