// Handing over rewards other than the catalogue's goods (server/shop/goods.h), and telling the client.
#pragma once

#include <cstdint>
#include <optional>

#include "rules/gift_point_way.h"
#include "rules/item_info.h"

namespace quenza::server {

class Account;
class World;

void grantAmount(World& world, Account& account, Currency currency, std::int64_t amount);
// The lucky item that this entry of the store names, or one drawn from its box. The client shows it.
void grantLuckyStoreItem(World& world, Account& account, int storeId);
// A full gauge becomes a ticket for the gift box. `amount` replaces what the way usually earns.
void grantGiftPoints(World& world, Account& account, GiftPointWay way, std::optional<int> amount = std::nullopt);

}  // namespace quenza::server
