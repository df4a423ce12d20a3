// What happens to a game when the player is away, and what is left of it afterwards.
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/scene_game.h"
#include "game/ui_hud.h"
#include "protocol/game/money_records.h"
#include "protocol/game/turn_records.h"
#include "state/global.h"
#include "tests/support/game_journey.h"

namespace quenza {
namespace {

// The tests disturb a running game, by sending the app to the background, dropping the connection,
// letting time run out or pushing messages in a burst, and then check that the client agrees with
// the server again. Several end with playRounds(), which shows that the game can still be played
// and that the boards match. Where auto play has stepped in, the player has to take over first, or
// the throws wouldn't be the test's to make.
class Interruptions : public GameJourney {
 protected:
  void waitRefresh() {
    // The refresh needs an answer from the server, so a slow line gets a longer limit.
    waitUntil([] { return !sceneGame().getInVisibleProcess(); }, "the refresh", 1'000 + server().line().roundTripMs);
  }

  static CObjectPlayer& myPiece() { return *inGame().getObjectPlayer(kMySeat); }

  void playRounds(int count) {
    const server::GameState& state = serverGame().state();
    // Fixed before play goes on. The state is held by reference, so the wait sees the turns count
    // down, and it also accepts fewer turns than the goal.
    const int goal = state.turnsLeft - count;
    playUntil([&] { return state.turnsLeft <= goal; }, "some rounds", count * kTurnPatienceMs);
    playUntilMyThrow();
    expectBoardMatchesServer();
  }
};

TEST_F(Interruptions, TheBackgroundInMidMoveHandsOverToAutoPlayAndTheBoardCatchesUp) {
  startGame({.players = 3});
  throwDice(5, 6);
  // The throw goes to square 11, so beyond square 2 the piece is well in the middle of its move.
  waitUntil([] { return myPiece().m_curPos > 2; }, "my piece to be under way");
  background();
  waitUntil([&] { return me().autoPlay; }, "auto play");
  sleep(300'000);
  const int seat = serverGame().state().turnSeat;
  // Coming back is timed to four seconds after a change of turn. The client hears of that turn
  // late and must not show its full time.
  waitUntil([&] { return serverGame().state().turnSeat != seat; }, "a turn that is told late");
  sleep(4'000);
  foreground();
  waitRefresh();
  shot("game/back_from_background");
  EXPECT_NEAR(static_cast<double>(inGame().getObjectBoard()->getSecondsLeft()), serverGame().turnOwner().secondsLeft,
              2);

  takeOverFromAutoPlay();
  playRounds(2);
}

TEST_F(Interruptions, MovesThatAreHeardOfAtOnceEndWhereTheServerHasThePiece) {
  constexpr int kRival = 1;
  constexpr int64_t kCash = 123'456;
  startGame();
  const auto hear = [&](int square, MoveKind kind = MoveKind::Walk) {
    // Pushed past the server's game, which knows nothing of these moves. The client has only the
    // messages to go by.
    server().push(SScPieceMove{.serverSeat = kRival, .square = square, .kind = kind});
  };
  const auto expectRivalOn = [&](int square) {
    sleep(3'500);
    EXPECT_EQ(inGame().getObjectPlayer(kRival)->m_curPos, square);
  };
  // The moves arrive without a pause, far quicker than a piece can walk. The way from 22 to 1
  // passes the start, and the salary is reported in between.
  hear(11);
  hear(22);
  server().push(SScUserMoneyState{
      .serverSeat = kRival, .cash = kCash, .salary = 500, .showsSalary = true, .kind = MoneyStateKind::Salary});
  hear(1);
  hear(3);
  expectRivalOn(3);
  EXPECT_EQ(inGame().getObjectBoard()->getHud(kRival)->getAsset(), kCash) << "a lap too late";

  // A flight with a walk right behind it must not leave the piece on 9.
  hear(9, MoveKind::Flight);
  hear(14);
  expectRivalOn(14);
}

TEST_F(Interruptions, AMomentAwayDuringTheOpeningCostsNeitherTheRankingNorTheClock) {
  // The hotel puts a rival ahead, so a ranking that was lost over the break can be told from a
  // correct one.
  enterGame({.players = 3}, [](server::Game& game) { game.giveSquare(2, 5, enPROPERTY_KIND::Hotel); });
  waitUntil([] { return sceneGame().getChildByFrontBitTag(GameLayer::PlayOrder) != nullptr; }, "the play order cards");
  const int64_t left = inGame().getObjectBoard()->getSecondsLeft();
  background();
  sleep(4'000);
  foreground();
  // The clock has to run on while the app is away: four seconds gone, give or take one.
  EXPECT_NEAR(static_cast<double>(inGame().getObjectBoard()->getSecondsLeft()), static_cast<double>(left - 4), 1);
  waitRefresh();
  sleep(1'000);
  EXPECT_GT(inGame().getObjectBoard()->getHud(kMySeat)->getRank(), 1);
}

TEST_F(Interruptions, ADecisionThatRunsOutTurnsAutoPlayOnUntilThePlayerTakesOver) {
  startGame();
  // Nobody throws, so the decision runs out by itself.
  waitUntil([&] { return me().autoPlay; }, "auto play");
  waitUntil([&] { return me().square != 0; }, "the throw that is made for me");
  EXPECT_FALSE(enabled("<btn>roll"));
  sleep(20'000);
  shot("game/auto_play");

  takeOverFromAutoPlay();
  playRounds(2);
  // Only the first decision ran out. Another one here would mean that the player hadn't really got
  // control back.
  EXPECT_EQ(me().timeouts, 1);
}

TEST_F(Interruptions, TakingOverLeavesNoPopupOfAQuestionThatAutoPlayAnswers) {
  // 1 + 2 leads from the start to square 3, where a purchase is offered.
  startGame({}, [](server::Game& game) { game.rigging().dice = {{1, 2}}; });
  // Switched on at the server before the throw, so the popup opens for a question that auto play
  // is going to answer.
  serverGame().setAutoPlay(mySeat(), true);
  waitPopup(PopupType::Purchase);
  takeOverFromAutoPlay();
  waitUntil([] { return !popup(PopupType::Purchase); }, "the popup to close", 3'000);
  waitUntil([&] { return !me().autoPlay && !popup(PopupType::AutoPlay); }, "auto play to stay off", 500);
}

TEST_F(Interruptions, AnOfferThatAutoPlayHasAnsweredDoesNotOpenLater) {
  startGame();
  server().push(SScTakeoverOffer{.serverSeat = mySeat()});
  // On and off follow the offer at once. Auto play is off again at the end, but the offer from
  // before must not come up after all.
  for (const auto mode : {AutoPlayMode::On, AutoPlayMode::Off}) {
    server().push(SScAutoPlayChanged{.serverSeat = mySeat(), .mode = mode});
  }
  sleep(2'000);
  EXPECT_FALSE(popup(PopupType::TakeOver));
}

TEST_F(Interruptions, ADroppedConnectionRejoinsTheSameGame) {
  startGame({.players = 3, .mySeat = 1}, [](server::Game& game) { game.giveSquare(2, 5, enPROPERTY_KIND::Hotel); });
  playRounds(2);
  // The address is kept to prove at the end that the player came back to this very game and not to
  // a new one.
  const server::Game* game = &serverGame();
  const auto cornerOf = [](int seat) { return inGame().getObjectBoard()->getHud(seat)->getPosition(); };
  // A player who isn't in seat 0 shows whether the panels keep their corners when the scene is
  // built again.
  const std::array corners{cornerOf(1), cornerOf(2)};

  server().dropConnections();
  waitText("Connection lost");
  sleep(5'000);
  touch(kWorldCenter);
  waitScene(SCENE::Reconnect);
  waitScene(SCENE::Game);
  sleep(500);
  shot("game/rejoined");
  const CObjectBoard& board = *inGame().getObjectBoard();
  EXPECT_TRUE(board.getHud(board.getNowTurnPNum())->getLayout()->isControlVisible("<scene>hudTurnColor"));
  EXPECT_TRUE((corners == std::array{cornerOf(1), cornerOf(2)})) << "the panels changed places";
  EXPECT_EQ(+global().getEtcRoomInfo()->prizeMoney, serverGame().state().prizeMoney);

  takeOverFromAutoPlay();
  playRounds(2);
  EXPECT_EQ(&serverGame(), game);
}

TEST_F(Interruptions, AFirstTurnAfterARejoinWaitsForNoOpening) {
  enterGame({.players = 4, .mySeat = 3, .iGoFirst = false}, [](server::Game& game) { game.rigging().firstSeat = 0; });
  // The first throw proves that the opening is over on the server before the connection goes.
  waitUntil([&] { return serverGame().state().players[0].square > 0; }, "the first throw");
  loseConnection();
  touch(kWorldCenter);
  waitScene(SCENE::Reconnect);
  waitScene(SCENE::Game);
  takeOverFromAutoPlay();
  waitUntil([&] { return me().question == TurnState::Throw; }, "my turn");
  waitRoundTrip();
  sleep(500);
  // This is the player's first turn of the game, and the button must work without an opening being
  // played first.
  EXPECT_TRUE(enabled("<btn>roll"));
}

TEST_F(Interruptions, ASecondGameStartsWithNothingLeftOfTheFirst) {
  // Sorted, so the order of the layers doesn't matter, while one left over or doubled still shows.
  const auto layersOnShow = [] {
    std::vector<int> tags;
    for (const auto& child : sceneGame().getChildren()) tags.push_back(child->getTag());
    std::ranges::sort(tags);
    return tags;
  };
  enterGame({.players = 4});
  const std::vector<int> freshLayers = layersOnShow();
  playUntilMyThrow();
  serverGame().setTurnsLeft(2);
  playToTheEnd();
  // Without a warning in the first game, finding none in the second would prove nothing.
  ASSERT_TRUE(sceneGame().getTurnMemory().turnWarningShown);

  // Another map and another seat, so that things kept from the first game have a chance to show.
  enterGame({.mapKind = 1, .players = 4, .mySeat = 2});
  EXPECT_EQ(layersOnShow(), freshLayers);
  EXPECT_FALSE(sceneGame().getTurnMemory().turnWarningShown);
  EXPECT_EQ(sceneGame().getGameResult().endKind, EndKind::None);
  playRounds(1);
}

TEST_F(Interruptions, TheBackKeyOnlyShowsANotice) {
  startGame();
  back();
  // The second press must neither leave the game nor add another notice.
  back();
  waitText("back key doesn't leave");
  sleep(500);
  shot("game/back_key");
  EXPECT_FALSE(visible("<text>backKey#1"));
  waitGone("<text>backKey", 4'000);
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Game));
}

}  // namespace
}  // namespace quenza
