// The desktop program: reads the flags, then plays until the window is closed or the script ends.
#include <CLI/CLI.hpp>
#include <fstream>
#include <iostream>

#include "base/log.h"
#include "base/text.h"
#include "host/driver.h"
#include "host/game_host.h"
#include "host/script.h"

namespace quenza::host {
namespace {

constexpr int kSmallestSide = 160;
constexpr int kLargestSide = 8192;

// Borrows the game, which must outlive the driver.
class ScriptDriver : public Driver {
 public:
  explicit ScriptDriver(GameHost& game) : game_(game) {}

 private:
  GameHost& game() override { return game_; }

  GameHost& game_;
};

// Takes exactly two numbers within the limits: "1280x768" passes, while "1280" and "100x768" are
// refused. An explicit size also turns off fitting the window to the display.
void readSize(const std::string& text, Options& options) {
  const auto sides = split(text, 'x');
  const auto side = [&](size_t index) {
    const auto value = sides.size() == 2 ? parseInteger(sides[index]) : std::nullopt;
    if (!value || *value < kSmallestSide || *value > kLargestSide) {
      throw CLI::ValidationError("--size", "expected a width and a height such as 1280x768");
    }
    return static_cast<int>(*value);
  };
  options.width = side(0);
  options.height = side(1);
  options.sizeToDisplay = false;
}

void printUnlessInfo(LogLevel level, std::string_view line) {
  if (level != LogLevel::Info) printLogLine(level, line);
}

// The flags are bound by reference and filled in during parsing, so both objects must still exist
// then.
void declareFlags(CLI::App& app, Options& options, std::string& script) {
  app.add_option("--home", options.home, "The writable folder (default: the XDG data folder)")->type_name("DIR");
  app.add_option("--seed", options.seed, "Seeds the client and the practice server")->type_name("N");
  app.add_flag("--new-account", options.newAccount,
               "Start at character creation (the practice server forgets the player when the game ends)");
  app.add_option("--cdn", options.cdnUrl, "Use this CDN, and start no practice server. Needs --platform too")
      ->type_name("URL");
  app.add_option("--platform", options.platformUrl, "Use this platform service")->type_name("URL");
  app.add_option("--user", options.user, "Who to log in as")->type_name("NAME");
  app.add_option_function<std::string>(
         "--size", [&options](const std::string& text) { readSize(text, options); },
         "The window's size (default: most of the screen)")
      ->type_name("WxH");
  app.add_option("--tile", options.tile, "Open beside other windows, in the Nth of four places")
      ->type_name("N")
      ->check(CLI::Range(1, 4));
  app.add_flag("--headless", options.headless, "Off-screen and silent; as fast as it can with the practice server");
  app.add_flag_callback(
      "--verbose", [] { setLogSink(printLogLine); }, "Log what goes well too");
  app.add_option("--script", script, "Run these steps and exit ('-' is standard input)")->type_name("FILE");
}

void play(const Options& options, const std::string& script) {
  std::ifstream file;
  if (!script.empty() && script != "-") {
    file.open(script);
    // Reading a first character reveals what opening alone may not, such as a folder given as the
    // script. An empty file passes, as reaching the end is not a failure. This comes before the
    // game is built, so a wrong path is reported without starting the Java VM.
    if (file.peek(); file.fail()) throw std::runtime_error("cannot read the script " + script);
  }
  GameHost game(options);
  game.launch();
  game.runFrame();
  if (script.empty()) {
    while (!game.isFinished()) game.runFrame();
    return;
  }
  // Declared after the game, and so destroyed before it.
  ScriptDriver driver(game);
  runScript(file.is_open() ? file : std::cin, driver, std::cout);
}

}  // namespace
}  // namespace quenza::host

// The handler covers the whole body, so a failed start and a script step that throws DriverError
// both end as one line on the error stream and a failing exit code. The locals are already
// destroyed by the time it runs.
int main(int argc, char** argv) try {
  quenza::host::Options options;
  std::string script;
  // Has to precede parsing: --verbose installs its own sink while the flags are read, and a later
  // call here would undo it.
  quenza::setLogSink(quenza::host::printUnlessInfo);
  CLI::App app("Pelix Quenza, the dice board game");
  quenza::host::declareFlags(app, options, script);
  // Returns from main by itself on a bad flag or a request for help, including the error that
  // readSize throws.
  CLI11_PARSE(app, argc, argv);
  quenza::host::play(options, script);
  return EXIT_SUCCESS;
} catch (const std::exception& error) {
  std::cerr << "quenza: " << error.what() << '\n';
  return EXIT_FAILURE;
}
