/*
 * Keeps a step script waiting and wakes it again. The step sets one of the wait states, Message,
 * Delay or Process, and Update, which CScriptMgr::updateFrame calls on its ticks, tests whether
 * that wait is over and then resumes the step through SetState(Running). Touches and finished
 * animations only leave a mark for the next Update to find.
 */
#include "script/script_system.h"

#include <algorithm>
#include <filesystem>

#include "base/files.h"
#include "base/log.h"
#include "base/random.h"
#include "script/script_layer.h"
#include "script/script_mgr.h"
#include "state/string_table.h"
#include "tutorial/tutorial_server.h"

namespace quenza {
namespace {

constexpr unsigned kLastActionBit = 31;

// A shift by 32 or more is undefined, so high bits share the last one. The cast makes a negative
// bit huge, so -1 and 40 both give bit 31.
uint32_t actionMask(int bit) { return 1u << std::min(static_cast<unsigned>(bit), kLastActionBit); }

}  // namespace

cScriptSystem& scriptSystem() { return scriptMgr().system(); }

cScriptSystem::cScriptSystem() : server_(std::make_unique<TutorialServer>(*this)) {}
cScriptSystem::~cScriptSystem() = default;

void cScriptSystem::Init() {
  dropStep();
  paused_ = false;
  controls_ = {};
  actionId_ = buttonId_ = kNothingClicked;
  actionFlags_ = 0;
  m_HoldTouch = m_PopupHold = m_DiceFlag = false;
  server_->reset();
  unzoomedPanel_.reset();
  guide_ = OutGameGuide::None;
  ReleaseOutGameLayer();
}

void cScriptSystem::dropStep() {
  step_.reset();
  state_ = State::Idle;
  processDone_ = false;
}

bool cScriptSystem::RegisterCore(std::string_view file) {
  dropStep();
  const std::string folder = scriptMgr().GetUseOutGameScript() ? "Script/Guide/" : "Script/";
  // Normalized before the test, so that ".." cannot hide in the path: "Script/Guide/../a" passes
  // as "Script/a", while "Script/../a" becomes "a" and is refused.
  const std::string path = std::filesystem::path(folder + std::string(file)).lexically_normal();
  if (!path.starts_with("Script/") || !isConfinedPath(path)) {
    logError("The step {} lies outside the scripts' folder", file);
    // Makes CScriptMgr::wantsToGoOn answer false, which ends the whole script.
    scriptMgr().lua().setFailed(true);
    return false;
  }
  // Set before the file runs, or it would overwrite a wait that the step sets while running.
  state_ = State::Running;
  step_ = scriptMgr().lua().CreateScript();
  if (step_->RunFile(path, true)) return true;
  dropStep();
  return false;
}

void cScriptSystem::Update() {
  // The state is tested first, so the count falls only during a delay: after SetDelay(3) the third
  // Update resumes the step.
  const bool waitIsOver = (state_ == State::Delay && --delayTicks_ <= 0) ||
                          (state_ == State::Message && typeMessage()) || (state_ == State::Process && processDone_);
  if (waitIsOver) SetState(State::Running);
}

void cScriptSystem::SetState(State state) {
  state_ = state;
  processDone_ = false;
  // Comes last, because the resumed step may call SetState again for its next wait.
  if (state == State::Running && step_) step_->Resume(0);
}

void cScriptSystem::SetDelay(int ticks) {
  delayTicks_ = std::max(ticks, 1);
  SetState(State::Delay);
}

void cScriptSystem::SetMessage(std::string_view textId) {
  message_ = Typewriter(tr(textId));
  touched_ = false;
  SetState(State::Message);
}

void cScriptSystem::setTouch(bool touched) {
  if (state_ == State::Message) touched_ = touched;
}

bool cScriptSystem::typeMessage() {
  // The touch is used up even while text is still missing, so an early touch neither completes the
  // message nor counts later.
  if (std::exchange(touched_, false) && message_.isComplete()) return true;
  message_.step();
  if (cScriptLayer* layer = activeLayer()) layer->SetMessage(message_.shown(), message_.isComplete());
  return false;
}

void cScriptSystem::StopProcess() {
  if (state_ == State::Process) processDone_ = true;
}

int cScriptSystem::ScriptFunctionCall(std::string_view name, int argument) {
  return scriptMgr().CallFn(name, argument);
}

int cScriptSystem::GetRand(int base, int range) {
  // Added in 64 bits, as base plus the random number could overflow an int on the way.
  return static_cast<int>(int64_t{base} + clientRandom().below(range));
}

void cScriptSystem::setButtonClick(int id, bool isButton) {
  if (id < 0 || isButton) buttonId_ = id;
  if (id < 0 || !isButton) actionId_ = id;
}

// A clear bit means done, so an action that was never asked for counts as done, too.
bool cScriptSystem::CheckActionType(int bit) const { return (actionFlags_ & actionMask(bit)) == 0; }
void cScriptSystem::CompleteActionType(Tag bit) { actionFlags_ &= ~actionMask(bit); }

void cScriptSystem::OnMessage(defaulTel* message) { server_->OnMessage(*message); }

}  // namespace quenza
