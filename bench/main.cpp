// quenza-bench: the benchmarks of single parts, then the performance table of the whole game. See docs/performance.md.
#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <CLI/CLI.hpp>
#include <filesystem>

#include "bench/table/sections.h"

namespace quenza::bench {
namespace {

// The name is both the word on the command line and the value of --section that the child process
// gets.
struct Section {
  std::string name;
  void (*measure)(const TableOptions&);
};

const Section kSections[] = {{"board", measureBoard},
                             {"start", measureStart},
                             {"screens", measureScreens},
                             {"speed", measureSpeed},
                             {"memory", measureMemory}};

// A process can start the game only once, and its peak memory has to be that game's own.
bool measureInOwnProcess(const Section& section, const TableOptions& options) {
  // The child gets this same executable and every option that a section may read. One left out
  // here would silently fall back to its default in the child.
  std::vector<std::string> words{std::filesystem::read_symlink("/proc/self/exe"),
                                 "--section=" + section.name,
                                 fmt::format("--games={}", options.games),
                                 fmt::format("--verbose={}", options.verbose),
                                 fmt::format("--cpu-clock={}", options.cpuClock),
                                 fmt::format("--map={}", options.mapKind),
                                 fmt::format("--started={}", wallMs())};
  std::vector<char*> arguments;
  arguments.reserve(words.size() + 1);
  // These pointers lead into the strings of words, which must neither change nor go away before
  // the spawn. The list has to end with a null pointer.
  for (std::string& word : words) arguments.push_back(word.data());
  arguments.push_back(nullptr);

  // The child writes to the same output. Text still in this process's buffer, such as the heading,
  // would otherwise appear after the child's rows.
  std::fflush(stdout);
  pid_t child = 0;
  // Stays -1 if the spawn fails, so that this counts as a failure just like a child that exits
  // with an error or dies by a signal.
  int status = -1;
  if (posix_spawn(&child, arguments[0], nullptr, nullptr, arguments.data(), environ) == 0) waitpid(child, &status, 0);
  if (status != 0) fmt::print("the section \"{}\" could not be measured\n", section.name);
  return status == 0;
}

bool printTable(const std::vector<std::string>& wanted, const TableOptions& options) {
  printHeading();
  bool complete = true;
  for (const Section& section : kSections) {
    // No names means all sections. The &= runs the measurement even after an earlier failure, so
    // one broken section does not cost the others their rows.
    if (wanted.empty() || std::ranges::count(wanted, section.name)) complete &= measureInOwnProcess(section, options);
  }
  return complete;
}

int run(int argc, char** argv) {
  const bool filtered =
      std::any_of(argv, argv + argc, [](std::string_view word) { return word.starts_with("--benchmark_"); });
  // Takes the flags it knows out of argc and argv, so the parser below does not stumble over them.
  if (filtered) benchmark::Initialize(&argc, argv);  // It would answer --help alone.

  std::vector<std::string> names;
  for (const Section& section : kSections) names.push_back(section.name);
  TableOptions options;
  std::vector<std::string> wanted;
  std::string ownSection;
  CLI::App app("Prints the performance table. With a --benchmark_* flag it runs only the benchmarks of single parts.");
  app.add_option("sections", wanted, "Only these parts of the table")->check(CLI::IsMember(names));
  app.add_option("--games", options.games, "Games for the memory figures")->check(CLI::Range(2, 1000));
  app.add_option("--map", options.mapKind, "The map of the board and of the whole games");
  app.add_flag("--verbose", options.verbose, "Also print each screen and each game");
  app.add_flag("--cpu-clock", options.cpuClock, "Count the game thread's processor time, for a busy machine");
  app.add_option("--section", ownSection, "Measure one part in this process, for a profiler")
      ->check(CLI::IsMember(names));
  // The empty group hides this option from the help, as it is meant for the child process.
  app.add_option("--started", options.startedMs)->group("");
  // Leaves run at once with an exit code on --help or a wrong argument.
  CLI11_PARSE(app, argc, argv);

  if (!ownSection.empty()) {
    // The search always finds a section, because the parser has checked the name. No heading is
    // printed, since the parent has done that. An exception goes up to main, whose failure code
    // tells the parent.
    std::ranges::find(kSections, ownSection, &Section::name)->measure(options);
    return EXIT_SUCCESS;
  }
  if (wanted.empty()) benchmark::RunSpecifiedBenchmarks();
  // With a benchmark flag the table is never started, as the || stops at filtered.
  return filtered || printTable(wanted, options) ? EXIT_SUCCESS : EXIT_FAILURE;
}

}  // namespace
}  // namespace quenza::bench

int main(int argc, char** argv) {
  try {
    return quenza::bench::run(argc, argv);
  } catch (const std::exception& error) {
    fmt::print(stderr, "quenza-bench: {}\n", error.what());
    return EXIT_FAILURE;
  }
}
