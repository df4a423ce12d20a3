// Where layers and tracks stand at a given time. Drawing and measuring both build on this.
#pragma once

#include <optional>

#include "render/sprite_data.h"

namespace quenza {

// The time within a play of the given length.
int timeInPlay(unsigned time, int playTime, bool loop);

// Empty before the layer's first key.
std::optional<XLayerKeyFrame> layerAt(const XLayerData& layer, int time);

// `time` counts from the track's delay.
XPose trackPoseAt(const XTrackData& track, const XSceneRef& reference, int time);
int trackSceneTimeAt(const XSceneRef& reference, int scenePlayTime, int time);

}  // namespace quenza
