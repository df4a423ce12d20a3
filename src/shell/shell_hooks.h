// What the shell needs of the screens and bridges above it. app/ fills these in; until then they do nothing.
#pragma once

#include <functional>
#include <map>
#include <string_view>

#include "protocol/invitation.h"
#include "protocol/sns_type.h"
#include "render/math.h"
#include "shell/out_game_guide.h"
#include "state/scene_id.h"

namespace quenza {

class cFriendInfo;
class cSceneBase;
class Node;
class Scene;

struct _ITEM_INFO;
enum class Currency : std::int32_t;
enum class ShopPopupType;
enum class WithdrawalAnswer : std::int32_t;
// Labels a shared message for the platform.
enum class ShareTag { Invitation = 0, Boast = 1 };

// Those that act on "the lobby" or "the inventory" do nothing unless that is the current scene.
struct ShellHooks {
  std::map<SCENE, std::function<Scene*()>> sceneFactories;

  struct Lobby {
    std::function<Node*()> uiLayer = [] { return nullptr; };
    std::function<void()> connectToSNS = [] {};
    std::function<void(WithdrawalAnswer)> answerWithdrawal = [](auto) {};
    std::function<void()> showLastWeekRank = [] {};
    std::function<void()> updateWeekCountdown = [] {};
    // These act whichever scene is shown. The login is false when no lobby is registered.
    std::function<bool()> loginGameServer = [] { return false; };
    std::function<void(Node* newLobby, Node* oldLobby)> takeOverState = [](auto, auto) {};
    // Only what waits to be shown to the account.
    std::function<void(Node* newLobby, Node* oldLobby)> takeOverNews = [](auto, auto) {};
  } lobby;

  struct Room {
    std::function<void()> reloadEasyMatchItems = [] {};
    std::function<void()> closeChatKeyboard = [] {};
  } room;

  struct Collection {
    std::function<void(OutGameGuide)> startGuide = [](auto) {};
  } collection;

  // The popups come back ready to be added.
  struct Social {
    std::function<Node*(bool slideIn)> makeInvitePopup = [](auto) { return nullptr; };
    std::function<Node*(eInviteType)> makeInviteFailedPopup = [](auto) { return nullptr; };
    std::function<Node*()> makeBookmarkPopup = [] { return nullptr; };
    std::function<void(Node* popup)> refreshBookmarkPopup = [](auto) {};
    std::function<Node*(Currency lacking)> makeGotoShopPopup = [](auto) { return nullptr; };
    std::function<void(cSceneBase&, ShopPopupType, const _ITEM_INFO*, bool sale)> showShopPopUp = [](auto&&...) {};
    std::function<void(cFriendInfo&)> startInviteCountdown = [](auto&) {};
  } social;

  struct Script {
    std::function<bool()> nextGameIsTutorial = [] { return false; };
    std::function<bool()> guideRuns = [] { return false; };
    std::function<bool()> guideOverlayIsUp = [] { return false; };
    // Says whether the next game is the board tutorial.
    std::function<void(bool)> playTutorial = [](auto) {};
    // Lets the tutorial go on as if the server had accepted its end.
    std::function<void()> acceptTutorialResult = [] {};
    std::function<void()> endTutorialAndGuide = [] {};
  } script;

  struct Platform {
    std::function<eSNSTYPE()> current = [] { return eSNSTYPE::None; };
    std::function<void()> checkLogin = [] {};
    std::function<void()> logout = [] {};
    std::function<void()> unregister = [] {};
    std::function<void(bool)> useTestService = [](auto) {};
    std::function<void(ShareTag)> setShareTag = [](auto) {};
    std::function<void(std::string_view friendId, std::string_view text, std::string_view launchParameter)>
        sendMessage = [](auto, auto, auto) {};

    std::function<void(std::string_view url)> openBrowser = [](auto) {};
    std::function<void(std::string_view url)> openFullScreenPage = [](auto) {};
    // A node that shows the page over `area`, given in the space of `space`, for as long as it lives.
    std::function<Node*(Node* space, Rect area, int viewId, std::string_view url)> makeWebView =
        [](auto, auto, auto, auto) { return nullptr; };
  } platform;
};

ShellHooks& shellHooks();

}  // namespace quenza
