/*
 * Runs Lua bake scripts and gives them a global `bake` table whose functions reach the workspace,
 * external programs, fonts and drawing. A call from Lua enters dispatch(), which finds the
 * interpreter in the closure's upvalue, runs the member function and turns exceptions into Lua
 * errors; in the other direction, Lua errors come out of run() and finish() as exceptions. Drawn
 * bitmaps stay in the interpreter, and scripts refer to them by index. Functions registered
 * through `bake.finally` wait until finish() is called, after the scripts that add them.
 */
#include "interpreter.h"

#include "atlas.h"
#include "fonts.h"
#include "lua_call.h"
#include "pack.h"
#include "process.h"

namespace quenza::bake {
namespace {

constexpr std::string_view kSoxOutputMarker = "$out";
// In package.loaders, the first slot looks in package.preload and the second searches for Lua
// files.
constexpr int kLuaFileLoaderSlot = 2;

[[noreturn]] void throwLuaError(lua_State* lua) {
  const char* message = lua_tostring(lua, -1);
  // Error values such as tables have no string form and give null. The exception copies the text,
  // so it doesn't depend on the Lua stack.
  throw std::runtime_error(message ? message : "an error without a message");
}

}  // namespace

Interpreter::Interpreter(Workspace& workspace) : workspace_(workspace), state_(luaL_newstate(), lua_close) {
  // Has to come first: it creates the `package` table that installLoader() changes.
  luaL_openlibs(state_.get());
  installLibrary();
  installLoader();
}

void Interpreter::run(const fs::path& source) {
  pushChunk(fs::absolute(source));
  callTop();
}

// Calls the finalizers in the order they were registered. An error in one leaves the later ones
// uncalled.
void Interpreter::finish() {
  // By index, as a finalizer may add another.
  for (size_t i = 0; i < finalizers_.size(); ++i) {
    lua_rawgeti(state_.get(), LUA_REGISTRYINDEX, finalizers_[i]);
    callTop();
  }
}

// No C++ exception may pass through Lua's own frames, so it is caught here. The message is copied
// onto the Lua stack, where it outlives the exception.
template <Interpreter::Method method>
int Interpreter::dispatch(lua_State* lua) {
  try {
    const LuaCall call(lua);
    (static_cast<Interpreter*>(lua_touserdata(lua, lua_upvalueindex(1)))->*method)(call);
    return call.resultCount();
  } catch (const std::exception& error) {
    lua_pushstring(lua, error.what());
  }
  // Only now, since this jumps and would skip the destructors above.
  return luaL_error(lua, "%s", lua_tostring(lua, -1));
}

void Interpreter::installLibrary() {
  constexpr luaL_Reg kFunctions[] = {
      {"read", dispatch<&Interpreter::read>},       {"list", dispatch<&Interpreter::list>},
      {"write", dispatch<&Interpreter::write>},     {"pack", dispatch<&Interpreter::pack>},
      {"sox", dispatch<&Interpreter::sox>},         {"finally", dispatch<&Interpreter::finally>},
      {"outline", dispatch<&Interpreter::outline>}, {"emoji", dispatch<&Interpreter::emoji>},
      {"draw", dispatch<&Interpreter::draw>},       {"png", dispatch<&Interpreter::png>},
      {"atlas", dispatch<&Interpreter::atlas>},     {"note", dispatch<&Interpreter::note>},
      {"notes", dispatch<&Interpreter::notes>},     {"ink", dispatch<&Interpreter::ink>}};
  lua_State* lua = state_.get();
  lua_newtable(lua);
  for (const auto& [name, function] : kFunctions) {
    pushClosure(function);
    lua_setfield(lua, -2, name);
  }
  lua_pushinteger(lua, kMaxBitmapSide);
  lua_setfield(lua, -2, "maxBitmapSide");
  lua_setglobal(lua, "bake");
}

void Interpreter::installLoader() {
  lua_State* lua = state_.get();
  lua_getglobal(lua, "package");
  lua_getfield(lua, -1, "loaders");
  pushClosure(dispatch<&Interpreter::loadModule>);
  // Replaces the standard file search, so `require` finds modules through the workspace.
  lua_rawseti(lua, -2, kLuaFileLoaderSlot);
  lua_pop(lua, 2);
}

// The closure stores a bare pointer, so the interpreter must stay at one address for as long as
// the Lua state can call it.
void Interpreter::pushClosure(lua_CFunction function) {
  lua_pushlightuserdata(state_.get(), this);
  lua_pushcclosure(state_.get(), function, 1);
}

// Compiles the file and leaves it on the stack as a function without running it.
void Interpreter::pushChunk(const fs::path& source) {
  const std::string code = workspace_.read(source);
  // Lua shortens long chunk names, so errors name the file from the project's root.
  const fs::path projectRoot = workspace_.locate("..").lexically_normal();
  // The leading @ tells Lua that the chunk name is a file name.
  const std::string name = "@" + workspace_.locate(source).lexically_proximate(projectRoot).string();
  if (luaL_loadbuffer(state_.get(), code.data(), code.size(), name.c_str()) != 0) throwLuaError(state_.get());
}

// Expects a function on top of the stack and calls it without arguments or results.
void Interpreter::callTop() {
  lua_State* lua = state_.get();
  lua_getglobal(lua, "debug");
  lua_getfield(lua, -1, "traceback");
  // The stack is now function, debug, traceback, function. The call takes the copy, and -2 points
  // at traceback, which runs as the message handler while the failing stack still exists.
  lua_pushvalue(lua, -3);
  if (lua_pcall(lua, 0, 0, -2) != 0) throwLuaError(lua);
  lua_settop(lua, 0);
}

void Interpreter::loadModule(const LuaCall& call) {
  std::string module(call.text(1));
  for (char& c : module) c = c == '.' ? '/' : c;
  // "ui.panel" gives ui/panel/init.lua if that exists and ui/panel.lua otherwise. The compiled
  // chunk stays on the stack for `require` to run.
  pushChunk(module + (fs::exists(workspace_.locate(module + "/init.lua")) ? "/init.lua" : ".lua"));
}

void Interpreter::read(const LuaCall& call) { call.push(workspace_.read(call.text(1))); }

void Interpreter::list(const LuaCall& call) { call.push(workspace_.list(call.text(1))); }

void Interpreter::write(const LuaCall& call) { workspace_.write(call.text(1), call.text(2)); }

void Interpreter::note(const LuaCall& call) { workspace_.note(call.text(1)); }

void Interpreter::notes(const LuaCall& call) { call.push(workspace_.takenNotes()); }

void Interpreter::pack(const LuaCall& call) { call.push(packValues(call)); }

void Interpreter::sox(const LuaCall& call) {
  const std::string output = workspace_.claim(call.text(1)).string();
  std::vector<std::string> command{"sox", "-R"};  // -R: the same noise and dither on every run
  // The script writes "$out" where sox expects its output file, and the claimed path takes its
  // place. Other arguments go through unchanged.
  call.forEach(2, [&] { command.emplace_back(call.text(-1) == kSoxOutputMarker ? output : call.text(-1)); });
  runProcess(std::move(command), call.has(3) ? call.text(3) : "");
}

void Interpreter::finally(const LuaCall& call) {
  if (!lua_isfunction(call.lua(), 1)) throw std::runtime_error("argument 1 should be a function");
  lua_pushvalue(call.lua(), 1);
  // luaL_ref pops what it stores, so it gets a copy. The registry entry keeps the function from
  // being collected before finish().
  finalizers_.push_back(luaL_ref(call.lua(), LUA_REGISTRYINDEX));
}

void Interpreter::outline(const LuaCall& call) {
  const TextOutline text = outlineText(call.text(1), call.number(2));
  call.push(text.path);
  call.push(text.width);
}

void Interpreter::emoji(const LuaCall& call) {
  const Bitmap bitmap = emojiBitmap(call.text(1));
  // Fractions are cut off, so 2.9 enlarges twice; below 2 the emoji keeps its own size.
  const int zoom = static_cast<int>(call.number(2));
  call.push(toDataUri(zoom > 1 ? enlargeSharply(bitmap, zoom) : bitmap));
}

void Interpreter::draw(const LuaCall& call) {
  const auto side = [&](int index) {
    const double pixels = call.number(index);
    // Written as a negation so that NaN is refused too. A fraction is dropped: 100.7 becomes 100.
    if (!(pixels >= 1 && pixels <= kMaxBitmapSide)) throw std::runtime_error("the picture is empty or too large");
    return static_cast<int>(pixels);
  };
  bitmaps_.push_back(renderSvg(call.text(1), side(2), side(3)));
  // The index, counted from 0, is the handle that png, ink and atlas take. Bitmaps are never
  // removed, so it stays valid, and at() throws for one past the end.
  call.push(static_cast<double>(bitmaps_.size() - 1));
}

void Interpreter::png(const LuaCall& call) { call.push(encodePng(bitmaps_.at(static_cast<size_t>(call.number(1))))); }

void Interpreter::ink(const LuaCall& call) {
  for (const int edge : visibleBox(bitmaps_.at(static_cast<size_t>(call.number(1))))) call.push(edge);
}

void Interpreter::atlas(const LuaCall& call) {
  std::vector<Bitmap> chosen;
  // The order of the handles decides which bitmaps share a page, and the placements come back in
  // the same order.
  call.forEach(2, [&] { chosen.push_back(bitmaps_.at(static_cast<size_t>(call.number(-1)))); });
  const Atlas packed = packAtlas(chosen);

  std::vector<std::string> pageNames;
  for (const Bitmap& page : packed.pages) {
    // A first argument of "out/cards" writes out/cards.0.png, out/cards.1.png and so on, while the
    // script gets just the file names. Page numbers in the placements also count from 0, unlike
    // Lua's own indices.
    const fs::path path = std::string(call.text(1)) + "." + std::to_string(pageNames.size()) + ".png";
    workspace_.write(path, encodePng(page));
    pageNames.push_back(path.filename().string());
  }
  std::vector<std::vector<int>> placements;
  placements.reserve(packed.placements.size());
  for (const auto& [page, x, y] : packed.placements) placements.push_back({page, x, y});
  call.push(pageNames);
  call.push(placements);
}

}  // namespace quenza::bake
