// What draws the eye to a square: highlights, warnings, speech bubbles, recommendations and the icons of played cards.
#include "board/board_sprites.h"
#include "board/bubbles.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "game/scene_game.h"
#include "state/sprite_files.h"
#include "ui/sprite_actions.h"
#include "ui/sprite_time.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {
namespace {

constexpr int kHighlightAboveTile = 2;
constexpr int kCardIconDepth = 1004;

// Of three names, the one for the square's outline.
const char* byOutline(const CObjectBlock& square, const char* corner, const char* evenSide, const char* oddSide) {
  // Corners are asked about first, as the direction only decides between the two side names.
  if (square.isCorner()) return corner;
  return square.isLookingToRightBlock() ? evenSide : oddSide;
}

}  // namespace

// A single flash at the square's own depth plus 2. It has no tag, as nothing needs to find it
// again, unlike the looping highlight below.
void CObjectBlock::flashTap() {
  playOnBoard(kSquareSelectionFile, byOutline(*this, "Select_Point", "01", "02"), getPosition(),
              m_Depth + kHighlightAboveTile);
}

void CObjectBlock::BLOCK_EFFECT_ODD_EVEN(int delay, CStateMachine* sender, bool on) {
  if (defer(Command::BlockEffectOddEven, &CObjectBlock::BLOCK_EFFECT_ODD_EVEN, delay, sender, on)) return;
  const int tag = static_cast<int>(BoardTag::OddEvenHighlight);
  // The highlight loops without end, so switching it off means removing it by the tag it was added
  // with.
  if (!on) return removeFromBoard(tag);
  const char* name = byOutline(*this, "_Select_Point", "_01", "_02");
  addToBoard(looping(playingSprite(kSquareSelectionFile, name, getPosition())), m_Depth + kHighlightAboveTile, tag);
}

void CObjectBlock::BLOCK_EFFECT_CHANCECARD_ICON(int delay, CStateMachine* sender, int icon) {
  if (defer(Command::BlockEffectChancecardIcon, &CObjectBlock::BLOCK_EFFECT_CHANCECARD_ICON, delay, sender, icon))
    return;
  // A played card settles the question that these two defence popups ask, so both are closed
  // before its icon appears, even if the icon has no sprite.
  if (CSceneGame* scene = inGame().getSceneGame()) {
    scene->removeChildWithZorderTag(GameLayer::Decision, PopupId::TollDefence);
    scene->removeChildWithZorderTag(GameLayer::Decision, PopupId::AttackDefence);
  }
  addToBoard(oneShot(setWorldPosition(getEffectStartSpr("ChanceIcon", icon))), kCardIconDepth);
}

void CObjectBlock::BLOCK_TINT_TO(int delay, CStateMachine* sender, int durationMs, uint8_t red, uint8_t green,
                                 uint8_t blue) {
  if (defer(Command::BlockTintTo, &CObjectBlock::BLOCK_TINT_TO, delay, sender, durationMs, red, green, blue)) return;
  // Changes the tile's sprite alone. Buildings and marks on the board keep their colour, and a
  // square without a sprite ignores the command.
  if (mainSprite_) mainSprite_->runAction(act::tintTo(secondsOfFileTime(durationMs), {red, green, blue}));
}

void CObjectBlock::BLOCK_OPCITY_TO(int delay, CStateMachine* sender, int durationMs, uint8_t opacity) {
  if (defer(Command::BlockOpcityTo, &CObjectBlock::BLOCK_OPCITY_TO, delay, sender, durationMs, opacity)) return;
  if (mainSprite_)
    mainSprite_->runAction(CCVxRecurseFadeTo::actionWithDuration(secondsOfFileTime(durationMs), opacity));
}

void CObjectBlock::BLOCK_GAMEOVER_WARNING(int delay, CStateMachine* sender, WarningFlash flash) {
  if (defer(Command::BlockGameoverWarning, &CObjectBlock::BLOCK_GAMEOVER_WARNING, delay, sender, flash)) return;
  // The flash value is the index into this table, so the order must match the enum: 0 gives the
  // red {255, 55, 55}. A value beyond the three colours makes at() throw.
  constexpr std::array<Color3, 3> kColours{{{255, 55, 55}, {255, 247, 0}, {87, 236, 35}}};
  constexpr int kFlashes = 5;
  blinkTile(kColours.at(static_cast<size_t>(flash)), 1, kFlashes);
}

void CObjectBlock::BLOCK_EARTHQUAKE_BOUNCE(int delay, CStateMachine* sender) {
  if (defer(Command::BlockEarthquakeBounce, &CObjectBlock::BLOCK_EARTHQUAKE_BOUNCE, delay, sender)) return;
  blockEarthquake();
  // The scenes are numbered from one and the sides from zero, so side 0 plays earthquake_1_a.
  playOnBoard(kAfflictionFile, formatText("earthquake_%d_a", getSideNumber() + 1), getPosition(),
              nearOrFar(slot(EffectSlot::EventMark), slot(StructSlot::Landmark)));
}

// Replaces the bubble that is showing. The old one goes even if no new one can be made, and the
// field is then empty.
void CObjectBlock::BLOCK_ALARM(int delay, CStateMachine* sender, int bubble, int durationMs) {
  if (defer(Command::BlockAlarm, &CObjectBlock::BLOCK_ALARM, delay, sender, bubble, durationMs)) return;
  if (alarm_) alarm_->removeFromParent();
  alarm_ = alarmMessage(bubble);
  if (!alarm_) return;
  // With a duration the bubble closes by itself. With 0 or less it stays until BLOCK_DELETE_ALARM
  // or the next bubble.
  if (durationMs > 0) alarm_->timeToSayGoodbye(secondsOfFileTime(durationMs));
  addToBoard(alarm_, kHeadlineDepth);
}

void CObjectBlock::BLOCK_DELETE_ALARM(int delay, CStateMachine* sender) {
  if (defer(Command::BlockDeleteAlarm, &CObjectBlock::BLOCK_DELETE_ALARM, delay, sender)) return;
  delAlarmMessage();
}

// Makes and places the bubble but does not add it to the board, which is left to BLOCK_ALARM. The
// start scene of OlympicInit supplies the offset from the square's position; without it the offset
// is zero.
CCVxResizablePopupEx* CObjectBlock::alarmMessage(int bubble) const {
  const _stateSprite* place = getEffect("OlympicInit", kEffectStart);
  constexpr Vec2 kToFrontEdge{0, -30};
  CCVxResizablePopupEx* popup = createBubble(bubble);
  if (popup)
    placeBubble(*popup, getPosition() + (place ? place->bound.origin : Vec2{}), getBlockCenterByBoard() + kToFrontEdge);
  return popup;
}

void CObjectBlock::delAlarmMessage() {
  // A bubble with its own closing time is left to run out, so the delete command works on those
  // shown without a duration.
  if (!alarm_ || alarm_->getTimeSayGoodByeEnabled()) return;
  alarm_->removeFromParent();
  alarm_.reset();
}

void CObjectBlock::BLOCK_RECOM(int delay, CStateMachine* sender, int colour) {
  if (defer(Command::BlockRecom, &CObjectBlock::BLOCK_RECOM, delay, sender, colour)) return;
  // The colour serves as the scene to play. The mark plays once and needs no tag, unlike the
  // lasting one for easy mode.
  CCVxSpriteACT* mark = playingSprite("spr/Block_Recom.vxspr", colour, getBlockCenterByBoard());
  addToBoard(oneShot(mark), abovePieces());
}

void CObjectBlock::BLOCK_EASY_RECOM(int delay, CStateMachine* sender) {
  if (defer(Command::BlockEasyRecom, &CObjectBlock::BLOCK_EASY_RECOM, delay, sender)) return;
  // Lifts the mark by 10 from the square's origin on the board, not from its centre as the plain
  // recommendation does.
  constexpr Vec2 kRise{0, 10};
  const char* name = byOutline(*this, "RecomEasy_Block3", "RecomEasy_Block1", "RecomEasy_Block2");
  CCVxSpriteACT* mark = playingSprite("spr/Block_RecomEasymode.vxspr", name, getBlockOriginByBoard() + kRise);
  addToBoard(looping(mark), abovePieces(), static_cast<int>(BoardTag::EasyRecommendation));
  // Kept so that Enter can hide the mark while the square is idle or dimmed and show it again in
  // the other states, without ending its loop.
  advisorsMark_ = mark;
}

}  // namespace quenza
