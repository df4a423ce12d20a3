/*
 * Turns server replies step by step into a seat in a room. ask() picks the request from cGlobal's
 * flags; a match or friend channel answer then leads straight to entering or creating a room, or
 * first to a channel change whose answer chooses between the two by the stored auto-join room. The
 * last reply fills cGlobal's room, the player's own state and the seats before the scene changes.
 * Every handler goes through takeAnswer, which compares the message with the one awaited in
 * cGlobal, so a stray answer does not move the request forward.
 */
#include "room/matching/room_entry.h"

#include <algorithm>

#include "net/net.h"
#include "protocol/message_table.h"
#include "room/waiting/room_common.h"
#include "rules/room_rules.h"
#include "shell/dialogs/message_box.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "state/global.h"

namespace quenza {
namespace {

constexpr auto kChannelRefusedText = "s2122";

cNet& net() { return *cNet::sharedClass(); }

bool isCurrentChannel(int group, int channel) {
  return group == global().getNowGroupNo() && channel == global().getNowChannelNo();
}

void askToEnter(const RoomAddress& room) {
  net().SendCS_ASK_ENTERROOM(room.number, myUser().userNumber, room.key, myUser().uid);
}

void askToCreate() {
  cGlobal& state = global();
  const GameType type = state.getSelectGameType();
  // A solo room gets kMinRoomPlayers seats and any other kind kMaxSeats. The room counts as a
  // friend room exactly when multi matching is off.
  const ROOMINFO room{.masterUserNumber = myUser().userNumber,
                      .masterUid = myUser().uid,
                      .mapKind = state.getSelectMapKind(true),
                      .stake = state.getSelectSeedType(),
                      .gameType = type,
                      .maxPlayers = static_cast<uint8_t>(type == GameType::Solo ? kMinRoomPlayers : kMaxSeats),
                      .friendRoom = !state.getMatchModeMulti()};
  net().SendCS_ASK_CREATEROOM(state.getMatchModeMulti(), room, 0);
}

// Gives back a room that the server granted but nobody wants any more. If another request is still
// waiting, it has been refused because of this room and must be made again.
void leaveUnwantedRoom(int roomNumber) {
  global().setMasterPlayerUID(kNoMaster);
  net().SendCS_ASK_OUTROOM(roomNumber, myUser().userNumber, myUser().uid);
  if (global().getAwaitedRoomAnswer() == MessageId::None) return;
  // Whoever is in a room is refused everything else that was asked for meanwhile.
  net().drawLine();
  // While answers from before the line may still come, only the heartbeat answer is awaited, and
  // onHeartbeatAnswer then calls ask(). Otherwise the request goes out at once.
  net().isBeforeLine() ? global().setAwaitedRoomAnswer(MessageId::HeartbeatAnswer) : RoomEntry::ask();
}

void takeRoom(const ROOMINFO& room, int myServerSeat, int64_t masterUid) {
  cGlobal& state = global();
  // The cast narrows the assignment to the base part, so the finished request is reset and the
  // rest of cGlobal stays.
  static_cast<RoomRequest&>(state) = {};
  state.setReserveFriendInvitePopup(false);
  *state.getRoomInfo() = room;
  // The seat count from the rules replaces the received maxPlayers.
  state.getRoomInfo()->maxPlayers = seatCount(room);
  setPlaying(room);
  state.setMasterPlayerUID(masterUid);

  state.ClearOtherPlayerInfo();
  myPlayer().state.status = 0;
  myPlayer().state.team = Team::None;
  state.setMyPosPNum(myServerSeat);
  state.setNo1PosPNum(state.GetPNum_ByServPN(0));
  // Server seats and local seats are two numberings. Each player keeps its server seat here, and
  // teamToJoin reads the own one later.
  for (int seat = 0; seat < kMaxSeats; ++seat) state.players()[seat].serverSeat = state.GetServPNum_ByPN(seat);

  // The base from which cGetXPNum counts: 500 here and 530 after the game show a gain of 30.
  state.setBeforeExp(myUser().experience);
  state.clearRoomChat();
}

// Needs takeRoom to have run, which clears the old players and sets the own seat that is skipped
// here.
void seatOthers(const RoomSnapshot& snapshot) {
  for (int serverSeat = 0; serverSeat < kMaxSeats; ++serverSeat) {
    const int seat = global().GetPNum_ByServPN(serverSeat);
    if (snapshot.users[serverSeat].empty() || seat == kMySeat) continue;
    cPlayer& player = *global().GetPlayerInfo(seat);
    player.SetPlayerNum(seat);
    player.SetNewPlayer(snapshot.users[serverSeat]);
    player.state = snapshot.seats[serverSeat];
  }
}

// Outside friend rooms the server seat decides: those below kTeamSize are red, the others blue. In
// a friend room red is filled first, so seatOthers must have run; the own player does not count as
// red, because takeRoom set its team to None.
Team teamToJoin() {
  if (!global().getRoomInfo()->friendRoom) return myPlayer().serverSeat < kTeamSize ? Team::Red : Team::Blue;
  const auto isRed = [](const cPlayer& player) { return !player.user.empty() && player.state.team == Team::Red; };
  return std::ranges::count_if(global().players(), isRed) < kTeamSize ? Team::Red : Team::Blue;
}

}  // namespace

void RoomEntry::OnReceive(Packet& packet) {
  static const MessageTable<RoomEntry> kMessages{{MessageId::HeartbeatAnswer, &RoomEntry::onHeartbeatAnswer},
                                                 &RoomEntry::onMatched,
                                                 &RoomEntry::onFriendChannel,
                                                 &RoomEntry::onChannelEntered,
                                                 &RoomEntry::onRoomCreated,
                                                 &RoomEntry::onRoomEntered};
  kMessages.dispatch(*this, packet);
}

// An answer other than the awaited one returns false and leaves the wait alone. A matching one
// that is unsure also returns false, but the wait passes to the heartbeat answer, after which
// onHeartbeatAnswer asks anew.
bool RoomEntry::takeAnswer(MessageId answer) {
  cGlobal& state = global();
  if (state.getAwaitedRoomAnswer() != answer) return false;
  const bool isSure = !net().isBeforeLine();
  // A server that answers heartbeats late may have meant this request, which is then made again.
  if (answer != MessageId::None) state.setAwaitedRoomAnswer(isSure ? MessageId::None : MessageId::HeartbeatAnswer);
  return isSure;
}

void RoomEntry::ask() {
  cGlobal& state = global();
  // The order is the priority: an accepted invitation beats a game against the computer, which
  // beats a friend match, and auto matching is what remains.
  if (state.getIsfriendInviteOK()) return net().askForInvitedRoom();
  if (state.getAiPlayFlag()) return net().SendCS_SINGLE_MATCH(state.getRoomInfo()->mapKind, state.getAiDifficulty());
  if (!state.getMatchModeMulti()) return net().SendCS_FRIEND_MATCH();
  net().SendCS_ASK_AUTO_MATCH(state.getSelectGameType(), state.getSelectSeedType(), state.getSelectMapKind(true),
                              state.getSelectMaxUser());
}

void RoomEntry::onHeartbeatAnswer() {
  if (takeAnswer(MessageId::HeartbeatAnswer)) ask();
}

void RoomEntry::onMatched(const CSC_AUTO_MATCH_ROOM_INFO& match) {
  if (!takeAnswer(match.kId)) return;
  const RoomAddress room{match.roomNumber, match.roomKey};
  if (!match.createRoom && isCurrentChannel(match.group, match.channel)) return askToEnter(room);
  // An empty auto-join room tells onChannelEntered to create a room instead of entering one.
  global().setAutoJoinRoom(match.createRoom ? std::nullopt : std::optional(room));
  net().SendCS_ASK_ENTERCHAN(match.group, match.channel);
}

void RoomEntry::onFriendChannel(const FriendMatchChannelReply& reply) {
  if (!takeAnswer(reply.kId)) return;
  if (isCurrentChannel(reply.group, reply.channel)) return askToCreate();
  global().setAutoJoinRoom(std::nullopt);
  net().SendCS_ASK_ENTERCHAN(reply.group, reply.channel);
}

void RoomEntry::onChannelEntered(const ChannelEnteredReply& reply) {
  cGlobal& state = global();
  // Recorded before the wait is checked, since the player has changed channel even if the request
  // behind it is no longer wanted.
  if (reply.result == 0) {
    state.setNowGroupNo(reply.group);
    state.setNowChannelNo(reply.channel);
    state.LoadRgnInfo();
  }
  if (!takeAnswer(reply.kId)) return;
  if (reply.result != 0) {
    net().dropRoomRequest();
    cMessageBox::ShowMessageBox(BoxType::Ok, kChannelRefusedText);
  } else {
    state.getAutoJoinRoom() ? askToEnter(*state.getAutoJoinRoom()) : askToCreate();
  }
}

void RoomEntry::onRoomCreated(const RoomCreatedReply& reply) {
  if (!takeAnswer(reply.kId)) return leaveUnwantedRoom(reply.room.number);
  // Only the start record is sure to name a game against the computer. The loading screen waits for that.
  const bool againstComputer = global().getAiPlayFlag();
  ROOMINFO room = reply.room;
  if (againstComputer) room.gameType = GameType::Computer;
  takeRoom(room, 0, myUser().uid);
  // The creator sits at server seat 0, the seat passed to takeRoom above.
  global().getRoomInfo()->slots[0] = RoomSlot::of(myUser());
  if (againstComputer) return;
  if (room.gameType == GameType::Team) net().SendCS_SELECT_TEAM(myUser().userNumber, Team::Red);
  changeScene(SCENE::Room);
}

void RoomEntry::onRoomEntered(const RoomEnteredReply& reply) {
  const RoomSnapshot& snapshot = reply.snapshot;
  const bool wanted = takeAnswer(reply.kId);
  const int myServerSeat = snapshot.serverSeatOf(myUser().uid);
  const int masterServerSeat = snapshot.serverSeatOf(snapshot.room.masterUid);
  // Someone who enters must find both himself and a master in the snapshot, at different seats.
  // Otherwise the room is left before any of it reaches cGlobal.
  if (!wanted || myServerSeat == kNoSeat || masterServerSeat == kNoSeat || myServerSeat == masterServerSeat) {
    return leaveUnwantedRoom(snapshot.room.number);
  }

  takeRoom(snapshot.room, myServerSeat, snapshot.room.masterUid);
  *global().getEtcRoomInfo() = snapshot.extra;
  seatOthers(snapshot);
  if (snapshot.room.gameType == GameType::Team && !snapshot.room.teamsAssigned) {
    net().SendCS_SELECT_TEAM(myUser().userNumber, teamToJoin());
  }
  changeScene(SCENE::Room);
}

}  // namespace quenza
