// Values that the server forces over the client's rule tables while an override event runs.
#pragma once

#include "protocol/wire_types.h"

namespace quenza {

#pragma pack(push, 1)

struct _OPTION_DATA {
  std::int32_t id{};
  std::int32_t value{};
  Reserved<4> reserved{};
};
static_assert(sizeof(_OPTION_DATA) == 12);

struct _ITEM_MODIFY_INFO {
  std::int32_t itemId{};
  std::int32_t value{};
};
static_assert(sizeof(_ITEM_MODIFY_INFO) == 8);

#pragma pack(pop)

}  // namespace quenza
