// The lobby's way in: the login buttons, the progress of the connection, and the touch that opens the hub.
#include <fmt/format.h>

#include "base/random.h"
#include "engine/notification_center.h"
#include "lobby/lobby_scene.h"
#include "net/net.h"
#include "platform/java_gateway.h"
#include "platform/sns_bridge.h"
#include "platform/zantorq_manager.h"
#include "protocol/requests/login_requests.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/option.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/touch_priority.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

// Takes a player from the login buttons to the hub. ConnectToSNS shows the connecting layout,
// waits for a notification and then starts the SNS login; LoginMasterServer and LoginGameServer
// send what earlier steps have left in the globals and the platform manager. EndConnect closes the
// progress and, if the player is still waiting here, schedules the prompt for a touch, while
// CloseConnect leads into the hub. The connect mode flag keeps a running connection from being
// started over.
constexpr auto kGameNameText = "s1861";
constexpr float kTouchPromptDelay = 0.5f;

std::string progressText(ConnectState state) {
  switch (state) {
    case ConnectState::Connecting: return tr("s1552");
    case ConnectState::AskingFriends: return tr("s1551");
    case ConnectState::GameServerFound: return tr("s1539");
    case ConnectState::Ready: return tr("s1555");
    case ConnectState::EmptyProfile: return tr("s1544");
    case ConnectState::ConnectingToMaster: return tr("s2148");
    case ConnectState::FriendLimitReached: return tr("s2222");
    // States without a text of their own, None among them, blank the line.
    default: return {};
  }
}

// It is the guest's only credential, so it comes from the system's entropy and never from a seeded source.
std::string newUuid() {
  // Padding each half to 16 digits keeps leading zeros, so there are 32 digits in all.
  std::string uuid = fmt::format("{:016x}{:016x}", entropySeed(), entropySeed());
  // The places count the dashes already inserted, so they must be taken from left to right. The
  // result has groups of 8, 4, 4, 4 and 12 digits, 36 characters in all.
  for (const size_t dash : {8, 13, 18, 23}) uuid.insert(dash, "-");
  return uuid;
}

const std::string& guestUuid() {
  // Made when first needed and saved at once, so that the same guest is recognised after a
  // restart.
  if (userOptions().getGuestUUID().empty()) {
    userOptions().setGuestUUID(newUuid());
    userOptions().SaveData();
  }
  return userOptions().getGuestUUID();
}

}  // namespace

void cLobbyScene::SetLogin() {
  // Cleared here, or the next StartConnect would return at once and leave the login buttons up.
  setIsConnectMode(false);
  showLayout(Layout::Login, kLoadingFile, "mirtologin");
  if (!m_UILayer) return;
  m_UILayer->setControlsVisible({"<btn>jvlogin", "<btn>guest"}, false);
  m_UILayer->setControlsVisible({"<btn>brisel1", "<btn>brisel2"}, true);
  m_UILayer->setText("<text>version", formatText("%s v%d", tr(kGameNameText), kClientVersion));
}

void cLobbyScene::ConnectToSNS() {
  StartConnect();
  // The observer is in place before Login() is called, so that a quick answer is not missed.
  NotificationCenter::shared().addObserver(this, kNotificationConnectSNS, [this] { OnConnectSNS(); });
  setIsNotificationObserver(true);
  cZantorqManager::Login();
}

void cLobbyScene::OnConnectSNS() {
  // ConnectToSNS has already set the mode. Clearing it makes StartConnect run in full, with a
  // fresh layout and the progress from its beginning.
  setIsConnectMode(false);
  StartConnect();
  stopObservingLogin();
  snsBridge().SNSLogin();
}

void cLobbyScene::stopObservingLogin() {
  NotificationCenter::shared().removeObserver(this, kNotificationConnectSNS);
  setIsNotificationObserver(false);
}

void cLobbyScene::StartConnect() {
  if (getIsConnectMode()) return;
  setIsConnectMode(true);
  showLayout(Layout::Connecting, kLoadingFile, "Connecting");
  // UpdateConnect ignores a state that is already set. Going through None makes Connecting count
  // as a change, so the new layout gets its text.
  setConnectState(ConnectState::None);
  UpdateConnect(ConnectState::Connecting);
}

void cLobbyScene::UpdateConnect(ConnectState state) {
  if (state == getConnectState()) return;
  setConnectState(state);
  if (m_UILayer) m_UILayer->setText("<text>state", progressText(state));
}

void cLobbyScene::LoginMasterServer() {
  // For the other login types the id must already be in the globals.
  if (global().getLoginType() == kGuestLogin) global().setloginUUID(guestUuid());
  cNet::sharedClass()->SendMS_ASK_DESTSERVERINFO(global().getLoginType(), global().getloginUUID());
}

void cLobbyScene::LoginGameServer(WithdrawalAnswer answer) {
  // Resets only the account news within the lobby's state, so that one account's news is not shown
  // to the next. A repeated login with the same id keeps it. The new owner is recorded after the
  // comparison.
  if (getNewsOwner() != global().getloginUUID()) static_cast<AccountNews&>(*this) = {};
  setNewsOwner(global().getloginUUID());
  global().setWithDrawlRollback(answer == WithdrawalAnswer::KeepAccount);

  // Every platform but the messenger takes the other token, and the id kind and token kind below
  // must follow the same choice.
  const bool messenger = cZantorqManager::m_platform == eSNSTYPE::Messenger;
  const std::string& token = messenger ? cZantorqManager::m_jvAccessToken : cZantorqManager::m_tkAccessToken;

  ASK_LOGININFO_ZANTORQ login;
  login.platform = static_cast<int>(cZantorqManager::m_platform);
  login.loginId = global().getloginUUID();
  login.pictureUrl = global().getPicture();
  login.platformNickname = global().getSNSNickName();
  login.ticket = global().getGameServerInfo()->ticket;
  login.withdrawalAnswer = answer;
  login.accessToken = login.accessToken.fullWidth(token);
  login.idKind = messenger ? "openid" : "briselid";
  login.tokenKind = messenger ? "kp_actoken" : "rq_actoken";
  login.pf = login.pf.fullWidth(cZantorqManager::m_pf);
  cNet::sharedClass()->SendCS_ASK_ZANTORQ_LOGIN(login);
}

void cLobbyScene::WithDrawlRollback(WithdrawalAnswer answer) { LoginGameServer(answer); }

void cLobbyScene::OnDoubleConnectionProcess() {
  // The login is given up for the intro, so the indicator for the server address is taken down
  // here.
  cNet::sharedClass()->HideIndicator(MessageId::GameServerAddress);
  changeScene(SCENE::Intro);
}

void cLobbyScene::EndConnect() {
  setIsConnectMode(false);
  UpdateConnect(ConnectState::Ready);
  // A new player has been sent on to character creation by now, and comes back straight to the hub.
  const bool awaitsTouch = isCurrent() && layoutKind_ == Layout::Connecting && !global().getIsPlaydisconnect();
  // The prompt is scheduled only if the lobby is the current screen, still shows the connecting
  // layout and the disconnect flag is not set. The flag is cleared afterwards and so counts for
  // one call.
  if (awaitsTouch) scheduleOnce(&cLobbyScene::EndConnect2, kTouchPromptDelay);
  global().setIsPlaydisconnect(false);
}

void cLobbyScene::EndConnect2() {
  // Without the sprite the touch is still enabled below, so the player can go on.
  if (auto* prompt = CCVxSprite::spriteMultiSceneWithFile(kLoadingFile, "Loading_touch")) {
    prompt->setName("Loading_touch");
    prompt->playLooping();
    getRoot()->addChild(prompt, OverlayDepth::Top, LobbyChild::TouchToStart);
  }
  if (m_UILayer) m_UILayer->setControlVisible("<scene>busy", false);
  if (global().getShowRWBanner() != 0) JShowRWBanner();
  setTouchPriority(touch_priority::kTouchToStart);
  setIsTouchEnabled(true);
}

void cLobbyScene::stopAwaitingTouch() {
  // If the delay is still running, this keeps the prompt from appearing later. No prompt is found
  // in that case, and the banner is left alone.
  unschedule(&cLobbyScene::EndConnect2);
  setIsTouchEnabled(false);
  if (Node* prompt = getRoot()->getChildByTag(LobbyChild::TouchToStart)) {
    prompt->removeFromParent();
    JRemoveRWBanner();
  }
}

void cLobbyScene::CloseConnect() {
  // May be queued before the hub exists, as procPopupDisplay holds it back until then.
  if (getCheckQuiescence()) pushPopupQueue(LobbyTag::WelcomeBack);
  // When this check returns true the hub is not entered from here.
  if (CLocalizeManager::sharedClass()->checkUpdateFuncEnableInfo(SCENE::Lobby)) return;
  UpdateBaseUI();
  enterHub();
}

}  // namespace quenza
