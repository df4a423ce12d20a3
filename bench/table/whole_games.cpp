// Whole games for four, played by touch: how fast they run undrawn, and how much memory they take.
#include "base/clock.h"
#include "bench/table/played_game.h"

namespace quenza::bench {
namespace {

// Until then a rare popup can still be the first of its kind.
constexpr int kFirstSteadyGame = 10;

class WholeGames : public PlayedGame {
 public:
  using PlayedGame::PlayedGame;

  // The log-in runs before the timing starts, so the ratio covers the game alone. Ten minutes of
  // game time played in 5 s gives 120, above the target of 100.
  void measureSpeed() {
    game().setFramesPerDrawing(0);
    logIn();
    const int64_t start = Clock::nowMs();
    const double spentMs = millisecondsFor([&] { playGame(); });
    const auto playedMs = static_cast<double>(Clock::nowMs() - start);
    printFigure("a whole game, headless and not drawn, against real time", playedMs / spentMs,
                {100, "times", Target::Side::AtLeast});
    printDetail("its length", playedMs / 60'000, "min");
  }

  void measureMemory() {
    double steady = 0;
    for (int played = 1; played <= table_.games; ++played) {
      playGame();
      leaveResult();
      // The scene id is 0 while scenes change, so waiting only for "not the game" would end in the
      // middle of the change.
      waitUntil([&] { return sceneId() != 0 && sceneId() != static_cast<int>(SCENE::Game); }, "the room");
      // The peak after the tenth game is the base for the growth: 300 MB then and 306 MB at the
      // end make 2%.
      if (played == kFirstSteadyGame) steady = peakMegabytes();
      if (table_.verbose) printDetail(fmt::format("after game {}", played), peakMegabytes(), "MB");
    }
    printFigure(fmt::format("peak memory over {} games, the Java VM included", table_.games), peakMegabytes(),
                kMemoryTarget);
    // With fewer than ten games the base is still 0 and the division meaningless; with exactly ten
    // nothing has been played since.
    if (table_.games <= kFirstSteadyGame) return;
    printFigure(fmt::format("its growth from game {} on", kFirstSteadyGame), 100 * (peakMegabytes() / steady - 1),
                {3, "%"});
  }

 private:
  void playGame() {
    enterGame({.mapKind = table_.mapKind, .players = 4, .iGoFirst = false});
    playToTheEnd();
  }
};

}  // namespace

void measureSpeed(const TableOptions& options) { WholeGames(options).measureSpeed(); }

void measureMemory(const TableOptions& options) { WholeGames(options).measureMemory(); }

}  // namespace quenza::bench
