#include "state/sales.h"

#include "state/global.h"
#include "state/inventory.h"

namespace quenza {

const _EVENT_STORE_INFO* runningSale(int itemId) {
  cEventStoreInfo* record = inventory().GetEventStoreInfo(itemId);
  if (!record) return nullptr;
  const _EVENT_STORE_INFO* sale = record->GetStoreInfo();
  const int64_t now = global().getServerTime();
  if (now <= sale->endTime) return now >= sale->startTime ? sale : nullptr;
  inventory().DelEventStoreInfo(itemId);
  return nullptr;
}

int coinPriceOf(const _ITEM_INFO& item) {
  const _EVENT_STORE_INFO* sale = runningSale(item.id);
  return sale ? +sale->price : +item.coinPrice;
}

}  // namespace quenza
