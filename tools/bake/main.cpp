// bake: runs Lua asset sources, which write the game's sprites, tables, sounds and models.
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <span>

#include "interpreter.h"
#include "workspace.h"

// A source runs with just the notes named before it on the command line, so the order of the
// arguments counts.
int main(int argc, char** argv) {
  constexpr int kFirstSource = 4;
  if (argc <= kFirstSource) {
    std::fputs("usage: bake SOURCE_ROOT OUTPUT_ROOT STAMP [EARLIER_STAMP.notes...] SOURCE.lua...\n", stderr);
    return EXIT_FAILURE;
  }
  try {
    quenza::bake::Workspace workspace(argv[1], argv[2]);
    quenza::bake::Interpreter interpreter(workspace);
    for (const std::string_view file : std::span(argv + kFirstSource, argv + argc)) {
      if (file.ends_with(".notes")) {
        workspace.takeNotes(file);
      } else {
        interpreter.run(file);
      }
    }
    // Comes before the stamp because these functions may still read or write files. An exception
    // here or earlier skips writeStamp, so a failed bake never writes its stamp.
    interpreter.finish();
    workspace.writeStamp(argv[3]);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "bake: error: %s\n", error.what());
    return EXIT_FAILURE;
  }
  return EXIT_SUCCESS;
}
