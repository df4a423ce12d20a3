/*
 * Measures the rectangle that a scene or multi-scene covers at a given time, without drawing. A
 * scene unites the bounds of its layers; a multi-scene unites the areas of the scenes its tracks
 * play, carried through the tracks' poses and cut to the current clip. A layer or script marked
 * with XLayerData::kBoundName overrules the union. An empty result means that nothing could be
 * measured, which differs from a Rect without size.
 */
#include "render/spr_ani.h"
#include "render/sprite_timeline.h"

namespace quenza {
namespace {

void include(std::optional<Rect>& total, const std::optional<Rect>& part) {
  if (part) total = total ? total->united(*part) : *part;
}

std::optional<Rect> layerBounds(const VxXSprAni& animation, const XLayerData& layer, int time) {
  if (layer.box) return layer.box;
  const auto state = layerAt(layer, time);
  const VxSheet* sheet = state ? animation.GetSheetPt(state->sheet) : nullptr;
  if (!sheet) return std::nullopt;
  return state->transform().applyToRect(sheet->bounds());
}

std::optional<Rect> trackBounds(const VxXSprAni& animation, const XTrackData& track, int time) {
  const XSceneRef* reference = track.GetDataAsScene();
  const int ownTime = time - track.delay;
  if (!reference || ownTime < 0) return std::nullopt;
  const int sceneTime = trackSceneTimeAt(*reference, animation.GetScenePlayTime(reference->scene), ownTime);
  const auto bounds = animation.GetSceneBoundingArea(reference->scene, sceneTime);
  if (!bounds) return std::nullopt;
  return trackPoseAt(track, *reference, ownTime).transform().applyToRect(*bounds);
}

std::optional<Rect> declaredBounds(const XMSceneData& multiScene) {
  for (const XTrackData& track : multiScene.tracks) {
    const XScript* script = track.GetDataAsScript();
    // The mark may stand in the track's name or in the script's text. The first match wins, even
    // on a hidden track.
    if (script && (track.name == XLayerData::kBoundName || script->text == XLayerData::kBoundName)) {
      return script->rect.toRect();
    }
  }
  return std::nullopt;
}

}  // namespace

std::optional<Rect> VxXSprAni::GetSceneBoundingArea(int scene, unsigned time, bool loop) const {
  const XSceneData* data = GetScenePt(scene);
  if (!data) return std::nullopt;
  const int now = timeInPlay(time, data->playTime, loop);
  std::optional<Rect> total;
  for (const XLayerData& layer : data->layers) {
    // Returns at once and drops what was united so far, even when this layer has no bounds at this
    // time.
    if (layer.name == XLayerData::kBoundName) return layerBounds(*this, layer, now);
    include(total, layerBounds(*this, layer, now));
  }
  return total;
}

std::optional<Rect> VxXSprAni::GetMSceneBoundingArea(int multiScene, unsigned time, bool loop) const {
  const XMSceneData* data = GetMScenePt(multiScene);
  if (!data) return std::nullopt;
  if (const auto declared = declaredBounds(*data)) return declared;

  const int now = timeInPlay(time, data->playTime, loop);
  std::optional<Rect> total;
  Rect clip;
  for (const XTrackData& track : data->tracks) {
    if (track.hidden) continue;
    // A clip applies to the tracks after it, until the next visible clip track replaces it or,
    // with an empty box, lifts it. The clip track itself holds no scene, so trackBounds gives
    // nothing for it.
    if (const XClipBox* box = track.GetDataAsClipbox()) clip = box->rect.toRect();
    const auto bounds = trackBounds(*this, track, now);
    if (!bounds) continue;
    if (clip.empty()) {
      include(total, bounds);
    } else if (clip.intersects(*bounds)) {
      include(total, clip.intersected(*bounds));
    }
  }
  return total;
}

}  // namespace quenza
