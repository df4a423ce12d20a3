/*
 * Adds the clovers earned since each account's refill time and sends the new balances.
 */
#include "server/account/clover_service.h"

#include "base/clock.h"
#include "rules/fixed_limits.h"
#include "rules/rule_book.h"
#include "server/world.h"

namespace quenza::server {

void CloverService::update() {
  const std::int64_t interval = std::max<std::int64_t>(world().rules().options.limits().SOCIAL_RECHARGE_TIME, 1);
  for (Account& account : world().accounts()) {
    USERINFO& user = account.user;
    // The machine's clock may have been set back.
    user.cloverRefillTime = std::min(+user.cloverRefillTime, Clock::epochSeconds());
    // At an interval of 600, 1500 seconds earn 2 clovers if there is room, and 300 seconds go on
    // counting towards the next. A full stock earns nothing.
    const std::int64_t earned =
        std::min((Clock::epochSeconds() - user.cloverRefillTime) / interval, kFullClovers - user.clovers);
    if (earned <= 0) continue;
    user.clovers += earned;
    user.cloverRefillTime += earned * interval;
    account.sendBalances();
  }
}

}  // namespace quenza::server
