/*
 * Acts out a guess as a shot at one of two eggs: the guess picks the gun and the egg, and the
 * outcome picks what hatches. The seconds returned tell the base class when to end the round,
 * after which idle eggs fade back in.
 */
#include "result/bonus/alien.h"
#include "engine/actions.h"
#include "ui/sprite_actions.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

struct Target {
  std::string_view egg;
  std::string_view gun;
  std::string_view shot;
};
constexpr Target kHighEgg{"<layer>alien0", "<layer>point_move_shot_L", "point_move_shot_01"};
constexpr Target kLowEgg{"<layer>alien1", "<layer>point_move_shot_R", "point_move_shot_02"};
constexpr auto kIdleEgg = "alien_egg_03";

constexpr float kShotSeconds = 0.4f;
// These count from the hit.
constexpr float kRoundSeconds = 1.2f;
// With a shot, the egg has faded at 0.4 + 1.9 + 0.3 = 2.6 seconds, just when bringBack, called at
// 1.6 and waiting one second, starts to show the idle egg.
constexpr float kHatchedSeconds = 1.9f;
constexpr float kFadeSeconds = 0.3f;

}  // namespace

void cAlien::initSkin() {
  for (const Target& target : {kHighEgg, kLowEgg}) loopIn(control(target.egg), kIdleEgg);
}

float cAlien::playGuess(const SScBettingMacauResult& result) {
  const Target& target = guessedHigh(result) ? kHighEgg : kLowEgg;
  CCVxSpriteACT* shot = playIn(control(target.gun), target.shot);
  if (shot) shot->setVolatilize(true);
  const float hit = shot ? kShotSeconds : 0;

  Node* nest = control(target.egg);
  if (nest) nest->removeAllChildren();
  CCVxSpriteACT* egg = playIn(nest, "alien_win_02");
  if (!egg) return 0;
  // Holds the egg still until the hit; the hatch action then sets it going.
  egg->stopAnimation();
  Action* hatch = CCVxActPlay::actionWithMultiSceneName(egg, result.won ? "alien_win_02" : "alien_lose_01", false);
  egg->runAction(act::sequence(act::delay(hit), hatch, act::delay(kHatchedSeconds), act::fadeOut(kFadeSeconds)));
  return hit + kRoundSeconds;
}

void cAlien::onRoundEnd() {
  for (const Target& target : {kHighEgg, kLowEgg}) bringBack(target.egg, kIdleEgg);
}

}  // namespace quenza
