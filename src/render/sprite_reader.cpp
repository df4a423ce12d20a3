/*
 * Parses JSON text into sheets, scenes and multi-scenes and builds a VxXSprAni from them.
 * readSpriteFile goes from pages to sheets to scenes, because sheets refer to pages by index and
 * layer keys are measured against sheets already read. The small readers do not stop at a bad time
 * or page index: they carry on with a substitute, and the document is judged once at the end.
 * Either the whole file is accepted or nothing is returned.
 */
#include "render/sprite_reader.h"

#include <algorithm>

#include "render/json_value.h"

namespace quenza {
namespace {

constexpr int kVersion = 1;

using Pages = std::vector<std::shared_ptr<Texture>>;
using Sheets = VxXSprAni::Numbered<VxSheet>;

template <class Read>
auto readList(JsonValue list, Read read) {
  std::vector<decltype(read(list))> items;
  const std::vector<JsonValue> values = list.items();
  items.reserve(values.size());
  for (const JsonValue item : values) items.push_back(read(item));
  return items;
}

// The result is an optional of what `read` returns. std::invoke lets a member function such as
// &JsonValue::color serve as the reader.
template <class Read>
auto readIfPresent(JsonValue json, Read read) {
  return json ? std::optional(std::invoke(read, json)) : std::nullopt;
}

// An absent entry stays as an empty slot, so that later ones keep the numbers by which they are
// referred to.
template <class Read>
auto readNumbered(JsonValue list, Read read) {
  return readList(list, [&](JsonValue item) { return readIfPresent(item, read); });
}

template <class Read>
auto readKeys(JsonValue list, Read read) {
  auto keys = readList(list, read);
  // The timeline finds keys by binary search and so needs them in order. Equal times pass.
  list.require(std::ranges::is_sorted(keys, {}, &XKeyFrame::time));
  return keys;
}

int readTime(JsonValue json) {
  const int time = json.integer();
  return json.require(time >= 0) ? time : 0;
}

Rect readBox(JsonValue json) {
  const auto [x, y, width, height] = json.four();
  return {x, y, width, height};
}

// The casts drop fractions towards zero: 12.7 becomes 12 and -12.7 becomes -12.
XRect readEdges(JsonValue json) {
  const auto [left, top, right, bottom] = json.four();
  return {static_cast<int>(left), static_cast<int>(top), static_cast<int>(right), static_cast<int>(bottom)};
}

VxSheet readSheet(JsonValue json, const Pages& pages, float density) {
  VxSheet sheet;
  // A negative index becomes a huge one in the cast, so one comparison covers both ends. On
  // failure the sheet keeps a null page.
  const auto page = static_cast<std::size_t>(json["page"].integer());
  if (json.require(page < pages.size())) sheet.page = pages[page];
  sheet.source = readBox(json["rect"]);
  sheet.offset = json["offset"].point();
  const Vec2 size = json["size"].point();
  sheet.size = {size.x, size.y};
  sheet.color = json["color"].color();
  if (const JsonValue slice = json["slice"]) {
    const auto [left, top, right, bottom] = slice.four();
    sheet.slice = {left, top, right, bottom, density};
  }
  return sheet;
}

XPose readPose(JsonValue json) {
  return {json["position"].point(), json["scale"].point({1, 1}), json["rotation"].number(), json["opacity"].number(1)};
}

XKeyFrame readKey(JsonValue json) { return {readPose(json), readTime(json["time"]), json["ease"].integer()}; }

XLayerKeyFrame readLayerKey(JsonValue json, const Sheets& sheets) {
  const Blend blend = json["additive"].flag() ? Blend::Additive : Blend::Normal;
  XLayerKeyFrame key{readKey(json), json["sheet"].integer(-1), json["color"].color(), blend, {}};
  const auto sheet = static_cast<std::size_t>(key.sheet);
  // The cast sends -1 past the end, so a key without a sheet, or with the number of an empty slot,
  // keeps its default bounds and is still accepted. The bounds are stored for
  // XLayerData::GetBoundingRect, which has no sheets at hand.
  if (sheet < sheets.size() && sheets[sheet]) key.bounds = key.transform().applyToRect(sheets[sheet]->bounds());
  return key;
}

XLayerData readLayer(JsonValue json, const Sheets& sheets) {
  return {json["name"].text(), readKeys(json["keys"], [&](JsonValue key) { return readLayerKey(key, sheets); }),
          readIfPresent(json["box"], readBox)};
}

XSceneData readScene(JsonValue json, const Sheets& sheets) {
  return {json["name"].text(), readTime(json["time"]),
          readList(json["layers"], [&](JsonValue layer) { return readLayer(layer, sheets); })};
}

XTextStyle readStyle(JsonValue json) {
  // Only the first character counts, so "left" reads as 'l'.
  const auto letter = [](JsonValue value) { return value.text()[0]; };
  return {readIfPresent(json["size"], [](JsonValue value) { return value.number(); }),
          readIfPresent(json["color"], &JsonValue::color),
          readIfPresent(json["align"], letter),
          readIfPresent(json["valign"], letter),
          readIfPresent(json["outline"], &JsonValue::color),
          json["outlineWidth"].number(XTextStyle::kDefaultOutlineWidth)};
}

// A track holds one payload. If several are present, the order scene, script, sound, clip decides;
// with none of them the variant stays on std::monostate.
decltype(XTrackData::data) readPayload(JsonValue track) {
  if (const JsonValue scene = track["scene"]) {
    return XSceneRef{readPose(scene), scene["index"].integer(-1), scene["repeat"].integer(1),
                     readTime(scene["length"])};
  }
  if (const JsonValue script = track["script"]) {
    return XScript{script["text"].text(), readEdges(script["rect"]), readStyle(script["style"])};
  }
  if (const JsonValue sound = track["sound"]) return XSound{sound.text()};
  if (const JsonValue clip = track["clip"]) return XClipBox{readEdges(clip)};
  return {};
}

XTrackData readTrack(JsonValue json) {
  return {json["name"].text(), readTime(json["delay"]), json["hidden"].flag(), readKeys(json["keys"], readKey),
          readPayload(json)};
}

XMSceneData readMultiScene(JsonValue json) {
  return {json["name"].text(), readTime(json["time"]), readList(json["tracks"], readTrack)};
}

}  // namespace

std::optional<VxXSprAni> readSpriteFile(std::string_view json, const PageLoader& loadPage) {
  JsonDocument document(json);
  const JsonValue root = document.root();
  const float density = root["density"].number(1);
  // Sliced sheets divide their borders by the density, so it must be above zero.
  if (root["version"].integer() != kVersion || density <= 0) return std::nullopt;

  const Pages pages = readList(root["pages"], [&](JsonValue name) { return loadPage(name.text()); });
  Sheets sheets = readNumbered(root["sheets"], [&](JsonValue sheet) { return readSheet(sheet, pages, density); });
  auto scenes = readNumbered(root["scenes"], [&](JsonValue scene) { return readScene(scene, sheets); });
  auto multiScenes = readNumbered(root["multiScenes"], readMultiScene);
  if (document.malformed() || std::ranges::count(pages, nullptr) != 0) return std::nullopt;
  // The sheets can be moved out only now, since readLayerKey needed them while the scenes were
  // read.
  return VxXSprAni(std::move(sheets), std::move(scenes), std::move(multiScenes));
}

}  // namespace quenza
