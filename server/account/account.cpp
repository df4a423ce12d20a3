/*
 * Keeps what one player owns and wears, and sends it to them. Items and lucky items sit in maps
 * under uids that the world hands out. user.character is a digest that refreshCharacter works out
 * from the uids of the equipped card and dice, so it grows stale when one of those items changes
 * by another way than equip. The spend functions check before they take, and the send functions
 * read the current state without changing it.
 */
#include "server/account/account.h"

#include "base/clock.h"
#include "base/log.h"
#include "protocol/replies/account_replies.h"
#include "rules/fixed_limits.h"
#include "rules/rule_book.h"
#include "server/account/clover_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

// The pointer stays valid while the item is in the map, since a map does not move its entries.
template <class Item>
Item* findByUid(std::map<std::int64_t, Item>& items, std::int64_t uid) {
  const auto found = items.find(uid);
  return found == items.end() ? nullptr : &found->second;
}

template <class Item>
std::vector<Item> valuesOf(const std::map<std::int64_t, Item>& items) {
  std::vector<Item> values;
  for (const auto& [uid, item] : items) values.push_back(item);
  return values;
}

}  // namespace

// This neither refuses nor answers the request; a mismatch leaves only a line in the log.
void Account::checkUserNumber(MessageId request, int number) const {
  if (number == user.userNumber) return;
  logWarning("{} {}: user number {} instead of {}", kBadRequestPrefix, toNumber(request), number, +user.userNumber);
}

stQUENZA_ITEM& Account::grantItem(int itemId, int grade) {
  const QuenzaItemManager& catalogue = world_.rules().items;
  const std::int64_t itemUid = world_.newUid();
  stQUENZA_ITEM item{.uid = itemUid, .itemId = itemId, .grade = grade};
  // An id that the catalogue does not know is still granted, with the default top level.
  if (const _ITEM_INFO* info = catalogue.GetItemInfo(itemId)) {
    if (info->type == ItemType::CharacterCard)
      item.maxLevel = catalogue.GetCharacterTypeMaxLevel(grade, info->characterRow);
    if (info->type == ItemType::Dice) item.maxLevel = kMaxDiceLevel;
  }
  // A skin dresses all the cards of its character, also those that come later.
  const auto twin = std::ranges::find_if(items, [itemId](const auto& owned) { return owned.second.itemId == itemId; });
  // The skin comes from the first owned item with the same id, which is the one with the lowest
  // uid.
  if (twin != items.end()) item.skinUid = twin->second.skinUid;
  return items[itemUid] = item;
}

OWNED_SKILL_INFO& Account::grantLuckyItem(int skillId, int level) {
  const std::int64_t itemUid = world_.newUid();
  return luckyItems[itemUid] = {itemUid, skillId, level};
}

stQUENZA_ITEM* Account::findItem(std::int64_t itemUid) { return findByUid(items, itemUid); }

OWNED_SKILL_INFO* Account::findLuckyItem(std::int64_t itemUid) { return findByUid(luckyItems, itemUid); }

bool Account::equip(std::int64_t itemUid) {
  const stQUENZA_ITEM* item = findItem(itemUid);
  // A missing item and an unknown id both end with no info, and so in the last branch.
  const _ITEM_INFO* info = item ? world_.rules().items.GetItemInfo(item->itemId) : nullptr;
  if (info && info->type == ItemType::CharacterCard) {
    user.character.cardUid = itemUid;
  } else if (info && info->type == ItemType::Dice) {
    user.character.diceUid = itemUid;
  } else {
    return false;
  }
  refreshCharacter();
  return true;
}

void Account::refreshCharacter() {
  const QuenzaItemManager& catalogue = world_.rules().items;
  const auto owned = [this](std::int64_t itemUid) {
    const stQUENZA_ITEM* item = findItem(itemUid);
    return item ? *item : stQUENZA_ITEM{};
  };
  // These are copies, taken before user.character is overwritten. An unknown uid gives a default
  // item, so a player without a card, dice or skin passes through here too.
  const stQUENZA_ITEM card = owned(user.character.cardUid);
  const stQUENZA_ITEM dice = owned(user.character.diceUid);
  const stQUENZA_ITEM skin = owned(card.skinUid);
  user.character = {.cardUid = card.uid,
                    .grade = card.grade,
                    .cardItemId = card.itemId,
                    .experience = card.experience,
                    .diceUid = dice.uid,
                    .diceItemId = dice.itemId,
                    .diceValue = kMaxDiceLevel,
                    .diceLevel = dice.level,
                    .skinItemId = skin.itemId};

  const _ITEM_INFO* cardInfo = catalogue.GetItemInfo(card.itemId);
  const int row = cardInfo ? cardInfo->characterRow : 0;
  const auto ofCard = catalogue.GetCharacterTypeAbilityInfo(row, card.grade, card.experience).value_or(AbilityValues{});
  const auto ofDice = catalogue.GetDiceAbilityInfo(dice.itemId, dice.level).value_or(AbilityValues{});
  const auto ofSkin = catalogue.GetSkinAbilityInfo(skin.itemId).value_or(AbilityValues{});
  // The card alone makes up the character's own abilities; dice and skin are added up as the
  // bonus.
  for (int i = 0; i < kCharacterAbilityCount; ++i) {
    user.character.abilities[i] = ofCard[i];
    user.character.bonusAbilities[i] = ofDice[i] + ofSkin[i];
  }
}

bool Account::spendCoins(std::int64_t amount) {
  if (amount < 0 || user.coins() < amount) return false;
  // Free coins go first: with 30 free and 50 paid, a price of 45 leaves 0 free and 35 paid. A
  // negative amount is refused above, as it would add coins.
  const std::int64_t free = std::min(+user.freeCoins, amount);
  user.freeCoins -= free;
  user.paidCoins -= amount - free;
  return true;
}

bool Account::spendMoney(std::int64_t amount) {
  if (amount < 0 || user.money < amount) return false;
  user.money -= amount;
  return true;
}

bool Account::spendClovers(std::int64_t amount) {
  if (amount < 0 || user.clovers < amount) return false;
  // The countdown starts when a full stock is broken. Below full it is already running, and a
  // restart would cost the player the time waited so far. The test needs the balance from before
  // the subtraction.
  if (user.clovers >= kFullClovers) user.cloverRefillTime = Clock::epochSeconds();
  user.clovers -= amount;
  return true;
}

void Account::send(const Message& message) const {
  if (connection) connection->send(message);
}

void Account::sendResult(ResultCode code) const { send(RequestResultReply{code}); }

void Account::sendUserInfo() const { send(UserInfoReply{user}); }

void Account::sendBalances() const {
  send(AccountCountersReply::of(user));
  send(CoinBalanceReply{user.coins()});
}

void Account::sendInstantItems() const {
  send(CSC_UPDATE_INSTANT_ITEM{
      {user.seedTickets[0], user.seedTickets[1]}, user.magicCard, user.friendTickets, user.instantItemCounter});
}

void Account::sendItems() const { send(CSC_QUENZA_ITEM_LIST{valuesOf(items)}); }

void Account::sendLuckyItems() const { send(CSC_OWNED_SKILL_LIST{valuesOf(luckyItems)}); }

}  // namespace quenza::server
