// CObjectBoard: the dice buttons, the power gauge and the throw.
#include "board/board_sprites.h"
#include "board/dice/dice_buttons.h"
#include "board/dice/dice_object.h"
#include "board/object_board.h"
#include "engine/actions.h"
#include "game/scene_game.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

enum class Depth { Buttons = 998, Dice = 1000, Gauge = 1001, Number = 1003 };
enum class DiceTag { FirstDie = 10, SecondDie = 11, Number = 2000 };

constexpr Size kBoard = CObjectBoard::kSize;
constexpr Vec2 kButtonsPosition{kBoard.width / 2 + 10, kBoard.height / 2 - 140};
constexpr Vec2 kDiceTarget{kBoard.width / 2, kBoard.height / 2 + 20};
constexpr Vec2 kNumberPosition{105, kBoard.height};
// Just off the screen, by the thrower's corner.
constexpr std::array<Vec2, kMaxSeats> kThrowOrigins{
    {{kBoard.width + 30, -20}, {-30, -20}, {-30, kBoard.height - 110}, {kBoard.width + 30, kBoard.height - 110}}};

constexpr float kGaugeCycleSeconds = 1.2f;
constexpr float kGaugeFadeSeconds = 0.2f;
constexpr float kSecondDieDelay = 0.15f;
constexpr float kRestSeconds = 0.2f;
// In milliseconds, as the command delays are, while the constants around it count seconds.
constexpr int kNumberMs = 1000;
constexpr float kItemNoticeSeconds = 1.5f;

// A diceUid of -1 gives the default die whatever the item id says, and diceValue serves as the
// highest level.
cDiceObject* newDieOf(const stCHARINFO& equipment) {
  const int item = equipment.diceUid == -1 ? cDiceObject::kDefaultDie : equipment.diceItemId;
  const int maxLevel = equipment.diceValue;
  return cDiceObject::newDice(item, +equipment.diceLevel, maxLevel);
}

// The multi-scenes of a series lie one after the other from `first`, which shows 1.
CCVxSpriteACT* numberSprite(std::string first, int number, bool byCard) {
  if (byCard) first += "_card";
  CCVxSpriteACT* sprite = playingSprite(kDiceNumberFile, first, kNumberPosition);
  if (!sprite) return nullptr;
  // For a sum of 7 the scene lies 6 places after the first.
  sprite->setMultiScene(sprite->getIndex() + number - 1);
  return sprite;
}

}  // namespace

void CObjectBoard::createDiceBtn() {
  // The gauge is stopped and read while the arguments are built, so the power sent is the one at
  // the moment of letting go.
  diceButtons_ = DiceButtons::node([this](ThrowMode mode) { sceneGame().NET_DONE_THROW(0, this, stopGauge(), mode); });
  if (!diceButtons_) return;
  diceButtons_->setPosition(kButtonsPosition);
  addChild(diceButtons_, Depth::Buttons);
}

void CObjectBoard::preloadDice() {
  for (const cPlayer& player : global().players()) addChild(cDiceObject::PreLoad(player.user.character.diceItemId));
}

void CObjectBoard::createGauge() {
  CCVxSpriteACT* gauge = CCVxSpriteACT::spriteMultiSceneWithFile(kDiceGaugeFile, "Gage");
  if (!gauge) return;
  // An animation of 2.4 seconds runs at speed 2, so one loop takes 1.2 seconds whatever the
  // artwork's length.
  gauge->m_fSpeed = gauge->aniGetLength() / kGaugeCycleSeconds;
  replaceGauge(gauge);
}

void CObjectBoard::replaceGauge(CCVxSpriteACT* gauge) {
  if (gauge_) gauge_->removeFromParent();
  gauge_ = gauge;
  gaugeRunning_ = false;
  gauge->m_bLoop = true;
  gauge->setIsVisible(false);
  addChild(gauge, Depth::Gauge);
}

// Acts only when the roll button and the gauge disagree, so a button that stays held does not
// restart the animation on every call.
void CObjectBoard::updateGauge() {
  if (!gauge_ || !diceButtons_ || diceButtons_->isRollHeld() == gaugeRunning_) return;
  gaugeRunning_ = !gaugeRunning_;
  // A fade-out left from the last hold would otherwise hide the gauge just as it starts again.
  gauge_->stopAllActions();
  if (gaugeRunning_) {
    gauge_->setOpacity(kOpaque);
    gauge_->setIsVisible(true);
    gauge_->replayAnimation();
  } else {
    gauge_->pauseAnimation();
    gauge_->runAction(act::sequence(act::fadeOut(kGaugeFadeSeconds), act::hide()));
  }
}

// Without a gauge the power is 0; with one it is at least 1.
int CObjectBoard::stopGauge() {
  if (!gauge_) return 0;
  gauge_->pauseAnimation();
  // A tap too short to start the gauge must not inherit the last throw's power.
  return throwPower(gaugeRunning_ ? gauge_->aniGetProgressRatio() : 0);
}

void CObjectBoard::BOARD_VISIBLE_DICE_BTN(int delay, CStateMachine* sender) {
  // When defer() takes the command for later, this call does nothing more. The other BOARD_
  // commands here begin the same way.
  if (defer(Command::BoardVisibleDiceBtn, &CObjectBoard::BOARD_VISIBLE_DICE_BTN, delay, sender)) return;
  if (diceButtons_) diceButtons_->show();
}

void CObjectBoard::BOARD_INVISIBLE_DICE_BTN(int delay, CStateMachine* sender) {
  if (defer(Command::BoardInvisibleDiceBtn, &CObjectBoard::BOARD_INVISIBLE_DICE_BTN, delay, sender)) return;
  if (diceButtons_) diceButtons_->hide();
}

void CObjectBoard::BOARD_DICE_THROW(int delay, CStateMachine* sender, int die1, int die2, int seat, bool byCard) {
  if (defer(Command::BoardDiceThrow, &CObjectBoard::BOARD_DICE_THROW, delay, sender, die1, die2, seat, byCard)) return;
  // Stored before the throw, because the dice, the number and the later done command all read the
  // faces from here.
  setDiceFaces({die1, die2});
  cardThrow_ = byCard;
  throwDice(seat);
  // Also ends a hold that is still going on, upon which updateGauge() fades the gauge out.
  if (diceButtons_) diceButtons_->releaseRoll();
}

void CObjectBoard::throwDice(int seat) {
  const int corner = GetGamePositionByPNum(seat);
  const cPlayer* player = global().GetPlayerInfo(seat);
  if (!player || corner < 0 || corner >= kMaxSeats) return;
  removeDice();
  cDiceObject* first = newDieOf(player->user.character);
  cDiceObject* second = newDieOf(player->user.character);
  // A die that cannot be loaded skips the flight but not the end of the throw, which still has to
  // be reported.
  if (!first || !second) return throwDiceEnd();

  addChild(first, Depth::Dice, DiceTag::FirstDie);
  addChild(second, Depth::Dice, DiceTag::SecondDie);
  for (cDiceObject* die : {first, second}) {
    // The flight starts from the current position, so this has to come before rollDice().
    die->setPosition(kThrowOrigins[corner]);
    die->addDiceEffect();
  }
  const Vec2 target = kDiceTarget + scatter(25, 10);
  first->rollDice(target, 0, getDiceFaces()[0], nullptr, true);
  // The first die must have its landing points by now, as this one picks its own clear of them.
  // With the delay this roll lasts about 1.05 seconds, against 0.9 for the first, so its duration
  // is the one that the timer below waits for.
  second->rollDice(target + scatter(25, 10), kSecondDieDelay, getDiceFaces()[1], first, false);
  // A timer, since a drag stops the board's actions and the server waits for the end of the throw.
  scheduleOnce(&CObjectBoard::throwDiceEnd, second->getRollDuration() + kRestSeconds);
}

void CObjectBoard::throwDiceEnd() {
  const auto [die1, die2] = getDiceFaces();
  // Two fours show the fourth scene of the doubles' series, while 3 and 4 show 7. Faces outside 1
  // to 6 show no number, yet the throw is still ended.
  if (cDiceObject::isFace(die1) && cDiceObject::isFace(die2)) {
    addChild(die1 == die2 ? numberSprite("number_2_double", die1, cardThrow_)
                          : numberSprite("number_1", die1 + die2, cardThrow_),
             Depth::Number, DiceTag::Number);
  }
  BOARD_DICE_THROW_DONE(kNumberMs, this);
}

void CObjectBoard::BOARD_DICE_THROW_DONE(int delay, CStateMachine* sender) {
  if (defer(Command::BoardDiceThrowDone, &CObjectBoard::BOARD_DICE_THROW_DONE, delay, sender)) return;
  // Read before removeDice(), which takes the number away too.
  const bool showedNumber = getChildByTag(DiceTag::Number) != nullptr;
  removeDice();
  const auto [die1, die2] = getDiceFaces();
  // Here a double shows its sum as well: two fours give 8.
  if (CCVxSpriteACT* sum = showedNumber ? numberSprite("end_1", die1 + die2, cardThrow_) : nullptr) {
    addChild(oneShot(sum), Depth::Number);
  }
  sceneGame().NET_DONE_THROW_DICE_EFFECT(0, this);
}

void CObjectBoard::removeDice() {
  for (const DiceTag tag : {DiceTag::FirstDie, DiceTag::SecondDie, DiceTag::Number}) removeChildWithTag(tag);
}

void CObjectBoard::BOARD_USE_DICE_FUNC(int delay, CStateMachine* sender, int kind) {
  if (defer(Command::BoardUseDiceFunc, &CObjectBoard::BOARD_USE_DICE_FUNC, delay, sender, kind)) return;
  const auto mode = static_cast<ThrowMode>(kind);
  // The kind arrives as a plain number; anything but odd or even gets no notice.
  if (mode != ThrowMode::Odd && mode != ThrowMode::Even) return;
  CCVxPopupX* notice = overlay("spr/GameDiceEffect_Item.vxspr", "Effect_ItemUse");
  if (!notice) return;
  notice->formatControlText("<_text>itemnum", int{myPlayer().state.oddEvenUses});
  notice->timeToSayGoodbye(kItemNoticeSeconds);
  addChild(notice, Depth::Number);
}

}  // namespace quenza
