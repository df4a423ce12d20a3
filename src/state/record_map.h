// The dictionaries in which the state keeps its records, and the ways to search them.
#pragma once

#include <functional>
#include <map>

#include "engine/ref.h"

namespace quenza {

template <class Key, class Record>
using RecordMap = std::map<Key, RefPtr<Record>, std::less<>>;

// Null when there is none.
template <class Key, class Record, class Wanted>
Record* findRecord(const RecordMap<Key, Record>& records, const Wanted& key) {
  const auto found = records.find(key);
  return found == records.end() ? nullptr : found->second.get();
}

// The first match in key order, or null.
template <class Key, class Record, class Predicate>
Record* findRecordIf(const RecordMap<Key, Record>& records, Predicate matches) {
  for (const auto& [key, record] : records) {
    if (matches(*record)) return record;
  }
  return nullptr;
}

template <class Key, class Record, class Predicate>
int countRecords(const RecordMap<Key, Record>& records, Predicate matches) {
  int count = 0;
  for (const auto& [key, record] : records) count += matches(*record) ? 1 : 0;
  return count;
}

template <class Key, class Record>
Record* findOrAddRecord(RecordMap<Key, Record>& records, typename RecordMap<Key, Record>::key_type key) {
  RefPtr<Record>& record = records[key];
  if (!record) record = create<Record>();
  return record;
}

}  // namespace quenza
