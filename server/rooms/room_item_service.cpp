/*
 * Sells two things inside a room, each on a request of its own. Both handlers pick the item that
 * is on offer and leave the catalogue lookup, the payment and the refusals to charge(), whose 0
 * ends the request. Only after a paid charge do they change the account and send the reply that
 * shows its new state.
 */
#include "server/rooms/room_item_service.h"

#include <algorithm>

#include "protocol/chance_card.h"
#include "protocol/replies/room_replies.h"
#include "rules/rule_book.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr std::array kMagicCards{ChanceCard::Escape, ChanceCard::Shield, ChanceCard::Angel, ChanceCard::HalfToll};

}  // namespace

RoomItemService::RoomItemService(World& world) : Service(world) {
  handle(&RoomItemService::onBuyMagicCard);
  handle(&RoomItemService::onBuyFriendTicket);
}

int RoomItemService::charge(Account& account, int wantedItemId, int offeredItemId) {
  // The client has to name the very item on offer: asking for the first card while one is held
  // finds no item and is refused as not for sale.
  const _ITEM_INFO* item = wantedItemId == offeredItemId ? world().rules().items.GetItemInfo(offeredItemId) : nullptr;
  if (!item) {
    account.sendResult(ResultCode::NotForSale);
    return 0;
  }
  const bool inCoins = item->priceKind == Currency::Coins;
  if (!(inCoins ? account.spendCoins(item->wholePrice()) : account.spendMoney(item->wholePrice()))) {
    account.sendResult(inCoins ? ResultCode::NotEnoughCoins : ResultCode::NotEnoughMoney);
    return 0;
  }
  account.sendBalances();
  // At least 1, since the callers read 0 as a refusal: a catalogue amount of 0 still sells one,
  // and 5 sells five.
  return std::max(static_cast<int>(item->amount), 1);
}

void RoomItemService::onBuyMagicCard(Account& account, const CCS_BUY_QUENZA_ITEM_GOLD_CARD& request) {
  const int offer = account.user.magicCard == 0 ? item_id::kMagicCard : item_id::kMagicCardRedraw;
  if (charge(account, request.itemId, offer) == 0) return;
  account.user.magicCard = static_cast<int>(world().random().pick(kMagicCards));
  account.send(MagicCardBoughtReply{account.user.magicCard});
}

void RoomItemService::onBuyFriendTicket(Account& account, const CCS_BUY_QUENZA_ITEM_FRIEND_TICKET& request) {
  const int bought = charge(account, request.itemId, item_id::kFriendPlayTicket);
  if (bought == 0) return;
  account.user.friendTickets += bought;
  account.send(FriendTicketBoughtReply{account.user.friendTickets});
}

}  // namespace quenza::server
