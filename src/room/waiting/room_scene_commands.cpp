// What the room's buttons do, and the chat lines that reach it.
#include "net/net.h"
#include "room/chat/chat_history.h"
#include "room/chat/room_chat_popup.h"
#include "room/waiting/room_common.h"
#include "room/waiting/room_item_scene.h"
#include "room/waiting/room_scene.h"
#include "room/waiting/room_user_slot.h"
#include "rules/room_rules.h"
#include "shell/dialogs/message_box.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kMatchingTitle = "s1707";
constexpr auto kMatchingQuestion = "s1708";
constexpr auto kMatchingYes = "s1710";
constexpr auto kMatchingNo = "s1709";
constexpr auto kGuestCannotChatText = "s2234";
constexpr auto kAllowChatTitle = "s2235";
constexpr auto kAllowChatQuestion = "s2236";
constexpr auto kLeaveButton = "<btn>closeBtn";

}  // namespace

void cRoomScene::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cRoomScene> kCommands{
      {"<btn>start", &cRoomScene::askToStart},
      {"<btn>ready", &cRoomScene::askToBeReady, ReadyState::Ready},
      {"<btn>release", &cRoomScene::askToBeReady, ReadyState::NotReady},
      {kLeaveButton, &cRoomScene::leaveByChoice},
      {"<btn>random", &cRoomScene::askToOpenToMatching},
      {"<btn>play_info", &cRoomScene::showTicketHelp},
      {"<btn>chat", &cRoomScene::openChat},
      {"<btn>chatreject", &cRoomScene::refuseChat},
      {"<btn>disable_chat", &cRoomScene::askToAllowChat},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

// Back sends the leave button's own command, so both take the same path through OnCommand. It does
// nothing while the layout is absent or that button is disabled.
void cRoomScene::keyBackClicked() {
  if (m_UILayer && m_UILayer->isControlEnabled(kLeaveButton)) m_UILayer->sendCommand(kLeaveButton);
}

void cRoomScene::askToStart() {
  // The ticket is tested before the server is asked: with none left, the purchase popup opens, no
  // request goes out and the countdown runs on.
  if (costsFriendTicket() && myUser().friendTickets < 1) return ShowFriendPlayTicket();
  cNet::sharedClass()->SendCS_ASK_STARTGAME(currentRoom().number, myPlayer().serverSeat, myUser().uid);
  EndReadyCheck();
  cUtil::closeEventPopup();
}

void cRoomScene::askToBeReady(ReadyState state) {
  // A second press with the same wish sends nothing. The stored state is not changed in this
  // method, so the buttons keep their look until it is updated elsewhere.
  if (myPlayer().state.ready == state) return;
  sendReadyState(state);
  // What is chosen now is what counts in the game.
  if (state == ReadyState::Ready && m_RoomItemScene) m_RoomItemScene->SetReady(true);
  EndReadyCheck();
}

// A guest who is ready withdraws that first, then asks to leave. The kick reason is not touched
// here, so a caller has to store or clear it beforehand.
void cRoomScene::OnOutRoom() {
  if (!global().IsMaster() && myPlayer().state.ready == ReadyState::Ready) sendReadyState(ReadyState::NotReady);
  cNet::sharedClass()->SendCS_ASK_OUTROOM();
}

void cRoomScene::leaveByChoice() {
  // Clearing the reason keeps the next screen from explaining a departure that the player chose.
  global().SetSelfkickUserDescription(KickReason::None);
  OnOutRoom();
}

// Reached from the ticket offer made on entry, which is not queued for economy rooms. That is why
// any stake but business can be reported as first class.
void cRoomScene::OnKickUser() {
  const bool business = currentRoom().stake == kBusinessStake;
  global().SetSelfkickUserDescription(business ? KickReason::NoBusinessTicket : KickReason::NoFirstClassTicket);
  OnOutRoom();
}

void cRoomScene::askToOpenToMatching() {
  // The room number is read when the player agrees, not when the question opens.
  cMessageBox::Ask(kMatchingQuestion, kMatchingTitle, [] {
    cNet::sharedClass()->SendCS_INSERT_AUTO_MATCH_ROOM(currentRoom().number);
  })->SetBtnText(kMatchingYes, kMatchingNo);
}

// Guests get an explanation. For others, nothing happens while chat is refused or the panel could
// not be built.
void cRoomScene::openChat() {
  if (!isPlatformLogin()) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kGuestCannotChatText);
  } else if (m_RoomChat && !getRefuseChat()) {
    m_RoomChat->ShowChat(true);
  }
}

void cRoomScene::refuseChat() {
  setRefuseChat(true);
  updateChatButtons();
}

void cRoomScene::askToAllowChat() {
  cMessageBox::Ask(kAllowChatQuestion, kAllowChatTitle, {this, &cRoomScene::allowChat})
      ->SetBtnText(kYesCaption, kNoCaption);
}

void cRoomScene::allowChat() {
  // The flag has to change first, because both calls below read it, and openChat would otherwise
  // do nothing.
  setRefuseChat(false);
  updateChatButtons();
  openChat();
}

void cRoomScene::closeChatKeyboard() {
  if (m_RoomChat) m_RoomChat->closeKeyboard();
}

// Lines are dropped, not stored, while chat is refused or when the speaker has no seat here. The
// seat test must precede the look-up of the speaker's record.
void cRoomScene::SetChatMsg(int64_t uid, std::string_view text) {
  const int seat = global().GetPlayerPNum(uid);
  if (getRefuseChat() || seat == kNoSeat) return;
  const USERINFO& speaker = global().GetPlayerInfo(seat)->user;
  if (!m_RoomChat) {  // the player is away, looking at the cards
    return rememberChatLine({seat == kMySeat, speaker.nickname.str(), std::string(text), speaker.loginId.str()});
  }
  m_RoomChat->AddChat(seat == kMySeat, speaker.nickname.view(), text, speaker.loginId.view());
  // The panel gets the line once, and the speaker's seat shows it as well. Seats are matched by
  // uid because slots_ follows the server's order, while seat is the client's number.
  for (cRoomUserSlot* slot : slots_) {
    if (slot && slot->getExist() && slot->getPlayer()->user.uid == uid) slot->SetChat(text);
  }
}

}  // namespace quenza
