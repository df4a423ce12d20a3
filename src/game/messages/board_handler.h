// What the handlers of the board's messages share. Each topic is a class of its own file, made for one message.
//
// A handler checks its whole record before it changes anything, and returns refuse() to drop the message. A plain
// false means that it was applied as far as it applies, but does not release a tutorial that waits.
#pragma once

#include "board/bubbles.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/messages/dispatch.h"
#include "game/popups/easy_mode_info_popup.h"
#include "game/scene_game.h"
#include "game/seated_players.h"
#include "rules/board_records.h"
#include "rules/map_kinds.h"
#include "rules/skill_records.h"
#include "state/global.h"
#include "state/sound_manager.h"

namespace quenza {

// Logs that the message names what cannot be, and gives false.
bool refuseMessage(MessageId id);
// No game reaches the limit, so whatever reads as that was a wild number.
bool isAmount(WireAmount money);
// Free, or owned by a seat.
bool hasValidOwner(const stSTRUCT_INFO& state);
// The same for the entries of these squares. A message lists more squares than a board has, or than it changes.
bool haveValidOwners(std::span<const stSTRUCT_INFO> states, const std::vector<CObjectBlock*>& squares);

class BoardHandler {
 public:
  BoardHandler(CSceneGame& scene, MessageId id) : scene_(&scene), id_(id) {}

 protected:
  static constexpr int kBubbleMs = 4000;
  static constexpr int kUntilReplaced = 0;

  bool refuse() const { return refuseMessage(id_); }
  static bool hasClientSeat(int serverSeat) { return seatOf(serverSeat) != kNoSeat; }
  // The square that is to take `state`; null when there is none, or the state has no valid owner.
  static CObjectBlock* squareFor(int index, const stSTRUCT_INFO& state);

  static int seatOf(int serverSeat) { return global().GetPNum_ByServPN(serverSeat); }
  static bool isMe(int serverSeat) { return seatOf(serverSeat) == kMySeat; }
  // Null for what is no seat.
  static cPlayer* playerOf(int serverSeat) { return global().GetPlayerInfo(seatOf(serverSeat)); }
  // Null for an empty seat too.
  static CObjectPlayer* pieceOf(int serverSeat) { return pieceOnSeat(seatOf(serverSeat)); }
  static CObjectBlock* squareAt(int index) { return inGame().getObjectBlock(index); }
  static CObjectBlock* squareUnder(int serverSeat);
  static bool isOwnedBy(const CObjectBlock& square, int serverSeat);
  static bool isOwnedBySideOf(const CObjectBlock& square, int serverSeat);
  static std::optional<SkillEffect> effectOfSkill(int skill);
  static const ROOMINFO& room() { return *global().getRoomInfo(); }
  // At the lowest stake a game opens with the camera visiting each festival, which takes twice as long.
  static bool toursTheFestivals() { return room().stake == 0; }

  // These do nothing for an empty seat, a square off the board, or a skill of 0 or less.
  void showBubble(int serverSeat, int bubble, int durationMs, int delay = 0) const;
  void showLuckyItem(int serverSeat, int skill, int delay = 0) const;
  void showIcon(int square, int icon, int delay = 0) const;
  void cheer(int serverSeat, int delay = 0) const;
  void grieve(int serverSeat, int delay = 0) const;

  // The space map has an announcer of its own.
  static void playVoice(SE usual, SE inSpace);
  static void showTip(GUIDETYPE tip);
  static void showTipInEasyMode(GUIDETYPE tip);

  CSceneGame* const scene_;
  CObjectBoard& board_ = *inGame().getObjectBoard();
  const stMapRgnInfo& map_ = *inGame().getMapData();

 private:
  MessageId id_;
};

template <class Handler>
Dispatch dispatchTo(const MessageTable<Handler>& table, CSceneGame& scene, Packet& packet) {
  Handler handler(scene, packet.id());
  return table.dispatch(handler, packet);
}

Dispatch dispatchTurnMessage(CSceneGame& scene, Packet& packet);
Dispatch dispatchArrivalMessage(CSceneGame& scene, Packet& packet);
Dispatch dispatchSquareMessage(CSceneGame& scene, Packet& packet);
Dispatch dispatchMoneyMessage(CSceneGame& scene, Packet& packet);
Dispatch dispatchCardMessage(CSceneGame& scene, Packet& packet);
Dispatch dispatchAttackMessage(CSceneGame& scene, Packet& packet);
Dispatch dispatchTollMarkMessage(CSceneGame& scene, Packet& packet);
Dispatch dispatchNoticeMessage(CSceneGame& scene, Packet& packet);
Dispatch dispatchSideGameMessage(CSceneGame& scene, Packet& packet);
Dispatch dispatchGameOverMessage(CSceneGame& scene, Packet& packet);

}  // namespace quenza
