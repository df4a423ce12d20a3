// quenza-server: the practice server on its own, so that several windows can meet on it.
#include <fmt/format.h>

#include <CLI/CLI.hpp>
#include <algorithm>
#include <cctype>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <thread>

#include "base/files.h"
#include "base/random.h"
#include "server/practice_server.h"
#include "server/web/platform_service.h"
#include "server/world.h"

namespace {

constexpr int kSecondsToOpenAnotherWindow = 20;
constexpr size_t kLongestName = 12;
constexpr int kPlacesOnScreen = 4;
// PracticeServer::poll never waits, so this pause is what keeps the loop from using up a processor
// core. A request can lie about 5 ms before it is read.
constexpr std::chrono::milliseconds kPollInterval{5};

// A signal handler may write to few kinds of variable, and this is one of them. Being volatile, it
// is read anew on each turn of the loop in serve.
volatile std::sig_atomic_t stopRequested = 0;

// A name becomes part of a command and of a path.
std::string checkName(const std::string& name) {
  // isalnum is undefined for negative values, which a plain char can hold, hence the unsigned
  // char. CLI11 takes an empty result as approval and other text as the error to show.
  const bool plain = std::ranges::all_of(name, [](unsigned char letter) { return std::isalnum(letter); });
  if (plain && !name.empty() && name.size() <= kLongestName) return {};
  return fmt::format("a name is up to {} letters and digits", kLongestName);
}

void serve(const quenza::server::ServerOptions& options, const std::vector<std::string>& names) {
  quenza::server::PracticeServer server(options);
  // With these set, a signal ends the loop below and the server's destructor runs; the default
  // action would end the process without it.
  for (const int signal : {SIGINT, SIGTERM}) std::signal(signal, [](int) { stopRequested = 1; });
  const std::string flags = fmt::format("--cdn {} --platform {}", server.cdnUrl(), server.platformUrl());
  if (names.empty()) fmt::print("{}\n", flags);
  int place = 0;
  for (const std::string& name : names) {
    server.world().service<quenza::server::PlatformService>().expect(name);
    // The ? quotes and escapes the program's path. Places run from 1 to 4 and then start over: the
    // fifth name gets 4 % 4 + 1 = 1.
    fmt::print("{0:?} --user {1} --home ~/.cache/pelix-quenza/{1} --tile {2} {3}\n", quenza::programFolder() + "quenza",
               name, place++ % kPlacesOnScreen + 1, flags);
  }
  // Output to a pipe is buffered, so without this the commands might not appear while the loop
  // runs.
  std::fflush(stdout);
  while (!stopRequested) {
    server.poll();
    std::this_thread::sleep_for(kPollInterval);
  }
}

}  // namespace

int main(int argc, char** argv) try {
  quenza::server::ServerOptions options{.seed = quenza::entropySeed(), .events = true};
  int seatFillSeconds = kSecondsToOpenAnotherWindow;
  std::vector<std::string> names;

  CLI::App app(
      "The practice server of Pelix Quenza. It prints each person's command, or else the flags that reach it.");
  app.add_option("names", names, "The people who will come; they are friends from the start")
      ->type_name("NAME")
      ->check(checkName);
  app.add_option("--port", options.port, "The port of the CDN and the platform (default: any free one)")
      ->type_name("N");
  app.add_option("--seed", options.seed, "Seeds dice, cards and draws")->type_name("N");
  app.add_flag("--week-just-ended", options.weekJustEnded, "Greet players with last week's ranking");
  app.add_flag("--new-account", options.newAccount, "Players start at character creation");
  app.add_flag_callback(
      "--no-events", [&options] { options.events = false; }, "No sales and no daily rewards");
  app.add_option("--seat-wait", seatFillSeconds, "Seconds until an empty seat goes to a computer player")
      ->check(CLI::Range(0, 3600))
      ->capture_default_str();
  // Returns from main on a bad option, and also after --help.
  CLI11_PARSE(app, argc, argv);
  // The range check above keeps this at 3,600,000 or less, which fits an int.
  options.seatFillDelayMs = seatFillSeconds * 1000;

  serve(options, names);
  return EXIT_SUCCESS;
} catch (const std::exception& error) {
  std::fprintf(stderr, "quenza-server: %s\n", error.what());
  return EXIT_FAILURE;
}
