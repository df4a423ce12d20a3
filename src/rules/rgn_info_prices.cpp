/*
 * Works out a square's toll, build, sale and takeover figures from its prices and from what the
 * state marks as built. Each figure is a sum over the built kinds; a toll then passes through the
 * resort factor and the state's multipliers, while build prices are discounted kind by kind.
 * Fractions are cut off, not rounded. A square that does not exist gives 0 and leaves the output
 * parameters untouched.
 */
#include <algorithm>

#include "rules/rgn_info.h"

namespace quenza {
namespace {

constexpr int kMaxOlympicCount = 4;
constexpr int kMaxResortFactor = 100;  // keeps a damaged table from overflowing the toll

int64_t sumOfBuilt(const stRGN_INFO& square, const stSTRUCT_INFO& state, int64_t (*figure)(StructPrices)) {
  int64_t sum = 0;
  for (const auto kind : kPropertyKinds) {
    if (IsStructBuild(state, kind)) sum += figure(square.prices(kind));
  }
  return sum;
}

// The cut falls on the reduced price: 999 at a rate of 0.25 is 749.25 and becomes 749. A rate of 0
// skips the trip through double, so the price comes back exactly.
int64_t discounted(int64_t price, double rate) {
  const auto full = static_cast<double>(price);
  return rate == 0.0 ? price : static_cast<int64_t>(full - full * rate);
}

}  // namespace

// The percentage counts in whole multiples only: 250 doubles the toll.
int64_t CRgnInfo::resortFactor(SquareType type, int resortLevel) const {
  // Level 0 gives factor 0, so a resort without a level earns no toll. Levels past the end of the
  // table use its last entry.
  if (resortLevel <= 0) return 0;
  const auto& percents = type == SquareType::Tourist ? tourPercents_ : beachPercents_;
  return std::clamp(percents[std::min<size_t>(resortLevel, percents.size()) - 1] / 100, 0, kMaxResortFactor);
}

int64_t CRgnInfo::GetRealTollPrice(int mapKind, int grade, int index, const stSTRUCT_INFO& state) const {
  const auto* row = square(mapKind, grade, index);
  if (row == nullptr) return 0;
  int64_t toll = sumOfBuilt(*row, state, [](StructPrices prices) { return prices.toll; });
  if (isTouristSquare(row->type)) toll *= resortFactor(row->type, state.resortLevel);
  return GetOptionTollMoney(toll, state);
}

// Olympics add while the doublers multiply: 2 olympics with a festival give (1 + 2) * 2 = 6, and
// the highest is (1 + 4) * 8 = 40.
float CRgnInfo::GetOptionTollMoneyMutil(const stSTRUCT_INFO& state) {
  auto multiplier = static_cast<float>(1 + std::min<int>(state.olympicCount, kMaxOlympicCount));
  for (const uint8_t doubler : {state.monopoly, state.festival, state.tollDoubler}) {
    if (doubler != 0) multiplier *= 2;
  }
  return multiplier;
}

int64_t CRgnInfo::GetOptionTollMoney(int64_t money, const stSTRUCT_INFO& state) {
  if (state.blackout != 0) return 0;
  double multiplier = GetOptionTollMoneyMutil(state);
  // Sickness and yellow dust together still halve only once.
  if (state.sickness != 0 || state.yellowDust != 0) multiplier *= 0.5;
  return static_cast<int64_t>(static_cast<double>(money) * multiplier);
}

int64_t CRgnInfo::GetRealConPrice(int mapKind, int grade, int index, const stSTRUCT_INFO& state, int64_t* saving,
                                  double discountRate, bool firstOnly) const {
  const auto* row = square(mapKind, grade, index);
  if (row == nullptr) return 0;
  int64_t sum = 0;
  for (const auto kind : kPropertyKinds) {
    if (!IsStructBuild(state, kind)) continue;
    const int64_t full = row->prices(kind).build;
    const int64_t price = discounted(full, discountRate);
    // Taken from the already cut price, so price and saving add up to the full price exactly.
    if (saving != nullptr) *saving += full - price;
    sum += price;
    if (firstOnly) break;
  }
  return sum;
}

int64_t CRgnInfo::GetRealSellPrice(int mapKind, int grade, int index, const stSTRUCT_INFO& state, int64_t* extraOut,
                                   double discountRate, double buildRatio) const {
  const auto* row = square(mapKind, grade, index);
  if (row == nullptr) return 0;
  const int64_t buildPrice = GetRealConPrice(mapKind, grade, index, state, nullptr, discountRate);
  // With a build price of 1000, a discount of 0.25 and a ratio of 0.5, extra is 750 * 0.5 = 375.
  const auto extra = static_cast<int64_t>(static_cast<double>(buildPrice) * buildRatio);
  if (extraOut != nullptr) *extraOut = extra;
  return sumOfBuilt(*row, state, [](StructPrices prices) { return prices.sale; }) + extra;
}

int64_t CRgnInfo::GetRealTakePrice(int mapKind, int grade, int index, const stSTRUCT_INFO& state) const {
  const auto* row = square(mapKind, grade, index);
  return row ? sumOfBuilt(*row, state, [](StructPrices prices) { return prices.takeOver; }) : 0;
}

}  // namespace quenza
