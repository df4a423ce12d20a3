// The Lua state in which asset sources run: the standard libraries, the `bake` table (docs/assets.md lists it), and a
// `require` that looks in the source root and records what it loads.
#pragma once

#include <memory>
#include <vector>

#include "bitmap.h"
#include "workspace.h"

struct lua_State;

namespace quenza::bake {

class LuaCall;

class Interpreter {
 public:
  explicit Interpreter(Workspace& workspace);

  // Both throw the Lua error, with a trace of files and lines.
  void run(const fs::path& source);
  // Calls the functions given to bake.finally.
  void finish();

 private:
  using Method = void (Interpreter::*)(const LuaCall&);
  template <Method method>
  static int dispatch(lua_State* lua);
  void installLibrary();
  void installLoader();
  void pushClosure(int (*function)(lua_State*));
  void pushChunk(const fs::path& source);
  void callTop();

  void loadModule(const LuaCall& call);
  void read(const LuaCall& call);
  void list(const LuaCall& call);
  void write(const LuaCall& call);
  void note(const LuaCall& call);
  void notes(const LuaCall& call);
  void pack(const LuaCall& call);
  void sox(const LuaCall& call);
  void finally(const LuaCall& call);
  void outline(const LuaCall& call);
  void emoji(const LuaCall& call);
  void draw(const LuaCall& call);
  void png(const LuaCall& call);
  void ink(const LuaCall& call);
  void atlas(const LuaCall& call);

  Workspace& workspace_;
  std::unique_ptr<lua_State, void (*)(lua_State*)> state_;
  std::vector<int> finalizers_;  // registry references
  std::vector<Bitmap> bitmaps_;  // Lua knows a bitmap by its index
};

}  // namespace quenza::bake
