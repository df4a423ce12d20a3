// Every change of money in a game, and the questions that come with owing it.
#pragma once

#include "protocol/seat_state.h"

namespace quenza {

// In place of a seat on either side of a movement.
inline constexpr int kBankSeat = -1;

enum class MoneyMoveKind : std::int32_t {
  Silent = 0,  // the balances change without an effect
  Payment = 1,
  Toll = 2,
  Tax = 3,  // on the space map it flies into the pot
  Transfer = 4,
  Gain = 5,  // on the space map it flies out of the pot
  Penalty = 6,
};

enum class MoneyStateKind : std::int32_t { Update = 0, Salary = 1 };

#pragma pack(push, 1)

struct SScPlayMoneyState {
  static constexpr auto kId = MessageId::MoneyMovement;
  std::int32_t payer{};
  WireAmount payerCash{};  // both balances are those after the movement
  std::int32_t payee{};
  WireAmount payeeCash{};
  WireAmount amount{};
  MoneyMoveKind kind{};
  float delaySeconds{};
  std::int32_t luckySkillId{};
  std::int32_t luckyServerSeat{};  // whose lucky item that is
};
static_assert(sizeof(SScPlayMoneyState) == 48);

struct SScUserMoneyState {
  static constexpr auto kId = MessageId::MoneyState;
  std::int32_t serverSeat{};
  WireAmount bankMoney{};
  WireAmount cash{};
  WireAmount salary{};
  WireAmount change{};   // added to the seat's accumulated total
  WireBool showsSalary;  // also what counts the lap
  MoneyStateKind kind{};
  WireBool boosterUsed;
  Reserved<4> reserved{};
  WireAmount prizeMoney{};
  std::int32_t luckySkillId{};
};
static_assert(sizeof(SScUserMoneyState) == 58);

struct SScTaxDue {
  static constexpr auto kId = MessageId::TaxDue;
  std::int32_t serverSeat{};
  WireAmount tax{};
  WireAmount estate{};
  std::int32_t luckySkillId{};  // not 0: the item settles the tax and nothing is asked
};
static_assert(sizeof(SScTaxDue) == 24);

// A debt beyond the player's cash: sell, borrow or go bankrupt.
struct SScSellOffer {
  static constexpr auto kId = MessageId::SellOffer;
  std::int32_t serverSeat{};
  WireAmount debt{};       // in full, not the shortfall
  WireAmount loanPrice{};  // in account money
  std::int32_t luckySkillId{};
  std::uint8_t loansLeft{};
};
static_assert(sizeof(SScSellOffer) == 25);

struct SScBankruptcy {
  static constexpr auto kId = MessageId::Bankruptcy;
  std::int32_t serverSeat{};
  SeatState state;
};
static_assert(sizeof(SScBankruptcy) == 50);

struct SScPrizeMoney {
  static constexpr auto kId = MessageId::PrizeMoney;
  WireAmount prizeMoney{};
};
static_assert(sizeof(SScPrizeMoney) == 8);

#pragma pack(pop)

}  // namespace quenza
