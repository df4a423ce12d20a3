// Draws a contact sheet of a sprite file:  build/gallery shop 'pop_*' --time 0,200
#include <fmt/format.h>

#include <CLI/CLI.hpp>
#include <cstdio>
#include <filesystem>

#include "base/files.h"
#include "render/offscreen_context.h"
#include "render/vx_sprite.h"
#include "state/string_table.h"
#include "tools/gallery/contact_sheet.h"

namespace quenza::gallery {
namespace {

namespace fs = std::filesystem;

// The parser fills this through references, so an option that is not given keeps the default of
// its member.
struct Options {
  std::string file;
  std::string output;
  Selection selection;
  SheetStyle style;
};

void declareOptions(CLI::App& app, Options& options) {
  app.add_option("file", options.file, "A .vxspr file: its path, or its name under spr/")->required();
  app.add_option("pattern", options.selection.pattern, "Only the names that match, such as 'pop_*', or one number");
  app.add_option("-o,--output", options.output,
                 "The PNG file to write (default: shots/gallery/NAME.png by the program)");
  // '0,200' becomes two times, so each matching multi-scene or scene appears twice.
  app.add_option("-t,--time", options.selection.times, "Moments to show, in ms")->delimiter(',');
  app.add_flag("-s,--scenes", options.selection.scenes, "Show scenes in place of multi-scenes");
  app.add_flag("--sheets", options.selection.sheets, "Show sheets in place of multi-scenes");
  app.add_flag("-b,--boxes", options.selection.boxes, "Outline the rectangles of texts, layers and other scripts");
  app.add_option("--scale", options.style.scale, "Pixels to the point")->check(CLI::Range(0.1, 8.0));
  app.add_option_function<std::string>(
      "--background",
      [&options](const std::string& hex) {
        options.style.background = VxColorB::rgb(std::strtoul(hex.c_str(), nullptr, 16));
      },
      "As RRGGBB");
}

// An existing path wins. Otherwise 'shop' becomes 'shop.vxspr' and, unless VxFileUtils finds that,
// 'spr/shop.vxspr'. The last guess is not tested here; run reports it when loading fails.
std::string locate(const std::string& file) {
  if (fs::is_regular_file(file)) return fs::absolute(file);
  const std::string name = file.ends_with(".vxspr") ? file : file + ".vxspr";
  return VxFileUtils::IsFileExist(name) ? name : "spr/" + name;
}

std::string outputOf(const Options& options) {
  if (!options.output.empty()) return options.output;
  const fs::path folder = programFolder() + "shots/gallery";
  fs::create_directories(folder);
  // Just the file's name counts: 'spr/shop.vxspr' and 'shop' both give 'shop.png', so a later run
  // replaces the picture.
  return folder / fs::path(options.file).filename().replace_extension(".png");
}

// Many files hold scenes only, so those are shown when no multi-scene matches.
std::vector<Exhibit> choose(const VxXSprAni& animation, Selection selection) {
  // Multi-scenes are the choice when neither flag is set; --scenes and --sheets together show both
  // kinds.
  selection.multiScenes = !selection.scenes && !selection.sheets;
  const std::vector<Exhibit> exhibits = collectExhibits(animation, selection);
  // Affects the second search alone. multiScenes stays true there, which adds nothing because the
  // first search found none.
  selection.scenes = true;
  return exhibits.empty() && selection.multiScenes ? collectExhibits(animation, selection) : exhibits;
}

int fail(const std::string& reason) {
  std::fprintf(stderr, "gallery: %s\n", reason.c_str());
  return EXIT_FAILURE;
}

int run(const Options& options) {
  // Comes first, since drawing the sheet needs a GL context.
  const OffscreenContext context(1, 1);
  if (!context) return fail("cannot draw without OpenGL ES 1.1");
  // Layout texts are looked up in this table, so it is loaded before anything is drawn.
  cStringTable::sharedClass()->load();
  const auto sprite = VxSprite::Sprite(locate(options.file));
  if (!sprite) return fail("cannot load " + options.file);
  // The exhibits refer to the sprite's animation, so `sprite` has to last until the picture is
  // made.
  const std::vector<Exhibit> exhibits = choose(sprite->GetXSprAni(), options.selection);
  if (exhibits.empty()) return fail("nothing matches " + options.selection.pattern);

  const auto picture = drawContactSheet(exhibits, options.style);
  if (!picture) return fail("cannot draw the sheet; choose fewer names or a smaller scale");
  const std::string output = outputOf(options);
  if (!picture->savePng(output)) return fail("cannot write " + output);
  fmt::print("{}\n", output);
  return EXIT_SUCCESS;
}

}  // namespace
}  // namespace quenza::gallery

// The try covers the whole function, so a standard exception, such as one from create_directories,
// ends in a message and a failure status.
int main(int argc, char** argv) try {
  CLI::App app{"Draws a contact sheet of a sprite file."};
  quenza::gallery::Options options;
  quenza::gallery::declareOptions(app, options);
  // Returns from main by itself for --help and for bad arguments.
  CLI11_PARSE(app, argc, argv);
  return quenza::gallery::run(options);
} catch (const std::exception& error) {
  return quenza::gallery::fail(error.what());
}
