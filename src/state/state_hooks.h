// What the state needs of the layers above it. The application fills these in; until then they do nothing.
#pragma once

#include <functional>
#include <string_view>

#include "state/scene_id.h"
#include "state/social_state.h"

namespace quenza {

struct StateHooks {
  std::function<void(SCENE)> changeScene = [](SCENE) {};
  std::function<SCENE()> currentScene = [] { return SCENE::None; };
  // From the way to the background until the board is up to date again.
  std::function<bool()> gameRunsUnseen = [] { return false; };
  // Both arguments are string ids.
  std::function<void(std::string_view body, std::string_view title)> showError = [](auto, auto) {};
  // Called once the item has its usual price again.
  std::function<void(int itemId)> saleEnded = [](int) {};
  // After a change of feature flags: makes every scene anew, and lets the new lobby take over from the old one.
  std::function<void()> rebuildScenes = [] {};

  // The platform's friend list, which the scene manager caches. Taking it (null for none) ends its freshness.
  std::function<bool()> hasFreshFriendCache = [] { return false; };
  std::function<const FriendMap*()> takeFriendCache = [] { return nullptr; };
  // Called by cGlobal::Init(), for the platform's flag that the user is a limited one.
  std::function<void()> resetLimitedUser = [] {};
};

inline StateHooks& stateHooks() {
  static StateHooks hooks;
  return hooks;
}

}  // namespace quenza
