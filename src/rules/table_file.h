// Reading the files under "Data/", each a run of little-endian records of one size. For the rule tables only.
#pragma once

#include <algorithm>
#include <array>
#include <cstddef>
#include <cstring>
#include <functional>
#include <initializer_list>
#include <iterator>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "rules/load_result.h"

namespace quenza {

std::optional<std::string> readTableFile(const std::string& path);

// 0 when the file cannot be read.
int64_t getFileSize(const std::string& path);

// "Data/DiceAbility_" and 3 give "Data/DiceAbility_3.dat".
std::string numberedTablePath(const std::string& prefix, int number);

struct LoadStep {
  std::string_view name;
  std::function<bool(const std::string& path)> load;
};

// Runs the steps in order, each on its file in `directory`, until one fails.
LoadResult runLoadSteps(std::string_view directory, std::initializer_list<LoadStep> steps);

// A partial record at the end is ignored.
template <class Record>
std::vector<Record> toRecords(std::string_view bytes) {
  static_assert(std::is_trivially_copyable_v<Record>);
  std::vector<Record> records(bytes.size() / sizeof(Record));
  if (!records.empty()) std::memcpy(records.data(), bytes.data(), records.size() * sizeof(Record));
  return records;
}

template <class Record>
bool holdsWholeRecords(std::string_view bytes) {
  return !bytes.empty() && bytes.size() % sizeof(Record) == 0;
}

enum class TableShape {
  AnyLength,
  WholeRecords,  // at least one record and no partial one
};

// Nothing when the file cannot be read or has the wrong shape.
template <class Record>
std::optional<std::vector<Record>> readRecords(const std::string& path, TableShape shape = TableShape::AnyLength) {
  const auto bytes = readTableFile(path);
  if (!bytes || (shape == TableShape::WholeRecords && !holdsWholeRecords<Record>(*bytes))) return std::nullopt;
  return toRecords<Record>(*bytes);
}

// Hands each record to `accept`, which fails the table by returning false.
template <class Record, class Accept>
bool forEachRecord(const std::string& path, Accept accept, TableShape shape = TableShape::AnyLength) {
  auto records = readRecords<Record>(path, shape);
  return records && std::all_of(records->begin(), records->end(), accept);
}

template <class Record>
bool loadRows(const std::string& path, std::vector<Record>& rows, TableShape shape = TableShape::AnyLength) {
  auto records = readRecords<Record>(path, shape);
  if (records) rows = std::move(*records);
  return records.has_value();
}

// Of equal keys a map keeps the first, a multimap all in file order.
template <class Map, class Key, class Record>
bool loadKeyed(const std::string& path, Map& table, Key Record::*key, TableShape shape = TableShape::AnyLength) {
  const auto insert = [&](const Record& record) {
    table.emplace(static_cast<int>(record.*key), record);
    return true;
  };
  return forEachRecord<Record>(path, insert, shape);
}

// Copies as many records as there are and as fit. A missing file is accepted.
template <class Record>
bool loadLeading(const std::string& path, std::span<Record> out) {
  const auto records = readRecords<Record>(path);
  if (records) std::copy_n(records->begin(), std::min(records->size(), out.size()), out.begin());
  return true;
}

// A table of exactly as many records as `out`. A missing file is accepted and leaves `out` as it is.
template <class Record>
bool LoadExcelData(const std::string& path, std::span<Record> out) {
  if (path.empty() || out.empty()) return false;
  const auto records = readRecords<Record>(path);
  if (!records) return true;
  if (records->size() != out.size()) return false;
  std::copy(records->begin(), records->end(), out.begin());
  return true;
}

// A table of whole records, whose number goes to `count` or, when `exact`, has to equal it. A missing file is accepted.
template <class Record>
bool LoadExcelDataEx(const std::string& path, int& count, std::vector<Record>& rows, bool exact) {
  if (path.empty()) return false;
  const auto bytes = readTableFile(path);
  if (!bytes) return true;
  if (!holdsWholeRecords<Record>(*bytes)) return false;
  auto records = toRecords<Record>(*bytes);
  if (exact && std::ssize(records) != count) return false;
  count = static_cast<int>(records.size());
  rows = std::move(records);
  return true;
}

// The first row with that key, or null.
template <class Map>
const typename Map::mapped_type* findRow(const Map& table, int key) {
  const auto found = table.lower_bound(key);
  return found != table.end() && found->first == key ? &found->second : nullptr;
}

template <class Record>
std::span<const Record> findRows(const std::map<int, std::vector<Record>>& table, int key) {
  const auto* rows = findRow(table, key);
  return rows ? std::span<const Record>(*rows) : std::span<const Record>();
}

// Null when the index is out of range.
template <class Rows>
const typename Rows::value_type* rowAt(const Rows& rows, int64_t index) {
  return index >= 0 && index < std::ssize(rows) ? &rows[static_cast<size_t>(index)] : nullptr;
}

// -1 when the index is out of range.
template <class Values>
int valueAt(const Values& values, int64_t index) {
  const auto* value = rowAt(values, index);
  return value ? *value : -1;
}

// The level, from 1, in a table whose rows give the experience at which each level begins. The first row counts only
// where it is the only one; 0 below it, and for an empty table.
template <class Rows, class FirstExp = std::identity>
int levelAt(const Rows& rows, int exp, FirstExp firstExp = {}) {
  const int count = static_cast<int>(rows.size());
  if (count == 0 || exp >= std::invoke(firstExp, rows.back())) return count;
  for (int level = 1; level < count; ++level) {
    if (exp < std::invoke(firstExp, rows[level])) return level;
  }
  return 0;
}

}  // namespace quenza
