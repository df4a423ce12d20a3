// The baked prices have to make a game that is usually decided on the board and not by its limits.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "tests/support/computer_games.h"

namespace quenza::server {
namespace {

TEST(Balance, MostFourPlayerGamesEndBeforeTheLimit) {
  int games = 0;
  std::map<EndKind, int> endings;
  for (int seed = 0; games < 200; ++seed) {
    const GameSetup setup = variedSetup(seed);
    if (!std::ranges::all_of(setup.seats, [](const auto& seat) { return seat.has_value(); })) continue;
    Game game(bakedRules(), setup);
    while (!game.isOver()) game.advanceTo(game.due());
    ++endings[game.state().outcome->kind];
    ++games;
  }
  EXPECT_LT(endings[EndKind::LimitReached], games / 2);
}

}  // namespace
}  // namespace quenza::server
