/*
 * Turns the entries of a sprite file that match a selection into exhibits: a caption, bounds and a
 * function that draws the entry at a fixed time. collectExhibits goes through multi-scenes, scenes
 * and sheets in that order, each by number, and numbers without data are skipped. Nothing is drawn
 * at this point; the functions run later and refer to the animation, which must outlive the
 * exhibits.
 */
#include "tools/gallery/exhibit.h"

#include <fmt/format.h>
#include <fnmatch.h>

#include "tools/gallery/layout_text.h"

namespace quenza::gallery {
namespace {

constexpr VxColorB kBoxColor = VxColorB::rgb(0xff00ff);

bool matches(const Selection& selection, const std::string& name, int number) {
  // The number is compared as text: '7' picks entry 7 and also one named '7', but '07' does not
  // pick entry 7.
  return fnmatch(selection.pattern.c_str(), name.c_str(), 0) == 0 || selection.pattern == std::to_string(number);
}

bool isTextTrack(const XTrackData& track) {
  return track.name.starts_with("<text>") || track.name.starts_with("<_text>");
}

// One button or text track is enough to make a multi-scene count as a layout, which decides its
// usual moment.
bool hasControls(const XMSceneData& multiScene) {
  return std::ranges::any_of(
      multiScene.tracks, [](const XTrackData& track) { return track.name.starts_with("<btn>") || isTextTrack(track); });
}

std::vector<unsigned> timesOr(const Selection& selection, int usual) {
  return selection.times.empty() ? std::vector{static_cast<unsigned>(usual)} : selection.times;
}

std::string captionOf(char kind, int number, const std::string& name, unsigned time, int playTime) {
  const std::string title = fmt::format("{}{} {}", kind, number, name);
  // An entry without a duration gets no time; otherwise the caption looks like 'm3 pop_shop ·
  // 100/200 ms'.
  return playTime == 0 ? title : fmt::format("{} · {}/{} ms", title, time, playTime);
}

// Track by track, so that texts take their place in the drawing order.
void drawLayout(const VxXSprAni& animation, int number, unsigned time, bool boxes) {
  for (int i = 0; i < animation.GetTotTrack(number); ++i) {
    animation.DrawMultiScene(number, {.time = time, .scope = {i, i}});
    const XTrackData& track = *animation.GetTrackPt(number, i);
    const XScript* script = track.GetDataAsScript();
    if (script && isTextTrack(track)) drawLayoutText(track.name, *script);
    // Follows the track's own content, so the outline lies over it, yet later tracks may cover the
    // outline.
    if (script && boxes) Renderer::shared().drawOutline(script->rect.toRect(), 1, kBoxColor);
  }
}

Rect layoutBounds(const VxXSprAni& animation, int number, unsigned time) {
  auto bounds = animation.GetMSceneBoundingArea(number, time);
  for (const XTrackData& track : animation.GetMScenePt(number)->tracks) {
    const XScript* script = track.GetDataAsScript();
    // Without other bounds the text's own rectangle starts the union; an empty Rect in its place
    // could stretch the result to the origin.
    if (script && isTextTrack(track)) bounds = bounds.value_or(script->rect.toRect()).united(script->rect.toRect());
  }
  return bounds.value_or(Rect{});
}

void addMultiScene(std::vector<Exhibit>& exhibits, const VxXSprAni& animation, int number, const Selection& selection) {
  const XMSceneData* data = animation.GetMScenePt(number);
  if (!data || !matches(selection, data->name, number)) return;
  // A layout is best seen once it has settled; an effect has faded by then.
  for (const unsigned time : timesOr(selection, hasControls(*data) ? data->playTime : data->playTime / 2)) {
    // With a playTime of 600 and no times given, a layout is shown at 600 and an effect at 300.
    // The closure copies number and time, since both are gone when it runs.
    exhibits.push_back(
        {captionOf('m', number, data->name, time, data->playTime), layoutBounds(animation, number, time),
         [&animation, number, time, boxes = selection.boxes] { drawLayout(animation, number, time, boxes); }});
  }
}

void addScene(std::vector<Exhibit>& exhibits, const VxXSprAni& animation, int number, const Selection& selection) {
  const XSceneData* data = animation.GetScenePt(number);
  if (!data || !matches(selection, data->name, number)) return;
  for (const unsigned time : timesOr(selection, data->playTime / 2)) {
    exhibits.push_back({captionOf('s', number, data->name, time, data->playTime),
                        animation.GetSceneBoundingArea(number, time).value_or(Rect{}),
                        [&animation, number, time] { animation.DrawScene(number, {.time = time}); }});
  }
}

void addSheet(std::vector<Exhibit>& exhibits, const VxXSprAni& animation, int number, const Selection& selection) {
  const VxSheet* sheet = animation.GetSheetPt(number);
  // Sheets are matched with an empty name, so 'pop_*' drops them, while '*' or a number still
  // picks them. The selection's times play no part.
  if (!sheet || !matches(selection, "", number)) return;
  exhibits.push_back({fmt::format("sheet {}", number), sheet->bounds(), [sheet] { sheet->RenderSheet({}); }});
}

}  // namespace

std::vector<Exhibit> collectExhibits(const VxXSprAni& animation, const Selection& selection) {
  std::vector<Exhibit> exhibits;
  for (int i = 0; selection.multiScenes && i < animation.GetTotMScene(); ++i)
    addMultiScene(exhibits, animation, i, selection);
  for (int i = 0; selection.scenes && i < animation.GetTotScene(); ++i) addScene(exhibits, animation, i, selection);
  for (int i = 0; selection.sheets && i < animation.GetTotSheet(); ++i) addSheet(exhibits, animation, i, selection);
  return exhibits;
}

}  // namespace quenza::gallery
