// cNet's requests for matching, rooms, invitations and chat.
#include "net/awaited_requests.h"
#include "net/net_send.h"
#include "protocol/requests/room_requests.h"
#include "state/global.h"

namespace quenza {
namespace {

// Reads the choices at the moment of sending, so a later change reaches the server only with
// another request that carries them.
RoomItemChoice chosenItems() {
  return {global().getUseODDItem(), global().getUseDiceBooster(), global().getUseWithDrawBooster()};
}

}  // namespace

// Sends a request and notes which message will answer it. There is one such note, so a newer
// request replaces the older one's.
template <class Request>
void cNet::askForRoom(const Request& request, MessageId answer) {
  // Noted before sending, so the expected answer is already known when the request leaves.
  global().setAwaitedRoomAnswer(answer);
  send(request);
}

void cNet::SendCS_ASK_ENTERCHAN(int group, int channel) {
  // Narrowed to 16 bits: a code above 65535 would lose its upper part, 65537 going out as 1.
  const auto serverCode = static_cast<std::uint16_t>(global().getdatacenterServerCode());
  askForRoom(CCS_ASK_ENTERCHAN{group, channel, serverCode}, MessageId::ChannelEntered);
}

void cNet::SendCS_ASK_CREATEROOM(bool automatic, const ROOMINFO& room, int value) {
  askForRoom(CCS_ASK_CREATEROOM{automatic, room, value}, MessageId::RoomCreated);
}

void cNet::SendCS_ASK_ENTERROOM(int roomNumber, int userNumber, std::int64_t roomKey, std::int64_t uid) {
  askForRoom(CCS_ASK_ENTERROOM{roomNumber, userNumber, roomKey, uid}, MessageId::RoomEntered);
}

void cNet::SendCS_ASK_OUTROOM(int roomNumber, int userNumber, std::int64_t uid) {
  send(CCS_ASK_OUTROOM{roomNumber, userNumber, uid});
}

void cNet::SendCS_ASK_OUTROOM() {
  // The room info is used unchecked, so this overload may be called only while there is one.
  SendCS_ASK_OUTROOM(global().getRoomInfo()->number, myUser().userNumber, myUser().uid);
}

void cNet::SendCS_ASK_AUTO_MATCH(GameType gameType, int stake, int mapKind, int maxPlayers) {
  askForRoom(CCS_ASK_AUTO_MATCH{gameType, stake, mapKind, maxPlayers}, MessageId::AutoMatchResult);
}

void cNet::SendCS_FRIEND_MATCH() { askForRoom(CCS_FRIEND_MATCH{}, MessageId::FriendMatchChannel); }

// Waits for the same answer as SendCS_ASK_CREATEROOM, so the noted message id alone does not tell
// the two apart.
void cNet::SendCS_SINGLE_MATCH(int mapKind, int difficulty) {
  askForRoom(CCS_SINGLE_MATCH{mapKind, difficulty}, MessageId::RoomCreated);
}

void cNet::SendCCS_SINGLE_MATCH_GIVEUP() { send(CCS_SINGLE_MATCH_GIVEUP{}); }

void cNet::SendCS_SLOT_CHANGE(int roomNumber, std::uint16_t value) {
  sendOnce(buildMessage(CCS_SLOT_CHANGE{roomNumber, value}));
}

void cNet::SendCS_ASK_STARTGAME(int roomNumber, int serverSeat, std::int64_t uid) {
  send(CCS_ASK_STARTGAME{roomNumber, serverSeat, uid, chosenItems()});
}

void cNet::SendCS_SELECT_TEAM(int userNumber, Team team) { send(CCS_SELECT_TEAM{userNumber, team}); }

void cNet::SendCS_READY(int userNumber, ReadyState state) {
  // The chosen items go along only with Ready. Any other state sends a default RoomItemChoice,
  // whatever is chosen at the time.
  send(CCS_READY{userNumber, state, state == ReadyState::Ready ? chosenItems() : RoomItemChoice{}});
}

void cNet::SendCS_INSERT_AUTO_MATCH_ROOM(int roomNumber) { send(CCS_INSERT_AUTO_MATCH_ROOM{roomNumber}); }

void cNet::SendCS_INVITE_FRIEND(std::int64_t friendUid, int roomNumber, eInviteType kind) {
  // The room number travels in 16 bits here, so it must lie between 0 and 65535; 70000 would
  // arrive as 4464.
  send(CCS_INVITE_FRIEND{friendUid, static_cast<std::uint16_t>(roomNumber), kind});
}

void cNet::SendCS_RESPONSE_INVITE(std::int64_t inviterUid, InviteAnswer answer) {
  send(CCS_RESPONSE_INVITE{inviterUid, answer});
}

void cNet::SendCS_CHATDATA(int roomNumber, std::int64_t uid, ChatKind kind, std::string_view text) {
  send(CCS_CHATDATA{roomNumber, uid, kind, std::string(text)});
}

void cNet::SendCS_CHAT_REPORT(const CCS_CHAT_REPORT& report) { send(report); }

void cNet::SendCS_ASK_LOGIN_FRIENDINFO() { send(CCS_ASK_LOGIN_FRIENDINFO{}); }

void cNet::SendCS_ASK_LOGIN_BOOKMARK_FRIENDINFO() { send(CCS_ASK_LOGIN_BOOKMARK_FRIENDINFO{}); }

void cNet::InviteFriendReq() {
  global().setIsRunParamInvite(false);
  // Must come before askForInvitedRoom, which notes a new awaited answer. The other way round,
  // dropRoomRequest would throw away the request just made.
  beginRoomRequest(true);
  askForInvitedRoom();
}

void cNet::beginRoomRequest(bool invited) {
  dropRoomRequest();
  // A search that was left goes on until the server reads of this one.
  if (awaited_->isLineUnanswered()) SendCS_HEARTBEAT();
  // Set after dropRoomRequest has cleared the old request, so that the reset cannot undo it.
  global().setIsfriendInviteOK(invited);
}

// Forgets the current room request on the client; it sends nothing itself. beginRoomRequest
// follows it with a heartbeat if the marked line is still unanswered.
void cNet::dropRoomRequest() {
  // Looked at before the reset below, while the old request can still be seen. With no answer
  // outstanding there is no line to mark.
  if (global().getAwaitedRoomAnswer() != MessageId::None) awaited_->markLine();
  // Resets only the RoomRequest part of the global state. askForInvitedRoom reads the invitation's
  // group, channel and room after this, so those must stay outside RoomRequest.
  static_cast<RoomRequest&>(global()) = {};
}

void cNet::askForInvitedRoom() {
  cGlobal& state = global();
  const int group = state.getFriendInviteGroupNum();
  const int channel = state.getFriendInviteChannelNum();
  const RoomAddress room{state.getFriendInviteRoomNum(), state.getFriendInviteRoomNumUniqueKey()};
  // A room can be asked for directly only in the channel the player is in. Being in group 2,
  // channel 3 and invited to group 2, channel 5, the player changes channel first.
  if (group == state.getNowGroupNo() && channel == state.getNowChannelNo()) {
    return SendCS_ASK_ENTERROOM(room.number, myUser().userNumber, room.key, myUser().uid);
  }
  // This path sends no room request: the room is stored before the channel is asked for, so that
  // it is known once the channel answers.
  state.setAutoJoinRoom(room);
  SendCS_ASK_ENTERCHAN(group, channel);
}

}  // namespace quenza
