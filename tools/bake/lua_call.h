// The arguments and results of one call from Lua. It throws where luaL_check* would longjmp past destructors.
#pragma once

#include <lua.hpp>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace quenza::bake {

class LuaCall {
 public:
  explicit LuaCall(lua_State* lua) : lua_(lua), count_(lua_gettop(lua)) {}

  lua_State* lua() const { return lua_; }
  int count() const { return count_; }
  int resultCount() const { return lua_gettop(lua_) - count_; }
  bool has(int index) const { return index <= count_ && !lua_isnil(lua_, index); }

  std::string_view text(int index) const {
    if (!lua_isstring(lua_, index)) mismatch(index, "text");
    size_t length = 0;
    const char* data = lua_tolstring(lua_, index, &length);
    return {data, length};
  }

  // Booleans count as 0 and 1.
  double number(int index) const {
    if (lua_isboolean(lua_, index)) return lua_toboolean(lua_, index);
    if (lua_type(lua_, index) != LUA_TNUMBER) mismatch(index, "a number");
    return lua_tonumber(lua_, index);
  }

  // Calls `visit` with each element of a list in turn on top of the stack, at index -1.
  template <typename Visit>
  void forEach(int index, Visit visit) const {
    if (!lua_istable(lua_, index)) mismatch(index, "a list");
    for (int i = 1; i <= static_cast<int>(lua_objlen(lua_, index)); ++i) {
      lua_rawgeti(lua_, index, i);
      visit();
      lua_pop(lua_, 1);
    }
  }

  void push(std::string_view text) const { lua_pushlstring(lua_, text.data(), text.size()); }
  void push(double number) const { lua_pushnumber(lua_, number); }
  template <typename T>
  void push(const std::vector<T>& list) const {
    lua_newtable(lua_);
    for (size_t i = 0; i < list.size(); ++i) {
      push(list[i]);
      lua_rawseti(lua_, -2, static_cast<int>(i + 1));
    }
  }

 private:
  [[noreturn]] void mismatch(int index, const char* expected) const {
    const std::string what = index > 0 ? "argument " + std::to_string(index) : "an element";
    throw std::runtime_error(what + " should be " + expected + ", not " + luaL_typename(lua_, index));
  }

  lua_State* lua_;
  int count_;
};

}  // namespace quenza::bake
