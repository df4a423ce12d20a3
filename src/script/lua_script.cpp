/*
 * Loads a script file into its own coroutine and drives it from the host. RunFile() leaves the
 * compiled chunk on the coroutine's stack, and Resume() starts it and later continues it after
 * each yield. CallFn() works beside that on the main thread, looking up a global function and
 * calling it in protected mode. Both paths open a Run, whose static counters limit nested
 * stretches together, and both report failures through FormatError() and the manager's failed
 * flag.
 */
#include "script/lua_script.h"

#include <string>

#include "base/files.h"
#include "base/log.h"
#include "base/text.h"
#include "script/binding.h"
#include "script/lua_manager.h"

namespace quenza {
namespace {

constexpr std::string_view kStartFunction = "Load";
constexpr size_t kMaxErrorBytes = 255;
constexpr std::string_view kLoadError = "Syntax Error ";
constexpr std::string_view kRunError = "Runtime Error: ";

// One stretch of script code, from a call or a resumption to its return. Those that begin within it share its budget.
class Run {
 public:
  static constexpr auto kOverBudget = "the script runs too long or nests too deeply";

  explicit Run(lua_State* lua) {
    if (depth_++ == 0) slicesLeft_ = kSlices;
    if (depth_ > kMaxDepth) slicesLeft_ = 0;
    // Setting the hook restarts its count, so one already in place is left alone. After an overrun
    // the interval is 1, and this puts it back to 1000.
    if (lua_gethookcount(lua) != kSliceInstructions) lua_sethook(lua, onSliceUsed, LUA_MASKCOUNT, kSliceInstructions);
  }
  Run(const Run&) = delete;
  Run& operator=(const Run&) = delete;
  ~Run() { --depth_; }

  // The test comes before the decrement, so the count stops at 0, the value isOverBudget() looks
  // for.
  static bool takeSlice() { return slicesLeft_ > 0 && slicesLeft_--; }
  static bool isOverBudget() { return slicesLeft_ == 0; }

 private:
  static constexpr int kMaxDepth = 16;
  static constexpr int kSliceInstructions = 1000;
  // With 1000 instructions to a slice, this allows an outermost run about ten million.
  static constexpr int kSlices = 10'000;

  static void onSliceUsed(lua_State* lua, lua_Debug*) {
    if (takeSlice()) return;
    // From here on every instruction fails, or a pcall() in a loop would carry on.
    lua_sethook(lua, onSliceUsed, LUA_MASKCOUNT, 1);
    luaL_error(lua, kOverBudget);
  }

  static inline int depth_ = 0;
  static inline int slicesLeft_ = 0;
};

}  // namespace

// lua_newthread() leaves the thread on the main stack and luaL_ref() pops it from there, so
// coroutine_ has to be initialised before anchor_.
cLuaScript::cLuaScript(cLuaManager& manager)
    : manager_(manager),
      coroutine_(lua_newthread(manager.state())),
      anchor_(luaL_ref(manager.state(), LUA_REGISTRYINDEX)) {}

cLuaScript::~cLuaScript() { luaL_unref(manager_.state(), LUA_REGISTRYINDEX, anchor_); }

bool cLuaScript::RunFile(std::string_view path, bool start) {
  const std::optional<std::string> source = VxFileUtils::GetFileData(path);
  if (!source) {
    logMissing("No script {}", path);
    manager_.setFailed(true);
    return false;
  }
  // Precompiled chunks begin with this byte, and luaL_loadbuffer() would accept them as readily as
  // source text.
  if (source->starts_with(LUA_SIGNATURE[0])) {
    logError("{}{}: bytecode is not accepted", kLoadError, path);
    manager_.setFailed(true);
    return false;
  }
  if (luaL_loadbuffer(coroutine_, source->data(), source->size(), fmt::format("@{}", path).c_str()) != 0) {
    FormatError(coroutine_, kLoadError);
    manager_.setFailed(true);
    return false;
  }
  suspended_ = true;
  return !start || Resume(0);
}

bool cLuaScript::Resume(float value) {
  if (!suspended_) return true;
  const auto alive = shared_from_this();
  // Cleared before the run, so that a Resume() the script causes on itself returns at once.
  suspended_ = false;
  const Run run(coroutine_);
  // A resumption costs a slice of its own, so a chain of very short ones still uses up the budget.
  if (!Run::takeSlice()) {
    logError("{}{}", kRunError, Run::kOverBudget);
    manager_.setFailed(true);
    return false;
  }
  lua_pushnumber(coroutine_, value);
  const int status = lua_resume(coroutine_, 1);
  suspended_ = status == LUA_YIELD;
  const bool sound = suspended_ || status == 0;
  if (!sound) {
    FormatError(coroutine_, kRunError);
    manager_.setFailed(true);
  }
  // Drops what was yielded or returned, so that the next resumption hands over its one value
  // alone.
  lua_settop(coroutine_, 0);
  return sound;
}

// Functions run on the main thread, since the coroutine may be in the middle of a wait.
int cLuaScript::CallFn(std::string_view name, std::span<const int> values) {
  if (!pushFunction(name)) return kCallFailed;
  for (const int value : values) lua_pushinteger(manager_.state(), value);
  return call(name, static_cast<int>(values.size()));
}

int cLuaScript::CallFn(std::string_view name, std::string_view text) {
  if (!pushFunction(name)) return kCallFailed;
  lua_pushlstring(manager_.state(), text.data(), text.size());
  return call(name, 1);
}

int cLuaScript::CallFn(std::string_view name, float value) {
  if (!pushFunction(name)) return kCallFailed;
  lua_pushnumber(manager_.state(), value);
  return call(name, 1);
}

int cLuaScript::Wait() {
  lua_Debug caller;
  // The status is 0 for a running coroutine but also for one not started or ended; only the
  // running one has a stack level 0.
  const bool runs = lua_status(coroutine_) == 0 && lua_getstack(coroutine_, 0, &caller);
  if (!runs) return 0;
  if (lua_gettop(coroutine_) == 0) lua_pushnil(coroutine_);
  return lua_yield(coroutine_, 1);
}

bool cLuaScript::pushFunction(std::string_view name) const {
  lua_State* lua = manager_.state();
  lua_pushlstring(lua, name.data(), name.size());
  lua_rawget(lua, LUA_GLOBALSINDEX);  // a metamethod could raise an error that nothing catches
  if (lua_isfunction(lua, -1)) return true;
  lua_pop(lua, 1);
  return false;
}

int cLuaScript::call(std::string_view name, int argumentCount) {
  const auto alive = shared_from_this();
  lua_State* lua = manager_.state();
  const Run run(lua);
  if (lua_pcall(lua, argumentCount, 1, 0) != 0) {
    FormatError(lua, fmt::format("Error: {} Lua:", name));
    // A script can go on after a failed call, but not without its start.
    if (Run::isOverBudget() || name == kStartFunction) manager_.setFailed(true);
    return kCallFailed;
  }
  // A function that returns nothing leaves nil here, which reads as 0, not as a failure.
  const lua_Number result = lua_tonumber(lua, -1);
  lua_pop(lua, 1);
  return bindings::fitsInt(result) ? static_cast<int>(result) : kCallFailed;
}

void cLuaScript::FormatError(lua_State* lua, std::string_view prefix) {
  const char* message = lua_tostring(lua, -1);
  logError("{}{}", prefix, utf8CutBytes(message ? message : "(error with no message)", kMaxErrorBytes));
  // Popped only after logging, since the message belongs to Lua and could be collected once off
  // the stack.
  lua_pop(lua, 1);
}

}  // namespace quenza
