/*
 * Writes a small sprite file as JSON text for a test to load. The track helpers return one JSON
 * object apiece; writeLayout joins them into the multi-scene "main" and puts that behind the fixed
 * artwork. It then saves the page picture beside the file and clears the sprite cache, so it must
 * run before the test loads the sprite.
 */
#include "tests/support/layout_stage.h"

#include <fmt/format.h>

#include <filesystem>

#include "base/files.h"
#include "render/vx_sprite.h"

namespace quenza {
namespace {

// The members of an object without its outer braces, which writeLayout adds. The first five scenes
// stand in the order of TestScene, because sceneTrack writes the enum's value as the index:
// kGlowing is 3. An offset of minus half the size centres a sheet.
constexpr auto kArtwork = R"("version": 1, "density": 1, "pages": ["white.png"],
  "sheets": [{"page": 0, "rect": [2, 2, 4, 4], "offset": [-100, -50], "size": [200, 100]},
             {"page": 0, "rect": [2, 2, 4, 4], "offset": [-30, -20], "size": [60, 40]},
             {"page": 0, "rect": [2, 2, 4, 4], "offset": [0, 0], "size": [10, 20]}],
  "scenes": [
    {"name": "panel", "time": 200, "layers": [{"keys": [{"sheet": 0}]}]},
    {"name": "plain", "time": 200, "layers": [{"keys": [{"sheet": 1, "color": [255, 0, 0, 255]}]}]},
    {"name": "ok", "time": 200, "layers": [{"keys": [{"sheet": 1, "color": [255, 0, 0, 255]}]}]},
    {"name": "glowing", "time": 200,
     "layers": [{"keys": [{"sheet": 0}]}, {"name": "<bound>", "box": [-10, -10, 20, 20]}]},
    {"name": "glyph", "time": 200, "layers": [{"name": "7", "keys": [{"sheet": 2, "color": [255, 0, 0, 255]}]}]},
    {"name": "ok_s", "time": 200, "layers": [{"keys": [{"sheet": 1, "color": [0, 255, 0, 255]}]}]},
    {"name": "ok_d", "time": 200, "layers": [{"keys": [{"sheet": 1, "color": [0, 0, 255, 255]}]}]}])";

}  // namespace

std::string LayoutStage::sceneTrack(std::string_view name, TestScene scene, Vec2 position, std::string_view more) {
  return fmt::format(R"({{"name": "{}", "scene": {{"index": {}, "position": [{}, {}]}}{}}})", name,
                     static_cast<int>(scene), position.x, position.y, more);
}

// The rect goes out as left, top, right, bottom with y upwards: x from 10 to 40 and y from 20 to
// 60 give [10, 60, 40, 20]. The text is not escaped.
std::string LayoutStage::scriptTrack(std::string_view name, std::string_view text, const Rect& rect) {
  return fmt::format(R"({{"name": "{}", "script": {{"text": "{}", "rect": [{}, {}, {}, {}]}}}})", name, text,
                     rect.minX(), rect.maxY(), rect.maxX(), rect.minY());
}

void LayoutStage::writeLayout(const std::vector<std::string>& tracks, const std::string& file) {
  const std::filesystem::path path = home.path() + file;
  const auto json = fmt::format(R"({{{}, "multiScenes": [{{"name": "main", "time": 400, "tracks": [{}]}}]}})", kArtwork,
                                fmt::join(tracks, ","));
  // A failed ASSERT leaves this function only; the calling test goes on.
  ASSERT_TRUE(writeFileAtomically(path, json));
  ASSERT_TRUE(Image(8, 8, {}).savePng(path.parent_path() / "white.png"));
  VxFileUtils::SetDownloadedCachePath(home.path());
  // Otherwise a second layout under the same name could be answered with the first.
  VxSprite::PurgeCache();
}

}  // namespace quenza
