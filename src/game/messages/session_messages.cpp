// Messages that start a game or bring it back in line, and those about scores and chat. They come in any scene.
#include "base/text.h"
#include "game/messages/board_handler.h"
#include "game/ui_hud.h"
#include "net/net.h"
#include "protocol/game/start_records.h"
#include "room/waiting/room_common.h"
#include "room/waiting/room_scene.h"
#include "rules/bad_filter.h"
#include "rules/rgn_info.h"
#include "script/script_system.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "ui/sprite_actions.h"

namespace quenza {
namespace {

// Counted in bytes, not characters: text whose characters take three bytes each in UTF-8 fits 85
// of them.
constexpr size_t kMaxChatBytes = 255;

// Without the rules of its map and stake, the game would be an empty screen with no way out.
bool canBePlayed(const RoomSnapshot& start) {
  const CRgnInfo* rules = global().getRgnInfo();
  for (int serverSeat = 0; serverSeat < kMaxSeats; ++serverSeat) {
    const SeatState& state = start.seats[serverSeat];
    // An empty seat is not checked, so whatever amounts its record holds do not stop the game.
    if (!start.users[serverSeat].empty() && !(isAmount(state.cash) && isAmount(state.accumulatedTotal))) return false;
  }
  // Square 0 serves as the probe: if it has no rule for this map and stake, the rules count as
  // missing.
  return rules && rules->square(start.room.mapKind, start.room.stake, 0);
}

// Replaces both room records whole, so values set by hand, such as maxPlayers, have to be written
// afterwards.
void adoptRoom(const RoomSnapshot& start) {
  *global().getRoomInfo() = start.room;
  *global().getEtcRoomInfo() = start.extra;
}

// After a rejoin the client has not been through the screens that choose all this.
void adoptChoices(const ROOMINFO& room) {
  global().setMasterPlayerUID(room.masterUid);
  setPlaying(room);
  // Derived from the room instead of taken from the record. It must follow adoptRoom, which would
  // overwrite it.
  global().getRoomInfo()->maxPlayers = static_cast<uint8_t>(seatCount(room));
}

// Takes over the server's state and resets what the client counts itself. The odd/even uses are
// kept a second time, because the copy in the state changes when a dice item is used.
void beginGame(cPlayer& player, const SeatState& state) {
  player.state = state;
  player.doublesInARow = 0;
  player.diceBoosterCount = state.diceBoosters;
  player.oddEvenUsesAtStart = state.oddEvenUses;
}

// Fills the seats as the local player sees them, with that player on kMySeat. The local server
// seat is stored first, ahead of the conversions between client and server seats.
void seatEverybody(const RoomSnapshot& start, int myServerSeat) {
  global().setMyPosPNum(myServerSeat);
  global().setNo1PosPNum(global().GetPNum_ByServPN(0));
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    cPlayer& player = *global().GetPlayerInfo(seat);
    // The other seats are cleared even when the new record has nobody there, so no player of an
    // earlier game lingers. The local player's own record is kept.
    if (seat != kMySeat) player.ClearPlayerProcess();
    player.serverSeat = global().GetServPNum_ByPN(seat);
    if (start.users[player.serverSeat].empty()) continue;
    player.SetPlayerNum(seat);
    player.SetNewPlayer(start.users[player.serverSeat]);
    beginGame(player, start.seats[player.serverSeat]);
  }
}

cPlayer& playerOnServerSeat(int serverSeat) { return *global().GetPlayerInfo(global().GetPNum_ByServPN(serverSeat)); }

// Compares uids seat by seat. A seat that is empty in the record passes, even if the client still
// knows a player there.
bool matchesKnownSeats(const RoomSnapshot& start) {
  for (int serverSeat = 0; serverSeat < kMaxSeats; ++serverSeat) {
    const USERINFO& user = start.users[serverSeat];
    if (!user.empty() && playerOnServerSeat(serverSeat).user.uid != user.uid) return false;
  }
  return true;
}

// Expects the room's playOrder to be in place already, since it is read here.
void restorePiece(CObjectPlayer& piece, int serverSeat, const SScGameState& state) {
  const int square = state.positions[serverSeat];
  // A position that is not on the board leaves the piece where it is. Both positions are set
  // together so that they agree.
  if (inGame().getObjectBlock(square)) piece.m_curPos = piece.m_syncPos = square;
  piece.m_roundCount = state.laps[serverSeat];
  for (int place = 0; place < kMaxSeats; ++place) {
    // playOrder lists server seats by place, and this turns it round. With an order of 2, 0, 1, 3,
    // server seat 0 gets index 1.
    if (global().getEtcRoomInfo()->playOrder[place] == serverSeat) piece.m_orderIndex = place;
  }
}

// Puts the piece and the panel straight into their final state, without the collapse that a fresh
// bankruptcy plays. The local player gets the exit button to be able to leave.
void restoreBankruptcy(const SeatedPlayer& player) {
  if (player.piece) player.piece->leaveBoard();
  if (!player.panel) return;
  player.panel->showBankruptcy();
  if (player.seat == kMySeat) player.panel->setExitBtnVisible(true);
}

void resetTint(Node* node) {
  // The duration of 0 means no fade. A missing panel gives a null node, which is skipped.
  if (node) node->runAction(CCVxRecurseTintTo::actionWithDuration(0, kNoTint));
}

// Holds just the scene and asks for the board when it needs it, because these messages may come
// while there is none. A rejoin runs through onGameStart, which seats the players and opens the
// scene, and then onGameState, which fills in the board.
class SessionMessages {
 public:
  explicit SessionMessages(CSceneGame& scene) : scene_(scene) {}

  bool onGameStart(const SScGameStart& start) {
    if (!canBePlayed(start)) return refuseMessage(start.kId);
    const int myServerSeat = start.serverSeatOf(myUser().uid);
    myPlayer().state.status = 0;
    // If the local player or the room's master is not among the seats, the game cannot be joined.
    // The client asks to leave the room and adopts nothing from the record.
    if (myServerSeat == kNoSeat || start.serverSeatOf(start.room.masterUid) == kNoSeat) {
      cNet::sharedClass()->SendCS_ASK_OUTROOM();
      global().setMasterPlayerUID(kNoMaster);
      return false;
    }
    global().setReconnected(true);
    // The order matters: the room is replaced first, then the values derived from it are written,
    // then the players are seated, and the scene opens on finished records.
    adoptRoom(start);
    adoptChoices(start.room);
    seatEverybody(start, myServerSeat);
    showGame(true);
    // Kept so that onGameState can compare it with the prize money known by then.
    scene_.getTurnMemory().prizeInStartRecord = start.extra.prizeMoney;
    using enum GameLayer;
    // Clears questions, notices and side games that may be left in the scene from before the
    // rejoin.
    scene_.removeLayers({Decision, Information, Notice, Ending, BonusGame});
    return true;
  }

  // Starts a game from a room whose players are already seated. The seating is therefore not
  // rebuilt: the record must name the same uids, and each user and state is renewed in place.
  bool onRoomGameStart(const SScRoomGameStart& start) {
    if (!canBePlayed(start) || !matchesKnownSeats(start)) return refuseMessage(start.kId);
    adoptRoom(start);
    for (int serverSeat = 0; serverSeat < kMaxSeats; ++serverSeat) {
      if (start.users[serverSeat].empty()) continue;
      playerOnServerSeat(serverSeat).user = start.users[serverSeat];
      beginGame(playerOnServerSeat(serverSeat), start.seats[serverSeat]);
    }
    showGame(false);  // the music starts with the festivals
    return true;
  }

  // Needs the board that the start message brought up, and returns false without one. The records
  // are all restored first, and the display is refreshed from them at the end.
  bool onGameState(const SScGameState& state) {
    if (!board()) return false;
    // The owners of all squares are checked before the first square is changed, so a refused
    // record leaves no half-updated board.
    if (!haveValidOwners(state.squares, inGame().squares())) return refuseMessage(state.kId);
    for (CObjectBlock* square : inGame().squares()) square->setStructInfo(state.squares.at(square->getIndex()));
    for (const SeatedPlayer& player : seatedPlayers()) {
      if (player.piece) restorePiece(*player.piece, global().GetServPNum_ByPN(player.seat), state);
      // Both conditions are needed, so a player marked bankrupt who still has cash stays on the
      // board.
      if (player.record->state.bankrupt && player.record->state.cash == 0) restoreBankruptcy(player);
      if (player.panel && player.seat != kMySeat) player.panel->setAutoPlayer(player.record->state.autoPlay);
    }
    auto& prize = global().getEtcRoomInfo()->prizeMoney;
    // The larger amount wins: with 300 known now and 500 in the start record, the prize money
    // becomes 500.
    prize = std::max<int64_t>(prize, scene_.getTurnMemory().prizeInStartRecord);
    global().setBeforeExp(myUser().experience);
    board()->setNowTurnPNum(global().GetPNum_ByServPN(state.turnServerSeat));
    board()->setGameStarted(true);
    scene_.getTurnMemory().rejoined = true;
    // The server goes on playing until the player takes over again.
    scene_.NET_AUTOPLAY(0, &scene_, AutoPlayMode::On);
    showRunningGame();
    return true;
  }

  void onRefreshed() {
    // This comes before the check for a board, because several handlers drop their messages for as
    // long as the flag is set.
    scene_.setInVisibleProcess(false);
    if (!board()) return;
    // What would have closed the stadium and begun the ranking may have been dropped meanwhile.
    const stMapRgnInfo* map = inGame().getMapData();
    // The map data or the stadium square may be missing, and then this step is left out.
    CObjectBlock* stadium = map ? inGame().getObjectBlock(map->olympicSquare) : nullptr;
    if (stadium) stadium->BLOCK_DELETE_EFFECT_OLYMPIC(0, &scene_);
    for (const SeatedPlayer& player : seatedPlayers()) resetTint(player.panel);
    resetTint(board());
    showRunningGame();
  }

  // The previous week score is read from the user here, while it is still the old one.
  // onAccountValue overwrites it when the new value arrives.
  void onScoreResult(const CSC_RESULT_PLAYER_EXP_RANKSCORE& result) {
    scene_.setScoreResult({.weekScore = result.weekScore,
                           .previousWeekScore = myUser().weekScore,
                           .isFirstOfWeek = global().getMyUpdateDateTime() == 0,
                           .experience = result.experience,
                           .levelUpMoney = result.levelUpMoney,
                           .levelUpItemId = result.levelUpItemId,
                           .leveledUp = result.leveledUp});
    scene_.setResultReady(true);
    scene_.setScorePending(true);
  }

  void onAccountValue(const AccountValueNotice& notice) {
    if (notice.kind != AccountValueKind::WeekScore) return;
    // Both copies are written, so the user record and the waiting score result show the same week
    // score.
    myUser().weekScore = scene_.getScoreResult().weekScore = notice.value;
  }

  void onRoomLeft() { scene_.applyResultData(); }

  void onTutorialFinished() {
    // Outside a script layer nothing is waiting for this answer, so the tutorial is not marked as
    // done.
    if (!scriptSystem().IsScriptLayer()) return;
    myUser().tutorialDone = true;
    scriptSystem().NET_RESULT_OK();
  }

  // Lines for another room are dropped. On the board each kind of chat has its own display, while
  // the waiting room takes plain lines that are not empty.
  void onChat(const CSC_CHATDATA& chat) {
    if (chat.roomNumber != global().getRoomInfo()->number) return;
    // The text is cut before it is made readable, so that step works on a limited length.
    const std::string text = readableLine(utf8CutBytes(chat.text, kMaxChatBytes));
    if (currentSceneId() == SCENE::Game)
      return showChatOnBoard(global().GetPlayerPNum(chat.senderUid), chat.kind, text);
    // During a move between rooms the current scene may be another one, so the flag also allows
    // the room scene to be looked up. It may still not be found.
    const bool inRoom = currentSceneId() == SCENE::Room || global().getIsRoomMove();
    auto* room = inRoom ? sceneManager().find<cRoomScene>(SCENE::Room) : nullptr;
    if (room && chat.kind == ChatKind::Line && !text.empty()) room->SetChatMsg(chat.senderUid, text);
  }

 private:
  // As the records have it: after a rejoin, and after an absence in which the commands that would have shown it were
  // dropped.
  void showRunningGame() {
    for (CObjectBlock* square : inGame().squares()) square->refresh();
    for (const SeatedPlayer& player : seatedPlayers()) {
      if (player.piece) player.piece->refresh();
      board()->BOARD_CHANGE_HUD_MONEY(0, &scene_, player.seat);
    }
    // Only now do all the totals include the cities.
    for (const SeatedPlayer& player : seatedPlayers()) board()->BOARD_USE_HUD_RANKING(0, &scene_, player.seat, true);
    board()->BOARD_CHANGE_PANNEL_GAINMONEY(0, &scene_);
    board()->BOARD_DECIDED_PLAY_TURN_ANI_END(0, &scene_);
    board()->BOARD_POP_AUTOPLAY(0, &scene_);
  }

  static CObjectBoard* board() { return inGame().getObjectBoard(); }

  // The board is asked for after the scene has changed, so that it is the one belonging to the
  // game now shown.
  void showGame(bool withMusic) {
    changeScene(SCENE::Game);
    if (board()) board()->BOARD_SET_STARTINFO(0, &scene_, withMusic);
  }

  void showChatOnBoard(int seat, ChatKind kind, std::string_view text) {
    // A sender who is not seated in this game has no valid seat, and the message is dropped.
    if (!board() || !CSceneGame::CheckPlayerPNum(seat)) return;
    switch (kind) {
      case ChatKind::Emoticon: return board()->BOARD_ALARM_EMOTICON(0, &scene_, seat, text);
      case ChatKind::Line: return board()->BOARD_ALARM_CHAT(0, &scene_, seat, text);
      case ChatKind::SquareRecommendation: return board()->BOARD_ALARM_BLOCK_RECOME(0, &scene_, seat, text);
    }
  }

  CSceneGame& scene_;
};

}  // namespace

// The last three handlers take no record from which a message id could be told, so their ids are
// written out.
Dispatch dispatchSessionMessage(CSceneGame& scene, Packet& packet) {
  static const MessageTable<SessionMessages> table{
      &SessionMessages::onGameStart,
      &SessionMessages::onRoomGameStart,
      &SessionMessages::onGameState,
      &SessionMessages::onScoreResult,
      &SessionMessages::onAccountValue,
      &SessionMessages::onChat,
      {MessageId::GameRefreshed, &SessionMessages::onRefreshed},
      {MessageId::RoomLeft, &SessionMessages::onRoomLeft},
      {MessageId::TutorialFinished, &SessionMessages::onTutorialFinished},
  };
  SessionMessages handlers(scene);
  return table.dispatch(handlers, packet);
}

}  // namespace quenza
