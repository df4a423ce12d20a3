/*
 * Turns currencies and catalogue items into what the shop's screens show, and sends the purchase
 * request. The functions keep no state of their own: the player's level, the login and the price
 * tiers are read when asked for, so an answer can change while a screen is open.
 */
#include "social/shop/offers.h"

#include "net/net.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {

CurrencyLook lookOf(Currency currency) {
  switch (currency) {
    case Currency::RealMoney: return {"itemicon_coin", "s2026", "s2055", "icon_cash", "cash"};
    case Currency::Coins: return {"itemicon_coin", "s2026", "s2055", "icon_zam", "COIN_SMALL"};
    case Currency::BankMoney:
    case Currency::Money: return {"itemicon_money", "s2028", "s2030", "icon_Money", "MONEY"};
    case Currency::Clovers: return {"itemicon_social", "s2027", "s2054", "icon_social", "HEART"};
    default: return {};
  }
}

ShopState shopStateSelling(Currency currency) {
  switch (currency) {
    case Currency::RealMoney:
    case Currency::Coins: return isPlatformLogin() ? ShopState::Coins : ShopState::Categories;
    case Currency::BankMoney:
    case Currency::Money: return ShopState::Money;
    case Currency::Clovers: return ShopState::Clovers;
    default: return ShopState::None;
  }
}

std::string itemName(const _ITEM_INFO& item) { return tr(item.nameId); }

Currency currencyOf(const _ITEM_INFO& item) {
  // An item that is not a dice keeps the catalogue's currency. For a dice with moneySaleLevel 10,
  // a player at level 9 gets Coins and one at level 10 gets Money.
  if (item.type != ItemType::Dice) return item.priceKind;
  return global().GetMyLevel() >= item.moneySaleLevel ? Currency::Money : Currency::Coins;
}

std::string priceText(const _ITEM_INFO& item, bool asTier) {
  if (!asTier) return cUtil::NumToMoney(item.wholePrice());
  // Here wholePrice() is a tier's key, not an amount; an unknown tier gives an empty text.
  const _PRICE_TIER_INFO* tier = itemCatalogue().GetPriceTierInfo(static_cast<int>(item.wholePrice()));
  return tier ? tier->label.str() : "";
}

void requestPurchase(const _ITEM_INFO& item, bool onSale, bool payWithCoins) {
  // Selected before sending, so that the selection is in place when the reply comes.
  global().setSelectItemInfoUID(item.id);
  cNet::sharedClass()->SendCS_BUY_QUENZA_ITEM(myUser().userNumber, item.id, 1, onSale, payWithCoins);
}

}  // namespace quenza
