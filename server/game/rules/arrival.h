// What a square brings to the piece that stops on it.
#pragma once

#include "server/game/rules/table.h"

namespace quenza::server {

Task<> arrive(Table& table, int seat);

}  // namespace quenza::server
