// The animations of a ".vxspr" file: finds, measures and draws its scenes and multi-scenes. It keeps no clock.
// A number or name that the file lacks is harmless: it gives null, -1 or nothing, has length 0 and draws nothing.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "render/sprite_data.h"

namespace quenza {

class XOverrides;

// A range of tracks; -1 leaves that side open.
struct XTrackScope {
  int first = -1;
  int last = -1;

  bool contains(int track) const { return track >= first && (last < 0 || track <= last); }
};

// Offered before each track of a multi-scene is drawn. Setting `scene` to -1 leaves the track out.
struct XDRAWINGSCENEDESC {
  int track = -1;
  int scene = -1;
};

// Offered before each picture of a scene is drawn, also within a multi-scene. Setting `sheet` to -1 leaves it out.
struct XDRAWINGCELLDESC {
  int scene = -1;
  int layer = -1;
  int sheet = -1;
};

struct XDrawParams {
  Mat3 transform{};  // applied before the renderer's own
  unsigned time = 0;
  bool loop = false;  // without it, times past the end show the last frame
  VxColorB color{};
  VxSheetEffect effect{};
  const XOverrides* overrides = nullptr;
  XTrackScope scope{};
  std::function<void(XDRAWINGSCENEDESC&)> onDrawingScene{};
  std::function<void(XDRAWINGCELLDESC&)> onDrawingCell{};
};

struct XQUERYMSCENE_SOUND {
  int track = -1;
  std::string file;
};

struct XQUERYMSCENE_SCRIPT {
  int track = -1;
  std::string name;
  std::string text;
  XRect rect;
  XTextStyle style;
  int delay = 0;
};

class VxXSprAni {
 public:
  // Numbers may have gaps.
  template <class Item>
  using Numbered = std::vector<std::optional<Item>>;

  VxXSprAni(Numbered<VxSheet> sheets, Numbered<XSceneData> scenes, Numbered<XMSceneData> multiScenes);

  int GetTotSheet() const { return static_cast<int>(sheets_.size()); }
  const VxSheet* GetSheetPt(int sheet) const;

  int GetTotScene() const { return static_cast<int>(scenes_.size()); }
  int GetScene(std::string_view name) const;
  const XSceneData* GetScenePt(int scene) const;
  const XLayerData* GetLayerPt(int scene, int layer) const;
  int GetScenePlayTime(int scene) const;

  int GetTotMScene() const { return static_cast<int>(multiScenes_.size()); }
  int GetMScene(std::string_view name) const;
  const XMSceneData* GetMScenePt(int multiScene) const;
  int GetTotTrack(int multiScene) const;
  // A change to a track shows in every sprite of the file.
  XTrackData* GetTrackPt(int multiScene, int track);
  const XTrackData* GetTrackPt(int multiScene, int track) const;
  int GetMScenePlayTime(int multiScene) const;

  std::optional<Rect> GetSceneBoundingArea(int scene, unsigned time = 0, bool loop = false) const;
  std::optional<Rect> GetMSceneBoundingArea(int multiScene, unsigned time = 0, bool loop = false) const;

  // The script track of that name.
  std::optional<XQUERYMSCENE_SCRIPT> GetScriptInfo(int multiScene, std::string_view name) const;
  // The events whose time lies in [from, to), in track order. With `loop` they recur on every lap.
  std::vector<XQUERYMSCENE_SOUND> QueryMSceneSound(int multiScene, unsigned from, unsigned to, bool loop) const;
  std::vector<XQUERYMSCENE_SCRIPT> QueryMSceneScript(int multiScene, unsigned from, unsigned to, bool loop) const;
  // The file of every sound track, repeats included.
  std::vector<std::string> QueryAllSound() const;

  void DrawScene(int scene, const XDrawParams& params) const;
  void DrawMultiScene(int multiScene, const XDrawParams& params) const;

 private:
  Numbered<VxSheet> sheets_;
  Numbered<XSceneData> scenes_;
  Numbered<XMSceneData> multiScenes_;
};

}  // namespace quenza
