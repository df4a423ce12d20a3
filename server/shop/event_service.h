// What the server gives away: the daily card, the attendance rewards, the shop's sales, the dice test's reward and
// the free top-up. The first three run only with ServerOptions::events.
#pragma once

#include <vector>

#include "protocol/event_info.h"
#include "protocol/requests/account_requests.h"
#include "server/service.h"

namespace quenza::server {

// An account's visits. Tests may set them.
struct Attendance {
  std::int64_t lastDay = -1;  // since the epoch
  int stamps = 0;
  std::int64_t endDay = 0;  // of the board that is being stamped
};

class EventService : public Service {
 public:
  static constexpr std::int64_t kDailyMoney = 2500;
  static constexpr std::int64_t kDiceTestMoney = 1000;

  explicit EventService(World& world);

  void onLogin(Account& account) override;

  // Sets the price, which only dice have in a sale, by the percentage. Without an end it lasts a year.
  void putOnSale(_EVENT_STORE_INFO sale);
  const _EVENT_STORE_INFO* runningSale(int itemId) const;
  // Has to follow Account::sendItems(), on which the client forgets the sales.
  void sendSales(const Account& account) const;

 private:
  void openSales();
  void announceDiceEvent(const Account& account) const;
  void stampAttendance(Account& account, std::int64_t today);
  void giveDailyCard(Account& account);
  void onDiceTestDone(Account& account, const CCS_MENTALITYTEST_REWARD&);

  std::vector<_EVENT_STORE_INFO> sales_;
};

}  // namespace quenza::server
