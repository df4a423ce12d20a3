// The store's sales. One counts from its first to its last second.
#pragma once

#include <vector>

namespace quenza {

struct _EVENT_STORE_INFO;
struct _ITEM_INFO;

// Null unless the item is on sale now.
const _EVENT_STORE_INFO* runningSale(int itemId);
int coinPriceOf(const _ITEM_INFO& item);
// Returns the items that have their usual price again.
std::vector<int> removeEndedSales();

}  // namespace quenza
