/*
 * Reads text records into a map by id and answers look-ups from it. load() empties the table,
 * reads record by record, then fills in the texts that variants leave blank, and only then marks
 * the table as ready. A look-up tries the exact id, then the id without its variant, and getText()
 * finally falls back to the argument itself.
 */
#include "state/string_table.h"

#include <algorithm>
#include <array>

#include "base/files.h"
#include "base/log.h"
#include "base/text.h"
#include "rules/field_reader.h"

namespace quenza {
namespace {

constexpr size_t kMaxFieldBytes = 2047;

// Braced initialisers run in the order written, so each call takes the next field of the file.
// Reordering them would shift every field.
_stringTableData readRecord(FieldReader& in) {
  return {.id = in.text(),
          .text = in.text(),
          .font = "font/" + in.text(),
          .size = in.number(),
          .hAlign = toLower(in.text()),
          .vAlign = toLower(in.text()),
          .color = in.text(),
          .outline = in.text(),
          .shadow = in.text()};
}

// Tells a forgotten id, which is worth a log line, from a ready text that is only passing through.
bool looksLikeId(std::string_view text) {
  // "s1761" has the prefix "s" and counts as an id. "hello" has no digits at its end and "123" has
  // no prefix, so neither does.
  static constexpr std::array<std::string_view, 6> kPrefixes{"s", "sc", "sg", "in", "c", "ct"};
  const size_t prefixLength = text.find_last_not_of("0123456789") + 1;
  return prefixLength < text.size() && std::ranges::count(kPrefixes, text.substr(0, prefixLength)) > 0;
}

std::string_view withoutVariant(std::string_view id) { return id.substr(0, id.find('@')); }

}  // namespace

void cStringTable::Init() {
  records_.clear();
  initialized_ = false;
}

bool cStringTable::load(std::string_view path) {
  Init();
  const auto bytes = path.empty() ? std::nullopt : VxFileUtils::GetFileData(path);
  if (!bytes) return false;

  for (FieldReader in(*bytes, kMaxFieldBytes); !in.atEnd();) {
    const _stringTableData record = readRecord(in);
    // Checked after the whole record, so one that is cut short is never stored.
    if (in.failed()) {
      logWarning("{} is damaged after {} texts", path, records_.size());
      break;
    }
    // The first record with an id wins over later duplicates.
    records_.try_emplace(record.id, record);
  }
  for (auto& [id, record] : records_) {
    const auto* plain = record.text.empty() ? getTableData(withoutVariant(id)) : nullptr;
    if (plain) record.text = plain->text;
  }
  initialized_ = true;
  return true;
}

const _stringTableData* cStringTable::getTableData(std::string_view id) const {
  auto found = records_.find(id);
  if (found == records_.end()) found = records_.find(withoutVariant(id));
  return found == records_.end() ? nullptr : &found->second;
}

std::string cStringTable::getText(std::string_view id) const {
  if (!initialized_) return "Not initialized!";
  if (const auto* record = getTableData(id)) return record->text;
  if (looksLikeId(id)) logMissing("string id {}", id);
  return std::string(id);
}

// getText() already logs what looks like an id, so only the other unknown ones are logged here,
// and none twice.
std::string tr(std::string_view id) {
  const cStringTable& table = *cStringTable::sharedClass();
  if (!id.empty() && !looksLikeId(id) && !table.getTableData(id)) logMissing("string id {}", id);
  return table.getText(id);
}

}  // namespace quenza
