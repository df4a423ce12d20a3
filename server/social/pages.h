// The paging of the gift box's two lists.
#pragma once

#include <cstdint>
#include <map>
#include <vector>

namespace quenza::server {

inline constexpr size_t kGiftBoxPageSize = 20;

// The records that follow `lastUid`. Uids grow with time, so this also brings what is new.
template <class Record>
std::vector<Record> pageAfter(const std::map<std::int64_t, Record>& records, std::int64_t lastUid) {
  std::vector<Record> page;
  for (auto next = records.upper_bound(lastUid); next != records.end() && page.size() < kGiftBoxPageSize; ++next) {
    page.push_back(next->second);
  }
  return page;
}

}  // namespace quenza::server
