/*
 * Plays dice throws on the board against the test server: one with an odd number item, others
 * after a tap that just misses the roll button. The outcome is checked on the piece, in the
 * client's counts and by the requests the server received.
 */
#include "board/in_game_data.h"
#include "board/pieces/object_player.h"
#include "state/global.h"
#include "tests/support/game_journey.h"

namespace quenza {
namespace {

using DiceJourney = GameJourney;

TEST_F(DiceJourney, AnOddThrowSpendsOneItemAndWalksAnOddWay) {
  const int items = 3;
  enterGame({}, [&](server::Game& game) { game.setOddEvenUses(0, items); });
  // The game is already running on the server with three uses, so the client's current and
  // starting counts are set to match.
  myPlayer().state.oddEvenUses = myPlayer().oddEvenUsesAtStart = items;
  playUntilMyThrow();
  tap("<btn>odd");
  // Choosing odd already shows one use as spent, before the roll is made.
  EXPECT_EQ(textOf("<text>odd_count"), "2/3");
  hold("<btn>roll", 400);
  waitText("Uses left: 2");
  sleep(700);
  shot("dice/odd_throw");

  const CObjectPlayer& piece = *inGame().getObjectPlayer(kMySeat);
  waitUntil([&] { return server().requestCount(MessageId::MoveDone) > 0; }, "the end of the walk");
  EXPECT_EQ(piece.m_curPos % 2, 1);
  EXPECT_EQ(me().oddEvenUses, items - 1);
  EXPECT_EQ(myPlayer().state.oddEvenUses, items - 1);
}

TEST_F(DiceJourney, ANearMissKeepsNoThrowBack) {
  startGame();
  for (const int gapMs : {100, 250, 400}) {
    playUntilMyThrow();
    // Counted before the taps, so a throw from an earlier round can't satisfy the wait.
    const int throws = server().requestCount(MessageId::ThrowDice);
    sleep(1000);
    const Rect roll = find("<btn>roll")->worldBoundingBox();
    // The first tap lands 6 units outside the button's edge and the second 6 inside it, so only
    // the second is a valid press.
    quickTap({roll.center().x, roll.minY() - 6}, 0);
    quickTap({roll.center().x, roll.minY() + 6}, gapMs);
    waitUntil([&] { return server().requestCount(MessageId::ThrowDice) > throws; }, "the throw", 1000);
  }
}

}  // namespace
}  // namespace quenza
