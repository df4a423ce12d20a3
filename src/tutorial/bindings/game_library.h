// The functions of "Zq", the library that the game offers its scripts, a table for each topic.
#pragma once

#include <span>
#include <vector>

#include "script/binding.h"

namespace quenza::bindings {

using Table = std::span<const luaL_Reg>;
Table flow();
Table overlay();
Table server();
Table board();
Table cardGuides();
Table luckyItemGuides();

inline std::vector<Table> gameLibrary() {
  return {flow(), overlay(), server(), board(), cardGuides(), luckyItemGuides()};
}

}  // namespace quenza::bindings
