/*
 * Plays whole games by touch against the test server and checks that client and server agree to
 * the end. One suite runs a fixed list of tables, the other derives its tables from seeds, once
 * played straight through and once with the connection falling silent again and again. In each
 * test the seed must be put into the options before the game is entered. The two suites share the
 * checks made after the last turn.
 */
#include "base/clock.h"
#include "base/random.h"
#include "tests/support/long_run.h"
#include "tests/support/match_journey.h"

namespace quenza {
namespace {

struct WholeGameCase {
  const char* name;
  GameTable table;
  int seed;
  int rounds;
};

// The last two values are the seed and the number of turns to which the game is cut.
const WholeGameCase kGames[] = {
    {"AgainstTheComputer", {.type = GameType::Computer}, 1, 30},
    {"WorldForFour", {.mapKind = 0, .stake = 1, .players = 4, .mySeat = 2, .iGoFirst = false}, 2, 10},
    {"SpaceForThree", {.mapKind = 1, .stake = 2, .players = 3, .mySeat = 1, .iGoFirst = false}, 3, 12},
    {"ParkInTeams", {.mapKind = 2, .players = 4, .type = GameType::Team, .mySeat = 3, .iGoFirst = false}, 4, 10},
    {"EasyForTwo", {.mapKind = 3, .stake = 3, .mySeat = 1, .iGoFirst = false}, 5, 15},
    {"LastMapForTwo", {.mapKind = 4}, 6, 15},
};

class PlayedGame : public MatchJourney {
 protected:
  // Agreement means more than reaching the end: the player never ran out of time, no report was
  // missed, and the client never asked to switch auto play.
  void playOutInAgreement() {
    playToTheEnd();
    EXPECT_TRUE(serverGame().isOver());
    EXPECT_EQ(me().timeouts, 0);
    EXPECT_EQ(me().missedReports, 0);
    EXPECT_EQ(server().requestCount(MessageId::SetAutoPlay), 0);
  }
};

class WholeGame : public PlayedGame, public testing::WithParamInterface<WholeGameCase> {};

TEST_P(WholeGame, IsPlayedByTouchFromTheFirstTurnToTheResult) {
  const auto [name, table, seed, rounds] = GetParam();
  options.seed = seed;
  table.type == GameType::Computer ? enterComputerGame() : enterGame(table);
  playUntilMyThrow();
  // The turns are cut after the player's first throw is due, so the limit applies to a game that
  // is already running.
  serverGame().setTurnsLeft(rounds);

  const auto& state = serverGame().state();
  // The half is rounded down, so 15 rounds give 7. Waiting for the player's throw as well makes
  // the picture show a board at rest.
  const auto isHalfway = [&, half = rounds / 2] {
    return state.turnsLeft <= half && me().question == TurnState::Throw;
  };
  // A game may end before its middle, so an outcome stops the wait too.
  playUntil([&] { return state.outcome || isHalfway(); }, "half the game", 30 * 60'000);
  sleep(600);
  shot(fmt::format("game/{}", name));
  playOutInAgreement();
}

INSTANTIATE_TEST_SUITE_P(Tables, WholeGame, testing::ValuesIn(kGames),
                         [](const auto& info) { return info.param.name; });

// The seed alone decides the table, so a failing run can be repeated with it. The seat is drawn
// after the number of players because it must lie below it. Teams are possible just at a full
// table, and then in about half the cases.
GameTable anyTable(int seed) {
  constexpr int kStakeCount = 4;
  Random random(seed);
  GameTable table{.mapKind = random.below(kMapKindCount),
                  .stake = random.below(kStakeCount),
                  .players = random.between(2, kMaxSeats),
                  .iGoFirst = false};
  table.mySeat = random.below(table.players);
  if (table.players == kMaxSeats && random.percent(50)) table.type = GameType::Team;
  return table;
}

class SeededGame : public PlayedGame, public testing::WithParamInterface<int> {};

TEST_P(SeededGame, EndsInAgreementWithTheServer) {
  options.seed = GetParam();
  enterGame(anyTable(GetParam()));
  playOutInAgreement();
}

TEST_P(SeededGame, OutlastsSilences) {
  constexpr int kLongestMs = 60'000;
  constexpr int kSettleMs = 5'000;
  options.seed = GetParam();
  Random random(GetParam());
  enterGame(anyTable(GetParam()));
  const auto isOver = [&] { return serverGame().isOver(); };
  // The inner lambda captures by value because it outlives the call, and a reference to time would
  // dangle.
  const auto isOverOrAt = [&](int64_t time) { return [=] { return isOver() || Clock::nowMs() >= time; }; };
  while (!isOver()) {
    playUntil(isOverOrAt(Clock::nowMs() + random.between(1'000, kLongestMs)), "the next silence");
    const int silenceMs = random.between(10'000, kLongestMs);
    fallSilent(silenceMs);
    // The longest silence plus settling is 65 seconds, well within the patience of 120.
    waitUntil(isOverOrAt(Clock::nowMs() + silenceMs + kSettleMs), "the end of the silence", 2 * kLongestMs);
    // What was asked meanwhile is left to auto play, since there may be no time left to answer.
    waitUntil([&] { return isOver() || me().autoPlay || !me().question; }, "the old question to run out");
    // The player takes the game back after each silence, unless it is over or they are bankrupt
    // and have nothing left to play.
    if (!isOver() && me().autoPlay && !me().bankrupt()) takeOverFromAutoPlay();
  }
  waitUntil(showsResult, "the result screen", 2 * kLongestMs);
}

// Two consecutive seeds run unless QUENZA_GAMES asks for more; starting from 7 they would be 7 and
// 8.
INSTANTIATE_TEST_SUITE_P(Seeds, SeededGame,
                         testing::Range(firstSeed(), firstSeed() + numberFromEnvironment("QUENZA_GAMES", 2)),
                         testing::PrintToStringParamName());

}  // namespace
}  // namespace quenza
