/*
 * Draws scenes and multi-scenes as they stand at one moment. DrawMultiScene walks its tracks in
 * order, sets clips and hands the rest to drawTrack, which calls DrawScene with the track's pose,
 * colour and time worked in; DrawScene then draws layer by layer through VxSheet::RenderSheet.
 * Overrides are looked up by scene and layer number, or by multi-scene and track number, so two
 * tracks that play one scene share its layer changes.
 */
#include <algorithm>

#include "render/spr_ani.h"
#include "render/sprite_overrides.h"
#include "render/sprite_timeline.h"

namespace quenza {
namespace {

VxColorB faded(VxColorB color, float opacity) {
  // The clamp keeps the product within a byte before the cast, which drops the fraction: alpha 255
  // at opacity 0.5 becomes 127.
  return color.withAlpha(static_cast<std::uint8_t>(color.a * std::clamp(opacity, 0.0f, 1.0f)));
}

void drawLayer(const VxXSprAni& animation, const XLayerData& layer, XDRAWINGCELLDESC cell,
               const XOverrideLayerInfo& changes, int time, const XDrawParams& params) {
  if (changes.hidden || layer.name == XLayerData::kBoundName) return;
  const auto state = layerAt(layer, time);
  if (!state) return;
  cell.sheet = changes.sheet.value_or(state->sheet);
  if (params.onDrawingCell) params.onDrawingCell(cell);
  // Looked up from the cell only after the callback, so a callback that can edit the record
  // decides the sheet.
  const VxSheet* sheet = animation.GetSheetPt(cell.sheet);
  if (!sheet) return;
  const Blend blend = params.effect.blend == Blend::Normal ? state->blend : params.effect.blend;
  // The left factor applies first: the layer's own pose, then the caller's transform.
  sheet->RenderSheet(state->transform() * params.transform, state->color * params.color,
                     {blend, params.effect.stretch});
}

void drawTrack(const VxXSprAni& animation, const XTrackData& track, int number, const XOverrideTrackInfo& changes,
               int time, const XDrawParams& params) {
  const XSceneRef* reference = track.GetDataAsScene();
  const int ownTime = time - track.delay;
  if (!reference || ownTime < 0) return;

  XDRAWINGSCENEDESC shown{number, changes.scene.value_or(reference->scene)};
  if (params.onDrawingScene) params.onDrawingScene(shown);
  const XPose pose = trackPoseAt(track, *reference, ownTime);
  // A replacement scene keeps the track's pose, delay and repeat limit but runs by its own play
  // time.
  const int sceneTime = trackSceneTimeAt(*reference, animation.GetScenePlayTime(shown.scene), ownTime);
  animation.DrawScene(shown.scene, {.transform = pose.transform() * params.transform,
                                    .time = static_cast<unsigned>(sceneTime),
                                    .color = faded(params.color * changes.color.value_or(VxColorB{}), pose.opacity),
                                    .effect = params.effect,
                                    .overrides = params.overrides,
                                    .onDrawingCell = params.onDrawingCell});
}

}  // namespace

void VxXSprAni::DrawScene(int scene, const XDrawParams& params) const {
  const XSceneData* data = GetScenePt(scene);
  if (!data || params.color.a == 0) return;
  const int now = timeInPlay(params.time, data->playTime, params.loop);
  for (int i = 0; i < std::ssize(data->layers); ++i) {
    const auto changes = params.overrides ? params.overrides->layerInfo(scene, i) : XOverrideLayerInfo{};
    drawLayer(*this, data->layers[i], {scene, i}, changes, now, params);
  }
}

// Clip tracks count outside the scope too: a layout's decoration is drawn in several ranges under one clip.
void VxXSprAni::DrawMultiScene(int multiScene, const XDrawParams& params) const {
  const XMSceneData* data = GetMScenePt(multiScene);
  if (!data || params.color.a == 0) return;
  const int now = timeInPlay(params.time, data->playTime, params.loop);
  std::optional<ScopedClip> clip;
  for (int i = 0; i < std::ssize(data->tracks); ++i) {
    const XTrackData& track = data->tracks[i];
    const XClipBox* box = track.GetDataAsClipbox();
    if (track.hidden || (!box && !params.scope.contains(i))) continue;
    const auto changes = params.overrides ? params.overrides->trackInfo(multiScene, i) : XOverrideTrackInfo{};
    // This skips a clip track too, which leaves the earlier clip in force.
    if (changes.hidden) continue;
    if (box) {
      // Lifts the old clip first, so that an empty box ends clipping. The new one is set while the
      // caller's transform is in force; `space` must end with this block, because drawTrack
      // multiplies that transform in itself.
      clip.reset();
      const ScopedTransform space(params.transform);
      if (const Rect rect = box->rect.toRect(); !rect.empty()) clip.emplace(rect);
    } else {
      drawTrack(*this, track, i, changes, now, params);
    }
  }
}

}  // namespace quenza
