#pragma once

#include "state/string_table.h"

namespace quenza {

// Gives an id of the loaded string table the words that a table made elsewhere might.
inline void reword(std::string_view id, std::string_view text) {
  const_cast<_stringTableData*>(cStringTable::sharedClass()->getTableData(id))->text = text;
}

}  // namespace quenza
