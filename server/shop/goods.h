// How anything from the catalogue comes into an account: bought, mailed, drawn from a box or won.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "protocol/owned_item.h"
#include "protocol/result_code.h"
#include "rules/item_info.h"

namespace quenza::server {

class Account;
class World;

// Gives what the item holds: currency, tickets, a pack's drawn cards, a dice, a skin. `amount` replaces the
// catalogue's. Returns the new cards, dice and skins, and tells the client nothing.
std::vector<stQUENZA_ITEM> grantGoods(World& world, Account& account, const _ITEM_INFO& item,
                                      std::optional<std::int64_t> amount = std::nullopt);
// Up to the currency's limit. Tells the client nothing.
void grantCurrency(World& world, Account& account, Currency currency, std::int64_t amount);

// grantGoods(), followed by the messages that bring the client up to date; what the account cannot hold waits in its
// mail box. False for an unknown item.
bool deliverGoods(World& world, Account& account, int itemId);

// Ok, or the reason why the account cannot hold all of it. Ask before taking anything in return.
ResultCode checkRoom(World& world, const Account& account, Currency currency, std::int64_t amount);
ResultCode checkRoom(World& world, const Account& account, const _ITEM_INFO& item,
                     std::optional<std::int64_t> amount = std::nullopt);
// Whether it is counted in Account::sendInstantItems().
bool isTicket(const _ITEM_INFO& item);

}  // namespace quenza::server
