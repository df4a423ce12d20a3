// What the server says about the room and the people in it.
#include <algorithm>

#include "protocol/message_table.h"
#include "room/chat/room_chat_popup.h"
#include "room/matching/easy_match_scene.h"
#include "room/waiting/magic_item_popups.h"
#include "room/waiting/room_common.h"
#include "room/waiting/room_friend_list_popup.h"
#include "room/waiting/room_item_scene.h"
#include "room/waiting/room_scene.h"
#include "room/waiting/room_user_slot.h"
#include "rules/room_rules.h"
#include "shell/box_texts.h"
#include "shell/dialogs/message_box.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "state/account_facts.h"
#include "state/global.h"

namespace quenza {
namespace {

constexpr auto kLeftWhileAwayText = "s1728";
constexpr auto kDiceTestRewardText = "s3198";
constexpr auto kReportAcceptedText = "s2175";
constexpr auto kReportRefusedText = "s2238";
// Stored by onStartConfirmed() when no MoneyIncrease event is running, so that a value kept from
// an earlier game does not carry over.
constexpr int kNoMoneyIncrease = -1;

// Picks the screen behind the room, and the order of the tests matters: the easy stake is settled
// first, then a game against the AI, which goes back to AiMatch whatever the clovers. Otherwise
// both CheckSPoint() and the ticket check for this room's stake must pass. With clovers but a
// failed ticket check the result is MatchMode, not Match.
SCENE sceneAfterLeaving() {
  const bool hasClovers = global().CheckSPoint();
  if (global().getSelectSeedType() == kEasyStake) return hasClovers ? SCENE::EasyMatch : SCENE::MatchMode;
  if (global().getAiPlayFlag()) return SCENE::AiMatch;
  return hasClovers && global().CheckTicket(currentRoom().stake) ? SCENE::Match : SCENE::MatchMode;
}

}  // namespace

// The table is built once, on the first call, and then serves each instance, as it holds member
// pointers and no object. Handlers paired with a MessageId get no data from the message; the
// others name the reply they take in their parameter.
void cRoomScene::OnReceive(Packet& packet) {
  static const MessageTable<cRoomScene> kTable{
      {MessageId::RoomLeft, &cRoomScene::onRoomLeft},
      {MessageId::RequestResult, &cRoomScene::onRefusal},
      {MessageId::AccountCounters, &cRoomScene::onAccountCounters},
      {MessageId::RoomGameStart, &cRoomScene::onGameStart},
      {MessageId::StartConfirmed, &cRoomScene::onStartConfirmed},
      {MessageId::StartTimeOut, &cRoomScene::onStartTimeOut},
      {MessageId::GameOver, &cRoomScene::onGameOver},
      {MessageId::RoomOpenedToMatching, &cRoomScene::onOpenedToMatching},
      &cRoomScene::onMagicCardBought,
      &cRoomScene::onFriendTicketBought,
      &cRoomScene::onSeatCountChanged,
      &cRoomScene::onChatReportResult,
      &cRoomScene::onTeamsChanged,
      &cRoomScene::onReadyChanged,
      &cRoomScene::onPlayerLeft,
      &cRoomScene::onMasterChanged,
      &cRoomScene::onPlayerEntered,
      &cRoomScene::onOnlineFriends,
      &cRoomScene::onOnlineBookmarks,
  };
  kTable.dispatch(*this, packet);
}

// Ends the stay in the room, either by reopening the current screen when the player was moving
// between rooms, or by going to the screen that sceneAfterLeaving() picks.
void cRoomScene::onRoomLeft() {
  cGlobal& state = global();
  // Both conditions are needed: a room still on show is left even if its master is already
  // cleared, and a hidden one is handled only while a master is still recorded.
  if (!isShown() && state.getMasterPlayerUID() == kNoMaster) return;  // the player has gone without waiting for it
  state.setMasterPlayerUID(kNoMaster);
  if (state.getIsRoomMove()) {
    // Cleared before the scene changes, so that the next departure is taken as an ordinary one.
    state.setIsRoomMove(false);
    state.DeleteAllPrevScene();
    // Opened anew, the screen has no way back to the room.
    state.setGotoState(sceneManager().getCurScene()->returnState());
    // The same scene id is used again on purpose: the player stays on the screen they had reached,
    // but gets a new instance of it and then the notice.
    changeScene(currentSceneId());
    cMessageBox::ShowMessageBoxError(kLeftWhileAwayText, kNoticeTitle);
    return;
  }
  // Chosen while the room, seed type and AI flag still describe the game being left.
  const SCENE next = sceneAfterLeaving();
  const bool timedOut = state.getKickUserDesc() == KickReason::ReadyTimeout;  // the next screen resets it
  closeChatKeyboard();
  changeScene(next);
  // The lookup gives null unless the easy match screen is now current, so the popup about a ready
  // timeout appears there and nowhere else.
  if (auto* easy = sceneManager().current<cEasyMatchScene>(); easy && timedOut) easy->KickPopUp();

  if (!state.getFaildAiMatchStart()) return;
  // ShowKickMessage() takes no argument, so the reason has to be in place before the call. The
  // flag is cleared afterwards, which keeps the message from coming back at the next departure.
  state.setKickUserDesc(KickReason::NoClovers);
  state.ShowKickMessage();
  state.setFaildAiMatchStart(false);
}

// Puts the item panel back to the ready state the player really has, then gives the player a new
// countdown if there is still a button to press.
void cRoomScene::onRefusal() {
  if (m_RoomItemScene) m_RoomItemScene->SetReady(myPlayer().state.ready == ReadyState::Ready);
  // A countdown that is already running is left alone, because StartReadyCheck() would set its
  // time back to zero.
  if (!isShown() || !m_UILayer || isScheduled(&cRoomScene::UpdateScene)) return;
  // The press that was refused ended the countdown, and is still to be made.
  const auto isOffered = [this](std::string_view button) {
    return m_UILayer->isControlVisible(button) && m_UILayer->isControlEnabled(button);
  };
  // Visible is not enough: SetStartEffect() disables the start button without hiding it, and a
  // disabled button must not start a countdown.
  if (isOffered("<btn>start") || isOffered("<btn>ready")) StartReadyCheck();
}

void cRoomScene::onMagicCardBought(const MagicCardBoughtReply& reply) {
  // The card is stored even when the room is hidden; only the popup depends on the room being on
  // show.
  myUser().magicCard = reply.card;
  if (isShown()) showMagicCardPopup(cMagicItemResultPopup::node(true));
}

void cRoomScene::onFriendTicketBought(const FriendTicketBoughtReply& reply) {
  myUser().friendTickets = reply.tickets;
  UpdateFriendPlayTicket();
}

void cRoomScene::onSeatCountChanged(const SeatCountChangedReply& reply) {
  // Counts outside the range are pulled to its nearer end, so maxPlayers stays between
  // kMinRoomPlayers and kMaxSeats whatever arrives.
  currentRoom().maxPlayers = std::clamp<uint8_t>(+reply.maxPlayers, kMinRoomPlayers, kMaxSeats);
  UpdateInfo();
}

void cRoomScene::onAccountCounters() {
  // Counters can also arrive for other reasons, so the reward is announced only if it was
  // requested. Clearing the flag makes one request give one box.
  if (!global().getDiceTestRewardRequested()) return;
  global().setDiceTestRewardRequested(false);
  cMessageBox::ShowMessageBox(BoxType::Ok, kDiceTestRewardText);
}

void cRoomScene::onGameStart() {
  global().setReserveFriendInvitePopup(false);
  sceneManager().BuildFriendInvite(false);
  // UpdateScene() counts for a guest only while this flag is set, so clearing it means the next
  // countdown does not run for a guest from the start.
  setStartTimeOut(false);
  closeChatKeyboard();
  if (!global().getAiPlayFlag()) global().setNeedShowEventPopup(true);
}

void cRoomScene::onChatReportResult(const ChatReportResultReply& reply) {
  // Zero is the one result that means accepted; any other number shows the refusal text and leaves
  // the last report time as it was.
  const bool accepted = reply.result == 0;
  cMessageBox::ShowMessageBox(BoxType::Ok, accepted ? kReportAcceptedText : kReportRefusedText);
  if (accepted && m_RoomChat) m_RoomChat->setLastChatReportTime(global().getServerTime());
}

void cRoomScene::onStartConfirmed() {
  if (isShown()) SetStartEffect();
  // The event is recorded even if the room is hidden and the start effect is skipped.
  const _EVENT_INFO_CL* event = runningEvent(EventKind::MoneyIncrease);
  global().setMoneyIncreaseEvent(event ? +event->value : kNoMoneyIncrease);
}

void cRoomScene::onTeamsChanged(const TeamsChangedReply& reply) {
  currentRoom().gameType = reply.gameType;
  // The reply's arrays are indexed by server seat, not by the local seat numbers in which this
  // player has kMySeat. Seats without a player are passed over.
  for (int serverSeat = 0; serverSeat < kMaxSeats; ++serverSeat) {
    if (cPlayer* player = playerAtServerSeat(serverSeat)) {
      player->state.team = static_cast<Team>(reply.teams[serverSeat]);
      player->state.teamColor = static_cast<uint8_t>(reply.teamColors[serverSeat]);
    }
  }
  UpdateInfo();
}

void cRoomScene::onReadyChanged(const ReadyChangedReply& reply) {
  // The range check comes first because the same number indexes slots_ further down.
  cPlayer* player = isSeat(reply.serverSeat) ? playerAtServerSeat(reply.serverSeat) : nullptr;
  if (!player) return;
  // Stored before the check for a visible screen, so a hidden room still keeps the right state.
  player->state.ready = reply.state;
  if (!isShown() || !m_UILayer) return;

  if (slots_[reply.serverSeat]) slots_[reply.serverSeat]->SetReady(reply.state);
  if (player == &myPlayer()) {
    // For a guest, NotReady starts the countdown and each other state, Loading included, ends it.
    // The master's countdown does not depend on being ready, so it is left out here.
    if (!global().IsMaster()) reply.state == ReadyState::NotReady ? StartReadyCheck() : EndReadyCheck();
    if (m_RoomItemScene) m_RoomItemScene->SetReady(reply.state == ReadyState::Ready);
  }
  UpdateButton();
}

void cRoomScene::onPlayerLeft(const CSC_USEROUTROOM& reply) {
  // A uid of zero or less is never looked up. The local player's own seat is skipped too, as that
  // departure is handled by onRoomLeft().
  const int seat = reply.uid > 0 ? global().GetPlayerPNum(reply.uid) : kNoSeat;
  if (seat == kNoSeat || seat == kMySeat) return;
  // A game that is still on show needs all its players; StartScene() forgets them.
  if (currentSceneId() != SCENE::Game) global().GetPlayerInfo(seat)->Reset();
  ROOMINFO& room = currentRoom();
  if (const int serverSeat = global().GetServPNum_ByPN(seat); isSeat(serverSeat)) room.slots[serverSeat] = {};
  // The guard keeps the count from passing below zero.
  if (room.playerCount > 0) --room.playerCount;
  UpdateInfo();
  UpdateFriendList();
}

// Takes a new master only if that player has a seat here; a uid of 0 or an unknown one changes
// nothing.
void cRoomScene::onMasterChanged(const MasterChangedReply& reply) {
  if (reply.uid == 0 || global().GetPlayerPNum(reply.uid) == kNoSeat) return;
  currentRoom().masterUid = reply.uid;
  currentRoom().masterUserNumber = reply.userNumber;
  global().setMasterPlayerUID(reply.uid);
  // Asked after the new uid is stored. A guest who was ready and now becomes master withdraws that
  // state, since a master starts the game instead of reporting ready.
  if (global().IsMaster() && myPlayer().state.ready == ReadyState::Ready) sendReadyState(ReadyState::NotReady);
  UpdateInfo();
}

void cRoomScene::onPlayerEntered(const CSC_USERENTERROOM& reply) {
  // Without a seat from the server the newcomer gets the first empty one; otherwise the server's
  // number is translated to a local seat.
  const int seat = reply.serverSeat == kNoSeat ? global().firstEmptySeat()
                                               : global().GetPNum_ByServPNZero(reply.serverSeat, reply.user);
  const int serverSeat = global().GetServPNum_ByPN(seat);
  // Checked before anything is written, so the local player's data cannot be overwritten and
  // room.slots is not indexed out of range.
  if (seat == kMySeat || !isSeat(serverSeat)) return;
  cPlayer& player = *global().GetPlayerInfo(seat);
  player.SetNewPlayer(reply.user);
  player.serverSeat = serverSeat;

  ROOMINFO& room = currentRoom();
  // Tested before the slot is overwritten. If the seat was already occupied in a room of 3, the
  // count stays 3 and only the occupant is replaced.
  if (!room.slots[serverSeat].occupied) ++room.playerCount;
  room.slots[serverSeat] = RoomSlot::of(reply.user);
  UpdateInfo();
  UpdateFriendList();
}

// The dice event is offered after the first game.
void cRoomScene::onGameOver() {
  // Moves on from kDiceEventNotYet alone, so later games leave the count as it is.
  if (global().getDiceEventPopupShowCount() == kDiceEventNotYet) global().setDiceEventPopupShowCount(kDiceEventDue);
}

void cRoomScene::onOpenedToMatching() {
  // Changed before the room is passed on and the screen updated. From then on StartReadyCheck()
  // does schedule a countdown, which it does not for a friend room.
  currentRoom().friendRoom = false;
  setPlaying(currentRoom());
  if (auto* list = getFriendList()) list->closePopup();
  global().ClearFriendInfoScene();
  if (isShown()) UpdateRoomScene();
}

// The list replaces the whole online state: a friend whose uid is missing from it is marked
// offline.
void cRoomScene::onOnlineFriends(const CSC_LOGIN_FRIENDINFO& online) {
  for (const auto& [id, person] : global().getFriendData()) {
    person->setIsLogin(std::ranges::count(online.uids, person->getUserUID()) > 0);
  }
  UpdateFriendList();
}

void cRoomScene::onOnlineBookmarks(const CSC_LOGIN_BOOKMARKFRIENDINFO& online) {
  // Here the map key is itself the uid, while friends are matched by the uid kept in the person.
  for (const auto& [uid, bookmark] : global().getBookMarkFriend()) {
    bookmark->setIsOnLine(std::ranges::count(online.uids, uid) > 0);
  }
  UpdateFriendList();
}

}  // namespace quenza
