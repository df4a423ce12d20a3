/*
 * Works out the state of layers and tracks at a moment by mixing the keys on either side of it.
 * timeInPlay brings a running clock into the play, layerAt and trackPoseAt give the look at that
 * time, and trackSceneTimeAt turns a track's time into one inside the scene it plays. Keys must be
 * sorted by time.
 */
#include "render/sprite_timeline.h"

#include <algorithm>
#include <cmath>

namespace quenza {
namespace {

float progressTowards(const XKeyFrame& key, int startTime, int time) {
  // Needs key.time to be later than startTime, or this divides by zero. firstKeyAfter ensures it
  // by returning a key strictly after the time asked for.
  const float linear = static_cast<float>(time - startTime) / static_cast<float>(key.time - startTime);
  // Halfway there, easing out gives about 0.71 and easing in about 0.29.
  if (key.easesOut()) return std::sin(linear * kPi / 2);
  if (key.easesIn()) return 1 - std::cos(linear * kPi / 2);
  return linear;
}

// Rotation takes no shortcut: halfway from 350 to 10 degrees is 180, not 0.
XPose mix(const XPose& from, const XPose& to, float t) {
  return {from.position + (to.position - from.position) * t, from.scale + (to.scale - from.scale) * t,
          std::lerp(from.rotation, to.rotation, t), std::lerp(from.opacity, to.opacity, t)};
}

VxColorB mix(VxColorB from, VxColorB to, float t) {
  const auto channel = [t](float x, float y) { return static_cast<std::uint8_t>(std::lround(std::lerp(x, y, t))); };
  return {channel(from.r, to.r), channel(from.g, to.g), channel(from.b, to.b), channel(from.a, to.a)};
}

template <class Key>
auto firstKeyAfter(const std::vector<Key>& keys, int time) {
  return std::ranges::upper_bound(keys, time, {}, &XKeyFrame::time);
}

}  // namespace

int timeInPlay(unsigned time, int playTime, bool loop) {
  if (playTime <= 0) return 0;
  const auto length = static_cast<unsigned>(playTime);
  return static_cast<int>(loop ? time % length : std::min(time, length));
}

std::optional<XLayerKeyFrame> layerAt(const XLayerData& layer, int time) {
  if (layer.keys.empty() || time < layer.keys.front().time) return std::nullopt;
  if (time >= layer.keys.back().time) return layer.keys.back();

  const auto next = firstKeyAfter(layer.keys, time);
  // Sheet and blend come from the earlier key and jump at the next one; only pose and colour are
  // mixed.
  XLayerKeyFrame state = *std::prev(next);
  const float t = progressTowards(*next, state.time, time);
  static_cast<XPose&>(state) = mix(state, *next, t);
  state.color = mix(state.color, next->color, t);
  return state;
}

XPose trackPoseAt(const XTrackData& track, const XSceneRef& reference, int time) {
  if (track.keys.empty()) return reference;
  if (time >= track.keys.back().time) return track.keys.back();

  const auto next = firstKeyAfter(track.keys, time);
  // Before the first key the way starts from the reference's pose at time 0, so `time` must not be
  // negative. With a first key at 400 and no easing, time 100 is a quarter of the way.
  const XKeyFrame start = next == track.keys.begin() ? XKeyFrame{reference} : *std::prev(next);
  return mix(start, *next, progressTowards(*next, start.time, time));
}

int trackSceneTimeAt(const XSceneRef& reference, int scenePlayTime, int time) {
  if (scenePlayTime <= 0) return 0;
  const std::int64_t allowed = std::int64_t{scenePlayTime} * std::max(reference.repeatLimit, 1);
  const auto end = std::min<std::int64_t>(reference.playLength != 0 ? reference.playLength : scenePlayTime, allowed);
  if (time < end) return time % scenePlayTime;
  // A scene of 400 with length 1000 and repeat limit 3 ends at 1000 and holds at 200. With length
  // 800 the rest is 0, and the scene's end, 400, is held instead of its start.
  const auto rest = static_cast<int>(end % scenePlayTime);
  return rest == 0 ? scenePlayTime : rest;
}

}  // namespace quenza
