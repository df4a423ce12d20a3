// The one network manager: the connections to the master and the game server, the pump that hands one received
// message a frame to the scenes, and every request. Requests wait for nothing; their answers arrive in OnReceive().
#pragma once

#include <deque>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "base/property.h"
#include "base/shared.h"
#include "net/net_listener.h"
#include "net/socket_delegate.h"
#include "protocol/chat.h"
#include "protocol/invitation.h"
#include "protocol/requests/game_requests.h"
#include "protocol/room_info.h"

namespace quenza {

class CCommMsg;
class AwaitedRequests;
class GatewayRace;
class PacketQueue;
class clHvoSocket;
class cQuenzaItem;
struct ASK_LOGININFO;
struct ASK_LOGININFO_ZANTORQ;
struct CCS_CHAT_REPORT;
struct CONNECT_MOVECHANINFO;
enum class FriendBatchKind : std::uint16_t;

enum class DisconnectKind {
  ConnectionLost = 0,
  ConnectFailed = 1,
  NetworkChanged = 2,
  NoNetwork = 3,
  ServerNotice = 4
};

class cNet : public Shared<cNet>, private IClientSocketEventDelegate {
 public:
  cNet();
  ~cNet() override;

  // Neither is owned. Null restores the empty default.
  void setListener(NetListener* listener);
  void setPlatformSession(PlatformSession* session);
  NetListener& listener() const { return *listener_; }

  QZ_PROPERTY(std::string, JvMasterIP);
  QZ_PROPERTY(int, JvMasterPort);
  QZ_PROPERTY(std::string, TkMasterIP);
  QZ_PROPERTY(int, TkMasterPort);
  QZ_PROPERTY(std::int64_t, RcvPacketSizeSum);
  QZ_PROPERTY(std::int64_t, SndPacketSizeSum);
  // Both are the calendar second of the last received packet, or 0.
  QZ_PROPERTY(std::int64_t, RecvTime);
  QZ_PROPERTY(std::int64_t, SendTime);
  QZ_PROPERTY(DisconnectKind, DisconnectType);
  QZ_PROPERTY(bool, ForceClose);

  // Connections
  void connectToMaster();
  void connectToGameServer(std::string_view host, std::uint16_t port);
  void closeMasterServerSocket();
  void closeGameServerSocket();
  // Closes both, and forgets what had come from them.
  void hangUp();
  void ForceCloseAllSocket();
  bool checkMasterScoket() const;
  bool checkServerScoket() const;

  // The pump
  void startPacketProcess();
  void stopPacketProcess();
  void updatePorcessPacket();

  // Sending and waiting
  void sendToMasterPacket(const CCommMsg& message);
  void sendToGamePacket(const CCommMsg& message);
  void ShowIndicator(MessageId request);
  // Without an id, hides the indicator whatever it waits for.
  void HideIndicator();
  void HideIndicator(MessageId reply);
  // Draws a line under what was asked so far, by a heartbeat. What comes before its answer may be about that. Where the
  // server answers no heartbeats, there is no line.
  void drawLine();
  bool isBeforeLine() const;

  // Losing the connection. Only a server notice shows the two texts.
  void ShowMessageBoxDisconnect(DisconnectKind kind, std::string_view description = {}, std::string_view title = {});
  void OnDestroyConnectPopup();
  void DisConnectScene();

  // Requests: connection and login
  void SendCS_HEARTBEAT();
  void SendCS_HEARTBEAT_RES();
  void SendCM_HEARTBEAT_RES();
  void SendMS_ASK_DESTSERVERINFO(int loginType, std::string_view loginId, std::uint8_t flag = 0);
  void SendCS_ASK_ZANTORQ_LOGIN(const ASK_LOGININFO_ZANTORQ& login);
  void SendCS_CONNECT_MOVECHAN(const CONNECT_MOVECHANINFO& move);
  void SendCS_ASK_MAPKIND(int loginType, std::string_view loginId);
  // False when nothing was sent, since the answer to an earlier one is awaited.
  bool SendCS_CREATE_GAME_CHAR(int userNumber, int cardItemId, std::string_view nickname);
  void SendCS_CHANGE_USER_SNS_TYPE(int loginType, std::string_view loginId);
  void SendCS_ACCOUNT_WITHDRAWAL();

  // Requests: matching and rooms
  void SendCS_ASK_ENTERCHAN(int group, int channel);
  void SendCS_ASK_CREATEROOM(bool automatic, const ROOMINFO& room, int value = 0);
  void SendCS_ASK_ENTERROOM(int roomNumber, int userNumber, std::int64_t roomKey, std::int64_t uid);
  void SendCS_ASK_OUTROOM(int roomNumber, int userNumber, std::int64_t uid);
  // The same for the local player and the current room.
  void SendCS_ASK_OUTROOM();
  void SendCS_ASK_AUTO_MATCH(GameType gameType, int stake, int mapKind, int maxPlayers);
  void SendCS_FRIEND_MATCH();
  void SendCS_SINGLE_MATCH(int mapKind, int difficulty);
  void SendCCS_SINGLE_MATCH_GIVEUP();
  void SendCS_SLOT_CHANGE(int roomNumber, std::uint16_t value);
  void SendCS_ASK_STARTGAME(int roomNumber, int serverSeat, std::int64_t uid);
  void SendCS_SELECT_TEAM(int userNumber, Team team);
  void SendCS_READY(int userNumber, ReadyState state);
  void SendCS_INSERT_AUTO_MATCH_ROOM(int roomNumber);
  void SendCS_INVITE_FRIEND(std::int64_t friendUid, int roomNumber, eInviteType kind);
  void SendCS_RESPONSE_INVITE(std::int64_t inviterUid, InviteAnswer answer);
  void SendCS_CHATDATA(int roomNumber, std::int64_t uid, ChatKind kind, std::string_view text);
  void SendCS_CHAT_REPORT(const CCS_CHAT_REPORT& report);
  void SendCS_ASK_LOGIN_FRIENDINFO();
  void SendCS_ASK_LOGIN_BOOKMARK_FRIENDINFO();
  // Follows the invitation that cGlobal holds into its room.
  void InviteFriendReq();
  // The present request for a room (state/room_request.h). Each ends the last one; the caller sends the first message.
  void beginRoomRequest(bool invited);
  void dropRoomRequest();
  void askForInvitedRoom();

  // Requests: items
  void SendCS_BUY_QUENZA_ITEM(int userNumber, int itemId, int count, bool onSale, bool payWithCoins);
  void SendCS_BUY_QUENZA_ITEM_GOLD_CARD(int userNumber, int itemId, int count);
  void SendCS_BUY_QUENZA_ITEM_FRIEND_TICKET(int userNumber, int itemId, int count);
  void SendCS_EQUIP_QUENZA_ITEM(int userNumber, int itemType, std::int64_t itemUid);
  void SendCS_EQUIPSKIN_QUENZA_ITEM(int userNumber, bool equip, std::int64_t skinUid);
  void SendCS_QUENZA_ITEM_CARD_ENCHANT(std::int64_t targetUid, std::span<cQuenzaItem* const> materials);
  // At most five cards.
  void SendCS_QUENZA_ITEM_CARD_MIX(int userNumber, bool lucky, std::span<const std::int64_t> cardUids,
                                   bool classEnchant);
  void SendCS_QUENZA_ITEM_DICE_ENCHANT(int userNumber, std::int64_t diceUid);
  void SendCS_QUENZA_ITEM_NICKNAME_RESET(int itemId, std::string_view nickname);
  // False when the platform's tokens have expired, and nothing was sent.
  bool SendCS_USE_FREERANDOMBOX(int boxItemId);
  // Shows an error box instead when there is no room for another lucky item.
  void SendCS_BUY_SKILL_BOX(int boxKind);
  void SendCS_SELL_SKILL_ITEM(std::int64_t uid);
  void SendCS_EQUIP_SKILL_SLOT(int slot, std::int64_t uid);
  // False when nothing was sent, since the answer to an earlier one is awaited.
  bool SendCS_SKILL_ITEM_ENHANCE(std::int64_t targetUid, std::int64_t materialUid);
  void SendCS_QUENZA_ITEM_SKILLINVEN_MAXCOUNT(int itemId);

  // Requests: rewards, guides and options. A guide or a setting that the account already has is not sent.
  void SendCS_SUCCESS_TUTORIAL(int step);
  void SendCS_SCRIPT_TUTORIAL();
  void SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_ENCHANT();
  void SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_COMPOSE();
  void SendCS_SCRIPT_SUCCESS_TUTORIAL_LUCKITEM();
  void SendCS_SCRIPT_SUCCESS_TUTORIAL_LUCKENCHANT();
  void SendCS_MENTALITYTEST_REWARD();
  void SendCS_ASK_UPDATE_REWARD(int friendCount, int rank);
  void SendCS_ASK_UPDATE_ALLRANKREWARD(int rank);
  void SendCS_APP_REVIEW_REWARD(bool reviewed);
  void SendCS_BUY_RANK_SCORE_SHIELD();
  void SendCS_SET_MYPIC(bool show);
  void SendCS_SET_OPTION(const USER_OPTION& options);
  void SendCS_CHANGE_GREETING(std::string_view greeting);
  void SendCS_CHAGE_OPTIONDATA();
  void SendCS_CHAGE_ITEMMODIFYINFO();

  // Requests: friends, mail and ranks
  void SendCS_ASK_FRIEND_LIST();
  void SendCS_ASK_FRIEND_INFO(int dbConnectId, std::int64_t uid);
  void SendCS_SNS_INVITE_FRIEND(std::string_view friendId);
  void SendCS_ADD_BOOKMARKFRIEND(std::int64_t uid);
  void SendCS_DEL_BOOKMARKFRIEND(std::int64_t uid);
  void SendCS_ASK_SEND_SPOINT(int dbConnectId, std::int64_t uid, int kind = 0);
  void SendCS_ASK_RECEIVED_SPOINT(std::int64_t giftUid, std::int64_t senderUid);
  void SendCS_SPOINT_SEND_LIST();
  void SendCS_SPOINT_RECEIVE_LIST(std::int64_t lastUid);
  void SendCS_MAIL_BOX_LIST(std::int64_t lastUid);
  void SendCS_RECEIVED_MAILBOX(std::int64_t mailUid);
  void SendCS_ASK_USER_RANK_INFO();
  void SendCS_ASK_RANK_INFO(int first, int last);
  void SendCS_RANKING_BOAST();

  // Requests: in a game
  void SendCS_DECIDED_PLAY_TURN(int userNumber, int card);
  void SendCS_DONE_THROW_DICE(int userNumber, float power, ThrowMode mode);
  void SendCS_DONE_THROW_DICE_EFFECT(int userNumber);
  void SendCS_DONE_MOVE_PLAYER(int userNumber);
  void SendCS_CHANGE_STRUCT_SHOW(int userNumber, int square, bool accepted);
  void SendCS_CHANGE_STRUCT(int userNumber, int square, bool accepted, const stSTRUCT_CELL& cell);
  void SendCS_ISLAND_CHARGE_PAY(int userNumber, IslandChoice choice);
  void SendCS_SPACE_TRAVEL(int userNumber, int square, bool accepted);
  // One flag a square.
  void SendCS_SELL_FOR_TOLL(int userNumber, bool accepted, std::span<const bool> sell);
  void SendCS_ADD_LOAN(int userNumber);
  void SendCS_TAKE_OVER(int userNumber, int square, bool accepted);
  void SendCS_CHANCE_CARD_CHECK(int userNumber, bool use, bool keep);
  void SendCS_TAX_CHECKED(int userNumber);
  void SendCS_BANKRUPTCY(int userNumber, bool accepted = true);
  void SendCS_CREATE_OLYMPIC(int userNumber, int square, bool accepted);
  void SendCS_AUTOPLAY(int userNumber, AutoPlayMode mode);
  void SendCS_KEEP_CHANCE_CARD_USE(int userNumber, int card, bool use);
  void SendCS_ATTACK(int userNumber, bool chosen, int card, int ownSquare, int targetServerSeat, int targetSquare);
  void SendCS_BETTING_MACAU(int userNumber, BetChoice choice, int betKey, bool goOn);
  void SendCS_BOKBULBOK_CARD_OK(int userNumber);
  void SendCS_BOKBULBOK_TARGET_MAKE_OK(int userNumber);
  void SendCS_BLACKHOLE_CHOOSE(int userNumber, int square, bool accepted);
  void SendCS_INGAME_REFRESH();

  // Requests that the protocol has and no screen sends
  void SendCS_ASK_LOGIN(const ASK_LOGININFO& login);
  void SendCS_CHANGE_MAP(int value);
  void SendCS_USE_CHARACTER_TICKET();
  void SendCS_SEND_MAILBOX(int dbConnectId, std::string_view receiverId, int itemId, std::string_view text, int kind);
  void SendCS_ADD_SPOINT();
  void SendCS_FREE_CHARGE_MONEY(bool flag);
  void SendCS_PASS(int userNumber, bool pass);
  void SendCS_USE_DICE_FUNC(int userNumber, int kind);
  void SendCS_BETTING_KANGWON(int userNumber, BetChoice choice, int betKey, bool goOn);

 private:
  void OnDisConnect(clClientSocket& socket) override;
  bool OnCompletePacket(clClientSocket& socket, std::span<const std::uint8_t> packet) override;
  bool hasPackets() const override;

  // Defined in net_send.h.
  template <class Request>
  void send(const Request& request);
  template <class Request>
  bool sendPaid(Request request, eSNSTYPE tokenSource);
  bool sendOnce(const CCommMsg& request);
  void askForLostAnswers();
  template <class Request>
  void askForRoom(const Request& request, MessageId answer);

  std::unique_ptr<clHvoSocket> makeSocket();
  void closeSocket(std::unique_ptr<clHvoSocket>& socket);
  void CreateHvoThread(eSNSTYPE platform);
  void ReconnectMaster();
  bool recvPacket(std::span<const std::uint8_t> packet);
  void processPacketCallback();
  void processPacket(Packet& packet);
  void beginRequest(MessageId id);
  void startTimeOutProcess();
  void stopTimeOutProcess();
  void timeoutPacket();
  void SendFriendList();

  NetListener* listener_;
  PlatformSession* platform_;
  std::unique_ptr<clHvoSocket> masterSocket_;
  std::unique_ptr<clHvoSocket> gameSocket_;
  std::unique_ptr<PacketQueue> received_;
  std::unique_ptr<GatewayRace> gatewayRace_;
  std::unique_ptr<AwaitedRequests> awaited_;
  std::deque<std::string> friendUpload_;
  FriendBatchKind friendBatchKind_{};
};

}  // namespace quenza
