// The room in which two to four players wait for their game: seats, ready and start, items, invitations and chat. It
// keeps cGlobal's room and seats in step with the server whichever screen is shown, and draws only while it is.
#pragma once

#include <array>
#include <deque>
#include <string_view>

#include "protocol/replies/room_replies.h"
#include "shell/scene_base.h"

namespace quenza {

class cRoomChatPopup;
class cRoomFriendListPopup;
class cRoomItemScene;
class cRoomUserSlot;
struct _FRIEND_DETAIL_INFO;

class cRoomScene : public cSceneBase {
 public:
  QZ_SCREEN(cRoomScene, SCENE::Room)

  bool init();
  void StartScene() override;
  void EndScene() override;
  // One tick of the ready countdown.
  void UpdateScene(float seconds) override;
  void OnReceive(Packet& packet) override;
  void keyBackClicked() override;

  // Asks to leave. The next screen shows the kick reason that the caller has stored, if any.
  void OnOutRoom();
  void SetChatMsg(int64_t uid, std::string_view text);
  void closeChatKeyboard();

  void UpdateInfo();
  void UpdatePlayerInfo();
  void UpdateFriendPlayTicket();
  void UpdateGoldCardInfo();
  void UpdateUserPicture(std::string_view platformId, std::string_view url);

  // The invitation list, which only the master of a friend room gets.
  void ShowFriendList(bool show);
  bool CheckFriendList() const { return getFriendList() != nullptr; }
  cRoomFriendListPopup* getFriendList() const;
  void UpdateFriendList();
  void SetFriendDetail(const _FRIEND_DETAIL_INFO* detail);

  void ShowFriendPlayTicket();
  void ShowPopUp(ShopPopupType type, const _ITEM_INFO* item, bool sale) override;
  // In place of any other popup about the magic card.
  void showMagicCardPopup(Node* popup);

  CCVxUILayerEx* getUILayer() const { return m_UILayer; }
  cRoomItemScene* getRoomItemScene() const { return m_RoomItemScene; }

  QZ_PROPERTY(float, ReadyTime);
  QZ_PROPERTY(bool, StartTimeOut);  // the server is waiting for the guests
  QZ_PROPERTY(bool, RefuseChat);

 private:
  enum class EntryPopup { DiceEvent, DiamondDiscount, SeedTicket };
  // Children of the root.
  enum class RootTag { ListOrShop = 0, TicketPurchase = 3, MagicCard = 5, TicketHelp = 6 };

  bool isShown() const;
  void replaceOnRoot(Node* popup, RootTag tag);

  // Entering.
  void forgetPlayersWhoLeft();
  bool checkAdmission();
  void queueEventPopup();
  void procPopupDisplay();
  void offerSeedTicket();

  // The layout.
  void UpdateRoomScene();
  void removeLayout();
  void showRoomKind();
  void showFirstHints();
  void BuildUserSlot();
  void ClearUserSlot() { slots_ = {}; }
  void UpdateButton();
  void updateChatButtons();
  bool CheckStartEnable();
  bool CheckRandomEnable();

  // The countdown and the start.
  void StartReadyCheck();
  void EndReadyCheck();
  void CreateTimer();
  void RemoveTimer();
  void SetStartEffect();
  void StartGame(Node* effect);

  // Commands.
  void OnCommand(Node* sender, const std::string& command);
  void askToStart();
  void askToBeReady(ReadyState state);
  void leaveByChoice();
  void OnKickUser();
  void askToOpenToMatching();
  void showTicketHelp();
  void openChat();
  void refuseChat();
  void askToAllowChat();
  void allowChat();

  // Server messages.
  void onRoomLeft();
  void onRefusal();
  void onMagicCardBought(const MagicCardBoughtReply& reply);
  void onFriendTicketBought(const FriendTicketBoughtReply& reply);
  void onSeatCountChanged(const SeatCountChangedReply& reply);
  void onAccountCounters();
  void onGameStart();
  void onChatReportResult(const ChatReportResultReply& reply);
  void onStartConfirmed();
  void onStartTimeOut() { setStartTimeOut(true); }
  void onTeamsChanged(const TeamsChangedReply& reply);
  void onReadyChanged(const ReadyChangedReply& reply);
  void onPlayerLeft(const CSC_USEROUTROOM& reply);
  void onMasterChanged(const MasterChangedReply& reply);
  void onPlayerEntered(const CSC_USERENTERROOM& reply);
  void onGameOver();
  void onOpenedToMatching();
  void onOnlineFriends(const CSC_LOGIN_FRIENDINFO& online);
  void onOnlineBookmarks(const CSC_LOGIN_BOOKMARKFRIENDINFO& online);

  WeakRef<CCVxUILayerEx> m_UILayer;
  WeakRef<cRoomItemScene> m_RoomItemScene;
  WeakRef<cRoomChatPopup> m_RoomChat;
  std::array<WeakRef<cRoomUserSlot>, kMaxSeats> slots_;  // by server seat
  std::deque<EntryPopup> entryPopups_;
};

}  // namespace quenza
