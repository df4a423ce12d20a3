// The index by which clients colour a team: 1 is pink, 2 blue, 3 cyan, and any other red.
#pragma once

#include <cstdint>

#include "protocol/seat_state.h"

namespace quenza::server {

constexpr std::uint8_t teamColorOf(Team team) { return team == Team::Red ? 0 : static_cast<std::uint8_t>(team); }

}  // namespace quenza::server
