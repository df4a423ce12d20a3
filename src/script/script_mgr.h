// The script host: runs the board tutorial and the guides of the other screens. scriptMgr() is the short way to it.
#pragma once

#include <string_view>

#include "base/property.h"
#include "base/shared.h"

namespace quenza {

class Node;

// TODO(script): no script runs yet.
class CScriptMgr : public Shared<CScriptMgr> {
 public:
  bool GetUseInGameScirpt() const { return useInGame_; }
  void SetUseInGameScript(bool use) { useInGame_ = use; }
  bool GetUseOutGameScript() const { return false; }
  // Turning it on makes the guide's overlay, turning it off releases it.
  void SetUseOutGameScript(bool) {}

  bool LoadScript(std::string_view /*path*/) { return false; }
  // Calls a global function of the loaded script; -1 without one.
  int CallFn(std::string_view /*name*/, int /*argument*/) { return -1; }
  // Passes a button command to the loaded script.
  void OnCommand(Node* /*sender*/, std::string_view /*command*/) {}

 private:
  bool useInGame_ = false;
};

inline CScriptMgr& scriptMgr() { return *CScriptMgr::sharedClass(); }

}  // namespace quenza
