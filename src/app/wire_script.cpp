/*
 * Opens the game's library to Lua and gives the shell its hooks into the scripts; unwiring takes
 * the hooks away and purges the script manager.
 */
#include "app/wiring.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "shell/shell_hooks.h"
#include "tutorial/bindings/game_library.h"
#include "widgets/clipping_scroll_layer.h"

namespace quenza {

void wireScript() {
  scriptMgr().lua().openGameLibrary(bindings::gameLibrary());
  shellHooks().script = {
      .nextGameIsTutorial = [] { return scriptMgr().GetUseInGameScirpt(); },
      .guideRuns = [] { return scriptMgr().GetUseOutGameScript(); },
      .guideOverlayIsUp = [] { return scriptSystem().getIsOutGameLayer(); },
      .playTutorial = [](bool play) { scriptMgr().SetUseInGameScript(play); },
      .acceptTutorialResult = [] { scriptSystem().NET_RESULT_OK(); },
      .endTutorialAndGuide = [] { scriptMgr().endScript(); },
  };
  // A guide points at a place in a list, which must not scroll away from under it.
  cClippingScrollLayer::setTouchBlocker(shellHooks().script.guideOverlayIsUp);
}

void unwireScript() {
  // The touch blocker and the hooks go before the manager, because they call into it and nothing
  // should reach it through them once it is purged.
  cClippingScrollLayer::setTouchBlocker(nullptr);
  shellHooks().script = {};
  CScriptMgr::purgeSharedClass();
}

}  // namespace quenza
