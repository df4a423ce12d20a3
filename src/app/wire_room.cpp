#include "app/wiring.h"
#include "engine/text_field.h"
#include "room/matching/ai_match_scene.h"
#include "room/matching/easy_match_scene.h"
#include "room/matching/match_mode_scene.h"
#include "room/matching/match_scene.h"
#include "room/waiting/room_scene.h"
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
  hooks.sceneFactories[SCENE::Room] = &cRoomScene::scene;
  // Only one field has the keyboard at a time, be it the room's chat or the board's.
  hooks.room.closeChatKeyboard = &vxHideSoftKeyboard;
}

}  // namespace quenza
