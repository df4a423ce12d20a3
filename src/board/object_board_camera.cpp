// Dragging the board with a finger, and moving the camera to a square.
#include <algorithm>

#include "board/board_context.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "engine/touch_dispatcher.h"
#include "game/scene_game.h"
#include "rules/board_records.h"
#include "script/script_system.h"
#include "ui/sprite_actions.h"

namespace quenza {
namespace {

using namespace board_context;

// Lets the player drag and zoom the board with one finger, and moves the camera to a given square
// or back to its default view. ccTouchBegan records the finger in drag_, ccTouchMoved turns it
// into a drag once it has gone far enough, dragBy then places the board on later moves, and
// ccTouchEnded sends it home. Drags and focus commands both change the board's own scale and
// position, so a starting drag first stops the running actions. Positions for drags and square
// focus pass through coveringPosition, which keeps the screen's edges covered.
constexpr float kDragThreshold = 20;
// A drag of this length adds 1 to the scale, so 20 units of finger travel add 0.2.
constexpr float kDragPerZoom = 100;
constexpr float kMaxDragScale = 1.2f;
constexpr float kDragGain = 1.8f;
constexpr float kDragFadeSeconds = 0.3f;
constexpr uint8_t kGhostedStructure = 75;
constexpr uint8_t kGhostedPopup = 20;

constexpr float kDefaultFocusSeconds = 0.7f;
constexpr float kDefaultFocusRate = 4;
constexpr float kSquareFocusRate = 2;

constexpr int kTutorialBuildSquare = 6;
constexpr int kTutorialBoardButton = 11;

// The least move of the span that makes it cover 0 to `window`.
float shiftToCover(float from, float length, float window) {
  // The near edge shows a gap. With a window of 80, a span of 100 at 30 moves by -30 to start at
  // 0, while one of 60 moves by -10 and ends flush at 80.
  if (from > 0) return -from + std::max(0.0f, window - length);
  // Here only the far end can fall short. A span of 100 at -50 ends at 50 and moves by 30 to reach
  // 80; at -10 it already covers the window and gets 0.
  return std::max(0.0f, window - from - length);
}

// The nearest position at which the board, at that scale, covers the screen.
Vec2 coveringPosition(Vec2 position, float scale) {
  const Size size{CObjectBoard::kSize.width * scale, CObjectBoard::kSize.height * scale};
  // The position is that of the board's centre, so half the scaled size leads to the corner.
  const Vec2 corner = position - size.center();
  return position + Vec2{shiftToCover(corner.x, size.width, kWorldSize.width),
                         shiftToCover(corner.y, size.height, kWorldSize.height)};
}

// While the player looks around, buildings and popups give way to the tolls behind them.
void revealTolls(CObjectBlock& square, bool reveal) {
  square.changeStructOpacity(SquarePart::AllButLabels, kDragFadeSeconds, reveal ? kGhostedStructure : kOpaque);
  square.changeStructOpacity(SquarePart::MultiplierBadge, kDragFadeSeconds, reveal ? 0 : kOpaque);
  const stSTRUCT_INFO& info = square.getStructInfo();
  // The badge and the toll label take turns: a square with a badge hides its label again after the
  // drag, and a square without one leaves its label as it is.
  const bool badgeReplacesToll = square.getTollMultiplier() > 1 || info.festival;
  if (info.owned && (reveal || badgeReplacesToll)) {
    square.changeStructOpacity(SquarePart::TollLabel, kDragFadeSeconds, reveal ? kOpaque : 0);
  }
}

void revealBoard(bool reveal) {
  for (CObjectBlock* square : inGame().squares()) {
    if (square->getRule().buildClass != BuildClass::Special) revealTolls(*square, reveal);
  }
  constexpr int kPopupBits = Tag(GameLayer::Decision) | Tag(GameLayer::Information);
  for (const RefPtr<Node>& child : stage().getChildren()) {
    // Tags are tested as bits. A tag of -1 has all bits set and would match the mask, so negative
    // tags are turned away first.
    if (child->getTag() < 0 || !(child->getTag() & kPopupBits)) continue;
    child->stopAllActions();
    child->runAction(CCVxRecurseFadeTo::actionWithDuration(kDragFadeSeconds, reveal ? kGhostedPopup : kOpaque));
  }
}

Action* returnToDefault(float seconds) {
  return act::spawn(act::scaleTo(seconds, CObjectBoard::kBaseScale),
                    act::moveTo(seconds, CObjectBoard::kDefaultPosition));
}

}  // namespace

// The BOARD_ methods begin by handing defer() their own address and arguments, and do nothing
// further in that call when it returns true.
void CObjectBoard::BOARD_DEFAULT_FOCUS(int delay, CStateMachine* sender) {
  if (defer(Command::BoardDefaultFocus, &CObjectBoard::BOARD_DEFAULT_FOCUS, delay, sender)) return;
  runAction(act::easeInOut(returnToDefault(kDefaultFocusSeconds), kDefaultFocusRate));
}

void CObjectBoard::BOARD_BLOCK_FOCUS(int delay, CStateMachine* sender, int square, int durationMs, int scalePercent) {
  if (defer(Command::BoardBlockFocus, &CObjectBoard::BOARD_BLOCK_FOCUS, delay, sender, square, durationMs,
            scalePercent)) {
    return;
  }
  const CObjectBlock* target = inGame().getObjectBlock(square);
  if (!target) return;
  const float scale = static_cast<float>(scalePercent) / 100;
  const float seconds = static_cast<float>(durationMs) / 1000;
  // The offset is worked out for the final scale but counted from where the board stands now,
  // since moveBy is relative.
  const Vec2 offset = getDistanceByPoint1(scale, target->getBlockCenterByBoard());
  runAction(act::easeInOut(act::spawn(act::scaleTo(seconds, scale), act::moveBy(seconds, offset)), kSquareFocusRate));
}

// Brings the point to the default position by moving the board the opposite way: a point 100 right
// of the centre at scale 1.5 shifts it 150 to the left. Near the board's edges the covering rule
// wins, and the point stays off centre.
Vec2 CObjectBoard::getDistanceByPoint(float scale, Vec2 point) const {
  return coveringPosition(kDefaultPosition - (point - kSize.center()) * scale, scale);
}

Vec2 CObjectBoard::getDistanceByPoint1(float scale, Vec2 point) const {
  return getDistanceByPoint(scale, point) - getPosition();
}

bool CObjectBoard::ccTouchBegan(const Touch& touch) {
  // Asked before scriptHoldsTouches(), so the tutorial step works even while the script blocks
  // dragging. The finger's location is not looked at: a touch anywhere that reaches the board
  // counts.
  if (scriptSystem().IsScriptLayer() && scriptSystem().GetCtrl(ScriptCtrl::BoardTouch) == 1) pickTutorialSquare();
  if (scriptHoldsTouches()) return true;
  if (drag_.touchDown) return false;
  drag_ = {.touchDown = true, .start = touch.location};
  return true;
}

void CObjectBoard::pickTutorialSquare() {
  if (CSceneGame* game = inGame().getSceneGame()) game->NET_CHANGE_STRUCT_SHOW(0, this, kTutorialBuildSquare, true);
  removeChildWithZorderTag(GameLayer::Decision, PopupId::FreeBuild);
  removeChildWithTag(BoardTag::DarkBackdrop);
  scriptSystem().setButtonClick(kTutorialBoardButton, false);
  CObjectBlock::changeStateOfAll(SquareState::Idle);
}

void CObjectBoard::ccTouchMoved(const Touch& touch) {
  if (!drag_.touchDown || scriptHoldsTouches()) return;
  const Vec2 distance = touch.location - drag_.start;
  if (drag_.moving) return dragBy(distance);
  if (distance.length() <= kDragThreshold) return;
  // Looking around is no tap on the square where the finger began.
  TouchDispatcher::shared().stealTouch(this);
  // Starting again from here makes the drag begin at distance zero, so the board does not jump by
  // the threshold. It also clears the zoom cap.
  drag_ = {.touchDown = true, .moving = true, .start = touch.location};
  // A focus or return still running would go on overwriting the scale and position that dragBy
  // sets.
  stopAllActions();
  revealBoard(true);
}

void CObjectBoard::dragBy(Vec2 distance) {
  const float wanted = kBaseScale + distance.length() / kDragPerZoom;
  // Once the cap is reached it holds for the rest of the drag, so bringing the finger back no
  // longer zooms out.
  if (wanted >= kMaxDragScale) drag_.zoomCapped = true;
  setScale(drag_.zoomCapped ? kMaxDragScale : wanted);
  // The scale must be set first, because the covering position depends on it. A finger travel of
  // 50 asks for a shift of 90 before it is limited.
  setPosition(coveringPosition(kDefaultPosition + distance * kDragGain, getScale()));
}

// A touch that stayed within the threshold changed nothing on the board, so it just clears drag_
// for the next finger.
void CObjectBoard::ccTouchEnded(const Touch&) {
  if (drag_.moving) {
    runAction(act::easeSineInOut(returnToDefault(kDragFadeSeconds)));
    revealBoard(false);
  }
  drag_ = {};
}

// A popup that opens over the board cancels the drag, and must not leave it out of place.
void CObjectBoard::ccTouchCancelled(const Touch& touch) { ccTouchEnded(touch); }

}  // namespace quenza
