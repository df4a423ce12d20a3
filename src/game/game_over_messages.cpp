/*
 * Handles the two messages that end a game, the ordinary one and the single game's. Both store
 * their result in the scene first and then run endPlay(), which switches the seat panels off and
 * starts the closing effect. The ordinary one also reports the local player as not ready, closes
 * the chat and has the pieces act out their win or loss.
 */
#include "game/game_over_messages.h"

#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/scene_game.h"
#include "game/seated_players.h"
#include "game/ui_hud.h"
#include "net/net.h"
#include "room/room_chat_popup.h"
#include "state/global.h"
#include "ui/node_helpers.h"
#include "widgets/text_field.h"

namespace quenza {
namespace {

// Milliseconds.
constexpr int kEffectDelay = 500;
constexpr int kPlainEndDelay = 4000;
constexpr int kCelebrationDelay = 200;

class GameOverMessages {
 public:
  // The board is dereferenced unchecked, so it must exist before a handler object is made.
  explicit GameOverMessages(CSceneGame& scene) : scene_(&scene), board_(*inGame().getObjectBoard()) {}

  void onGameOver(const GAMEOVERRESULT& result) {
    myPlayer().state.ready = ReadyState::NotReady;
    cNet::sharedClass()->SendCS_READY(myUser().userNumber, ReadyState::NotReady);
    scene_->setGameResult(result);
    closeChat();
    endPlay();
    for (const GAMEOVERUSERINFO& row : result.rows) {
      // A user whose seat has no piece gets no celebration. Rank 0 is the win; any other rank
      // loses.
      CObjectPlayer* piece = pieceOnSeat(global().GetPlayerPNum(row.uid));
      if (piece && row.rank == 0) piece->PLAYER_ACTIVITY_WIN(kCelebrationDelay, scene_);
      if (piece && row.rank != 0) piece->PLAYER_ACTIVITY_LOSE(kCelebrationDelay, scene_);
    }
    scene_->setGameOver(true);
  }

  void onSingleGameOver(const SINGLEGAMEOVERRESULT& result) {
    scene_->setSingleResult(result);
    // endPlay() reads endKind from the game result, not from the single result, so it is copied
    // before that call.
    scene_->getGameResult().endKind = result.endKind;
    endPlay();
  }

 private:
  void endPlay() {
    for (const SeatedPlayer& player : seatedPlayers()) {
      if (!player.panel) continue;
      if (player.seat == kMySeat) player.panel->setExitBtnVisible(false);
      ccvxRecursiveSetIsTouchEnabled(player.panel, false);
      player.panel->setAutoPlayer(AutoPlayMode::Off);
      board_.BOARD_CHANGE_HUD_MONEY(0, scene_, player.seat);
      board_.BOARD_USE_HUD_RANKING(0, scene_, player.seat, true);
    }
    board_.BOARD_POP_DEL_AUTOPLAY(0, scene_);
    const bool hasEffect = scene_->getGameResult().endKind != EndKind::None;
    // With an end kind the effect gets a delay of 500 ms; with None, 4000 ms.
    scene_->INGAME_GAMEOVER_EFFECT(hasEffect ? kEffectDelay : kPlainEndDelay, scene_);
  }

  void closeChat() {
    cRoomChatPopup* chat = board_.getChatPopup();
    if (!chat) return;
    if (CTextField* field = chat->getTextField()) field->onClickTrackMode(false);
    chat->removeFromParent();
  }

  CSceneGame* scene_;
  CObjectBoard& board_;
};

}  // namespace

Dispatch dispatchGameOverMessage(CSceneGame& scene, Packet& packet) {
  static const MessageTable<GameOverMessages> table{&GameOverMessages::onGameOver, &GameOverMessages::onSingleGameOver};
  GameOverMessages handlers(scene);
  return table.dispatch(handlers, packet);
}

}  // namespace quenza
