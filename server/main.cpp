// quenza-server: the practice server on its own, so that several windows can meet on it.
#include <fmt/format.h>

#include <CLI/CLI.hpp>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <thread>

#include "base/random.h"
#include "server/practice_server.h"

namespace {

constexpr int kSecondsToOpenAnotherWindow = 20;
constexpr std::chrono::milliseconds kPollInterval{5};

volatile std::sig_atomic_t stopRequested = 0;

void serve(const quenza::server::ServerOptions& options) {
  quenza::server::PracticeServer server(options);
  for (const int signal : {SIGINT, SIGTERM}) std::signal(signal, [](int) { stopRequested = 1; });
  fmt::print("--cdn {} --platform {}\n", server.cdnUrl(), server.platformUrl());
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

  CLI::App app("The practice server of Pelix Quenza. It prints the flags with which the game reaches it.");
  app.add_option("--port", options.port, "The port of the CDN and the platform (default: any free one)")
      ->type_name("N");
  app.add_option("--seed", options.seed, "Seeds dice, cards and draws")->type_name("N");
  app.add_flag("--week-just-ended", options.weekJustEnded, "Greet players with last week's ranking");
  app.add_flag("--new-account", options.newAccount, "Players start at character creation");
  app.add_flag("!--no-events", options.events, "No sales and no daily rewards");
  app.add_option("--seat-wait", seatFillSeconds, "Seconds until an empty seat goes to a computer player")
      ->check(CLI::Range(0, 3600))
      ->capture_default_str();
  CLI11_PARSE(app, argc, argv);
  options.seatFillDelayMs = seatFillSeconds * 1000;

  serve(options);
  return EXIT_SUCCESS;
} catch (const std::exception& error) {
  std::fprintf(stderr, "quenza-server: %s\n", error.what());
  return EXIT_FAILURE;
}
