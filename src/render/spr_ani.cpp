/*
 * Looks up a file's sheets, scenes and multi-scenes and tells which of their events fall into a
 * span of time. Lookups by number end in itemAt() or partAt(), which turn a bad number into null,
 * and the methods built on them pass that on as null, 0 or nothing. Both event queries let
 * firingTracks() choose tracks by payload and time, and differ only in what they copy out.
 */
#include "render/spr_ani.h"

#include <algorithm>
#include <cstdint>
#include <utility>

namespace quenza {
namespace {

template <class Item>
const Item* itemAt(const VxXSprAni::Numbered<Item>& items, int number) {
  // The cast makes a negative number huge, so one comparison covers both ends. A gap gives null as
  // well.
  return static_cast<std::size_t>(number) < items.size() && items[number] ? &*items[number] : nullptr;
}

template <class Item>
const Item* partAt(const std::vector<Item>& parts, int number) {
  return static_cast<std::size_t>(number) < parts.size() ? &parts[number] : nullptr;
}

template <class Item>
int numberOf(const VxXSprAni::Numbered<Item>& items, std::string_view name) {
  // An empty name would otherwise match the first item without one. Of several items with the same
  // name, the lowest number wins.
  if (name.empty()) return -1;
  const auto found = std::ranges::find_if(items, [&](const auto& item) { return item && item->name == name; });
  return found == items.end() ? -1 : static_cast<int>(found - items.begin());
}

// An event that several laps of the interval pass still fires once.
bool fires(int delay, int playTime, std::int64_t from, std::int64_t to, bool loop) {
  // An event not yet passed at `from` needs no laps, and a play time of 0 could not be divided by.
  // The times are signed and 64 bits wide, so the subtraction below cannot wrap.
  if (!loop || playTime == 0 || from <= delay) return from <= delay && delay < to;
  // Rounds up to the first lap that brings the event to `from` or later. With delay 300, play time
  // 1000 and the interval [1200, 1400), laps is 1899 / 1000 = 1, and the event fires at 1300.
  const std::int64_t laps = (from - delay + playTime - 1) / playTime;
  return delay + laps * playTime < to;
}

// The numbers of the tracks that hold a `Payload` and fire in the interval.
template <class Payload>
std::vector<int> firingTracks(const XMSceneData* multiScene, unsigned from, unsigned to, bool loop) {
  std::vector<int> numbers;
  // A null multi-scene ends the loop at once and gives no numbers, so the queries below use their
  // pointer only when it is valid.
  for (int i = 0; multiScene && i < std::ssize(multiScene->tracks); ++i) {
    const XTrackData& track = multiScene->tracks[i];
    if (std::holds_alternative<Payload>(track.data) && fires(track.delay, multiScene->playTime, from, to, loop)) {
      numbers.push_back(i);
    }
  }
  return numbers;
}

// The number must be in range and the track must hold a script; neither is checked here.
XQUERYMSCENE_SCRIPT describeScript(const XMSceneData& multiScene, int number) {
  const XTrackData& track = multiScene.tracks[number];
  const XScript& script = *track.GetDataAsScript();
  return {number, track.name, script.text, script.rect, script.style, track.delay};
}

}  // namespace

VxXSprAni::VxXSprAni(Numbered<VxSheet> sheets, Numbered<XSceneData> scenes, Numbered<XMSceneData> multiScenes)
    : sheets_(std::move(sheets)), scenes_(std::move(scenes)), multiScenes_(std::move(multiScenes)) {}

const VxSheet* VxXSprAni::GetSheetPt(int sheet) const { return itemAt(sheets_, sheet); }

int VxXSprAni::GetScene(std::string_view name) const { return numberOf(scenes_, name); }

const XSceneData* VxXSprAni::GetScenePt(int scene) const { return itemAt(scenes_, scene); }

const XLayerData* VxXSprAni::GetLayerPt(int scene, int layer) const {
  const XSceneData* data = GetScenePt(scene);
  return data ? partAt(data->layers, layer) : nullptr;
}

int VxXSprAni::GetScenePlayTime(int scene) const {
  const XSceneData* data = GetScenePt(scene);
  return data ? data->playTime : 0;
}

int VxXSprAni::GetMScene(std::string_view name) const { return numberOf(multiScenes_, name); }

const XMSceneData* VxXSprAni::GetMScenePt(int multiScene) const { return itemAt(multiScenes_, multiScene); }

int VxXSprAni::GetTotTrack(int multiScene) const {
  const XMSceneData* data = GetMScenePt(multiScene);
  return data ? static_cast<int>(data->tracks.size()) : 0;
}

XTrackData* VxXSprAni::GetTrackPt(int multiScene, int track) {
  // Casting const away is sound because this overload is called only on an object that is not
  // const.
  return const_cast<XTrackData*>(std::as_const(*this).GetTrackPt(multiScene, track));
}

const XTrackData* VxXSprAni::GetTrackPt(int multiScene, int track) const {
  const XMSceneData* data = GetMScenePt(multiScene);
  return data ? partAt(data->tracks, track) : nullptr;
}

int VxXSprAni::GetMScenePlayTime(int multiScene) const {
  const XMSceneData* data = GetMScenePt(multiScene);
  return data ? data->playTime : 0;
}

std::optional<XQUERYMSCENE_SCRIPT> VxXSprAni::GetScriptInfo(int multiScene, std::string_view name) const {
  const XMSceneData* data = GetMScenePt(multiScene);
  // GetTotTrack() gives 0 for a missing multi-scene, so `data` is not used when null. A track of
  // the right name but without a script is passed over.
  for (int i = 0; i < GetTotTrack(multiScene); ++i) {
    if (data->tracks[i].name == name && data->tracks[i].GetDataAsScript()) return describeScript(*data, i);
  }
  return std::nullopt;
}

// As `to` is left out, calls whose intervals follow on from each other neither miss nor repeat an
// event.
std::vector<XQUERYMSCENE_SOUND> VxXSprAni::QueryMSceneSound(int multiScene, unsigned from, unsigned to,
                                                            bool loop) const {
  const XMSceneData* data = GetMScenePt(multiScene);
  std::vector<XQUERYMSCENE_SOUND> sounds;
  for (const int track : firingTracks<XSound>(data, from, to, loop)) {
    sounds.push_back({track, data->tracks[track].GetDataAsSound()->file});
  }
  return sounds;
}

std::vector<XQUERYMSCENE_SCRIPT> VxXSprAni::QueryMSceneScript(int multiScene, unsigned from, unsigned to,
                                                              bool loop) const {
  const XMSceneData* data = GetMScenePt(multiScene);
  std::vector<XQUERYMSCENE_SCRIPT> scripts;
  for (const int track : firingTracks<XScript>(data, from, to, loop)) scripts.push_back(describeScript(*data, track));
  return scripts;
}

std::vector<std::string> VxXSprAni::QueryAllSound() const {
  std::vector<std::string> files;
  for (const auto& multiScene : multiScenes_) {
    if (!multiScene) continue;
    for (const XTrackData& track : multiScene->tracks) {
      if (const XSound* sound = track.GetDataAsSound()) files.push_back(sound->file);
    }
  }
  return files;
}

}  // namespace quenza
