#include "room/matching/room_entry.h"

#include <algorithm>

#include "net/net.h"
#include "protocol/message_table.h"
#include "room/waiting/room_common.h"
#include "rules/room_rules.h"
#include "shell/dialogs/message_box.h"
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

// What is to be done once the channel has been entered.
void setPendingEntry(bool create, int roomNumber = kNone, int64_t key = kNone) {
  global().setAutoCreateRoom(create);
  global().setAutoJoinRoomNum(roomNumber);
  global().setAutoJoinRoomNumUniqueKey(key);
}

void askToEnter(int roomNumber, int64_t key) {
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
  net().SendCS_ASK_CREATEROOM(state.getMatchModeMulti(), room, 0);
  state.setAutoCreateRoom(false);
}

void takeRoom(const ROOMINFO& room, int myServerSeat, int64_t masterUid) {
  cGlobal& state = global();
  *state.getRoomInfo() = room;
  state.getRoomInfo()->maxPlayers = seatCount(room);
  state.setMatchModeMulti(!room.friendRoom);
  state.setSelectGameType(room.gameType);
  state.setSelectSeedType(room.stake);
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

void RoomEntry::forgetPendingEntry() { setPendingEntry(false); }

void RoomEntry::onMatched(const CSC_AUTO_MATCH_ROOM_INFO& match) {
  if (match.createRoom) {
    setPendingEntry(true);
  } else if (isCurrentChannel(match.group, match.channel)) {
    return askToEnter(match.roomNumber, match.roomKey);
  } else {
    setPendingEntry(false, match.roomNumber, match.roomKey);
  }
  net().SendCS_ASK_ENTERCHAN(match.group, match.channel);
}

void RoomEntry::onFriendChannel(const FriendMatchChannelReply& reply) {
  if (isCurrentChannel(reply.group, reply.channel)) return askToCreate();
  setPendingEntry(true);
  net().SendCS_ASK_ENTERCHAN(reply.group, reply.channel);
}

void RoomEntry::onChannelEntered(const ChannelEnteredReply& reply) {
  cGlobal& state = global();
  if (reply.result != 0) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kChannelRefusedText);
  } else {
    state.setNowGroupNo(reply.group);
    state.setNowChannelNo(reply.channel);
    state.LoadRgnInfo();
    if (state.getAutoJoinRoomNum() != kNone) {
      askToEnter(state.getAutoJoinRoomNum(), state.getAutoJoinRoomNumUniqueKey());
    } else if (state.getAutoCreateRoom()) {
      askToCreate();
    }
  }
  forgetPendingEntry();
}

void RoomEntry::onRoomCreated(const RoomCreatedReply& reply) {
  global().setIsfriendInviteOK(false);
  if (global().getAiPlayFlag()) return;
  takeOwnRoom(reply.room);
  if (reply.room.gameType == GameType::Team) net().SendCS_SELECT_TEAM(myUser().userNumber, Team::Red);
  changeScene(SCENE::Room);
}

void RoomEntry::onRoomEntered(const RoomEnteredReply& reply) {
  const RoomSnapshot& snapshot = reply.snapshot;
  global().setIsfriendInviteOK(false);
  const int myServerSeat = snapshot.serverSeatOf(myUser().uid);
  const int masterServerSeat = snapshot.serverSeatOf(snapshot.room.masterUid);
  if (myServerSeat == kNoSeat || masterServerSeat == kNoSeat || myServerSeat == masterServerSeat) {
    myPlayer().state.status = 0;
    global().setMasterPlayerUID(kNone);
    return net().SendCS_ASK_OUTROOM();
  }

  // An invitation can be accepted while a game against the computer is being set up.
  global().setAiPlayFlag(false);
  takeRoom(snapshot.room, myServerSeat, snapshot.room.masterUid);
  *global().getEtcRoomInfo() = snapshot.extra;
  seatOthers(snapshot);
  if (snapshot.room.gameType == GameType::Team && !snapshot.room.teamsAssigned) {
    net().SendCS_SELECT_TEAM(myUser().userNumber, teamToJoin());
  }
  global().setAutoJoinCount(0);
  changeScene(SCENE::Room);
}

}  // namespace quenza
