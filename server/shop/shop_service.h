// Purchases from the catalogue. What is priced in real money is simply granted.
#pragma once

#include "protocol/requests/item_requests.h"
#include "protocol/result_code.h"
#include "rules/item_info.h"
#include "server/service.h"

namespace quenza::server {

class ShopService : public Service {
 public:
  explicit ShopService(World& world);

 private:
  // Keeps an amount together with its currency, so that charge cannot be given one without the
  // other.
  struct Price {
    Currency currency;
    std::int64_t amount;
  };

  void onBuy(Account& account, const CCS_BUY_QUENZA_ITEM& request);
  bool isOffered(const Account& account, const _ITEM_INFO& item) const;
  Price priceOf(const Account& account, const _ITEM_INFO& item, const CCS_BUY_QUENZA_ITEM& request) const;
  // Static, so it works from the account and the price alone, without the world; the caller has to
  // settle the price beforehand.
  static ResultCode charge(Account& account, Price price);
  std::int64_t amountOf(const _ITEM_INFO& item) const;
  void handOver(Account& account, const _ITEM_INFO& item);
};

}  // namespace quenza::server
