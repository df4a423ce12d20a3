// Each player's last games against other people, as the profile lists them.
#pragma once

#include <vector>

#include "protocol/friend_info.h"
#include "server/service.h"

namespace quenza::server {

struct Entrant;
struct MatchPlan;

// Kept with an account (`Account::data`).
struct History {
  std::vector<GameResultsHistory> games;  // newest first
};

class HistoryService : public Service {
 public:
  explicit HistoryService(World& world);

  void onAccountCreated(Account& account) override;
  void onLogin(Account& account) override;

 private:
  void record(const MatchPlan& plan, const Entrant& player);
};

}  // namespace quenza::server
