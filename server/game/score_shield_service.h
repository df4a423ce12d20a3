// Sells a player the weekly score that the last game cost, once.
#pragma once

#include "protocol/requests/account_requests.h"
#include "server/service.h"

namespace quenza::server {

class ScoreShieldService : public Service {
 public:
  explicit ScoreShieldService(World& world);

 private:
  void onBuy(Account& account, const CCS_BUY_RANK_SCORE_SHIELD&);
};

}  // namespace quenza::server
