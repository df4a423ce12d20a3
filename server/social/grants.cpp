#include "server/social/grants.h"

#include <algorithm>

#include "protocol/replies/account_replies.h"
#include "rules/rule_book.h"
#include "server/world.h"

namespace quenza::server {
namespace {

stQUENZA_ITEM* drawCard(World& world, Account& account, CardPackKind kind) {
  const QuenzaItemManager& catalogue = world.rules().items;
  const _CARD_PROBABILITY_RATE* odds = catalogue.packGrades(kind);
  if (!odds) return nullptr;
  const auto drawn = std::ranges::upper_bound(odds->cumulativeWeight, world.random().below(odds->total()));
  const int grade = static_cast<int>(drawn - odds->cumulativeWeight.begin());

  int weightSoFar = 0;
  const _ITEM_INFO* card = nullptr;
  for (const _CHARACTER_SKIN_RATE& character : catalogue.packCharacters(kind)) {
    weightSoFar += character.weight[grade];
    if (world.random().below(weightSoFar) < character.weight[grade])
      card = catalogue.characterItem(character.characterRow);
  }
  return card ? &account.grantItem(card->id, grade) : nullptr;
}

// The client shows a lone card as it arrives; more than one would pile up, so they come with the item list.
void openPack(World& world, Account& account, const _ITEM_INFO& pack) {
  const stQUENZA_ITEM* card = nullptr;
  for (int count = 0; count < pack.amount; ++count) card = drawCard(world, account, pack.packKind);
  card&& pack.amount == 1 ? account.send(CardGrantedReply{*card}) : account.sendItems();
}

}  // namespace

void grantAmount(Account& account, Currency currency, std::int64_t amount) {
  switch (currency) {
    case Currency::RealMoney:
    case Currency::Coins: account.user.freeCoins += amount; break;
    case Currency::BankMoney:
    case Currency::Money: account.user.money += amount; break;
    case Currency::Clovers: account.user.clovers += amount; break;
    case Currency::None: return;
  }
  account.sendBalances();
}

void grantGoods(World& world, Account& account, int itemId) {
  const _ITEM_INFO* item = world.rules().items.GetItemInfo(itemId);
  if (!item) return;
  const int count = static_cast<int>(item->amount);
  switch (item->type) {
    case ItemType::Coins: return grantAmount(account, Currency::Coins, item->amount);
    case ItemType::Money: return grantAmount(account, Currency::Money, item->amount);
    case ItemType::Clovers: return grantAmount(account, Currency::Clovers, item->amount);
    case ItemType::CardPack: return openPack(world, account, *item);
    case ItemType::CharacterCard: return account.send(CardGrantedReply{account.grantItem(itemId)});
    case ItemType::BusinessTicket: account.user.seedTickets[0] += count; return account.sendInstantItems();
    case ItemType::FirstClassTicket: account.user.seedTickets[1] += count; return account.sendInstantItems();
    case ItemType::FriendPlayTicket: account.user.friendTickets += count; return account.sendInstantItems();
    default: account.grantItem(itemId); return account.sendItems();
  }
}

void grantLuckyStoreItem(World& world, Account& account, int storeId) {
  const _SKILL_STORE_INFO* entry = world.rules().skills.GetSkillStoreInfo(storeId);
  if (!entry) return;
  std::vector<int> candidates;
  for (const auto& [uid, skill] : world.rules().skills.skills()) {
    if (entry->skillUid > 0 ? uid == entry->skillUid : skill.grade >= entry->boxGrade) candidates.push_back(uid);
  }
  if (candidates.empty()) return;
  account.grantLuckyItem(world.random().pick(candidates));
  account.sendLuckyItems();
}

void grantGiftPoints(World& world, Account& account, GiftPointWay way) {
  const GameLimits& limits = world.rules().options.limits();
  const int points = limits.SEND_SPOINT_EXP[static_cast<int>(way)];
  const int fullGauge = std::max(limits.MAX_SEND_SPOINT_EXP, 1);
  USERINFO& user = account.user;
  user.freeBoxTickets += (user.giftPoints + points) / fullGauge;
  user.giftPoints = (user.giftPoints + points) % fullGauge;
  account.send(CSC_UPDATE_SEND_SPOINT_EXP{.giftPoints = user.giftPoints,
                                          .freeBoxTickets = user.freeBoxTickets,
                                          .giftPointCounter = user.giftPointCounter,
                                          .noticeSource = static_cast<int>(way),
                                          .noticeValue = points});
}

}  // namespace quenza::server
