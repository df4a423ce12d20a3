// What the screens ask of a running tutorial or guide, and tell it. In the board tutorial it also plays the server's
// part. scriptSystem() is the short way to it.
#pragma once

#include <string_view>

#include "base/property.h"

namespace quenza {

class Node;
struct defaulTel;

enum class OutGameGuide { None, CardEnchant, CardCompose, LuckyItem, LuckyItemEnchant };

// The switches that a script sets for the screens.
enum class ScriptCtrl { Compose = 1, CardChoice = 100, BoardTouch = 200, Roll = 300, RollRelease = 301, OddEven = 302 };

// TODO(script): no script runs yet.
class cScriptSystem {
 public:
  // Whether an overlay is up: that of the board tutorial or of a guide.
  bool IsScriptLayer() const { return false; }
  QZ_PROPERTY(bool, HoldTouch);
  QZ_PROPERTY(bool, PopupHold);
  // While on, the roll button also needs ScriptCtrl::RollRelease.
  QZ_PROPERTY(bool, DiceFlag);
  int GetCtrl(ScriptCtrl) const { return 0; }
  void setButtonClick(int /*id*/, bool /*isButton*/) {}

  // The board tutorial.
  void OnMessage(defaulTel*) {}
  // The animation that the script waits for has ended.
  void StopProcess() {}
  void ScriptWait() {}
  void ScriptResume() {}
  void StartSkip() {}
  void NET_RESULT_OK() {}
  void GAME_OVER() {}

  // The guides.
  bool getIsOutGameLayer() const { return false; }
  Node* getOutGameScriptLayer() const { return nullptr; }
  void ReleaseOutGameLayer() {}
  void SetCheckOutGameKind(OutGameGuide) {}
  bool GetCheckOutGameKind(OutGameGuide) const { return false; }
  void SetInventoryEnchant(Node* /*tab*/) {}
  QZ_PROPERTY(int, ComposeSelectCount);
  // Calls a global function of the running script; -1 on an error.
  int ScriptFunctionCall(std::string_view /*name*/, int /*argument*/ = 0) { return -1; }
};

inline cScriptSystem& scriptSystem() {
  static cScriptSystem system;
  return system;
}

}  // namespace quenza
