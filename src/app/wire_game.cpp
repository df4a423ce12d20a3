#include "app/wiring.h"
#include "game/popups/cicerone_ai.h"
#include "game/scene_game.h"
#include "shell/shell_hooks.h"

namespace quenza {

void wireGame() { shellHooks().sceneFactories[SCENE::Game] = CSceneGame::scene; }

void unwireGame() {
  CMessenger::purgeSharedClass();
  CInGameData::purgeSharedClass();
  cCiceroneAi::purgeSharedClass();
}

}  // namespace quenza
