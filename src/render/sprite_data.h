// The records of a ".vxspr" file (docs/vxspr.md): sheets, scenes made of layers, multi-scenes made of tracks.
// Times are milliseconds, y grows upward and rotations are anticlockwise degrees.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "render/math.h"
#include "render/renderer.h"

namespace quenza {

struct VxSheetEffect {
  Blend blend = Blend::Normal;  // replaces the blending that the artwork asks for, when not Normal
  Vec2 stretch{1, 1};           // the share of the transform's scale that sliced sheets take in their middle only
};

// One still picture.
struct VxSheet {
  // Borders that keep their size while the middle stretches.
  struct Slice {
    float left = 0, top = 0, right = 0, bottom = 0;  // pixels
    float density = 1;                               // pixels to the point
  };

  std::shared_ptr<Texture> page;
  Rect source;  // pixels on the page, from its top left
  Vec2 offset;  // of the lower-left corner from the pivot
  Size size;
  VxColorB color;
  std::optional<Slice> slice;

  Rect bounds() const { return {offset, size}; }
  void RenderSheet(const Mat3& transform, VxColorB tint = {}, VxSheetEffect effect = {}) const;
};

struct XPose {
  Vec2 position;
  Vec2 scale{1, 1};
  float rotation = 0;
  float opacity = 1;

  Mat3 transform() const { return Mat3::MakeTransform(position, toRadians(rotation), scale); }
};

// A pose that is reached at `time`. The ease shapes the way to it from the key before.
struct XKeyFrame : XPose {
  static constexpr int kEaseThreshold = 59;

  int time = 0;
  int ease = 0;

  bool easesOut() const { return ease > kEaseThreshold; }
  bool easesIn() const { return ease < -kEaseThreshold; }
};

struct XLayerKeyFrame : XKeyFrame {
  int sheet = -1;
  VxColorB color;
  Blend blend = Blend::Normal;
  Rect bounds;  // of the posed sheet
};

struct XLayerData {
  // The layer of this name gives its scene's layout box and is never drawn.
  static constexpr std::string_view kBoundName = "<bound>";

  std::string name;
  std::vector<XLayerKeyFrame> keys;
  std::optional<Rect> box;  // stands for the layer's bounds at all times

  // Empty when there is neither a box nor such a key frame.
  Rect GetBoundingRect(int keyFrame) const;
  // The sheet of the first key frame, or -1.
  int firstSheet() const { return keys.empty() ? -1 : keys.front().sheet; }
};

struct XSceneData {
  std::string name;
  int playTime = 0;
  std::vector<XLayerData> layers;

  // -1 when absent.
  int FindLayerIndexByName(std::string_view layerName) const;
};

// Edges as the file gives them. They may be crossed: collision scripts keep polygon corners here.
struct XRect {
  int left = 0, top = 0, right = 0, bottom = 0;

  Rect toRect() const { return {left, bottom, right - left, top - bottom}; }
};

// Plays a scene from this pose, moving on through the track's key frames.
struct XSceneRef : XPose {
  int scene = -1;
  int repeatLimit = 1;
  int playLength = 0;  // 0: the scene's own
};

// The look that a layout gives a text control whose text is not from the string table.
struct XTextStyle {
  static constexpr float kDefaultOutlineWidth = 0.1f;

  std::optional<float> size;
  std::optional<VxColorB> color;
  std::optional<char> align;        // 'l', 'c' or 'r'
  std::optional<char> valign;       // 't', 'c' or 'b'
  std::optional<VxColorB> outline;  // alpha 0 turns outline and shadow off
  float outlineWidth = kDefaultOutlineWidth;
};

struct XScript {
  std::string text;
  XRect rect;
  XTextStyle style;
};

struct XSound {
  std::string file;
};

struct XClipBox {
  XRect rect;
};

struct XTrackData {
  std::string name;
  int delay = 0;
  bool hidden = false;
  std::vector<XKeyFrame> keys;  // their times count from the delay
  std::variant<std::monostate, XSceneRef, XScript, XSound, XClipBox> data;

  // Each is null when the track holds something else.
  XSceneRef* GetDataAsScene() { return std::get_if<XSceneRef>(&data); }
  const XSceneRef* GetDataAsScene() const { return std::get_if<XSceneRef>(&data); }
  const XScript* GetDataAsScript() const { return std::get_if<XScript>(&data); }
  const XSound* GetDataAsSound() const { return std::get_if<XSound>(&data); }
  const XClipBox* GetDataAsClipbox() const { return std::get_if<XClipBox>(&data); }
};

struct XMSceneData {
  std::string name;
  int playTime = 0;
  std::vector<XTrackData> tracks;  // in drawing order

  // -1 when absent.
  int FindTrackIndexByName(std::string_view trackName) const;
};

}  // namespace quenza
