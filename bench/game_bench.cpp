// Plays a thousand games between computer players, and reports how long they last and how they end.
#include <benchmark/benchmark.h>
#include <algorithm>

#include "tests/support/computer_games.h"

namespace quenza::server {
namespace {

constexpr int kGames = 1000;
constexpr const char* kEndingNames[] = {"given up", "triple",  "line",     "tourism",
                                        "line",     "tourism", "survivor", "limit"};

void reportSpread(benchmark::State& state, const std::string& name, std::vector<double> values) {
  std::sort(values.begin(), values.end());
  for (const int percentile : {10, 50, 90}) {
    state.counters[name + " p" + std::to_string(percentile)] = values[values.size() * percentile / 100];
  }
}

void ThousandComputerGames(benchmark::State& state) {
  std::vector<double> rounds;
  std::vector<double> minutes;
  for (auto _ : state) {
    for (int seed = 0; seed < kGames; ++seed) {
      Game game(bakedRules(), variedSetup(seed));
      while (!game.isOver()) game.advanceTo(game.due());
      rounds.push_back(game.state().turnLimit - game.state().turnsLeft);
      minutes.push_back(game.now() / 60'000.0);
      ++state.counters[kEndingNames[static_cast<int>(game.state().outcome->kind)]].value;
    }
  }
  reportSpread(state, "rounds", rounds);
  reportSpread(state, "minutes", minutes);
}
BENCHMARK(ThousandComputerGames)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace quenza::server
