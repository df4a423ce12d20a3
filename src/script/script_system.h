// What a running tutorial or guide waits for, what the screens ask of it, and what they tell it. In the board tutorial
// its TutorialServer plays the server's part. scriptSystem() is the short way to it.
#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string_view>

#include "base/property.h"
#include "engine/node.h"
#include "script/typewriter.h"
#include "shell/out_game_guide.h"

namespace quenza {

class cLuaScript;
class cScriptLayer;
class TutorialServer;
struct defaulTel;

// The switches that a script sets for the screens. `Choice` goes the other way: the cards picked to compose, or 1 once
// the square of a free build is picked.
enum class ScriptCtrl { Compose = 1, Choice = 100, BoardTouch = 200, Roll = 300, RollRelease = 301, OddEven = 302 };

class cScriptSystem {
 public:
  static constexpr int kCtrlCount = 350;
  static constexpr int kNothingClicked = -1;
  // The id that the button of any popup reports.
  static constexpr int kPopupButton = 100;
  // What a script's Update returns to end it.
  static constexpr int kFinished = 1;
  enum class State { Idle, Running, Message, Delay, Process };

  cScriptSystem();
  ~cScriptSystem();
  // Forgets all about the last script.
  void Init();
  void Update();

  // The step script, which is the only one that can wait.
  bool RegisterCore(std::string_view file);
  void dropStep();
  // Running resumes the step.
  void SetState(State state);
  void SetDelay(int ticks);
  void SetMessage(std::string_view textId);
  // The player wants to go on from the message.
  void setTouch(bool touched);
  // The animation that the step waits for has ended.
  void StopProcess();
  // While the app is in the background.
  void ScriptWait() { paused_ = true; }
  void ScriptResume() { paused_ = false; }
  bool isPaused() const { return paused_; }

  // Calls a global function of the running script; -1 on an error.
  int ScriptFunctionCall(std::string_view name, int argument = 0);
  void NET_RESULT_OK() { ScriptFunctionCall("NetResult", 1); }
  // One of the `range` numbers from `base` on.
  static int GetRand(int base, int range);

  // Switches, by ScriptCtrl or any number below kCtrlCount.
  int GetCtrl(Tag slot) const { return controls_.at(slot); }
  void SetCtrl(Tag slot, int value) { controls_.at(slot) = value; }
  QZ_PROPERTY(bool, HoldTouch);
  QZ_PROPERTY(bool, PopupHold);
  // While on, the roll button needs ScriptCtrl::Roll and RollRelease.
  QZ_PROPERTY(bool, DiceFlag);
  // The script's own.
  QZ_PROPERTY(int, ProcessRun);

  // The last button pressed, and the last thing done in the game. A negative id sets both.
  void setButtonClick(int id, bool isButton);
  int getButtonClick(bool isButton) const { return isButton ? buttonId_ : actionId_; }
  // A script sets the bits of what it asks the player to do, and doing it clears them.
  void SetActionFlag(uint32_t mask) { actionFlags_ |= mask; }
  bool CheckActionType(int bit) const;
  void CompleteActionType(Tag bit);

  // The overlay of the board tutorial or of a guide; null when neither is up.
  cScriptLayer* activeLayer() const;
  bool IsScriptLayer() const { return activeLayer() != nullptr; }

  // The board tutorial.
  TutorialServer& server() { return *server_; }
  void OnMessage(defaulTel* message);
  void StartSkip();
  void HudScale(bool zoomIn);
  // Takes the notice of a free build off the board.
  static void WindowClose();
  void GAME_OVER();
  // These end the tutorial and a guide, and give kFinished.
  int S_End();
  int O_End();
  QZ_PROPERTY(bool, MayOpenPlayerInfo, true);
  QZ_PROPERTY(WeakRef<Node>, PlayerInfoPopup);

  // The guides.
  void CreateOutGameLayer();
  void ReleaseOutGameLayer();
  bool getIsOutGameLayer() const;
  Node* getOutGameScriptLayer() const;
  void SetCheckOutGameKind(OutGameGuide guide) { guide_ = guide; }
  bool GetCheckOutGameKind(OutGameGuide guide) const { return guide_ == guide; }
  void SetInventoryEnchant(Node* tab) { enchantTab_ = tab; }
  Node* getInventoryEnchant() const { return enchantTab_; }
  void setComposeSelectCount(int count) { SetCtrl(ScriptCtrl::Choice, count); }

 private:
  struct Pose {
    Vec2 position;
    Vec2 scale;
  };

  // True when the player has finished with the message.
  bool typeMessage();

  std::shared_ptr<cLuaScript> step_;
  State state_ = State::Idle;
  bool paused_ = false;
  int delayTicks_ = 0;
  bool processDone_ = false;
  bool touched_ = false;
  Typewriter message_;

  std::array<int, kCtrlCount> controls_{};
  int actionId_ = kNothingClicked;
  int buttonId_ = kNothingClicked;
  uint32_t actionFlags_ = 0;

  std::unique_ptr<TutorialServer> server_;
  std::optional<Pose> unzoomedPanel_;
  RefPtr<cScriptLayer> outGameLayer_;
  OutGameGuide guide_ = OutGameGuide::None;
  WeakRef<Node> enchantTab_;
};

cScriptSystem& scriptSystem();

}  // namespace quenza
