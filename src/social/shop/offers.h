// What the shop's screens share: its popups, and how an item is named, priced and ordered.
#pragma once

#include <cstdint>
#include <string>

#include "shell/shop_state.h"

namespace quenza {

struct _ITEM_INFO;
enum class Currency : int32_t;

inline constexpr auto kShopFile = "spr/lobby_shop.vxspr";

enum class ShopPopupType {
  None = 0,
  Buy = 1,
  BuyWithChoice = 2,  // money or coins
  CannotPay = 3,
  CoinsShort = 4,
  Success = 5,
  Error = 6,
  ChooseFriend = 7,
  GiftSent = 8,
  AcceptMail = 9,
};

// How the shop's screens show a currency. Everything is empty for what is none.
struct CurrencyLook {
  std::string_view picture;
  std::string_view shortageText;
  std::string_view amountText;
  std::string_view popupIcon;
  std::string_view cardIcon;
};
CurrencyLook lookOf(Currency currency);

// The page that sells a currency. A guest cannot buy coins, and is shown the categories.
ShopState shopStateSelling(Currency currency);

std::string itemName(const _ITEM_INFO& item);
// A dice costs coins until the player reaches its level, then money.
Currency currencyOf(const _ITEM_INFO& item);
// The catalogue's price as a number, or the label of the real-money tier that it names.
std::string priceText(const _ITEM_INFO& item, bool asTier = false);

void requestPurchase(const _ITEM_INFO& item, bool onSale = false, bool payWithCoins = false);

}  // namespace quenza
