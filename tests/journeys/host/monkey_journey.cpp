/*
 * Random play from three starting points, shaped by the first seed: spells of any trick, each
 * followed by finding a way to another screen and comparing money and items with the server's. One
 * more test keeps to bursts of quick taps.
 */
#include "base/clock.h"
#include "state/scene_id.h"
#include "tests/journeys/host/monkey.h"
#include "tests/support/long_run.h"

namespace quenza {
namespace {

class MonkeyJourney : public Monkey {
 protected:
  void play() {
    changeLine();
    constexpr int kSpellMs = 2 * 60'000;
    const int64_t start = Clock::nowMs();
    const int64_t end = start + numberFromEnvironment("QUENZA_MINUTES", 2) * int64_t{60'000};
    // The end is checked only between spells, so even QUENZA_MINUTES=1 gets a whole spell of two
    // minutes.
    while (Clock::nowMs() < end) {
      runWild(kSpellMs);
      findTheWayOut();
      expectBelongingsInStep();
    }
    logInfo("Monkey played for {} s", (Clock::nowMs() - start) / 1000);
  }
};

TEST_F(MonkeyJourney, FromTheLaunch) {
  options.events = true;
  options.newAccount = firstSeed() % 2 == 0;
  launch();
  play();
}

TEST_F(MonkeyJourney, TapsThatGoOnPayNothing) {
  constexpr int kSpellMs = 60'000;
  enterRoom({});
  burstAround(kSpellMs);
  findTheWayOut();
  burstAround(4 * kSpellMs);
}

TEST_F(MonkeyJourney, FromARoom) {
  enterRoom({.withFriends = firstSeed() % 2 == 1, .type = firstSeed() % 3 == 0 ? GameType::Team : GameType::Solo});
  play();
}

TEST_F(MonkeyJourney, FromAGame) {
  enterRoom({.players = 2 + firstSeed() % 3});
  tap("<btn>start");
  waitScene(SCENE::Game);
  play();
}

}  // namespace
}  // namespace quenza
