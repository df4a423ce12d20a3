// The script host: runs the board tutorial and the guides of the other screens (docs/scripts.md), and sees to it that
// the player is left on a working screen however they end. scriptMgr() is the short way to it.
#pragma once

#include <memory>
#include <optional>
#include <string_view>

#include "base/shared.h"
#include "engine/ref.h"
#include "script/lua_manager.h"
#include "script/lua_script.h"
#include "state/scene_id.h"

namespace quenza {

class cScriptSystem;
class Node;

class CScriptMgr : public Shared<CScriptMgr> {
 public:
  CScriptMgr();
  ~CScriptMgr();

  // Whether the present or next game is the board tutorial.
  bool GetUseInGameScirpt() const { return useInGame_; }
  void SetUseInGameScript(bool use) { useInGame_ = use; }
  bool GetUseOutGameScript() const { return useOutGame_; }
  // Turning it on makes the guide's overlay; turning it off ends the guide.
  void SetUseOutGameScript(bool use);

  // A failure clears both flags.
  bool LoadScript(std::string_view path);
  void CloseScript(bool clearFlags);
  bool IsHighScriptRun() const { return script_ != nullptr; }
  // Ends the tutorial or guide, and leaves the choice of the next screen to the caller.
  void endScript();

  // Calls a global function of the loaded script.
  template <class Argument>
  int CallFn(std::string_view name, const Argument& argument) {
    return script_ ? script_->CallFn(name, argument) : cLuaScript::kCallFailed;
  }
  // Passes a button command to the loaded script.
  int OnCommand(Node* sender, std::string_view command);
  // Null once that node is gone.
  Node* getLastSender() const { return lastSender_; }

  void updateFrame();

  cLuaManager& lua() { return lua_; }
  cScriptSystem& system() { return *system_; }

 private:
  bool wantsToGoOn();

  cLuaManager lua_;  // first, so that it outlives the scripts
  std::unique_ptr<cScriptSystem> system_;
  std::shared_ptr<cLuaScript> script_;
  std::optional<SCENE> scriptScene_;  // known from the script's first tick
  WeakRef<Node> lastSender_;
  bool useInGame_ = false;
  bool useOutGame_ = false;
};

inline CScriptMgr& scriptMgr() { return *CScriptMgr::sharedClass(); }

// A guide is running, and lets no button of the screen act.
bool guideHoldsTouches();

}  // namespace quenza
