/*
 * Registers the game scene and the query for a game that runs unseen, and purges three shared
 * objects when unwired.
 */
#include "app/wiring.h"
#include "game/popups/cicerone_ai.h"
#include "game/scene_game.h"
#include "shell/scene_manager.h"
#include "shell/shell_hooks.h"
#include "state/state_hooks.h"

namespace quenza {

void wireGame() {
  shellHooks().sceneFactories[SCENE::Game] = CSceneGame::scene;
  stateHooks().gameRunsUnseen = [] {
    // Null while another scene is current, which makes the answer false.
    const auto* game = sceneManager().current<CSceneGame>();
    return game && game->getInVisibleProcess();
  };
}

void unwireGame() {
  CMessenger::purgeSharedClass();
  CInGameData::purgeSharedClass();
  cCiceroneAi::purgeSharedClass();
}

}  // namespace quenza
