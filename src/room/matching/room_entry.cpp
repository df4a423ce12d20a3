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
constexpr int kNone = -1;

cNet& net() { return *cNet::sharedClass(); }

bool isCurrentChannel(int group, int channel) {
  return group == global().getNowGroupNo() && channel == global().getNowChannelNo();
}

void enterChannel(int group, int channel) {
  global().awaitRoomAnswer();
  net().SendCS_ASK_ENTERCHAN(group, channel);
}

void askToEnter(int roomNumber, int64_t key) {
  global().awaitRoomAnswer();
  net().SendCS_ASK_ENTERROOM(roomNumber, myUser().userNumber, key, myUser().uid);
}

void askToCreate() {
  cGlobal& state = global();
  const GameType type = state.getSelectGameType();
  const ROOMINFO room{.masterUserNumber = myUser().userNumber,
                      .masterUid = myUser().uid,
                      .mapKind = state.getSelectMapKind(true),
                      .stake = state.getSelectSeedType(),
                      .gameType = type,
                      .maxPlayers = static_cast<uint8_t>(type == GameType::Solo ? kMinRoomPlayers : kMaxSeats),
                      .friendRoom = !state.getMatchModeMulti()};
  state.awaitRoomAnswer();
  net().SendCS_ASK_CREATEROOM(state.getMatchModeMulti(), room, 0);
}

void leaveUnwantedRoom(int roomNumber) {
  global().setMasterPlayerUID(kNone);
  global().setUnwantedRooms(global().getUnwantedRooms() + 1);
  net().SendCS_ASK_OUTROOM(roomNumber, myUser().userNumber, myUser().uid);
}

void takeRoom(const ROOMINFO& room, int myServerSeat, int64_t masterUid) {
  cGlobal& state = global();
  state.dropRoomRequest();
  state.setReserveFriendInvitePopup(false);
  *state.getRoomInfo() = room;
  state.getRoomInfo()->maxPlayers = seatCount(room);
  setPlaying(room);
  state.setMasterPlayerUID(masterUid);

  state.ClearOtherPlayerInfo();
  myPlayer().state.status = 0;
  myPlayer().state.team = Team::None;
  state.setMyPosPNum(myServerSeat);
  state.setNo1PosPNum(state.GetPNum_ByServPN(0));
  for (int seat = 0; seat < kMaxSeats; ++seat) state.players()[seat].serverSeat = state.GetServPNum_ByPN(seat);

  state.setBeforeExp(myUser().experience);
  state.clearRoomChat();
}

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

Team teamToJoin() {
  if (!global().getRoomInfo()->friendRoom) return myPlayer().serverSeat < kTeamSize ? Team::Red : Team::Blue;
  const auto isRed = [](const cPlayer& player) { return !player.user.empty() && player.state.team == Team::Red; };
  return std::ranges::count_if(global().players(), isRed) < kTeamSize ? Team::Red : Team::Blue;
}

}  // namespace

void RoomEntry::OnReceive(Packet& packet) {
  static const MessageTable<RoomEntry> kMessages{&RoomEntry::onMatched, &RoomEntry::onFriendChannel,
                                                 &RoomEntry::onChannelEntered, &RoomEntry::onRoomCreated,
                                                 &RoomEntry::onRoomEntered};
  kMessages.dispatch(*this, packet);
}

void RoomEntry::takeOwnRoom(const ROOMINFO& room) {
  takeRoom(room, 0, myUser().uid);
  global().getRoomInfo()->slots[0] = RoomSlot::of(myUser());
}

void RoomEntry::ask() {
  cGlobal& state = global();
  if (state.getIsfriendInviteOK()) return net().InviteFriendReq();
  if (state.getAiPlayFlag()) return net().SendCS_SINGLE_MATCH(state.getRoomInfo()->mapKind, state.getAiDifficulty());
  state.awaitRoomAnswer();
  if (!state.getMatchModeMulti()) return net().SendCS_FRIEND_MATCH();
  net().SendCS_ASK_AUTO_MATCH(state.getSelectGameType(), state.getSelectSeedType(), state.getSelectMapKind(true),
                              state.getSelectMaxUser());
}

bool RoomEntry::takeRefusal(ResultCode code) {
  cGlobal& state = global();
  if (state.takeLateRoomAnswer()) return false;
  state.takeRoomAnswer();
  if (code != ResultCode::AlreadyInRoom || state.getUnwantedRooms() == 0) return true;
  state.setRefusedForUnwantedRoom(true);
  return false;
}

bool RoomEntry::hasLeftUnwantedRoom() {
  cGlobal& state = global();
  if (state.getUnwantedRooms() == 0) return false;
  state.setUnwantedRooms(state.getUnwantedRooms() - 1);
  if (state.getRefusedForUnwantedRoom()) {
    state.setRefusedForUnwantedRoom(false);
    ask();
  }
  return true;
}

void RoomEntry::onMatched(const CSC_AUTO_MATCH_ROOM_INFO& match) {
  if (!global().takeRoomAnswer()) return;
  if (match.createRoom) {
    global().setAutoCreateRoom(true);
  } else if (isCurrentChannel(match.group, match.channel)) {
    return askToEnter(match.roomNumber, match.roomKey);
  } else {
    global().setAutoJoinRoomNum(match.roomNumber);
    global().setAutoJoinRoomNumUniqueKey(match.roomKey);
  }
  enterChannel(match.group, match.channel);
}

void RoomEntry::onFriendChannel(const FriendMatchChannelReply& reply) {
  if (!global().takeRoomAnswer()) return;
  if (isCurrentChannel(reply.group, reply.channel)) return askToCreate();
  global().setAutoCreateRoom(true);
  enterChannel(reply.group, reply.channel);
}

void RoomEntry::onChannelEntered(const ChannelEnteredReply& reply) {
  cGlobal& state = global();
  const bool wanted = state.takeRoomAnswer();
  if (reply.result == 0) {
    state.setNowGroupNo(reply.group);
    state.setNowChannelNo(reply.channel);
    state.LoadRgnInfo();
  }
  if (!wanted) return;
  if (reply.result != 0) {
    state.dropRoomRequest();
    cMessageBox::ShowMessageBox(BoxType::Ok, kChannelRefusedText);
  } else if (state.getAutoJoinRoomNum() != kNone) {
    askToEnter(state.getAutoJoinRoomNum(), state.getAutoJoinRoomNumUniqueKey());
  } else if (state.getAutoCreateRoom()) {
    askToCreate();
  }
}

void RoomEntry::onRoomCreated(const RoomCreatedReply& reply) {
  if (reply.room.gameType == GameType::Computer) return;
  if (!global().takeRoomAnswer()) return leaveUnwantedRoom(reply.room.number);
  takeOwnRoom(reply.room);
  if (reply.room.gameType == GameType::Team) net().SendCS_SELECT_TEAM(myUser().userNumber, Team::Red);
  changeScene(SCENE::Room);
}

void RoomEntry::onRoomEntered(const RoomEnteredReply& reply) {
  const RoomSnapshot& snapshot = reply.snapshot;
  const bool wanted = global().takeRoomAnswer();
  const int myServerSeat = snapshot.serverSeatOf(myUser().uid);
  const int masterServerSeat = snapshot.serverSeatOf(snapshot.room.masterUid);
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
