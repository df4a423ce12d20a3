// Opens the high/low bonus game and the draw game over the board, and hands them the server's decisions.
#include <ranges>

#include "game/messages/board_handler.h"
#include "protocol/game/side_game_records.h"
#include "result/bonus/alien.h"
#include "result/bonus/bokbulbok.h"
#include "result/bonus/coin.h"
#include "result/bonus/foot_ball.h"
#include "ui/sprite_actions.h"

namespace quenza {
namespace {

// The two games share the BonusGame layer, and this tag tells them apart, so removing the bonus
// game leaves a draw game in place.
enum class SideGame { Bonus, Draw };

// The space and park maps have games of their own, and any other map kind gets the coin game.
BonusGame* createBonusGame(int mapKind) {
  if (mapKind == kSpaceMap) return cAlien::node();
  if (mapKind == kParkMap) return cFootBall::node();
  return cCoin::node();
}

// Keeps no pointer to an open game. Each result looks for the running game among the scene's
// children, so a game that has already gone is simply not found.
class SideGameMessages : public BoardHandler {
 public:
  using BoardHandler::BoardHandler;

  bool onBonusGameStart(const SScBettingMacau& start) {
    if (!hasClientSeat(start.serverSeat)) return refuse();
    // Old side games are removed before the visibility check, so none stays behind when the new
    // one is not opened.
    scene_->removeChildByFrontBitTag(GameLayer::BonusGame);
    if (scene_->getInVisibleProcess()) return false;
    // If no game could be created, the bubble and the pending tip still follow.
    if (BonusGame* game = createBonusGame(room().mapKind)) {
      // The game gets its starting record before it joins the scene, so it does not appear
      // unprepared.
      game->InitBonusGame(start);
      scene_->addChildWithZorderTag(game, GameLayer::BonusGame, SideGame::Bonus);
    }
    if (!isMe(start.serverSeat)) showBubble(start.serverSeat, Bubble::PlayingBonusGame, kBubbleMs);
    showPendingTip();
    return true;
  }

  // While the game is not being displayed, a running bonus game is closed instead of being given
  // the result. Otherwise the lucky item comes first, and it is shown even if no game is found.
  bool onBonusGameResult(const SScBettingMacauResult& result) {
    if (!hasClientSeat(result.serverSeat) || !isAmount(result.gain)) return refuse();
    auto* game = running<BonusGame>();
    if (scene_->getInVisibleProcess()) {
      if (game) abandonBonusGame();
      return false;
    }
    showLuckyItem(result.serverSeat, result.luckySkillId);
    if (game) game->SetBettingResult(result);
    return true;
  }

  // Unlike the bonus game, this does not remove an earlier game, so two draws can be in the scene
  // at once.
  bool onDrawGameStart(const SScBokbulbokCardOpen& start) {
    if (!hasClientSeat(start.serverSeat)) return refuse();
    if (scene_->getInVisibleProcess()) return false;
    if (cBokbulbok* game = cBokbulbok::node()) {
      game->InitBokbulbok(start);
      scene_->addChildWithZorderTag(game, GameLayer::BonusGame, SideGame::Draw);
    }
    return true;
  }

  void onDrawGameResult(const SScBokbulbokTargetMakeStart& result) {
    // Without a running draw game the result is dropped, as there is nothing to spin.
    if (auto* game = running<cBokbulbok>()) game->playRoulette(result);
  }

 private:
  // The latest, since after a silence the draw before it may still be spinning.
  template <class Game>
  Game* running() const {
    // Children are searched from the last one back and matched by their dynamic type, so other
    // nodes in the scene are passed over.
    for (const auto& child : scene_->getChildren() | std::views::reverse) {
      if (auto* game = dynamic_cast<Game*>(&*child)) return game;
    }
    return nullptr;
  }

  void abandonBonusGame() {
    constexpr float kBrightenSeconds = 0.4f;
    scene_->removeChildWithZorderTag(GameLayer::BonusGame, SideGame::Bonus);
    // The board is brought back to its normal colours from here, because the game is gone and can
    // no longer do so at its end.
    board_.runAction(CCVxRecurseTintTo::actionWithDuration(kBrightenSeconds, kNoTint));
  }

  static void showPendingTip() {
    // The tip is stored elsewhere beforehand and cleared once shown, so it appears a single time.
    if (global().getEasyInfoException() == GUIDETYPE::None) return;
    showTip(global().getEasyInfoException());
    global().setEasyInfoException(GUIDETYPE::None);
  }
};

}  // namespace

Dispatch dispatchSideGameMessage(CSceneGame& scene, Packet& packet) {
  static const MessageTable<SideGameMessages> table{
      &SideGameMessages::onBonusGameStart,
      &SideGameMessages::onBonusGameResult,
      &SideGameMessages::onDrawGameStart,
      &SideGameMessages::onDrawGameResult,
  };
  return dispatchTo(table, scene, packet);
}

}  // namespace quenza
