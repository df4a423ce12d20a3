/*
 * Leaves the wanted page in the global state, then changes scene.
 */
#include "shell/shop_state.h"

#include "shell/scene_manager.h"
#include "state/global.h"

namespace quenza {

void openShop(ShopState state) {
  global().setGotoState(static_cast<int>(state));
  changeScene(SCENE::Shop);
}

}  // namespace quenza
