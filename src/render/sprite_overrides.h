// What one sprite changes about the layers and tracks of a file that all sprites share.
#pragma once

#include <map>
#include <optional>
#include <utility>

#include "render/math.h"

namespace quenza {

struct XOverrideLayerInfo {
  bool hidden = false;
  std::optional<int> sheet;  // drawn in place of the key frames' sheets
};

struct XOverrideTrackInfo {
  bool hidden = false;
  std::optional<int> scene;       // played in place of the track's own
  std::optional<VxColorB> color;  // tints the track
};

class XOverrides {
 public:
  // Made on first use; the reference stays valid.
  XOverrideLayerInfo& layer(int scene, int layer) { return layers_[{scene, layer}]; }
  XOverrideTrackInfo& track(int multiScene, int track) { return tracks_[{multiScene, track}]; }

  // The neutral record when nothing was changed.
  XOverrideLayerInfo layerInfo(int scene, int layer) const { return lookUp(layers_, {scene, layer}); }
  XOverrideTrackInfo trackInfo(int multiScene, int track) const { return lookUp(tracks_, {multiScene, track}); }

 private:
  using Key = std::pair<int, int>;

  template <class Info>
  static Info lookUp(const std::map<Key, Info>& table, Key key) {
    const auto found = table.find(key);
    return found == table.end() ? Info{} : found->second;
  }

  std::map<Key, XOverrideLayerInfo> layers_;
  std::map<Key, XOverrideTrackInfo> tracks_;
};

}  // namespace quenza
