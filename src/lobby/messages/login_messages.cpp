// What the master and the game server say on the way in, and what ends or redirects a login.
#include "base/random.h"
#include "lobby/lobby_scene.h"
#include "lobby/messages/lobby_messages.h"
#include "net/net.h"
#include "net/static_scheduler.h"
#include "platform/sns_bridge.h"
#include "platform/zantorq_manager.h"
#include "protocol/message_table.h"
#include "protocol/replies/login_replies.h"
#include "protocol/requests/login_requests.h"
#include "shell/box_texts.h"
#include "shell/dialogs/blocked_user_popup.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/option.h"

namespace quenza {
namespace {

// Carries a login from the master server to the game server, and handles the replies that block,
// move or end it. An accepted master hello leads to the master login, a good answer to that brings
// a game server address, and the game server's hello then decides between finishing a move,
// returning to a running game and an ordinary login. What one handler learns and a later one
// needs, such as the server record or a pending move, waits in the global state. The master
// connection is given up only once the game server has answered or the login has failed.
constexpr auto kUpdateNeededText = "s1538";
constexpr auto kMaintenanceText = "s1960";
constexpr auto kServersFullText = "s1961";
constexpr auto kRefusedText = "s1963";
constexpr auto kAccountKeptText = "s1887";
constexpr auto kAccountKeptCaption = "s1619";

// Codes that open the blocked user popup: 53 by itself and 59 to 66 with both ends included. So 53
// and 60 are shown, while onAccountBlocked ignores 58 and 67 and leaves the connection alone.
constexpr int kBlockedByOperator = 53;
constexpr int kFirstBlockReason = 59;
constexpr int kLastBlockReason = 66;

cNet& net() { return *cNet::sharedClass(); }

// Tells the player to update, and hangs up, when the server no longer serves this version.
template <class Hello>
bool acceptHello(const Hello& hello, void (cNet::*hangUp)()) {
  // A negative version ends the exchange without a box and without hanging up.
  if (hello.currentVersion < 0) return false;
  // Every client from oldestVersion upwards passes, and an exact match with currentVersion passes
  // whatever oldestVersion says. With oldest 10 and current 12, client 11 goes on and client 9 is
  // told to update.
  if (hello.currentVersion == kClientVersion || hello.oldestVersion <= kClientVersion) return true;
  cMessageBox::ShowMessageBoxNewVersion(kUpdateNeededText);
  (net().*hangUp)();
  return false;
}

void refuseLogin(std::string_view reason) {
  cMessageBox::ShowMessageBoxErrorDisconnect(reason);
  net().closeMasterServerSocket();
}

// Runs before the other steps of an accepted login, so that they find the new account in the
// global state. Both times go in with their increments back at 0, which leaves nothing from an
// earlier login beside the new values.
void storeAccount(const CSC_ACCEPT_LOGIN& login) {
  global().setServerConnect(true);
  global().setNickName(login.user.nickname.str());
  global().setIsLogin(true);
  global().setNowGroupNo(login.group);
  global().setNowChannelNo(login.channel);
  global().setWeekData(login.week);
  global().SetPlayerInfo(kMySeat, login.user);
  global().setServerTime(login.serverTime);
  global().setServerIncTime(0);
  global().setLimitAddSPointTime(login.cloverLimitTime);
  global().setLimitAddSPointIncTime(0);
}

// Runs on every accepted login, so a reconnect also raises the run count. The recommendation
// manager is kept if an earlier login has already loaded it.
void loadPlayerData() {
  global().LoadRgnInfo();
  if (!global().getRecommendItemMgr()) global().LoadRecommendItemMgr();
  global().LoadAiRewardInfo();
  userOptions().LoadPesterFriend();
  userOptions().AddAppRunCount();
}

// The flag is cleared before the box opens, so one rollback is confirmed once and not again at the
// next login.
void confirmKeptAccount() {
  if (!global().getWithDrawlRollback()) return;
  global().setWithDrawlRollback(false);
  cMessageBox::ShowMessageBox(BoxType::TitledOk, kAccountKeptText, kNoticeTitle)->SetBtnText(kAccountKeptCaption);
}

// Built anew for each packet and holds nothing but the lobby. Whatever must outlast a handler
// belongs in the global state or the lobby.
struct LoginMessages {
  cLobbyScene& lobby;

  void onMasterHello(const MasterHelloReply& hello) {
    if (acceptHello(hello, &cNet::closeMasterServerSocket)) lobby.LoginMasterServer();
  }

  // Three of the refusals close the master connection with their own text. A result not listed
  // here is treated as a double connection.
  void onGameServerAddress(const GameServerAddressReply& reply) {
    switch (reply.result) {
      case MasterResult::Ok: return connectTo(reply.server);
      case MasterResult::Maintenance: return refuseLogin(kMaintenanceText);
      case MasterResult::ServersFull: return refuseLogin(kServersFullText);
      case MasterResult::Refused: return refuseLogin(kRefusedText);
      case MasterResult::AlreadyConnected: cMessageBox::ShowMessageBoxDoubleConnection(); return;
      default: return lobby.OnDoubleConnectionProcess();
    }
  }

  void connectTo(const Ms_DestServerInfo& server) {
    lobby.UpdateConnect(ConnectState::GameServerFound);
    // The record has to be filled before connecting, because onGameServerHello reads
    // leftRunningGame from it.
    global().ClearGameServerInfo();
    *global().getGameServerInfo() = server;
    global().setIsPlaydisconnect(server.leftRunningGame);
    net().connectToGameServer(server.host, server.port);
  }

  void onGameServerHello(const GameServerHelloReply& hello) {
    if (!acceptHello(hello, &cNet::closeGameServerSocket)) return;
    // Closed only after the version check, when the game server has proved usable.
    net().closeMasterServerSocket();
    // A pending move takes precedence over a running game. The flag goes off as soon as the move
    // is sent, so the next hello is handled as a normal login again.
    if (global().getIsGameServerMove()) {
      net().SendCS_CONNECT_MOVECHAN(*global().GetGameServerMoveInfo());
      global().setIsGameServerMove(false);
    } else if (global().getGameServerInfo()->leftRunningGame) {
      // Only the map is asked for here; onRunningGameMap enters the game when the answer comes.
      net().SendCS_ASK_MAPKIND(global().getLoginType(), global().getloginUUID());
    } else {
      lobby.LoginGameServer(WithdrawalAnswer::None);
    }
  }

  void onRunningGameMap(const RunningGameMapReply& reply) {
    global().getRoomInfo()->mapKind = reply.mapKind;
    changeScene(SCENE::InGameLoading);
  }

  void onLoginAccepted(const CSC_ACCEPT_LOGIN& login) {
    storeAccount(login);
    loadPlayerData();
    clientRandom().mix(login.serverTime);
    net().closeMasterServerSocket();
    confirmKeptAccount();
    if (isPlatformLogin()) snsBridge().GetFriendList();
    cStaticScheduler::sharedClass()->Play();
    net().SendCS_HEARTBEAT();  // whether it is answered decides what later ones are good for
    if (sceneManager().getAcceptMirtoLoginInfo()) cZantorqManager::GetRunParam();
    lobby.clearPopupQueue();
    // onBookmarks adds and overwrites but does not clear, so bookmarks left from an earlier login
    // have to go here.
    global().getBookMarkFriend().clear();
  }

  void onAccountBlocked(const CSC_ACCOUNT_BLOCK& block) {
    if (block.code != kBlockedByOperator && (block.code < kFirstBlockReason || block.code > kLastBlockReason)) return;
    net().closeMasterServerSocket();
    cBlockedUserPopup::ShowBlockedUserPopup(block.endTime, ResultCode{block.code}, block.text.view());
  }

  void onServerMove(const CSC_DESTCHANNELINFO& target) {
    // The flag and the move record must be in place before connecting, since the new server's
    // hello is answered from them.
    global().setIsGameServerMove(true);
    myUser().userNumber = target.move.userNumber;
    global().SetGameServerMoveInfo(target.move);
    // Packet handling rests while the sockets are exchanged and resumes once the new connection
    // has been requested.
    net().stopPacketProcess();
    net().closeGameServerSocket();
    net().connectToGameServer(target.host, static_cast<uint16_t>(target.port));
    net().startPacketProcess();
  }

  void onCharacterNeeded() {
    lobby.UpdateButton();
    // The explanation is put off until the player is back with a character.
    if (Node* explanation = lobby.getRoot()->getChildByTag(LobbyTag::Explanation)) {
      userOptions().setFirstGuide(true);
      userOptions().setVideoGuide(true);
      explanation->removeFromParent();
    }
    if (isPlatformLogin()) global().setIsCreateCharacter(true);
    changeScene(SCENE::CharCreate);
  }

  void onFeatureFlags(const FeatureFlagsReply& flags) {
    CLocalizeManager::sharedClass()->recvFuncEnableInfoJSON(flags.json);
  }

  // The server has already decided here, so no versions are compared as in acceptHello.
  void onUpdateRequired() {
    cMessageBox::ShowMessageBoxNewVersion(kUpdateNeededText);
    net().closeGameServerSocket();
  }
};

}  // namespace

// The table is built on the first call and kept. Handlers with a reply parameter are listed alone;
// the last two take none, so their message id stands beside them. A new handler is reached only if
// it is added here.
void receiveLoginMessage(cLobbyScene& lobby, Packet& packet) {
  static const MessageTable<LoginMessages> kTable{
      &LoginMessages::onMasterHello,
      &LoginMessages::onGameServerAddress,
      &LoginMessages::onGameServerHello,
      &LoginMessages::onRunningGameMap,
      &LoginMessages::onLoginAccepted,
      &LoginMessages::onAccountBlocked,
      &LoginMessages::onServerMove,
      &LoginMessages::onFeatureFlags,
      {MessageId::CharacterNeeded, &LoginMessages::onCharacterNeeded},
      {MessageId::UpdateRequired, &LoginMessages::onUpdateRequired},
  };
  LoginMessages messages{lobby};
  kTable.dispatch(messages, packet);
}

}  // namespace quenza
