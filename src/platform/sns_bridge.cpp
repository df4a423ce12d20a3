#include "platform/sns_bridge.h"

#include <algorithm>
#include <array>

#include "base/json.h"
#include "base/text.h"
#include "engine/notification_center.h"
#include "engine/scheduler.h"
#include "net/net.h"
#include "platform/login_view.h"
#include "platform/zantorq_manager.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {
namespace {

constexpr float kFriendPollSeconds = 2;

// The ways in which a message can fail to reach a friend.
constexpr std::array kUndeliveredCodes{-32, -31, -17, -16, -14, -13, -11};
constexpr auto kUndeliveredText = "s2089";
constexpr float kUndeliveredSeconds = 1.75f;
constexpr int kUndeliveredDepth = 10;
constexpr int kUndeliveredTag = 1;

void showState(ConnectState state) {
  if (LoginView* view = loginView()) view->UpdateConnect(state);
}

void UpdateFriendInfo(const Json& entry, cFriendInfo& person) {
  if (const Json name = entry["nickname"]) person.setName(name.text());
  if (const Json picture = entry["profile_image_url"]) person.setPicture(picture.text());
  if (const Json blocked = entry["message_blocked"]) person.setMessageBlocked(blocked.intOrZero());
}

void loadFriend(const Json& entry, FriendMap& friends, bool isFriend) {
  const std::string id = entry["user_id"].text();
  cFriendInfo* person = findRecord(friends, id);
  if (!person) {
    if (equalsIgnoringCase(id, global().getloginUUID())) return;
    person = findOrAddRecord(friends, id);
    person->setUID(id);
    person->setIsFriend(isFriend);
  }
  UpdateFriendInfo(entry, *person);
}

void LoadFriendList(const Json& list, FriendMap& friends, bool isFriend) {
  std::vector<Json> entries = list.items();
  if (entries.size() >= SnsBridge::kMaxFriends) {
    entries.resize(SnsBridge::kMaxFriends);
    cZantorqManager::m_bLimitUser = true;
  }
  for (const Json& entry : entries) loadFriend(entry, friends, isFriend);
}

void loadFriends(const Json& lists, FriendMap& friends) {
  LoadFriendList(lists["app_friends_info"], friends, true);
  LoadFriendList(lists["friends_info"], friends, false);
}

void finishFirstLogin(LoginView& view) {
  const SCENE scene = currentSceneId();
  if (global().getGameServerInfo()->leftRunningGame || scene == SCENE::InGameLoading || scene == SCENE::Game) return;
  if (scene != SCENE::Reconnect) return view.EndConnect();
  changeScene(global().getReconnected() ? global().getRestoreSceneID() : SCENE::Lobby);
}

void finishLaterLogin(LoginView& view) {
  currentSceneId() == SCENE::Reconnect ? changeScene(global().getRestoreSceneID()) : view.CloseConnect();
}

}  // namespace

SnsBridge& snsBridge() {
  static SnsBridge bridge;
  return bridge;
}

void SnsBridge::CheckFacebookLogin(bool canResume) { global().setCheckFacebookLogin(canResume); }

void SnsBridge::ParseMyInfo(std::string_view profile) {
  const Json me = Json::parse(profile);
  if (!me) return;
  if (me["user_id"].text().empty()) {
    showState(ConnectState::EmptyProfile);
    return cZantorqManager::Logout();
  }
  SetFacebookSuccessLogin({.nickname = me["nickname"].text(),
                           .userId = me["user_id"].text(),
                           .picture = me["profile_image_url"].text(),
                           .messageBlocked = me["message_blocked"].intOrZero(),
                           .vip = me["vip"].intOrZero(),
                           .vipLevel = me["vip_level"].intOrZero()});
}

void SnsBridge::SetFacebookSuccessLogin(const SnsProfile& profile) {
  cGlobal& state = global();
  state.setLoginType(static_cast<int>(cZantorqManager::m_platform));
  if (state.getIsLogin() && state.getLoginType() == kGuestLogin) {
    return cNet::sharedClass()->SendCS_CHANGE_USER_SNS_TYPE(kGuestLogin, profile.userId);
  }
  state.setloginUUID(profile.userId);
  state.setSNSNickName(profile.nickname);
  state.setPicture(profile.picture);
  state.setMessageBlocked(profile.messageBlocked);
  state.setVip(profile.vip);
  state.setVipLevel(profile.vipLevel);
  sceneManager().setAcceptMirtoLoginInfo(true);
  NotificationCenter::shared().postNotification(kNotificationConnectSNS);
}

void SnsBridge::SNSLogin() {
  cNet& net = *cNet::sharedClass();
  if (net.checkServerScoket() || net.checkMasterScoket()) return;
  showState(ConnectState::ConnectingToMaster);
  net.connectToMaster();
}

void SnsBridge::GetFriendList() {
  if (global().getLoginType() == kGuestLogin) return;
  global().setFriendDataLoad(false);
  showState(ConnectState::AskingFriends);
  cZantorqManager::GetFriendList();
  // Whatever came of it: playing without friends, or with those known already, is better than never getting in.
  global().setFriendDataLoad(true);
  Scheduler::shared().schedule(this, &SnsBridge::UpdateFriendList, kFriendPollSeconds);
}

void SnsBridge::UpdateFriendList() {
  const bool loggedIn = global().getServerConnect() && cNet::sharedClass()->checkServerScoket();
  if (!global().getFriendDataLoad() || !loggedIn) return;
  Scheduler::shared().unschedule(this, &SnsBridge::UpdateFriendList);
  cNet::sharedClass()->SendCS_ASK_USER_RANK_INFO();
  cNet::sharedClass()->SendCS_ASK_FRIEND_LIST();

  LoginView* view = loginView();
  if (!view) return;
  if (!global().getFirstFriendDataLoad()) return finishLaterLogin(*view);
  global().setFirstFriendDataLoad(false);
  finishFirstLogin(*view);
}

void SnsBridge::ParseFriendInfo(std::string_view friends) {
  const Json lists = Json::parse(friends);
  if (!lists) return;
  if (!global().getFriendData().empty()) {
    sceneManager().setFriendCacheData({});
    loadFriends(lists, sceneManager().getFriendCacheData());
    return sceneManager().setIsFriendCacheData(true);
  }
  loadFriends(lists, global().getFriendData());
  if (cZantorqManager::m_bLimitUser) showState(ConnectState::FriendLimitReached);
  global().setFriendDataLoad(true);
}

void SnsBridge::ParseOnSendMessage(std::string_view result) {
  const Json outcome = Json::parse(result);
  if (outcome["status"] && outcome["message"]) ShowMirtoErrorMessagePopup(outcome["status"].intOrZero());
}

void SnsBridge::ShowMirtoErrorMessagePopup(int code) {
  cSceneBase* screen = sceneManager().getCurScene();
  if (!screen || std::ranges::count(kUndeliveredCodes, code) == 0) return;
  auto* popup =
      CCVxResizablePopupEx::simplePopup(kLobbyBackgroundFile, "guide_1", false, ePopupOpenActionType::UnfoldVertically);
  if (!popup) return;
  popup->m_bCloseOnInsideTouch = popup->m_bCloseOnOutsideTouch = true;
  popup->resizeWithText(tr(kUndeliveredText));
  popup->timeToSayGoodbye(kUndeliveredSeconds);
  screen->addChild(popup, kUndeliveredDepth, kUndeliveredTag);
}

}  // namespace quenza
