// How an invitation into a room came about, and why it may be turned down.
#pragma once

#include <cstdint>

namespace quenza {

enum class eInviteType : std::int32_t { Friend = 0, Bookmark = 1 };
enum class InviteAnswer : std::int32_t { InRoom = 0, InGame = 1, Loading = 2, Declined = 3 };

}  // namespace quenza
