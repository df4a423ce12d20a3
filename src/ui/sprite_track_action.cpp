// CCVxSprite: turning the time line of a track into an action.
#include <algorithm>

#include "ui/sprite_actions.h"
#include "ui/sprite_time.h"

namespace quenza {
namespace {

// Builds the steps from pose to pose of one scene reference.
class PoseSteps {
 public:
  // rotation_ holds the angle reached so far and starts at that of the reference, where
  // jumpToStart puts the node.
  PoseSteps(const XSceneRef& start, Vec2 artworkCenter, bool relative)
      : start_(start), center_(artworkCenter), relative_(relative), rotation_(start.rotation) {}

  // Takes no time. Even a relative replay sets rotation and opacity to the track's values; only
  // place and scale are relative. Angles are negated for the node.
  Action* jumpToStart() const {
    return act::spawn(relative_ ? nullptr : act::moveTo(0, placeOf(start_)), scaleTo(0, start_), fadeTo(0, start_),
                      act::rotateTo(0, -start_.rotation));
  }

  // Must be called in key frame order, because each call moves rotation_ on. Going from 30 to 390
  // degrees turns the node by 30 - 390 = -360, a full turn.
  Action* step(float seconds, const XPose& from, const XKeyFrame& to) {
    Action* move = relative_ ? act::moveBy(seconds, placeOf(to) - placeOf(from)) : act::moveTo(seconds, placeOf(to));
    // By the difference, so that a key frame may ask for more than half a turn.
    Action* turn = act::rotateBy(seconds, std::exchange(rotation_, to.rotation) - to.rotation);
    Action* all = act::spawn(move, scaleTo(seconds, to), fadeTo(seconds, to), turn);
    // The key frame being reached decides the easing, and easing out wins if both are set.
    if (to.easesOut()) return act::easeSineOut(all);
    return to.easesIn() ? act::easeSineIn(all) : all;
  }

 private:
  // A node scales and turns about its centre, a track about the scene's origin.
  Vec2 placeOf(const XPose& pose) const { return pose.transform().apply(center_) - center_; }

  Action* scaleTo(float seconds, const XPose& pose) const {
    if (!relative_) return act::scaleTo(seconds, pose.scale.x, pose.scale.y);
    // With a start scale of 2, a key frame at 3 gives 1.5. A start scale of 0 has no ratio and
    // gives 1.
    const auto ratio = [](float scale, float base) { return base != 0 ? scale / base : 1; };
    return act::scaleTo(seconds, ratio(pose.scale.x, start_.scale.x), ratio(pose.scale.y, start_.scale.y));
  }

  static Action* fadeTo(float seconds, const XPose& pose) {
    // Clamped before the cast, since a value outside the byte's range would be undefined there.
    const auto opacity = static_cast<uint8_t>(std::clamp(pose.opacity, 0.0f, 1.0f) * kOpaque);
    return CCVxRecurseFadeTo::actionWithDuration(seconds, opacity, false);
  }

  XPose start_;
  Vec2 center_;
  bool relative_;
  float rotation_;
};

Action* repeatCountOf(const XSceneRef& reference, int playTime) {
  // Null leaves the target's repeat count as it is. The first test also prevents a division by
  // zero below.
  if (playTime <= 0 || reference.playLength == 0 || reference.playLength == playTime) return nullptr;
  // A length of 2500 over a play time of 1000 gives 2.5 laps, which a repeatLimit of 2 cuts to 2.
  const float laps = static_cast<float>(reference.playLength) / static_cast<float>(playTime);
  return CCVxInstSetRepeatCount::actionWithRepeat(std::min(laps, static_cast<float>(reference.repeatLimit)));
}

}  // namespace

Action* CCVxSprite::getTrackAction(const XTrackData* track, bool relative) const {
  const XSceneRef* reference = track ? track->GetDataAsScene() : nullptr;
  if (!reference || !file_) return nullptr;

  PoseSteps steps(*reference, getBoundingRect(DrawingType::Scene, reference->scene).center(), relative);
  std::vector<Action*> parts;
  // The node stays hidden during the delay. Key times then count from the end of the delay.
  if (track->delay > 0) parts = {act::hide(), act::delay(secondsOfFileTime(track->delay)), act::show()};
  parts.push_back(repeatCountOf(*reference, getXSprAni()->GetScenePlayTime(reference->scene)));
  parts.push_back(CCVxInstPlay::action());
  parts.push_back(steps.jumpToStart());

  const XPose* previous = reference;
  int previousTime = 0;
  for (const XKeyFrame& key : track->keys) {
    // Keys at 0, 400 and 1000 give steps of 0.4 and 0.6 seconds; the key at 0 adds none, as no
    // time passes before it.
    if (key.time > previousTime) {
      parts.push_back(steps.step(secondsOfFileTime(key.time - previousTime), *previous, key));
    }
    previous = &key;
    previousTime = key.time;
  }
  return act::sequence(parts);
}

}  // namespace quenza
