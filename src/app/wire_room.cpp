#include "app/wiring.h"
#include "room/ai_match_scene.h"
#include "room/easy_match_scene.h"
#include "room/match_mode_scene.h"
#include "room/match_scene.h"
#include "shell/scene_manager.h"

namespace quenza {

void wireRoom() {
  ShellHooks& hooks = shellHooks();
  hooks.sceneFactories[SCENE::MatchMode] = &cMatchModeScene::scene;
  hooks.sceneFactories[SCENE::Match] = &cMatchScene::scene;
  hooks.sceneFactories[SCENE::AiMatch] = &cAiMatchScene::scene;
  hooks.sceneFactories[SCENE::EasyMatch] = &cEasyMatchScene::scene;
  hooks.room.reloadEasyMatchItems = [] {
    if (auto* screen = sceneManager().find<cEasyMatchScene>(SCENE::EasyMatch)) screen->InitItemInfomation();
  };
  // TODO(room): the room scene, and closeChatKeyboard.
}

}  // namespace quenza
