// The course of a script: its steps and waits, its switches, what the player has done, and its end.
#include "net/net.h"
#include "script/script_system.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "tutorial/bindings/game_library.h"
#include "tutorial/tutorial_server.h"

namespace quenza::bindings {
namespace {

using Slot = Within<0, cScriptSystem::kCtrlCount - 1>;

// Takes the text and drops it, so a script with log calls still runs.
void LuaLog(std::string_view) {}

void LuaRegister(std::string_view file) {
  if (!file.empty()) scriptSystem().RegisterCore(file);
}

// The delay is stored first, and the returned Then::Wait then holds the script at this call. A
// plain void return would let it run straight on.
Then LuaSetDelay(int ticks) {
  scriptSystem().SetDelay(ticks);
  return Then::Wait;
}

int LuaScriptEnd() { return scriptSystem().S_End(); }
int LuaOutEnd() { return scriptSystem().O_End(); }

// Slot limits the index to 0 up to kCtrlCount - 1, here and in LuaSetCtrl, so a script cannot
// reach outside the switches.
int LuaCtrl(Slot slot) { return scriptSystem().GetCtrl(slot.value); }
void LuaSetCtrl(Slot slot, int value) { scriptSystem().SetCtrl(slot.value, value); }
void LuaProcessSet(int value) { scriptSystem().setProcessRun(value); }
int LuaProcessGet() { return scriptSystem().getProcessRun(); }
void LuaHoldTouch(Flag hold) { scriptSystem().setHoldTouch(hold); }
void LuaPopupHold(Flag hold) { scriptSystem().setPopupHold(hold); }

// This and the two turn functions below work on the script system's own server object and not on
// the cNet connection.
void LuaSetAutoScirpt(Flag on) { scriptSystem().server().setSAuto(on); }
int LuaGameTurnState(int seat) { return scriptSystem().server().GetGameTurnState(seat); }
void LuaEndTurn(int seat) { scriptSystem().server().InGameTurnStateUp(seat); }

void LuaSetActionFlag(int mask) { scriptSystem().SetActionFlag(mask); }
bool LuaCheckActionFlag(int bit) { return scriptSystem().CheckActionType(bit); }
// The flag picks one of two click records: false here and true in LuaCheckBtn. An id stored in one
// is not found through the other.
bool LuaCheckAction(int id) { return scriptSystem().getButtonClick(false) == id; }
bool LuaCheckBtn(int id) { return scriptSystem().getButtonClick(true) == id; }
// Resets only the record that LuaCheckAction reads. The one behind LuaCheckBtn is not addressed.
void LuaActionOk() { scriptSystem().setButtonClick(cScriptSystem::kNothingClicked, false); }

// The range is held to at least 1, so GetRand does not get an empty or negative one.
int LuaGetRand(int base, Within<1> range) { return cScriptSystem::GetRand(base, range); }
bool LuaGetScene(SCENE id) { return currentSceneId() == id; }
// Boolean is a type of its own, unlike the plain bool of the neighbours. Exchanging the two may
// change what a script receives.
Boolean LuaIsLocalEnableID(eLOCALIZE_FUNCID feature) { return {isFeatureOn(feature)}; }
bool LuaIsReword() { return myUser().tutorialDone; }

// Neither this nor the next one makes the script wait: it continues without an answer.
void LuaSendResult() { cNet::sharedClass()->SendCS_SCRIPT_TUTORIAL(); }
void LuaSendEnchantResult() { cNet::sharedClass()->SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_ENCHANT(); }

// Accepted for the sake of scripts that call them.
void LuaShowCardList() {}
// Sends nothing. The message for the lucky item guide goes out from LuaGotchaNormalClick in the
// lucky item bindings.
void LuaSendLuckItemResult() {}

}  // namespace

Table flow() {
  // A function becomes reachable for scripts by an entry here, including those that do nothing.
  static constexpr luaL_Reg kBindings[]{
      {"LOG", bind<LuaLog>},
      {"REG", bind<LuaRegister>},
      {"DELAY", bind<LuaSetDelay>},
      {"END", bind<LuaScriptEnd>},
      {"OUTEND", bind<LuaOutEnd>},
      {"CTRL", bind<LuaCtrl>},
      {"SET_CTRL", bind<LuaSetCtrl>},
      {"PROCESS_SET", bind<LuaProcessSet>},
      {"PROCESS_GET", bind<LuaProcessGet>},
      {"HOLD", bind<LuaHoldTouch>},
      {"POPUP_HOLD", bind<LuaPopupHold>},
      {"SET_AUTOUI", bind<LuaSetAutoScirpt>},
      {"TURN_STATE", bind<LuaGameTurnState>},
      {"END_TURN", bind<LuaEndTurn>},
      {"SET_ACTION", bind<LuaSetActionFlag>},
      {"CHECK_ACTION", bind<LuaCheckActionFlag>},
      {"CHECK_ACT", bind<LuaCheckAction>},
      {"CHECK_BTN", bind<LuaCheckBtn>},
      {"ACT_OK", bind<LuaActionOk>},
      {"RAND", bind<LuaGetRand>},
      {"GET_SCENE", bind<LuaGetScene>},
      {"IS_LOCAL_ENABLE_ID", bind<LuaIsLocalEnableID>},
      {"ISREWORD", bind<LuaIsReword>},
      {"SEND_RESULT", bind<LuaSendResult>},
      {"SEND_ENCHANT_RESULT", bind<LuaSendEnchantResult>},
      {"SHOW_CARDLIST", bind<LuaShowCardList>},
      {"SEND_LUCKITEM", bind<LuaSendLuckItemResult>},
  };
  return kBindings;
}

}  // namespace quenza::bindings
