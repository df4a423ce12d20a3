// The Lua state that all scripts share. Scripts can come with a patch, so it offers them the game's bindings and the
// pure parts of the standard library, and no way to files, commands or bytecode.
#pragma once

#include <memory>
#include <set>
#include <string>

#include "base/property.h"

struct lua_State;

namespace quenza {

class cLuaScript;

class cLuaManager {
 public:
  cLuaManager();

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
