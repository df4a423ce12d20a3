#include "script/script_mgr.h"

#include "base/log.h"
#include "engine/scheduler.h"
#include "script/script_system.h"
#include "shell/scene_manager.h"

namespace quenza {
namespace {

constexpr float kTickSeconds = 0.033f;
constexpr int kNominalTickMs = 20;

}  // namespace

bool guideHoldsTouches() { return scriptMgr().GetUseOutGameScript() && scriptSystem().getHoldTouch(); }

CScriptMgr::CScriptMgr() : system_(std::make_unique<cScriptSystem>()) {
  Scheduler::shared().schedule(this, &CScriptMgr::updateFrame, kTickSeconds);
}

CScriptMgr::~CScriptMgr() { Scheduler::shared().unscheduleAll(this); }

void CScriptMgr::SetUseOutGameScript(bool use) {
  const bool wasInUse = std::exchange(useOutGame_, use);
  if (use) return system_->CreateOutGameLayer();
  system_->ReleaseOutGameLayer();
  if (wasInUse) CloseScript(false);
}

bool CScriptMgr::LoadScript(std::string_view path) {
  // A guide's screen has prepared the system by now.
  useOutGame_ ? system_->dropStep() : system_->Init();
  lua_.reset();
  scriptScene_.reset();
  script_ = lua_.CreateScript();
  if (script_->RunFile(path, true)) return true;
  CloseScript(true);
  return false;
}

void CScriptMgr::CloseScript(bool clearFlags) {
  if (!script_) return;
  script_.reset();
  system_->Init();
  if (clearFlags) useInGame_ = useOutGame_ = false;
}

void CScriptMgr::endScript() {
  system_->GAME_OVER();
  SetUseOutGameScript(false);
  CloseScript(true);
}

int CScriptMgr::OnCommand(Node* sender, std::string_view command) {
  lastSender_ = sender;
  return script_ ? script_->CallFn("OnCommand", command) : 0;
}

void CScriptMgr::updateFrame() {
  if (!script_ || system_->isPaused()) return;
  if (!scriptScene_) scriptScene_ = currentSceneId();
  // A lost connection can take the screen from under a script.
  if (scriptScene_ != currentSceneId()) return endScript();

  system_->Update();
  if (!script_ || wantsToGoOn()) return;
  const bool wasGuide = useOutGame_;
  endScript();
  if (!wasGuide) changeScene(SCENE::Lobby);
}

// After an error nobody knows what the script still waits for, so it cannot be left to hold the screen.
bool CScriptMgr::wantsToGoOn() {
  if (lua_.getFailed()) return false;
  const int answer = script_->CallFn("Update", kNominalTickMs);
  if (answer == cLuaScript::kCallFailed) logWarning("The script ends for want of a working Update");
  return answer == 0;
}

}  // namespace quenza
