#include "result/bonus/side_game_layer.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "engine/actions.h"
#include "game/ui_hud.h"
#include "ui/sprite_actions.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr Color3 kDark{100, 100, 100};
constexpr Color3 kBright{255, 255, 255};
constexpr float kBoardTintSeconds = 0.4f;
constexpr float kPanelTintSeconds = 1;
constexpr float kVanishSeconds = 0.1f;
constexpr float kWarningSeconds = 9;
constexpr int kWarningBarTag = 100;

void tintGame(Color3 colour, float delay) {
  CObjectBoard* board = inGame().getObjectBoard();
  if (!board) return;
  const auto tint = [&](Node* node, float seconds) {
    if (node) node->runAction(act::sequence(act::delay(delay), CCVxRecurseTintTo::actionWithDuration(seconds, colour)));
  };
  tint(board, kBoardTintSeconds);
  for (int seat = 0; seat < kMaxSeats; ++seat) tint(board->getHud(seat), kPanelTintSeconds);
}

}  // namespace

CUIHud* SideGameLayer::panelOf(int seat) {
  const CObjectBoard* board = inGame().getObjectBoard();
  return board ? board->getHud(seat) : nullptr;
}

void SideGameLayer::darkenGame() { tintGame(kDark, 0); }

void SideGameLayer::SetHideAction(float delay, float squareSeconds) {
  runAction(act::sequence(act::delay(delay), act::scaleTo(kPopSeconds, kPopScale), act::scaleTo(kVanishSeconds, 0),
                          act::hide(), act::call(this, &SideGameLayer::CloseRemoveFromParent)));
  tintGame(kBright, delay);
  for (CObjectBlock* square : inGame().squares()) square->blockTintNormal(squareSeconds);
}

void SideGameLayer::armWarningBar(Node* holder, float secondsLeft) {
  if (!holder || secondsLeft <= 0) return;
  barHolder_ = holder;
  timerDelay_ = secondsLeft - kWarningSeconds;
  if (timerDelay_ > 0) return scheduleOnce(&SideGameLayer::approchTimer, timerDelay_);
  approchTimer();
}

void SideGameLayer::removeWarningBar() {
  unschedule(&SideGameLayer::approchTimer);
  if (barHolder_) barHolder_->removeAllChildren();
}

void SideGameLayer::approchTimer() {
  removeWarningBar();
  CCVxSpriteACT* bar = CCVxSpriteACT::spriteMultiSceneWithFile("spr/Bg_Timer.vxspr", "BgTimer");
  if (!bar || !barHolder_) return;
  const Size own = bar->aniGetBoundingRect().size;
  const Size room = barHolder_->getContentSize();
  if (own.width > 0 && own.height > 0) bar->setScale(room.width / own.width, room.height / own.height);
  bar->playAnimation();
  if (timerDelay_ <= 0) bar->aniSetTime(-timerDelay_);
  barHolder_->addChild(bar, 0, kWarningBarTag);
}

}  // namespace quenza
