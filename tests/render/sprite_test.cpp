/*
 * Builds one sprite document and its page image in a temporary folder, loads it through VxSprite,
 * and checks what comes out: bounding boxes and event lists by time, and painted pixels on a
 * canvas. The fixture writes the page and the document before the test body runs, so the tests
 * share the data in kFile and address its sheets, scenes and multi-scenes by index or name. A
 * change to a number in kFile therefore moves expected values in several tests.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "base/files.h"
#include "render/sprite_overrides.h"
#include "render/vx_sprite.h"
#include "tests/support/canvas.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folder.h"

namespace quenza {
namespace {

// The page is white, with a blue top row of four pixels.
constexpr std::string_view kFile = R"({"version": 1, "density": 2, "pages": ["page.png"],
  "sheets": [{"rect": [4, 8, 4, 4], "size": [10, 10]}, null,
             {"rect": [4, 8, 4, 4], "size": [10, 10], "color": [0, 255, 0, 255]},
             {"rect": [0, 0, 16, 16], "size": [80, 80], "slice": [6, 6, 6, 6]}],
  "scenes": [
    {"name": "slide", "time": 100, "layers": [{"keys": [{"sheet": 0}, {"time": 100, "sheet": 0, "position": [40, 0]}]}]},
    null,
    {"name": "still", "layers": [{"keys": [{"sheet": 0}]}]},
    {"name": "boxed", "layers": [{"keys": [{"sheet": 0}]}, {"name": "<bound>", "box": [1, 2, 3, 4]}]}],
  "multiScenes": [
    {"name": "twice", "time": 1000, "tracks": [{"delay": 100, "scene": {"index": 0, "length": 900, "repeat": 2}}]},
    {"name": "eased", "time": 300, "tracks": [{"scene": {"index": 2},
      "keys": [{"time": 300, "position": [0, 100], "ease": 60}]}]},
    {"name": "row", "tracks": [{"clip": [0, 5, 100, 0]}, {"scene": {"index": 2}}, {"clip": [0, 0, 0, 0]},
      {"scene": {"index": 2, "position": [20, 0]}}]},
    {"name": "events", "time": 100, "tracks": [{"sound": "start.wav"}, {"delay": 60, "sound": "late.wav"},
      {"name": "mark", "delay": 30, "script": {"text": "hi", "rect": [9, 1, 2, 8], "style": {"align": "r"}}}]}]})";

class SpriteTest : public testing::Test {
 protected:
  // The page has to be on disk before the document is loaded, because a document whose page cannot
  // be found does not load.
  SpriteTest() {
    Image page(16, 16, kWhitePixel);
    // Sixteen pixels a row times four rows, so rows 0 to 3 of the page are blue. Sheets 0 and 2
    // start at row 8 and so take white pixels only, which lets a tint show as its exact colour.
    std::ranges::fill(page.pixels().first(16 * 4), kBluePixel);
    page.savePng(folder.path() + "page.png");
    sprite = load("good.vxspr", kFile);
  }

  // The temporary stream is closed at the end of its statement, so the text is on disk before the
  // sprite is read. The result is null when the file is refused.
  std::shared_ptr<VxSprite> load(const std::string& name, std::string_view text) {
    std::ofstream(folder.path() + name) << text;
    return VxSprite::Sprite(folder.path() + name);
  }
  VxXSprAni& animation() { return sprite->GetXSprAni(); }
  // A moment at which nothing shows has no area; it becomes an empty Rect here, so it can be
  // compared like the others.
  Rect boundsAt(std::string_view name, unsigned time) {
    return animation().GetMSceneBoundingArea(animation().GetMScene(name), time).value_or(Rect{});
  }

  TempFolder folder;
  // Declared after the folder, so this reference is dropped before the folder goes away.
  std::shared_ptr<VxSprite> sprite;
};

TEST_F(SpriteTest, ScenesInterpolateLoopAndHold) {
  // The layer moves from 0 to 40 in 100 units of time: at 25 it is at 40 * 25 / 100 = 10. Time 150
  // wraps to 50 when looping, which gives 20, and otherwise holds the last key at 40.
  EXPECT_EQ(animation().GetSceneBoundingArea(0, 25), Rect(10, 0, 10, 10));
  EXPECT_EQ(animation().GetSceneBoundingArea(0, 150, true), Rect(20, 0, 10, 10));
  EXPECT_EQ(animation().GetSceneBoundingArea(0, 150, false), Rect(40, 0, 10, 10));
  // The box of the "<bound>" layer takes the place of the 10 by 10 area of the sheet.
  EXPECT_EQ(animation().GetSceneBoundingArea(animation().GetScene("boxed")), Rect(1, 2, 3, 4));
}

TEST_F(SpriteTest, TracksWaitRepeatAndEase) {
  // The track starts at 100. Time 250 is 150 into it, half way through the second lap, so 20; time
  // 350 is past both laps, so the scene rests at 40 until its length of 900 runs out.
  EXPECT_EQ(boundsAt("twice", 99), Rect());
  EXPECT_EQ(boundsAt("twice", 250).minX(), 20);
  EXPECT_EQ(boundsAt("twice", 350).minX(), 40);
  // Without easing, the position at 100 of 300 would be 33.3.
  EXPECT_NEAR(boundsAt("eased", 100).minY(), 50, 0.01);
}

TEST_F(SpriteTest, EventsFireOnceInEachLap) {
  const int events = animation().GetMScene("events");
  // Joins the file names, so a missing, repeated or misplaced sound changes the text.
  const auto sounds = [&](unsigned from, unsigned to, bool loop) {
    std::string files;
    for (const auto& sound : animation().QueryMSceneSound(events, from, to, loop)) files += sound.file;
    return files;
  };
  // The range takes in its start but not its end: the sound at 60 belongs to the query that starts
  // there. Adjoining queries thus neither skip an event nor fire it twice.
  EXPECT_EQ(sounds(0, 60, false), "start.wav");
  EXPECT_EQ(sounds(60, 500, false), "late.wav");
  // Time 100 is the start of the next lap, so "start.wav" waits for the query from 100. Likewise
  // 250 to 270 is 50 to 70 of the third lap and meets the sound at 60.
  EXPECT_EQ(sounds(90, 100, true), "");
  EXPECT_EQ(sounds(100, 110, true), "start.wav");
  EXPECT_EQ(sounds(250, 270, true), "late.wav");

  const auto mark = animation().GetScriptInfo(events, "mark");
  ASSERT_TRUE(mark);
  // The four numbers are two corners, (9, 1) and (2, 8). They are not put in order, so the width
  // is 2 - 9 = -7 and the height 1 - 8 = -7.
  EXPECT_EQ(mark->rect.toRect(), Rect(9, 8, -7, -7));
  EXPECT_EQ(mark->style.align, 'r');
  EXPECT_EQ(animation().QueryMSceneScript(events, 20, 40, false).size(), 1u);
}

TEST_F(SpriteTest, ClipsScopesAndOverridesShapeWhatIsDrawn) {
  Canvas canvas({100, 100});
  XOverrides overrides;
  // The overrides are passed by address, so edits between two calls show in the next paint.
  const auto paint = [&](XTrackScope scope) {
    canvas.paint(
        [&] { animation().DrawMultiScene(animation().GetMScene("row"), {.overrides = &overrides, .scope = scope}); });
  };
  paint({});
  // The first clip cuts the sheet of track 1 to a height of 5, and the all-zero clip ends it, so
  // the sheet at x 20 has its full height of 10.
  EXPECT_EQ(canvas.inkBox(), Rect(0, 0, 30, 10));
  paint({1, 1});
  // A clip set by a track before the scope still cuts what is drawn within it.
  EXPECT_EQ(canvas.inkBox(), Rect(0, 0, 10, 5));

  // In track() the 2 is the multi-scene "row"; in layer() below it is the scene "still".
  overrides.track(2, 1).hidden = true;
  overrides.track(2, 3).color = kRedPixel;
  // The paint that follows has to give the right pixels although the context was lost.
  canvas.loseContext();
  paint({});
  EXPECT_EQ(canvas.inkBox(), Rect(20, 0, 10, 10));
  EXPECT_EQ(canvas.at(25, 5), kRedPixel);

  overrides.track(2, 3).color.reset();
  // Sheet 2 has the same white area as sheet 0 but a green colour of its own, which shows once the
  // red override is gone.
  overrides.layer(2, 0).sheet = 2;
  paint({});
  EXPECT_EQ(canvas.at(25, 5), kGreenPixel);
}

TEST_F(SpriteTest, SlicedBordersKeepTheirSize) {
  Canvas canvas({100, 100});
  canvas.paint([&] { sprite->GetSheetBySprNo(3)->RenderSheet({}); });
  EXPECT_EQ(canvas.inkBox(), Rect(0, 0, 80, 80));
  // The blue band is 4 page pixels high, 2 units at density 2, and lies at the top: 80 - 2 = 78
  // with y upwards. Plain stretching would make it 80 * 4 / 16 = 20 high.
  EXPECT_EQ(canvas.boxOf(kBluePixel), Rect(0, 78, 80, 2));
}

TEST_F(SpriteTest, MissingNumbersDrawNothingAndHaveNoLength) {
  Canvas canvas({20, 20});
  // Below the range, a null entry in both the sheets and the scenes, and past the end.
  for (const int number : {-1, 1, 99}) {
    EXPECT_FALSE(sprite->GetSheetBySprNo(number));
    EXPECT_EQ(animation().GetScenePlayTime(number), 0);
    EXPECT_FALSE(animation().GetSceneBoundingArea(number));
    canvas.paint([&] { animation().DrawScene(number, {}); });
    EXPECT_TRUE(canvas.inkBox().empty());
  }
}

TEST_F(SpriteTest, FilesAreSharedUntilTheSearchPathsChange) {
  EXPECT_EQ(VxSprite::Sprite(sprite->GetFileName()), sprite);
  VxFileUtils::ClearSearchPath();
  // The fixture still holds the old sprite, so a newly loaded one cannot happen to have the same
  // address.
  EXPECT_NE(VxSprite::Sprite(sprite->GetFileName()), sprite);
}

TEST_F(SpriteTest, MalformedFilesFailWithOneLineThatNamesThem) {
  const std::string_view texts[] = {
      kFile.substr(0, 200),
      R"({"version": 2})",
      R"({"version": 1, "pages": ["absent.png"]})",
      R"({"version": 1, "pages": ["./page.png"]})",
      R"({"version": 1, "sheets": [{"page": 0}]})",
      R"({"version": 1, "scenes": [{"time": "long"}]})",
      R"({"version": 1, "scenes": [{"time": 1e30}]})",
      R"({"version": 1, "scenes": [{"layers": [{"keys": [{"time": 5}, {"time": 1}]}]}]})",
  };
  int count = 0;
  for (const std::string_view text : texts) {
    // A fresh name for each text, so that no result for an earlier file can answer for this one.
    const std::string name = "bad" + std::to_string(count++) + ".vxspr";
    const LogCapture log;
    EXPECT_FALSE(load(name, text)) << text;
    // The second attempt must fail as well but add no line: ElementsAre accepts exactly one.
    EXPECT_FALSE(load(name, text));
    EXPECT_THAT(log.lines, testing::ElementsAre(testing::HasSubstr(name)));
  }
}

}  // namespace
}  // namespace quenza
