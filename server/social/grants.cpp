/*
 * Credits rewards to an account and sends the client the outcome in the same call. Lucky items are
 * drawn from a list in which a skill appears once for each of its lots. Gift points fill a gauge
 * that turns into tickets and keeps the remainder.
 */
#include "server/social/grants.h"

#include <algorithm>

#include "protocol/replies/account_replies.h"
#include "protocol/replies/lucky_replies.h"
#include "rules/rule_book.h"
#include "server/shop/goods.h"
#include "server/world.h"

namespace quenza::server {
namespace {

// Each grade is half as likely as the one below it.
std::optional<int> drawLuckyItem(World& world, int storeId) {
  const _SKILL_STORE_INFO* entry = world.rules().skills.GetSkillStoreInfo(storeId);
  if (!entry) return std::nullopt;
  std::vector<int> lots;
  for (const auto& [uid, skill] : world.rules().skills.skills()) {
    const bool fits = entry->skillUid > 0 ? uid == entry->skillUid : skill.grade >= entry->boxGrade;
    // With a kSkillGradeCount of 5, a skill of grade 1 would get 16 lots and one of grade 2 would
    // get 8; the floor keeps at least one.
    if (fits) lots.insert(lots.end(), std::max((1 << kSkillGradeCount) >> skill.grade, 1), uid);
  }
  if (lots.empty()) return std::nullopt;
  return world.random().pick(lots);
}

}  // namespace

void grantAmount(World& world, Account& account, Currency currency, std::int64_t amount) {
  grantCurrency(world, account, currency, amount);
  account.sendBalances();
}

void grantLuckyStoreItem(World& world, Account& account, int storeId) {
  // An unknown entry, or one that no skill fits, grants nothing and sends nothing.
  const std::optional<int> skillId = drawLuckyItem(world, storeId);
  if (skillId) account.send(CSC_BUY_SKILL_BOX{.boxKind = storeId, .items = {account.grantLuckyItem(*skillId)}});
}

void grantGiftPoints(World& world, Account& account, GiftPointWay way, std::optional<int> amount) {
  const GameLimits& limits = world.rules().options.limits();
  // The table is read even when an amount is given, so the way must be a valid index in either
  // case.
  const int points = amount.value_or(limits.SEND_SPOINT_EXP[static_cast<int>(way)]);
  const int fullGauge = std::max(limits.MAX_SEND_SPOINT_EXP, 1);
  USERINFO& user = account.user;
  // With a gauge of 100, 90 points plus 120 make 210: two tickets, and 10 points stay. The tickets
  // must come first, as the next line overwrites giftPoints.
  user.freeBoxTickets += (user.giftPoints + points) / fullGauge;
  user.giftPoints = (user.giftPoints + points) % fullGauge;
  account.send(CSC_UPDATE_SEND_SPOINT_EXP{.giftPoints = user.giftPoints,
                                          .freeBoxTickets = user.freeBoxTickets,
                                          .giftPointCounter = user.giftPointCounter,
                                          .noticeSource = static_cast<int>(way),
                                          .noticeValue = points});
}

}  // namespace quenza::server
