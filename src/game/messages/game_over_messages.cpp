// The end of a game: the panels freeze, the pieces celebrate, and the scene's ending is set going.
#include "game/messages/board_handler.h"
#include "game/ui_hud.h"
#include "net/net.h"
#include "room/chat/room_chat_popup.h"
#include "ui/node_helpers.h"
#include "widgets/text_field.h"

namespace quenza {
namespace {

// Milliseconds.
constexpr int kEffectDelay = 500;
// Counted from the end of the board play when the result has an endKind of None. Any other endKind
// starts the ending effect after half a second instead of four.
constexpr int kPlainEndDelay = 4000;
constexpr int kCelebrationDelay = 200;

// Both handlers store their result in the scene first and then run endPlay, which reads endKind
// back from there to time the ending.
class GameOverMessages : public BoardHandler {
 public:
  using BoardHandler::BoardHandler;

  void onGameOver(const GAMEOVERRESULT& result) {
    myPlayer().state.ready = ReadyState::NotReady;
    cNet::sharedClass()->SendCS_READY(myUser().userNumber, ReadyState::NotReady);
    scene_->setGameResult(result);
    closeChat();
    endPlay();
    for (const GAMEOVERUSERINFO& row : result.rows) {
      CObjectPlayer* piece = pieceOnSeat(global().GetPlayerPNum(row.uid));
      // Rank 0 marks a winner, and more than one row may carry it. A uid without a piece on the
      // board is passed over.
      if (piece && row.rank == 0) piece->PLAYER_ACTIVITY_WIN(kCelebrationDelay, scene_);
      if (piece && row.rank != 0) piece->PLAYER_ACTIVITY_LOSE(kCelebrationDelay, scene_);
    }
    scene_->setGameOver(true);
  }

  // A single game has its own result record, so endKind is copied into the common game result.
  // Without that copy endPlay would time the ending by whatever endKind stood there before.
  void onSingleGameOver(const SINGLEGAMEOVERRESULT& result) {
    scene_->setSingleResult(result);
    scene_->getGameResult().endKind = result.endKind;
    endPlay();
  }

 private:
  // Works seat by seat and tolerates a seat without a panel. The money totals are refreshed in a
  // first pass and the ranking is drawn in a second, since a rank depends on the totals of the
  // other seats too.
  void endPlay() {
    board_.setGameOver(true);
    for (const SeatedPlayer& player : seatedPlayers()) {
      if (!player.panel) continue;
      if (player.seat == kMySeat) player.panel->setExitBtnVisible(false);
      ccvxRecursiveSetIsTouchEnabled(player.panel, false);
      player.panel->setAutoPlayer(AutoPlayMode::Off);
      board_.BOARD_CHANGE_HUD_MONEY(0, scene_, player.seat);
    }
    // Only now do all the totals stand, and no refresh follows.
    for (const SeatedPlayer& player : seatedPlayers()) board_.BOARD_USE_HUD_RANKING(0, scene_, player.seat, true);
    board_.BOARD_POP_DEL_AUTOPLAY(0, scene_);
    const bool hasEffect = scene_->getGameResult().endKind != EndKind::None;
    scene_->INGAME_GAMEOVER_EFFECT(hasEffect ? kEffectDelay : kPlainEndDelay, scene_);
  }

  void closeChat() {
    cRoomChatPopup* chat = board_.getChatPopup();
    if (!chat) return;
    // Input is ended while the popup is still in place, because the field is reached through it.
    if (CTextField* field = chat->getTextField()) field->onClickTrackMode(false);
    chat->removeFromParent();
  }
};

}  // namespace

Dispatch dispatchGameOverMessage(CSceneGame& scene, Packet& packet) {
  static const MessageTable<GameOverMessages> table{&GameOverMessages::onGameOver, &GameOverMessages::onSingleGameOver};
  return dispatchTo(table, scene, packet);
}

}  // namespace quenza
