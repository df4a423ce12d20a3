// The Lua state that all scripts share. Scripts can come with a patch, so it offers them the game's bindings and the
// pure parts of the standard library, and no way to files, commands or bytecode.
#pragma once

#include <memory>
#include <set>
#include <span>
#include <string>
#include <vector>

#include "base/property.h"

struct lua_State;
struct luaL_Reg;

namespace quenza {

class cLuaScript;

class cLuaManager {
 public:
  cLuaManager();
  // Offers these functions to every script, as the table "Zq".
  void openGameLibrary(const std::vector<std::span<const luaL_Reg>>& topics);

  // The script must not outlive the manager.
  std::shared_ptr<cLuaScript> CreateScript();
  // Forgets every global that a script has made, and that a script failed.
  void reset();

  lua_State* state() const { return state_.get(); }
  // Some script could not be loaded, or raised an error.
  QZ_PROPERTY(bool, Failed);

 private:
  std::set<std::string> globalNames() const;

  std::unique_ptr<lua_State, void (*)(lua_State*)> state_;
  std::set<std::string> builtIns_;
};

}  // namespace quenza
