// What a server's result code means, and what to tell the player about it.
#pragma once

#include <string_view>

#include "protocol/result_code.h"

namespace quenza {

// The string id for `code`; a plain error text, which the string table shows as it is, for an unknown one.
std::string_view resultCodeTextId(int code);

// Whether it answers a request for a room, or for the way there.
bool refusesARoom(ResultCode code);

}  // namespace quenza
