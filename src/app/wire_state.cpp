/*
 * Fills the state hooks with functions from here and from higher layers, through which scene
 * changes, error boxes and the friend cache are reached.
 */
#include "app/wiring.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/state_hooks.h"

namespace quenza {
namespace {

void rebuildScenes() {
  // Held across RestoreScene so that the old lobby's state can still be handed to the lobby found
  // afterwards.
  const RefPtr<cSceneBase> oldLobby = sceneManager().GetSceneBase(SCENE::Lobby);
  sceneManager().RestoreScene();
  shellHooks().lobby.takeOverState(sceneManager().GetSceneBase(SCENE::Lobby), oldLobby);
}

const FriendMap* takeFriendCache() {
  // Lowers the flag behind hasFreshFriendCache, so the same data is not reported fresh twice.
  sceneManager().setIsFriendCacheData(false);
  return &sceneManager().getFriendCacheData();
}

}  // namespace

void wireState() {
  StateHooks& hooks = stateHooks();
  hooks.changeScene = changeScene;
  hooks.currentScene = currentSceneId;
  hooks.showError = cMessageBox::ShowMessageBoxError;
  hooks.rebuildScenes = rebuildScenes;
  hooks.hasFreshFriendCache = [] { return sceneManager().getIsFriendCacheData(); };
  hooks.takeFriendCache = takeFriendCache;
}

}  // namespace quenza
