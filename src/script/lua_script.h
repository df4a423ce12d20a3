// One script file, run as a coroutine. It stays alive while it runs, even if it has its owner let go of it.
#pragma once

#include <memory>
#include <span>
#include <string_view>

struct lua_State;

namespace quenza {

class cLuaManager;

class cLuaScript : public std::enable_shared_from_this<cLuaScript> {
 public:
  static constexpr int kCallFailed = -1;

  explicit cLuaScript(cLuaManager& manager);
  cLuaScript(const cLuaScript&) = delete;
  cLuaScript& operator=(const cLuaScript&) = delete;
  ~cLuaScript();

  // With `start`, runs the file until it ends or waits. False when it is missing, malformed or raises an error.
  bool RunFile(std::string_view path, bool start);
  // Does nothing to a script that runs or has ended. False on an error.
  bool Resume(float value);

  // Call a global function and give its number, or kCallFailed when there is no such function or it fails.
  int CallFn(std::string_view name, int value) { return CallFn(name, std::span(&value, 1)); }
  int CallFn(std::string_view name, std::span<const int> values);
  int CallFn(std::string_view name, std::string_view text);

  // Spare: nothing in the game calls these.
  int CallFn(std::string_view name, float value);
  // Suspends the script with one result. Only a native function that it has called can, and must return what this
  // gives.
  int Wait();

 private:
  bool pushFunction(std::string_view name) const;
  int call(std::string_view name, int argumentCount);
  // Logs the error on top of that stack, and takes it off.
  static void FormatError(lua_State* lua, std::string_view prefix);

  cLuaManager& manager_;
  lua_State* coroutine_;
  int anchor_;  // keeps the coroutine from the collector
  bool suspended_ = false;
};

}  // namespace quenza
