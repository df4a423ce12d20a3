// The weekly ranking of all users, the rivals who fill it, the score that can be bought back, and last week's rewards.
#pragma once

#include <vector>

#include "protocol/replies/rank_replies.h"
#include "protocol/requests/account_requests.h"
#include "protocol/requests/social_requests.h"
#include "server/service.h"

namespace quenza::server {

struct MatchPlan;

class RankingService : public Service {
 public:
  explicit RankingService(World& world);

  // Everybody with a score, best first.
  std::vector<Account*> ranking() const;
  AllRankPlace placeOf(const Account& account) const;
  // The made-up players of the ranking, best first.
  const std::vector<Account*>& rivals() const { return rivals_; }

  // Ends everybody's week. It happens only when somebody asks; the next end follows from the clock.
  void turnWeek();

  void onAccountCreated(Account& account) override;

 private:
  void addRivals();
  void bookGame(Account& account, bool inTeam);
  void tellScore(Account& account);

  void onAskOwnScore(Account& account, const CCS_ASK_USER_RANK_INFO&);
  void onAskPage(Account& account, const CCS_ASK_RANK_INFO& request);
  void onBuyScoreBack(Account& account, const CCS_BUY_RANK_SCORE_SHIELD&);
  void onClaimFriendReward(Account& account, const CCS_ASK_UPDATE_REWARD&);
  void onClaimAllRankReward(Account& account, const CCS_ASK_UPDATE_ALLRANKREWARD&);

  std::vector<Account*> rivals_;
};

}  // namespace quenza::server
