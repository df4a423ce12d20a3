/*
 * Acts out a guess as a football kick: the guess picks left or right, the outcome picks success or
 * failure, and the length of that animation sets when the round ends. The player lines up again
 * only after a goal, since a miss ends the game.
 */
#include "result/bonus/foot_ball.h"
#include <algorithm>
#include "base/format.h"
#include "engine/actions.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr auto kPitch = "<layer>FootBallPlayer";
constexpr auto kWaiting = "ready";
constexpr float kCrossFadeSeconds = 0.5f;
// A round ends this long before its kick does.
constexpr float kGoalLeadSeconds = 1;
constexpr float kMissLeadSeconds = 0.5f;

}  // namespace

void cFootBall::initSkin() { loopIn(control(kPitch), kWaiting); }

float cFootBall::playGuess(const SScBettingMacauResult& result) {
  Node* pitch = control(kPitch);
  if (pitch) pitch->removeAllChildren();
  CCVxSpriteACT* kick =
      playIn(pitch, formatText("%s_%s", guessedHigh(result) ? "left" : "right", result.won ? "success" : "fail"));
  if (!kick) return 0;
  const float length = kick->aniGetLength();
  if (result.won) lineUpAgain(*kick, length - kCrossFadeSeconds);
  // A kick of 3 seconds ends its round at 2 after a goal and at 2.5 after a miss. One shorter than
  // its lead gives 0 instead of a negative delay.
  return std::max(length - (result.won ? kGoalLeadSeconds : kMissLeadSeconds), 0.0f);
}

void cFootBall::lineUpAgain(CCVxSpriteACT& kick, float delay) {
  kick.runAction(act::sequence(act::delay(delay), act::fadeOut(kCrossFadeSeconds), act::removeSelf()));
  CCVxSpriteACT* waiting = loopIn(control(kPitch), kWaiting);
  if (!waiting) return;
  waiting->setOpacity(0);
  waiting->runAction(act::sequence(act::delay(delay), act::fadeIn(kCrossFadeSeconds)));
}

void cFootBall::onRoundEnd() {
  for (const char* holder : {"<layer>FootBall0", "<layer>FootBall1"}) bringBack(holder, "FootBall_egg_03");
}

}  // namespace quenza
