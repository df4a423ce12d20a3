// The store's sales. One counts from its first to its last second.
#pragma once

namespace quenza {

struct _EVENT_STORE_INFO;
struct _ITEM_INFO;

// Null unless the item is on sale now. A sale that has ended is forgotten.
const _EVENT_STORE_INFO* runningSale(int itemId);
int coinPriceOf(const _ITEM_INFO& item);

}  // namespace quenza
