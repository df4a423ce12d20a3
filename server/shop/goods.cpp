/*
 * Decides whether goods fit into an account and puts them there. checkRoom() refuses a currency
 * amount that doesn't fit whole, while grantCurrency() cuts it off at the limit, so a caller who
 * takes payment asks first. grantGoods() changes the account alone; deliverGoods() wraps it with
 * the check, the mail box as a way out and the messages to the client. Pack cards are drawn in two
 * steps, first the grade and then a character by its weight at that grade.
 */
#include "server/shop/goods.h"

#include <algorithm>

#include "rules/rule_book.h"
#include "server/shop/event_service.h"
#include "server/social/mail_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

// Stops at the limit but never lowers what is held: 90 plus 20 under a limit of 100 gives 100, and
// 120 stays 120.
std::int64_t raised(std::int64_t held, std::int64_t amount, std::int64_t limit) {
  return std::max(held, std::min(held + amount, limit));
}

int drawGrade(Random& random, const _CARD_PROBABILITY_RATE& odds) {
  // The grade is the position of the first bound above the draw: with bounds 50, 80 and 100 a draw
  // of 49 is grade 0 and 50 is already grade 1. The cap keeps a draw beyond the bounds at the top
  // grade.
  const ByCardGrade bounds = odds.cumulativeWeight;
  return std::min<int>(std::ranges::upper_bound(bounds, random.below(odds.total())) - bounds.begin(), kTopCardGrade);
}

int drawCharacterRow(Random& random, std::span<const _CHARACTER_SKIN_RATE> odds, int grade) {
  int total = 0;
  for (const auto& character : odds) total += character.weight[grade];
  // The ticket is used up character by character: with weights 3 and 2, tickets 0 to 2 fall to the
  // first and 3 to 4 to the second.
  int ticket = random.below(total);
  for (const auto& character : odds) {
    ticket -= character.weight[grade];
    if (ticket < 0) return character.characterRow;
  }
  return 1;
}

std::vector<stQUENZA_ITEM> openPack(World& world, Account& account, CardPackKind kind, std::int64_t count) {
  const QuenzaItemManager& catalogue = world.rules().items;
  const _CARD_PROBABILITY_RATE* odds = catalogue.packGrades(kind);
  std::vector<stQUENZA_ITEM> cards;
  // A kind without odds opens to nothing, and a drawn row without an item is skipped, so there can
  // be fewer cards than count.
  for (int drawn = 0; odds && drawn < count; ++drawn) {
    const int grade = drawGrade(world.random(), *odds);
    const int row = drawCharacterRow(world.random(), catalogue.packCharacters(kind), grade);
    if (const _ITEM_INFO* card = catalogue.characterItem(row)) cards.push_back(account.grantItem(card->id, grade));
  }
  return cards;
}

Currency currencyIn(const _ITEM_INFO& item) {
  switch (item.type) {
    case ItemType::Coins: return Currency::Coins;
    case ItemType::Money: return Currency::Money;
    case ItemType::Clovers: return Currency::Clovers;
    default: return Currency::None;
  }
}

}  // namespace

void grantCurrency(World& world, Account& account, Currency currency, std::int64_t amount) {
  const GameLimits& limits = world.rules().options.limits();
  USERINFO& user = account.user;
  switch (currency) {
    case Currency::RealMoney:
    // The limit covers paid and free coins together, and only the free ones grow: with a limit of
    // 1,000 and 300 paid, free coins stop at 700.
    case Currency::Coins: user.freeCoins = raised(user.freeCoins, amount, limits.MAX_COIN - user.paidCoins); break;
    case Currency::BankMoney:
    case Currency::Money: user.money = raised(user.money, amount, limits.MAX_GOLD); break;
    case Currency::Clovers: user.clovers = raised(user.clovers, amount, limits.MAX_S_POINT); break;
    case Currency::None: break;
  }
}

std::vector<stQUENZA_ITEM> grantGoods(World& world, Account& account, const _ITEM_INFO& item,
                                      std::optional<std::int64_t> amount) {
  const std::int64_t count = amount.value_or(+item.amount);
  USERINFO& user = account.user;
  switch (item.type) {
    case ItemType::CardPack: return openPack(world, account, item.packKind, count);
    case ItemType::CharacterCard:
    case ItemType::Dice:
    case ItemType::Skin: return {account.grantItem(item.id)};
    case ItemType::Coins:
    case ItemType::Money:
    case ItemType::Clovers: grantCurrency(world, account, currencyIn(item), count); break;
    case ItemType::BusinessTicket: user.seedTickets[0] += count; break;
    case ItemType::FirstClassTicket: user.seedTickets[1] += count; break;
    case ItemType::FriendPlayTicket: user.friendTickets += count; break;
    case ItemType::LuckyCapacity: user.luckyItemCapacity += count; break;
    case ItemType::GiftBox: user.freeBoxTickets += count; break;
    default: break;  // boosters, the magic card and the name change are used at once, and never held
  }
  return {};
}

bool deliverGoods(World& world, Account& account, int itemId) {
  const _ITEM_INFO* item = world.rules().items.GetItemInfo(itemId);
  if (!item) return false;
  // The mail stands for the item and counts as delivered, so that stampAttendance() doesn't pay
  // out currency as well.
  if (checkRoom(world, account, *item) != ResultCode::Ok) {
    world.service<MailService>().post(account, MailService::itemMail("You had no room for this", itemId));
    return true;
  }
  const std::vector<stQUENZA_ITEM> owned = grantGoods(world, account, *item);
  if (item->type == ItemType::LuckyCapacity || item->type == ItemType::GiftBox) account.sendUserInfo();
  if (isTicket(*item)) account.sendInstantItems();
  if (!owned.empty()) {
    account.sendItems();
    world.service<EventService>().sendSales(account);
  }
  account.sendBalances();
  return true;
}

ResultCode checkRoom(World& world, const Account& account, Currency currency, std::int64_t amount) {
  const GameLimits& limits = world.rules().options.limits();
  // An amount of nothing fits even where the balance is already over its limit.
  const auto fits = [&](std::int64_t held, std::int64_t limit) { return amount <= 0 || held + amount <= limit; };
  switch (currency) {
    case Currency::RealMoney:
    case Currency::Coins: return fits(account.user.coins(), limits.MAX_COIN) ? ResultCode::Ok : ResultCode::CoinsFull;
    case Currency::BankMoney:
    case Currency::Money: return fits(account.user.money, limits.MAX_GOLD) ? ResultCode::Ok : ResultCode::MoneyFull;
    case Currency::Clovers:
      return fits(account.user.clovers, limits.MAX_S_POINT) ? ResultCode::Ok : ResultCode::CloverNotAccepted;
    case Currency::None: break;
  }
  return ResultCode::Ok;
}

ResultCode checkRoom(World& world, const Account& account, const _ITEM_INFO& item, std::optional<std::int64_t> amount) {
  if (item.type != ItemType::CardPack && item.type != ItemType::CharacterCard) {
    // Tickets, dice and skins come out as Currency::None here and fit at any amount.
    return checkRoom(world, account, currencyIn(item), amount.value_or(+item.amount));
  }
  // Only character cards fill this inventory; other things in the same list are left out of the
  // count.
  const auto cards = std::ranges::count_if(account.items, [&](const auto& owned) {
    const _ITEM_INFO* info = world.rules().items.GetItemInfo(owned.second.itemId);
    return info && info->type == ItemType::CharacterCard;
  });
  const bool fits = cards + item.amount <= world.rules().options.limits().MAX_INVENTORY_CHARACTERCARD;
  return fits ? ResultCode::Ok : ResultCode::InventoryFull;
}

bool isTicket(const _ITEM_INFO& item) {
  return item.type == ItemType::BusinessTicket || item.type == ItemType::FirstClassTicket ||
         item.type == ItemType::FriendPlayTicket;
}

}  // namespace quenza::server
