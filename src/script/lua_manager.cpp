/*
 * Builds the one Lua state and decides which globals its scripts find there. The constructor opens
 * a reduced standard library and records the global names that exist at that point;
 * openGameLibrary() adds its own table to the record. reset() removes the string-named globals
 * that are not on record, so a global added by another route is gone after the next reset.
 */
#include "script/lua_manager.h"

#include <lua.hpp>

#include "script/lua_script.h"

namespace quenza {
namespace {

constexpr auto kGameLibrary = "Zq";

void removeGlobal(lua_State* lua, const char* name) {
  lua_pushstring(lua, name);
  lua_pushnil(lua);
  // A raw write, so that no metamethod a script has put on the globals table can run here.
  lua_rawset(lua, LUA_GLOBALSINDEX);
}

// The clock's functions, without those that touch files, run commands or end the process.
void openClockLibrary(lua_State* lua) {
  lua_pushcfunction(lua, luaopen_os);
  lua_call(lua, 0, 0);
  lua_newtable(lua);
  lua_getglobal(lua, "os");
  for (const char* name : {"clock", "date", "difftime", "time"}) {
    lua_getfield(lua, -1, name);
    lua_setfield(lua, -3, name);
  }
  // Drops the full library, which leaves the new table on top for lua_setglobal() to put in its
  // place.
  lua_pop(lua, 1);
  lua_setglobal(lua, "os");
}

void openSafeLibraries(lua_State* lua) {
  for (const lua_CFunction open : {luaopen_base, luaopen_table, luaopen_string, luaopen_math}) {
    lua_pushcfunction(lua, open);
    lua_call(lua, 0, 0);
  }
  openClockLibrary(lua);
  for (const char* loader : {"dofile", "loadfile", "load", "loadstring"}) removeGlobal(lua, loader);
  // Its finalizers would run a script's code after the script's end, and even while the host is destroyed.
  removeGlobal(lua, "newproxy");
}

}  // namespace

cLuaManager::cLuaManager() : state_(luaL_newstate(), lua_close) {
  if (!state_) throw std::bad_alloc();
  openSafeLibraries(state());
  builtIns_ = globalNames();
}

void cLuaManager::openGameLibrary(const std::vector<std::span<const luaL_Reg>>& topics) {
  lua_newtable(state());
  for (const auto topic : topics) {
    for (const luaL_Reg& binding : topic) {
      lua_pushcfunction(state(), binding.func);
      lua_setfield(state(), -2, binding.name);
    }
  }
  lua_setglobal(state(), kGameLibrary);
  builtIns_.insert(kGameLibrary);
}

std::shared_ptr<cLuaScript> cLuaManager::CreateScript() { return std::make_shared<cLuaScript>(*this); }

void cLuaManager::reset() {
  setFailed(false);
  for (const std::string& name : globalNames()) {
    if (!builtIns_.contains(name)) removeGlobal(state(), name.c_str());
  }
}

std::set<std::string> cLuaManager::globalNames() const {
  std::set<std::string> names;
  for (lua_pushnil(state()); lua_next(state(), LUA_GLOBALSINDEX); lua_pop(state(), 1)) {
    // The type is checked first because lua_tostring() would turn a number key into a string in
    // place and confuse lua_next().
    if (lua_type(state(), -2) == LUA_TSTRING) names.insert(lua_tostring(state(), -2));
  }
  return names;
}

}  // namespace quenza
