// What to tell the player about a server's result code.
#pragma once

#include <string_view>

namespace quenza {

// The string id for `code`; a plain error text, which the string table shows as it is, for an unknown one.
std::string_view resultCodeTextId(int code);

}  // namespace quenza
