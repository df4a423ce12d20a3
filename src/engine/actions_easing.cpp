// Easing curves. Each is written as an ease-in or an ease-out, and mirrored for the other forms.
#include <cmath>

#include "engine/actions.h"

namespace quenza::act {
namespace {

using Curve = std::function<float(float)>;

Curve mirrored(Curve curve) {
  return [curve = std::move(curve)](float t) { return 1 - curve(1 - t); };
}

Curve inThenOut(Curve in) {
  return [in = std::move(in)](float t) { return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2; };
}

Curve power(float rate) {
  return [rate](float t) { return std::pow(t, rate); };
}

float sineIn(float t) { return 1 - std::cos(t * kPi / 2); }

float exponentialIn(float t) { return t == 0 ? 0 : std::exp2(10 * (t - 1)); }

float backIn(float t) {
  constexpr float kOvershoot = 1.70158f;  // A tenth of the distance.
  return t * t * ((kOvershoot + 1) * t - kOvershoot);
}

// A fall and three bounces, each half as long as the one before.
float bounceOut(float t) {
  constexpr float kTotal = 2.75f;  // In units of the fall's length.
  const float time = t * kTotal;
  if (time < 1) return time * time;
  float start = 1;
  float length = 1;
  while (time > start + length && start + length < kTotal) {
    start += length;
    length /= 2;
  }
  return 1 + (time - start) * (time - start - length);
}

}  // namespace

Action* easeIn(Action* action, float rate) { return ease(action, power(rate)); }

Action* easeOut(Action* action, float rate) { return ease(action, power(1 / rate)); }

Action* easeInOut(Action* action, float rate) { return ease(action, inThenOut(power(rate))); }

Action* easeSineIn(Action* action) { return ease(action, sineIn); }

Action* easeSineOut(Action* action) { return ease(action, mirrored(sineIn)); }

Action* easeSineInOut(Action* action) { return ease(action, inThenOut(sineIn)); }

Action* easeExponentialIn(Action* action) { return ease(action, exponentialIn); }

Action* easeExponentialOut(Action* action) { return ease(action, mirrored(exponentialIn)); }

Action* easeElasticOut(Action* action, float period) {
  return ease(action, [period](float t) { return 1 - std::exp2(-10 * t) * std::cos(t * 2 * kPi / period); });
}

Action* easeBackOut(Action* action) { return ease(action, mirrored(backIn)); }

Action* easeBackInOut(Action* action) { return ease(action, inThenOut(backIn)); }

Action* easeBounceOut(Action* action) { return ease(action, bounceOut); }

}  // namespace quenza::act
