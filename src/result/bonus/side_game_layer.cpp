/*
 * Dims the board and the players' panels for a side game, runs its turn warning and takes the
 * layer down at the end. armWarningBar either schedules approchTimer or calls it at once, and the
 * two share barHolder_ and m_TimerDelay. The holder is a weak reference, so it is tested before it
 * is used.
 */
#include "result/bonus/side_game_layer.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "engine/actions.h"
#include "result/result_art.h"
#include "state/sprite_files.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr float kPanelTintSeconds = 1;
constexpr float kWarningSeconds = 9;
constexpr int kWarningBarTag = 100;

}  // namespace

CUIHud* SideGameLayer::panelOf(int seat) {
  const CObjectBoard* board = inGame().getObjectBoard();
  return board ? board->getHud(seat) : nullptr;
}

void SideGameLayer::darkenGame() { result_art::tintGame(result_art::kShade, kPanelTintSeconds); }

// The removal comes last in the sequence, since popOut only shrinks and hides the layer.
void SideGameLayer::SetHideAction(float delay, float squareSeconds) {
  runAction(
      act::sequence(act::delay(delay), result_art::popOut(), act::call(this, &SideGameLayer::CloseRemoveFromParent)));
  result_art::tintGame(kNoTint, kPanelTintSeconds, delay);
  for (CObjectBlock* square : inGame().squares()) square->blockTintNormal(squareSeconds);
}

void SideGameLayer::armWarningBar(Node* holder, float secondsLeft) {
  if (!holder || secondsLeft <= 0) return;
  barHolder_ = holder;
  // With 20 seconds left the bar waits 11; with 5 left the value is -4, and the bar starts at
  // once, 4 seconds into its animation.
  m_TimerDelay = secondsLeft - kWarningSeconds;
  if (m_TimerDelay > 0) return scheduleOnce(&SideGameLayer::approchTimer, m_TimerDelay);
  approchTimer();
}

void SideGameLayer::removeWarningBar() {
  unschedule(&SideGameLayer::approchTimer);
  if (barHolder_) barHolder_->removeAllChildren();
}

void SideGameLayer::approchTimer() {
  // Clears the holder first, so that arming twice does not stack two bars.
  removeWarningBar();
  CCVxSpriteACT* bar = CCVxSpriteACT::spriteMultiSceneWithFile(kTimerBarFile, "BgTimer");
  if (!bar || !barHolder_) return;
  const Size own = bar->aniGetBoundingRect().size;
  const Size room = barHolder_->getContentSize();
  if (own.width > 0 && own.height > 0) bar->setScale(room.width / own.width, room.height / own.height);
  bar->playAnimation();
  if (m_TimerDelay <= 0) bar->aniSetTime(-m_TimerDelay);
  barHolder_->addChild(bar, 0, kWarningBarTag);
}

}  // namespace quenza
