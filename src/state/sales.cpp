/*
 * Finds an item's running sale by the server's clock, takes the price from it, and clears out
 * sales that are over.
 */
#include "state/sales.h"

#include "state/global.h"
#include "state/inventory.h"

namespace quenza {

const _EVENT_STORE_INFO* runningSale(int itemId) {
  cEventStoreInfo* record = inventory().GetEventStoreInfo(itemId);
  if (!record) return nullptr;
  const _EVENT_STORE_INFO* sale = record->GetStoreInfo();
  const int64_t now = global().getServerTime();
  return now >= sale->startTime && now <= sale->endTime ? sale : nullptr;
}

int coinPriceOf(const _ITEM_INFO& item) {
  const _EVENT_STORE_INFO* sale = runningSale(item.id);
  return sale ? +sale->price : +item.coinPrice;
}

std::vector<int> removeEndedSales() {
  std::vector<int> ended;
  for (const auto& [id, sale] : inventory().getStoreEventInfo()) {
    // The ids are collected first, as erasing the entry a map loop stands on would invalidate its
    // iterator. A sale with end time 100 stays at 100 and goes at 101.
    if (sale->GetStoreInfo()->endTime < global().getServerTime()) ended.push_back(id);
  }
  for (const int id : ended) inventory().DelEventStoreInfo(id);
  return ended;
}

}  // namespace quenza
