/*
 * Fills an account with its starting state. Balances and capacity go in first, from the rules'
 * limits and the constants here; the richer outfits then overwrite some of them and add finished
 * guides, experience, a character card and dice. The first character has to be equipped before the
 * collection is granted, because the spare cards repeat the equipped card.
 */
#include "server/account/outfit.h"

#include "base/clock.h"
#include "base/random.h"
#include "rules/rule_book.h"
#include "server/account/account.h"

namespace quenza::server {
namespace {

constexpr int kFirstLuckyItemCapacity = 20;
constexpr std::int64_t kFirstBankMoney = 10'000'000;

constexpr int kReadyLevel = 5;  // low enough for easy mode
constexpr int kReadyCardGrade = 2;
constexpr std::int64_t kReadyMoney = 250'000;
constexpr std::int64_t kReadyCoins = 1'000;
constexpr std::int64_t kReadyClovers = 20;
constexpr int kReadyTickets = 3;
constexpr int kReadySpareCards = 4;
constexpr std::size_t kReadyDice = 2;

constexpr int kHighestBystanderLevel = 20;
constexpr int kHighestBystanderGrade = 2;

void finishGuides(USERINFO& user) {
  user.guideDone = true;
  user.tutorialDone = true;
  user.enchantGuideStep = kGuideStepDone;
  user.composeGuideStep = kGuideStepDone;
  user.luckyItemGuideStep = kGuideStepDone;
  user.luckyEnhanceGuideStep = kGuideStepDone;
}

// Ids come in the order in which the rule book lists its items.
std::vector<int> itemsOfType(const RuleBook& rules, ItemType type) {
  std::vector<int> ids;
  for (const auto& [id, info] : rules.items.items()) {
    if (info.type == type) ids.push_back(id);
  }
  return ids;
}

// One card of every character, and spares of the player's own to enchant and compose with.
void grantCollection(Account& account, const RuleBook& rules) {
  int grade = 0;
  // The grade runs 0, 1, 0, 1 and so on, since the remainder by 2 stays below 2.
  for (const int card : itemsOfType(rules, ItemType::CharacterCard)) account.grantItem(card, grade++ % kReadyCardGrade);
  // Needs an equipped character: its cardItemId decides what the spares are.
  for (int i = 0; i < kReadySpareCards; ++i) account.grantItem(account.user.character.cardItemId);

  std::vector<int> dice = itemsOfType(rules, ItemType::Dice);
  // The min keeps resize from padding a short list with zero ids.
  dice.resize(std::min(dice.size(), kReadyDice));
  for (const int id : dice) {
    // The starter dice came with the first character, so they are skipped here and fewer than two
    // dice may be granted.
    if (id != item_id::kStarterDice) account.grantItem(id);
  }
}

}  // namespace

void outfitNewcomer(Account& account, const RuleBook& rules) {
  const GameLimits& limits = rules.options.limits();
  USERINFO& user = account.user;
  user.freeCoins = limits.INIT_COIN;
  user.money = limits.INIT_GOLD;
  user.clovers = limits.INIT_SPOINT;
  user.bankMoney = kFirstBankMoney;
  user.cloverRefillTime = Clock::epochSeconds();
  user.lastFreeChargeTime = Clock::epochSeconds();
  user.luckyItemCapacity = kFirstLuckyItemCapacity;
  user.showsPicture = true;
}

void outfitFirstCharacter(Account& account, int cardItemId, int grade) {
  account.equip(account.grantItem(cardItemId, grade).uid);
  account.equip(account.grantItem(item_id::kStarterDice).uid);
}

void outfitReadyPlayer(Account& account, const RuleBook& rules) {
  outfitNewcomer(account, rules);
  USERINFO& user = account.user;
  finishGuides(user);
  user.experience = rules.boards.GetLevelToMaxExp(kReadyLevel);
  // Replaces the newcomer's amounts; bank money and lucky item capacity stay as set there.
  user.money = kReadyMoney;
  user.freeCoins = kReadyCoins;
  user.clovers = kReadyClovers;
  user.seedTickets[0] = user.seedTickets[1] = user.friendTickets = kReadyTickets;
  // front() needs at least one entry in the list of first cards.
  outfitFirstCharacter(account, rules.items.firstCreateCards().front().itemInfoId, kReadyCardGrade);
  grantCollection(account, rules);
}

void outfitBystander(Account& account, const RuleBook& rules, Random& random) {
  outfitNewcomer(account, rules);
  finishGuides(account.user);
  account.user.experience = rules.boards.GetLevelToMaxExp(random.between(1, kHighestBystanderLevel));
  const auto starters = rules.items.firstCreateCards();
  const int card = random.pick(starters).itemInfoId;
  outfitFirstCharacter(account, card, random.between(0, kHighestBystanderGrade));
}

}  // namespace quenza::server
