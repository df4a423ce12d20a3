// CObjectPlayer: activities, turn marks, buff marks and bankruptcy.
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "board/pieces/piece_colours.h"
#include "game/ui_hud.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "ui/sprite_actions.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

// The multi-scenes of colour 0.
constexpr int kFirstUpperTurnMark = 1;
// The colour number is added to these: colour 2 takes scene 3 for the upper mark and 10 for the
// lower.
constexpr int kFirstLowerTurnMark = 8;
// Over these squares the upper turn mark would cover the roll button.
constexpr int kLastSquareUnderButtons = 1;
constexpr Vec2 kBesideHead{26, 38};
constexpr float kTowardsLeft = 90;

constexpr uint8_t kHalfOpaque = 128;
constexpr float kTurnFadeSeconds = 0.4f;
constexpr float kMarkFadeSeconds = 0.5f;
// Longer than the fade of 0.5 seconds, so a mark is already invisible when it goes.
constexpr float kMarkRemovalSeconds = 0.8f;
constexpr float kPoseSeconds = 0.02f;
constexpr int kReturnToIdleMs = 3000;
constexpr int kBankruptcyMs = 2500;
// Differs from kMotionTag, because the pan runs both kinds of action and neither may stop the
// other.
constexpr int kFadeTag = 2;

// A new fade takes over from the last one.
void fade(Node* node, float seconds, uint8_t opacity) {
  // Callers pass nodes that may not exist, such as the pan or a turn mark.
  if (!node) return;
  node->stopActionByTag(kFadeTag);
  node->runAction(act::fadeTo(seconds, opacity), kFadeTag);
}

// Starts the mark transparent and fades it in; null passes through, so a sprite call can be
// wrapped directly.
CCVxSpriteACT* appearing(CCVxSpriteACT* mark) {
  if (!mark) return nullptr;
  mark->playLooping();
  mark->setOpacity(0);
  fade(mark, kMarkFadeSeconds, kOpaque);
  return mark;
}

void dismiss(WeakRef<CCVxSpriteACT>& slot) {
  // The slot is emptied first, so a new mark can take it while the old one is still fading out.
  CCVxSpriteACT* mark = std::exchange(slot, nullptr);
  if (!mark) return;
  fade(mark, kMarkFadeSeconds, 0);
  mark->timeToSayGoodbye(kMarkRemovalSeconds);
}

}  // namespace

// Replaces the figure by another activity without a visible break: the new sprite takes over
// opacity and rotation from the old one. When the sprite cannot be made, the old figure stays and
// null is returned.
CCVxSpriteACT* CObjectPlayer::showActivity(std::string_view name, float scale) {
  CCVxSpriteACT* sprite = getActivitySpr(name);
  if (!sprite) return nullptr;
  if (activity_) {
    sprite->setOpacity(activity_->getOpacity());
    sprite->setRotation(activity_->getRotation());
    // The fade belonged to the old sprite, so it is begun again here towards the same end. One cut
    // off at 200 on its way to 128 goes from 200 to 128 in a fresh 0.4 seconds.
    if (activity_->getActionByTag(kFadeTag)) fade(sprite, kTurnFadeSeconds, activityOpacity_);
    activity_->removeFromParent();
  }
  tintPiece(*sprite, m_colour);
  sprite->runAction(act::scaleTo(kPoseSeconds, scale));
  addChildWithZorderTag(sprite, Child::Activity);
  return activity_ = sprite;
}

// The return to idle is queued only if the pose came up; PLAYER_ACTIVITY_WIN and
// PLAYER_ACTIVITY_LOSE use showActivity instead and queue none.
void CObjectPlayer::showBriefActivity(std::string_view name, float scale) {
  if (showActivity(name, scale)) PLAYER_ACTIVITY_IDLE(kReturnToIdleMs, this);
}

void CObjectPlayer::PLAYER_ACTIVITY_IDLE(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerActivityIdle, &CObjectPlayer::PLAYER_ACTIVITY_IDLE, delay, sender)) return;
  if (CCVxSpriteACT* idle = showActivity(kIdleActivity)) idle->m_bLoop = true;
}

void CObjectPlayer::PLAYER_ACTIVITY_SUCCESS(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerActivitySuccess, &CObjectPlayer::PLAYER_ACTIVITY_SUCCESS, delay, sender)) return;
  showBriefActivity("activity_Success", 1.2f);
}

void CObjectPlayer::PLAYER_ACTIVITY_FAIL(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerActivityFail, &CObjectPlayer::PLAYER_ACTIVITY_FAIL, delay, sender)) return;
  showBriefActivity("activity_Fai");
}

void CObjectPlayer::PLAYER_ACTIVITY_DICE(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerActivityDice, &CObjectPlayer::PLAYER_ACTIVITY_DICE, delay, sender)) return;
  showBriefActivity("activity_Dice");
}

void CObjectPlayer::PLAYER_ACTIVITY_WIN(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerActivityWin, &CObjectPlayer::PLAYER_ACTIVITY_WIN, delay, sender)) return;
  showActivity("activity_Win", 1.5f);
}

void CObjectPlayer::PLAYER_ACTIVITY_LOSE(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerActivityLose, &CObjectPlayer::PLAYER_ACTIVITY_LOSE, delay, sender)) return;
  showActivity("activity_Lose");
}

void CObjectPlayer::PLAYER_ACTIVE(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerActive, &CObjectPlayer::PLAYER_ACTIVE, delay, sender)) return;
  // A bankrupt piece has faded out or is about to, and a turn must not bring it back.
  if (m_bBankrupt) return;
  setActive(true);
  fadeFigure(kTurnFadeSeconds, kOpaque);
  if (m_pPan) m_pPan->playLooping();
  // One above its row, so in front of pieces at the row's own depth; PLAYER_DEACTIVE sets it back,
  // as does a walk through calZorder.
  setDepth(rowDepth() + 1);
  showTurnMarks();
}

void CObjectPlayer::PLAYER_DEACTIVE(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerDeactive, &CObjectPlayer::PLAYER_DEACTIVE, delay, sender)) return;
  if (m_bBankrupt) return;
  setActive(false);
  fadeFigure(kTurnFadeSeconds, kHalfOpaque);
  if (m_pPan) m_pPan->stopAnimation();
  fadeTurnMarks(kMarkFadeSeconds);
  setDepth(rowDepth());
}

void CObjectPlayer::fadeFigure(float seconds, uint8_t opacity) {
  // Kept apart from the fade itself, so that showActivity can carry a running fade on to the next
  // sprite.
  activityOpacity_ = opacity;
  fade(activity_, seconds, opacity);
  fade(m_pPan, seconds, opacity);
}

// Marks are only faded out at the end of a turn and not removed, so one found under the tag is
// used again. Its position is left alone then, and the caller sets it where it can change.
Node* CObjectPlayer::turnMark(Child tag, int firstMultiScene, Vec2 position) {
  if (Node* mark = getChildWithZorderTag(tag)) return mark;
  CCVxSpriteACT* mark = appearing(CCVxSpriteACT::spriteMultiSceneWithFile(kTurnMarkFile, firstMultiScene + m_colour));
  if (!mark) return nullptr;
  mark->setPosition(position);
  addChildWithZorderTag(mark, tag);
  return mark;
}

void CObjectPlayer::showTurnMarks() {
  const Vec2 overHead{0, effectPoint(kIslandNotice, kEffectStart).y};
  Node* upper = turnMark(Child::UpperTurnMark, kFirstUpperTurnMark, overHead);
  if (upper) {
    // The screen ends over the top corner, so there it points from the side.
    const bool onTopCorner = m_curPos == inGame().getObjectBlockCount() / 2;
    // Set both ways on every call, because the mark is reused: on a board of 32 squares it turns
    // on square 16 and must turn back elsewhere.
    upper->setPosition(onTopCorner ? kBesideHead : overHead);
    upper->setRotation(onTopCorner ? kTowardsLeft : 0);
  }
  // Either fade replaces the one from appearing, as both have the same tag.
  m_curPos <= kLastSquareUnderButtons ? fade(upper, 1, kHalfOpaque) : fade(upper, kMarkFadeSeconds, kOpaque);
  fade(turnMark(Child::LowerTurnMark, kFirstLowerTurnMark, {}), kMarkFadeSeconds, kOpaque);
}

void CObjectPlayer::fadeTurnMarks(float seconds) {
  for (const Child tag : {Child::UpperTurnMark, Child::LowerTurnMark}) fade(getChildWithZorderTag(tag), seconds, 0);
}

void CObjectPlayer::replaceBuffMark(WeakRef<CCVxSpriteACT>& slot, CCVxSpriteACT* mark) {
  // The old mark goes at once, so an add repeated by refresh does not pile up marks.
  if (slot) slot->removeFromParent();
  slot = mark;
  addChild(mark, Child::Buff);
}

void CObjectPlayer::PLAYER_ADD_RIPOFF_PRICE_EFFECT(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerAddRipoffPriceEffect, &CObjectPlayer::PLAYER_ADD_RIPOFF_PRICE_EFFECT, delay, sender)) return;
  replaceBuffMark(m_pRipOffMark, getEffectStartSpr("Bowl1"));
}

void CObjectPlayer::PLAYER_DEL_RIPOFF_PRICE_EFFECT(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerDelRipoffPriceEffect, &CObjectPlayer::PLAYER_DEL_RIPOFF_PRICE_EFFECT, delay, sender)) return;
  dismiss(m_pRipOffMark);
}

void CObjectPlayer::PLAYER_ADD_MOVE_REVERSE_EFFECT(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerAddMoveReverseEffect, &CObjectPlayer::PLAYER_ADD_MOVE_REVERSE_EFFECT, delay, sender)) return;
  replaceBuffMark(m_pMoveReverseMark, appearing(getEffectKeepSpr("MoveReverse")));
}

void CObjectPlayer::PLAYER_DEL_MOVE_REVERSE_EFFECT(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerDelMoveReverseEffect, &CObjectPlayer::PLAYER_DEL_MOVE_REVERSE_EFFECT, delay, sender)) return;
  dismiss(m_pMoveReverseMark);
}

void CObjectPlayer::PLAYER_ADD_MOVEX2_EFFECT(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerAddMovex2Effect, &CObjectPlayer::PLAYER_ADD_MOVEX2_EFFECT, delay, sender)) return;
  replaceBuffMark(m_pMoveX2Mark, appearing(getEffectKeepSpr("cMoveX2")));
}

void CObjectPlayer::PLAYER_DEL_MOVEX2_EFFECT(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerDelMovex2Effect, &CObjectPlayer::PLAYER_DEL_MOVEX2_EFFECT, delay, sender)) return;
  dismiss(m_pMoveX2Mark);
}

void CObjectPlayer::PLAYER_BANKRUPT(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerBankrupt, &CObjectPlayer::PLAYER_BANKRUPT, delay, sender)) return;
  constexpr std::string_view kFile = "spr/GameEffectBankrupt.vxspr";
  // Not a child of the activity, which a pending return to idle may replace at any moment.
  if (CCVxSpriteACT* effect = playOnce(kFile, "Bankruptcy")) {
    const Vec2 overhead = getPosition() + Vec2{0, effectPoint(kAlarm, kEffectStart).y};
    // belowPanels is given a point on the board, but the effect is a child of the piece, so the
    // piece's position is added before and taken off after. With the piece at (300, 500), a result
    // of (300, 560) becomes (0, 60).
    effect->setPosition(belowPanels(overhead, kFile, "Bankruptcy") - getPosition());
    addChild(effect, Child::Bankruptcy);
  }
  if (CObjectBoard* board = inGame().getObjectBoard()) {
    if (CUIHud* panel = board->getHud(m_pnum)) panel->showBankruptcy();
    if (m_pnum == kMySeat) board->BOARD_POP_DEL_AUTOPLAY(0, this);
  }
  // Set before the wait, so a change of turn within these 2.5 seconds cannot start new fades.
  m_bBankrupt = true;
  PLAYER_BANKRUPT_END(kBankruptcyMs, this);
}

void CObjectPlayer::PLAYER_BANKRUPT_END(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerBankruptEnd, &CObjectPlayer::PLAYER_BANKRUPT_END, delay, sender)) return;
  fadeFigure(kMarkFadeSeconds, 0);
  fadeTurnMarks(kMarkFadeSeconds);
  // Waits as long as the fades take, then hides what they have made transparent.
  runAfter(kMarkFadeSeconds, [this] { leaveBoard(); });
}

void CObjectPlayer::leaveBoard() {
  m_bBankrupt = true;
  // This hides the speech balloon too, but not the pan, which is the board's child.
  setIsVisible(false);
  if (m_pPan) m_pPan->setIsVisible(false);
}

}  // namespace quenza
