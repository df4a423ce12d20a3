// Every change of cash goes through here, and each is reported to the clients.
#pragma once

#include "protocol/game/money_records.h"
#include "server/game/rules/table.h"

namespace quenza::server {

struct Payment {
  int payer = kBankSeat;
  int payee = kBankSeat;
  int64_t amount = 0;
  MoneyMoveKind kind = MoneyMoveKind::Silent;
  int luckySkillId = 0;
  int luckySeat = kBankSeat;
};

// The payer has to have the money.
void transfer(Table& table, const Payment& payment);
// The same, with the time that its effect takes.
Task<> showTransfer(Table& table, Payment payment);
// A payment that is owed whatever the payer has: it may take a sale or a loan, or end in bankruptcy.
// Gives what was paid.
Task<int64_t> collect(Table& table, Payment payment);

// A price that the player has agreed to, less what a lucky item of the given effect saves.
void payPrice(Table& table, Payment payment, SkillEffect discount);
Task<> awardFromBank(Table& table, int seat, int64_t amount);
void paySalary(Table& table, int seat);
void lend(Table& table, int seat, int64_t amount);

}  // namespace quenza::server
