// Plays a thousand games between computer players, and reports how long they last, how they end and how large their
// amounts grow.
#include <benchmark/benchmark.h>
#include <algorithm>

#include "rules/room_rules.h"
#include "tests/support/computer_games.h"

namespace quenza::server {
namespace {

constexpr int kGames = 1000;
// Indexed by the number of the outcome's kind. Two names stand twice, so those kinds add up in one
// counter, such as both sorts of "line".
constexpr const char* kEndingNames[] = {"given up", "triple",  "line",     "tourism",
                                        "line",     "tourism", "survivor", "limit"};

// Takes its values as a copy, which it can sort while the caller's list keeps its order. There
// must be at least one value.
void reportSpread(benchmark::State& state, const std::string& name, std::vector<double> values) {
  std::sort(values.begin(), values.end());
  for (const int percentile : {10, 50, 90}) {
    // The index is rounded down: of 1000 sorted values, p10 is the one at 100, p50 at 500 and p90
    // at 900.
    state.counters[name + " p" + std::to_string(percentile)] = values[values.size() * percentile / 100];
  }
}

void ThousandComputerGames(benchmark::State& state) {
  std::vector<double> rounds;
  std::vector<double> minutes;
  for (auto _ : state) {
    for (int seed = 0; seed < kGames; ++seed) {
      // The number of the game is its seed, which picks the setup. The game's clock then jumps
      // from one due moment to the next.
      Game game(bakedRules(), variedSetup(seed));
      while (!game.isOver()) game.advanceTo(game.due());
      rounds.push_back(game.state().turnLimit - game.state().turnsLeft);
      minutes.push_back(game.now() / 60'000.0);
      // The outcome is read only once the game is over. A counter starts at zero on its first use,
      // so an ending that never came gets no row.
      ++state.counters[kEndingNames[static_cast<int>(game.state().outcome->kind)]].value;
    }
  }
  reportSpread(state, "rounds", rounds);
  reportSpread(state, "minutes", minutes);
}
// One iteration keeps the counts of endings out of exactly 1000 games, since they would add up
// over several.
BENCHMARK(ThousandComputerGames)->Iterations(1)->Unit(benchmark::kMillisecond);

// Of all that the board and its popups can show at this moment.
int64_t largestAmount(const GameState& game) {
  int64_t largest = game.prizeMoney;
  for (const int seat : game.playing()) {
    largest = std::max(largest, game.worth(seat));
    for (const int square : game.squaresOf(seat)) {
      largest = std::max({largest, game.board.toll(square), game.board.takeoverPrice(square)});
    }
  }
  return largest;
}

// From 10,000 on the board groups digits with a sign that few English readers know.
void ThousandGamesForFourAtTheBaseStake(benchmark::State& state) {
  constexpr int64_t kFirstGrouped = 10'000;
  std::vector<double> peaks;
  for (auto _ : state) {
    // Counts the games played, not the seeds: a setup with an empty seat is skipped, so the seeds
    // run past 1000 if there are any.
    for (int seed = 0; std::ssize(peaks) < kGames; ++seed) {
      GameSetup setup = variedSetup(seed);
      if (std::ranges::count(setup.seats, false, [](const auto& seat) { return seat.has_value(); }) > 0) continue;
      setup.stake = kEconomyStake;
      Game game(bakedRules(), setup);
      int64_t peak = 0;
      while (!game.isOver()) {
        game.advanceTo(game.due());
        // Looks after each step, so an amount that comes and goes within one step is missed.
        peak = std::max(peak, largestAmount(game.state()));
      }
      peaks.push_back(static_cast<double>(peak));
    }
  }
  const auto plain = std::ranges::count_if(peaks, [](double peak) { return peak < kFirstGrouped; });
  // The loop above stops at kGames peaks, so this is the right divisor: 950 plain games give 95. A
  // peak of exactly 10,000 does not count as plain.
  state.counters["% of games below 10,000"] = 100.0 * static_cast<double>(plain) / kGames;
  reportSpread(state, "largest amount", peaks);
}
BENCHMARK(ThousandGamesForFourAtTheBaseStake)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace quenza::server
