/*
 * Turns a toss into a throw of the 3D model: the number of half turns fixes which side ends up,
 * while the swelling, a random drift and the sounds only dress it up.
 */
#include "result/bonus/coin_object.h"
#include "base/random.h"
#include "engine/actions.h"
#include "state/sound_manager.h"

namespace quenza {
namespace {

constexpr float kAmbientLight = 0.15f;
constexpr Vec3 kShadowLamp{300, 500, 200};
constexpr int kHalfTurnsToHigh = 60;
constexpr float kTossHeight = 150;
constexpr float kTossScale = 2;
constexpr int kTossDrift = 50;

// A whole number from 0 to 49, drawn separately for x and y.
float drift() { return static_cast<float>(clientRandom().below(kTossDrift)); }

}  // namespace

bool cCoinObject::init(std::string_view file) { return initThrownModel(file, kAmbientLight, kShadowLamp); }

void cCoinObject::rollCoin(Vec2 target, float tossSeconds, Side side) {
  // 60 half turns are 30 full ones and bring the high side back up; the 61st leaves the low side
  // up.
  const float angle = -kPi * (side == Side::High ? kHalfTurnsToHigh : kHalfTurnsToHigh + 1);
  Action* swell = act::sequence(act::easeSineOut(act::scaleTo(tossSeconds / 2, kTossScale)),
                                act::easeSineIn(act::scaleTo(tossSeconds / 2, 1)));
  Action* toss = act::spawn(act::call(this, &cCoinObject::CoinThrowEffectSound), swell,
                            act::jumpBy(tossSeconds, {drift(), drift()}, kTossHeight));
  roll(act::sequence(toss, act::call(this, &cCoinObject::DiceBounceEffectSound)), target, {angle, angle, 0}, nullptr);
}

void cCoinObject::onLanding(int landing) {
  // The last landing, number kLandingCount - 1, makes no sound.
  if (landing < kLandingCount - 1) DiceBounceEffectSound();
}

void cCoinObject::CoinThrowEffectSound() { playEffect(SE::CoinThrow); }

void cCoinObject::DiceBounceEffectSound() { playEffect(SE::CoinBounce); }

}  // namespace quenza
