/*
 * Charges an account for entry and copies what the match needs into a `PlayerSetup`. Computer
 * players bring abilities and lucky items but pay nothing and get no boosters. For a person the
 * entry is paid first, then the boosters in turn, so an earlier purchase leaves less money for a
 * later one. Balances are copied last and thus show what is left.
 */
#include "server/game/admission.h"

#include "rules/rule_book.h"
#include "server/account/account.h"

namespace quenza::server {
namespace {

constexpr int kTicketKinds = std::extent_v<decltype(USERINFO::seedTickets)>;

AbilityValues abilitiesOf(const RuleBook& rules, const stCHARINFO& character) {
  AbilityValues values{};
  for (int i = 0; i < kAbilityCount; ++i) {
    values[i] =
        rules.items.GetCorrectAbility(static_cast<Ability>(i), character.abilities[i] + character.bonusAbilities[i]);
  }
  return values;
}

std::map<SkillEffect, LuckyItem> luckyItemsOf(const RuleBook& rules, const USERINFO& user) {
  std::map<SkillEffect, LuckyItem> items;
  for (int slot = 0; slot < kEquippedLuckyItemCount; ++slot) {
    const OWNED_SKILL_INFO owned = user.luckyItems[slot];
    const _SKILL_UID_INFO* skill = rules.skills.GetSkillUIDInfo(owned.skillId);
    if (owned.empty() || !skill || !rules.skills.CheckSkillSlotEnable(slot, user.character.grade)) continue;
    // Keyed by effect: if two slots hold items with the same effect, the one in the higher slot
    // replaces the other instead of adding to it.
    items[skill->effect] = {skill->uid, skill->valueAt(owned.level, skill->maxLevel)};
  }
  return items;
}

// How many uses the player gets: none unless the chosen item is the one on offer and is paid for.
int buyBooster(const RuleBook& rules, Account& account, int chosen, int offered) {
  // A null item also stops the test below before `spendMoney`, so a choice that is not on offer
  // costs nothing.
  const _ITEM_INFO* item = chosen == offered ? rules.items.GetItemInfo(offered) : nullptr;
  return item && account.spendMoney(item->wholePrice()) ? static_cast<int>(item->amount) : 0;
}

void payEntry(Account& account, int stake) {
  USERINFO& user = account.user;
  account.spendClovers(1);
  // The stake `kBusinessStake` uses ticket 0 and the next one ticket 1; a lower stake gives a
  // negative index and takes no ticket.
  const int ticket = stake - kBusinessStake;
  if (ticket >= 0 && ticket < kTicketKinds && user.seedTickets[ticket] > 0) --user.seedTickets[ticket];
}

}  // namespace

PlayerSetup admit(const RuleBook& rules, const MatchPlan& plan, const Entrant& entrant) {
  Account& account = *entrant.account;
  USERINFO& user = account.user;
  PlayerSetup player{.isComputer = entrant.isComputer,
                     .skill = entrant.isComputer ? plan.computerSkill : ComputerSkill::Hard,
                     .team = plan.room.gameType == GameType::Team ? entrant.team : Team::None,
                     .abilities = abilitiesOf(rules, user.character),
                     .luckyItems = luckyItemsOf(rules, user)};
  if (!entrant.isComputer) {
    payEntry(account, plan.room.stake);
    const auto [oddEven, salaryBooster, diceBooster] = item_id::kBoosters.at(plan.room.stake);
    player.oddEvenUses = buyBooster(rules, account, entrant.items.oddEven, oddEven);
    player.salaryBooster = buyBooster(rules, account, entrant.items.salaryBooster, salaryBooster) > 0;
    player.diceBooster = buyBooster(rules, account, entrant.items.diceBooster, diceBooster) > 0;
    // The card moves into the game; clearing it on the account keeps it from being brought into
    // the next game as well.
    player.heldCard = static_cast<ChanceCard>(user.magicCard);
    user.magicCard = 0;
  }
  player.accountMoney = user.money;
  player.bankMoney = user.bankMoney;
  player.clovers = user.clovers;
  return player;
}

}  // namespace quenza::server
