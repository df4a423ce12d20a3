// What becomes of a player who owes more than there is in cash.
#pragma once

#include "server/game/rules/table.h"

namespace quenza::server {

// Lets the player sell or borrow until the cash covers the debt. False when the player gives up instead.
Task<bool> raiseMoney(Table& table, int seat, int64_t debt);
Task<> goBankrupt(Table& table, int seat);

}  // namespace quenza::server
