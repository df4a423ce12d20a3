/*
 * Sells catalogue items on request. onBuy() keeps a fixed order: is it offered, does it fit, can
 * it be paid, then hand it over. Nothing is paid back later, so a refusal has to come before
 * charge() or from it. The coin price of dice, the amount and the bonus follow a running sale in
 * EventService, which leaves the catalogue itself untouched.
 */
#include "server/shop/shop_service.h"

#include <algorithm>

#include "base/clock.h"
#include "protocol/replies/shop_replies.h"
#include "rules/rule_book.h"
#include "server/shop/event_service.h"
#include "server/shop/goods.h"
#include "server/social/grants.h"
#include "server/world.h"

namespace quenza::server {
namespace {

bool owns(const Account& account, int itemId) {
  return std::ranges::any_of(account.items, [itemId](const auto& owned) { return owned.second.itemId == itemId; });
}

void refuse(const Account& account, int itemId, ResultCode why) {
  account.send(SC_RESULT_BUY_QUENZA_ITEM{static_cast<std::uint8_t>(why), itemId});
}

}  // namespace

ShopService::ShopService(World& world) : Service(world) { handle(&ShopService::onBuy); }

void ShopService::onBuy(Account& account, const CCS_BUY_QUENZA_ITEM& request) {
  const _ITEM_INFO* item = world().rules().items.GetItemInfo(request.itemId);
  if (!item || request.count != 1 || !isOffered(account, *item)) {
    return refuse(account, request.itemId, ResultCode::NotForSale);
  }
  // Asked with the amount that handOver() will grant, a sale's extra included, since
  // grantCurrency() would cut off the surplus after the payment.
  const ResultCode room = checkRoom(world(), account, *item, amountOf(*item));
  if (room != ResultCode::Ok) return account.sendResult(room);
  const ResultCode paid = charge(account, priceOf(account, *item, request));
  if (paid != ResultCode::Ok) return refuse(account, item->id, paid);
  handOver(account, *item);
}

bool ShopService::isOffered(const Account& account, const _ITEM_INFO& item) const {
  // A dice or a skin is sold to an account only while it doesn't own one. Tickets are offered even
  // where the catalogue doesn't show them in the shop.
  if (item.type == ItemType::Dice) return !owns(account, item.id);
  if (item.type != ItemType::Skin) return item.shownInShop || isTicket(item);
  const auto* skin = world().rules().items.GetSkinIntegrationInfo(item.id);
  return skin && !skin->limited && !owns(account, item.id);
}

// The request's coin flag is set only where the player had the choice: below its level a dice costs coins without it.
ShopService::Price ShopService::priceOf(const Account& account, const _ITEM_INFO& item,
                                        const CCS_BUY_QUENZA_ITEM& request) const {
  if (item.type != ItemType::Dice) return {item.priceKind, item.wholePrice()};
  if (request.onSale) return {Currency::Coins, item.saleCoinPrice};
  const int level = world().rules().boards.GetExpToLevel(account.user.experience);
  // With a moneySaleLevel of 10, a player at level 12 without the flag pays money and one at level
  // 8 pays coins; with the flag both pay coins.
  if (!request.payWithCoins && level >= item.moneySaleLevel) return {Currency::Money, item.wholePrice()};
  const _EVENT_STORE_INFO* sale = world().service<EventService>().runningSale(item.id);
  return {Currency::Coins, sale ? +sale->price : +item.coinPrice};
}

ResultCode ShopService::charge(Account& account, Price price) {
  switch (price.currency) {
    case Currency::RealMoney: return ResultCode::Ok;
    case Currency::Coins: return account.spendCoins(price.amount) ? ResultCode::Ok : ResultCode::NotEnoughCoins;
    case Currency::Clovers: return account.spendClovers(price.amount) ? ResultCode::Ok : ResultCode::NotEnoughClovers;
    case Currency::Money: return account.spendMoney(price.amount) ? ResultCode::Ok : ResultCode::NotEnoughMoney;
    // BankMoney ends up here too, so an item priced in it is refused.
    default: return ResultCode::NotForSale;
  }
}

std::int64_t ShopService::amountOf(const _ITEM_INFO& item) const {
  const _EVENT_STORE_INFO* sale = world().service<EventService>().runningSale(item.id);
  // The larger of the two, so a sale with no amount or a smaller one leaves the catalogue's: 20
  // against 30 gives 30, and 20 against 0 stays 20.
  return std::max<std::int64_t>(+item.amount, sale ? +sale->amount : 0);
}

void ShopService::handOver(Account& account, const _ITEM_INFO& item) {
  const _EVENT_STORE_INFO* sale = world().service<EventService>().runningSale(item.id);
  ++account.user.purchaseCount;
  account.user.lastBuyTime = Clock::epochSeconds();

  // New cards, dice and skins travel in the reply itself, so no sendItems() follows for them.
  account.send(
      SC_RESULT_BUY_QUENZA_ITEM{.itemId = item.id, .items = grantGoods(world(), account, item, amountOf(item))});
  account.sendBalances();
  if (isTicket(item)) account.sendInstantItems();
  // The bonus goes through deliverGoods() and lands in the mail box when it doesn't fit, as
  // onBuy() checked the room for the bought item only.
  if (sale && sale->bonusItemId > 0) deliverGoods(world(), account, sale->bonusItemId);
  if (item.socialPoints > 0) grantGiftPoints(world(), account, GiftPointWay::Purchase, +item.socialPoints);
}

}  // namespace quenza::server
