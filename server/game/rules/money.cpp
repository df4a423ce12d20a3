/*
 * Moves cash and reports each move with the new balances. transfer is the base for payments and
 * does not check that the payer has enough; collect is for debts that may exceed the cash, and can
 * end in bankruptcy. Salaries and loans go through receive instead, which also adds them to the
 * player's running total.
 */
#include "server/game/rules/money.h"

#include <algorithm>

#include "server/game/rules/debts.h"

namespace quenza::server {
namespace {

// The bank keeps no balance, so its side changes nothing and is reported as 0.
int64_t addCash(Table& table, int seat, int64_t amount) {
  return seat == kBankSeat ? 0 : table.player(seat).cash += amount;
}

SScUserMoneyState receive(Table& table, int seat, int64_t amount) {
  Player& player = table.player(seat);
  player.cash += amount;
  player.received += amount;
  return {.serverSeat = seat,
          .bankMoney = player.bankMoney,
          .cash = player.cash,
          .change = amount,
          .prizeMoney = table.state.prizeMoney};
}

// transfer does not touch the pot, so it is raised here. Without the item the amount is 0, and no
// message goes out.
void raisePrizeByLuck(Table& table, int seat) {
  const LuckyItem item = table.player(seat).luckyItem(SkillEffect::PrizeBonus);
  const int64_t amount = table.option(OptionId::Salary) * item.percent / 100;
  table.state.prizeMoney += amount;
  transfer(table, {.amount = amount, .luckySkillId = item.skillId, .luckySeat = seat});
}

}  // namespace

void transfer(Table& table, const Payment& payment) {
  if (payment.amount == 0) return;
  table.tell(SScPlayMoneyState{.payer = payment.payer,
                               .payerCash = addCash(table, payment.payer, -payment.amount),
                               .payee = payment.payee,
                               .payeeCash = addCash(table, payment.payee, payment.amount),
                               .amount = payment.amount,
                               .kind = payment.kind,
                               .luckySkillId = payment.luckySkillId,
                               .luckyServerSeat = payment.luckySeat});
}

Task<> showTransfer(Table& table, Payment payment) {
  transfer(table, payment);
  // The clients get no time for a payment that was never announced.
  if (payment.amount > 0) co_await table.pause(pacing::kMoneyFlight);
}

Task<int64_t> collect(Table& table, Payment payment) {
  // This has to be a reference: raiseMoney may change the cash, and the lines below need the new
  // sum.
  const Player& payer = table.player(payment.payer);
  const bool solvent = payer.cash >= payment.amount || co_await raiseMoney(table, payment.payer, payment.amount);
  // Someone who gives up with 500 against a debt of 800 pays 500, and the caller learns that
  // figure. The payment comes before the bankruptcy, so the payee still gets it.
  payment.amount = std::min(payment.amount, payer.cash);
  co_await showTransfer(table, payment);
  if (!solvent) co_await goBankrupt(table, payment.payer);
  co_return payment.amount;
}

void payPrice(Table& table, Payment payment, SkillEffect discount) {
  const LuckyItem item = table.player(payment.payer).luckyItem(discount);
  // The division rounds the discount down: 15 percent of 99 is 14, which leaves 85 to pay.
  payment.amount -= payment.amount * item.percent / 100;
  payment.luckySkillId = item.skillId;
  payment.luckySeat = payment.payer;
  transfer(table, payment);
}

Task<> awardFromBank(Table& table, int seat, int64_t amount) {
  // Where there is a pot, the clients would show a gain as emptying it.
  const auto kind = table.hasPot() ? MoneyMoveKind::Payment : MoneyMoveKind::Gain;
  return showTransfer(table, {.payee = seat, .amount = amount, .kind = kind});
}

void paySalary(Table& table, int seat) {
  Player& player = table.player(seat);
  const LuckyItem item = player.luckyItem(SkillEffect::SalaryBonus);
  const bool boosted = std::exchange(player.salaryBooster, false);
  // The item's percentage is added to the booster's and not multiplied by it: 20 percent on a
  // doubled salary of 1000 gives 2200.
  const int64_t salary = table.option(OptionId::Salary) * ((boosted ? 200 : 100) + item.percent) / 100;
  ++player.laps;
  // The pot grows by the same sum before receive runs, so that the report already shows it. The
  // lucky extra follows in a message of its own.
  table.state.prizeMoney += salary;

  SScUserMoneyState report = receive(table, seat, salary);
  report.kind = MoneyStateKind::Salary;
  report.salary = salary;
  report.showsSalary = true;
  report.boosterUsed = boosted;
  report.luckySkillId = item.skillId;
  table.tell(report);
  raisePrizeByLuck(table, seat);
}

// Only the cash and the received total change; loansTaken and loanFees stay as they are.
void lend(Table& table, int seat, int64_t amount) { table.tell(receive(table, seat, amount)); }

}  // namespace quenza::server
