// bake.pack(format, ...): Lua values as little-endian bytes.
#pragma once

#include <string>

#include "lua_call.h"

namespace quenza::bake {

// The format is a list of fields separated by blanks: i8 i16 i32 i64 u8 u16 u32 u64 f32 f64, sN (text padded with NUL
// to N bytes), xN (N zero bytes, no value) and str (a u32 length, then the text). `*N` after a field repeats it.
std::string packValues(const LuaCall& call);

}  // namespace quenza::bake
