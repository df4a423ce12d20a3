// Makes a Lua function of a plain C++ one: {"CTRL", bind<LuaCtrl>}. The parameters' types say how the arguments are
// read and checked, and the result's type what the script gets back.
#pragma once

#include <array>
#include <cmath>
#include <limits>
#include <lua.hpp>
#include <optional>
#include <string_view>
#include <tuple>

#include "base/files.h"

namespace quenza::bindings {

// Arguments. A bool is true for any number but 0, a Flag only for 1; an absent text is empty.
struct Flag {
  bool on;
  operator bool() const { return on; }
};

// The name of one of the game's own files: neither absolute nor with a "..".
struct FileName : std::string_view {};

// A number that has to lie between the two, both included.
template <int Least, int Most = std::numeric_limits<int>::max()>
struct Within {
  static constexpr int kLeast = Least;
  static constexpr int kMost = Most;
  int value;
  operator int() const { return value; }
};

// Results. A bool is 1 or 0, and an empty optional is no value at all.
enum class Then { GoOn, Wait };
struct Boolean {
  bool value;
};

inline bool fitsInt(lua_Number number) { return std::abs(number) <= std::numeric_limits<int>::max(); }

// A Lua error is a long jump, so nothing that is read may need a destructor.
template <class T>
T readArgument(lua_State* lua, int position) {
  static_assert(std::is_trivially_destructible_v<T>);
  if constexpr (std::is_same_v<T, std::string_view>) {
    return luaL_optstring(lua, position, "");
  } else if constexpr (std::is_same_v<T, FileName>) {
    const FileName name{luaL_optstring(lua, position, "")};
    luaL_argcheck(lua, name.empty() || isConfinedPath(name), position, "outside the game's folders");
    return name;
  } else {
    const lua_Number number = luaL_checknumber(lua, position);
    luaL_argcheck(lua, fitsInt(number), position, "out of range");
    const int whole = static_cast<int>(number);
    if constexpr (requires { T::kLeast; }) {
      luaL_argcheck(lua, whole >= T::kLeast && whole <= T::kMost, position, "out of range");
      return {whole};
    } else if constexpr (std::is_same_v<T, Flag>) {
      return {whole == 1};
    } else if constexpr (std::is_floating_point_v<T>) {
      return static_cast<T>(number);
    } else {
      return static_cast<T>(whole);
    }
  }
}

inline int give(lua_State* lua, int number) {
  lua_pushinteger(lua, number);
  return 1;
}

inline int give(lua_State* lua, Boolean truth) {
  lua_pushboolean(lua, truth.value);
  return 1;
}

inline int give(lua_State* lua, Then next) { return next == Then::Wait ? lua_yield(lua, 0) : 0; }

template <size_t Count>
int give(lua_State* lua, const std::array<float, Count>& numbers) {
  for (const float number : numbers) lua_pushnumber(lua, number);
  return Count;
}

template <class T>
int give(lua_State* lua, const std::optional<T>& result) {
  return result ? give(lua, *result) : 0;
}

template <class Result, class... Params>
int callFromLua(lua_State* lua, Result (*function)(Params...)) {
  [[maybe_unused]] int position = 0;
  const std::tuple<Params...> arguments{readArgument<Params>(lua, ++position)...};
  if constexpr (std::is_void_v<Result>) {
    std::apply(function, arguments);
    return 0;
  } else {
    return give(lua, std::apply(function, arguments));
  }
}

template <auto Function>
int bind(lua_State* lua) {
  return callFromLua(lua, Function);
}

}  // namespace quenza::bindings
