/*
 * Adds the loss recorded in LastGame back to the weekly score against payment, then reports score
 * and balances.
 */
#include "server/game/score_shield_service.h"

#include "rules/score_shield.h"
#include "server/account/account.h"
#include "server/game/settlement.h"

namespace quenza::server {

ScoreShieldService::ScoreShieldService(World& world) : Service(world) { handle(&ScoreShieldService::onBuy); }

void ScoreShieldService::onBuy(Account& account, const CCS_BUY_RANK_SCORE_SHIELD&) {
  LastGame& game = account.data<LastGame>();
  // A change of -300 is a loss of 300; after a gain this is negative, and no money is asked for.
  const int64_t loss = -game.scoreChange;
  if (loss > 0 && account.spendMoney(scoreShieldCost(loss))) {
    account.user.weekScore += loss;
    // With the loss cleared, a repeated request finds nothing to sell.
    game.scoreChange = 0;
  }
  // Also after a refusal, since the client takes the purchase for granted.
  account.send(AccountValueNotice{AccountValueKind::WeekScore, account.user.weekScore});
  account.sendBalances();
}

}  // namespace quenza::server
