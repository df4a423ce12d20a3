// The scene's own messages, sent straight to a game that waits for the player's throw.
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/scene_game.h"
#include "protocol/game/notice_records.h"
#include "protocol/game/side_game_records.h"
#include "protocol/game/turn_records.h"
#include "protocol/replies/room_replies.h"
#include "server/account/account.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "tests/support/game_journey.h"

namespace quenza {
namespace {

class SceneMessages : public GameJourney {
 protected:
  // Stepping and then waiting a round trip lets the client handle the message and lets its answer
  // reach the server. Tests can therefore count requests straight after send().
  void send(const Message& message) {
    server().push(message);
    step(5);
    waitRoundTrip();
  }
  static BGM music() { return cSoundManager::sharedClass()->getCurBGM(); }
};

// The records keep their default values, except that the two moves name a square on the board. One
// test sends them whole without a board, another sends them one byte short during a game.
std::vector<Message> wholeMessages() {
  return {SScGameStart{},
          SScRoomGameStart{},
          SScGameState{},
          GAMEOVERRESULT{},
          SINGLEGAMEOVERRESULT{},
          SScTurnChange{},
          SScTurnOwner{},
          SScThrowOffer{},
          SScDiceResult{},
          SScOrderCardsOffered{},
          SScOrderCardPicked{},
          SScPieceMove{.square = 3},
          SScForcedMove{.square = 3}};
}

TEST_F(SceneMessages, ThoseOfABoardAreIgnoredWithoutOne) {
  logIn();
  for (const Message& message : wholeMessages()) {
    // The two start records are left out because they open a game instead of needing one.
    if (message.id() != SScRoomGameStart::kId && message.id() != SScGameStart::kId) send(message);
  }
  send(SScGameRefreshed{});
  // The wait gives a delayed effect time to show before the lobby and the requests are checked.
  sleep(5'000);
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Lobby));
  EXPECT_EQ(server().requestCount(CCS_READY::kId), 0);
}

TEST_F(SceneMessages, ShortAndSenselessOnesChangeNothing) {
  startGame();
  server().line().roundTripMs = 0;  // a trip for each would use up the player's time
  // Cutting the last byte makes each record too short for its type. Every record in the list must
  // have a body, since size() - 1 would wrap around on an empty one.
  for (const Message& whole : wholeMessages()) send(Message(whole.id(), whole.body().first(whole.body().size() - 1)));
  // These lie just below the board, just past its last square 31, and at the edge of int.
  for (const int square : {-1, 32, INT_MAX}) {
    send(SScPieceMove{.square = square});
    send(SScForcedMove{.square = square});
  }
  // The table has two players, so seat 3 is empty, while -1 and 4 are no seats at all.
  for (const int seat : {-1, 3, 4}) {
    send(SScPieceMove{.serverSeat = seat, .square = 3});
    send(SScForcedMove{.serverSeat = seat, .square = 3});
    send(SScOrderCardPicked{.serverSeat = seat, .card = 9});
  }
  SScRoomGameStart strangers;
  // The running game is on map 0. Naming map 1 makes it visible below if the record of strangers
  // had been taken over.
  strangers.room.mapKind = 1;
  strangers.users[1].uid = 123'456;
  send(strangers);
  sleep(3'000);

  EXPECT_EQ(+global().getRoomInfo()->mapKind, 0);
  EXPECT_TRUE(enabled("<btn>roll"));
  expectBoardMatchesServer();

  // Seat 0 is a real player here, so its record gets past a check of the seat alone. The step
  // count claims far more steps than the three given, and two of INT_MAX already overflow an int
  // when added. Each one gets three seconds to play out whatever it starts.
  for (const int seat : {0, 3, 4}) {
    send(SScDiceResult{.serverSeat = seat, .stepCount = INT_MAX, .steps{INT_MAX, INT_MIN, INT_MAX}});
    sleep(3'000);
  }
  expectBoardMatchesServer();
}

TEST_F(SceneMessages, ASecondStartRecordLeavesOneGameThatPlays) {
  // The callback pushes a second start record for the same game. Its users stand in seat order,
  // the computer player first and the player in seat 1, to agree with mySeat. The number 78 shows
  // afterwards that the later record was applied.
  startGame({.mySeat = 1}, [this](server::Game& game) {
    const USERINFO& user = server().player().user;
    RoomSnapshot start{.room{.number = 78, .masterUid = user.uid}, .users{games().computerPlayer(0).user, user}};
    game.describe(start);
    server().push(SScGameStart{start});
  });
  EXPECT_EQ(+global().getRoomInfo()->number, 78);
  const auto onLayer = [](GameLayer layer) {
    return std::ranges::count_if(sceneGame().getChildren(), [layer](Node* child) {
      // The sign is tested first because a negative tag such as -1 has all its bits set and would
      // match any layer.
      return child->getTag() > 0 && (child->getTag() & Tag(layer));
    });
  };
  // A scene built twice would show up here as a second board or extra panels.
  EXPECT_EQ(onLayer(GameLayer::Board), 1);
  EXPECT_EQ(onLayer(GameLayer::Panels), 2);
  throwDice(1, 2);
  playUntilMyThrow();
  expectBoardMatchesServer();
}

TEST_F(SceneMessages, ThoseWithNothingToShowLeaveTheGamePlayable) {
  startGame();
  // The flag is cleared so that the checks after the messages can tell if one of them set it.
  myUser().tutorialDone = false;
  send(SScCasinoGameStart{});
  send(SScCasinoGameResult{});
  send(EmptyRecord<MessageId::TutorialFinished>{});
  EXPECT_FALSE(myUser().tutorialDone);

  // The score must arrive in two places, in the user's record and in the scene's own copy for the
  // result.
  send(AccountValueNotice{.kind = AccountValueKind::WeekScore, .value = 4321});
  EXPECT_EQ(int64_t{myUser().weekScore}, 4321);
  EXPECT_EQ(sceneGame().getScoreResult().weekScore, 4321);

  throwDice(1, 2);
  playUntilMyThrow();
  expectBoardMatchesServer();
}

TEST_F(SceneMessages, AStartThatDoesNotNameThePlayerIsAnsweredByLeaving) {
  logIn();
  SScGameStart start;
  // Neither the master nor any user in this record has the player's uid. The client is expected to
  // ask once to leave the room and not to enter the game scene.
  start.room.masterUid = start.users[0].uid = myUser().uid + 1;
  send(start);
  EXPECT_EQ(server().requestCount(CCS_ASK_OUTROOM::kId), 1);
  EXPECT_NE(sceneId(), static_cast<int>(SCENE::Game));
}

TEST_F(SceneMessages, TheFestivalsDoNotExchangeTheTune) {
  startGame();
  const BGM tune = music();
  // A tune drawn anew could by chance be the same once; ten rounds make that unlikely.
  for (int i = 0; i < 10; ++i) {
    send(SScFestivals{.squares{1, 3, 5}});
    EXPECT_EQ(music(), tune);
  }
}

TEST_F(SceneMessages, EachLimitWarnsOnceAndTheMusicHurriesFirst) {
  startGame({.mapKind = 1});
  // The values sit right at the limits: 11 turns and 181 seconds change nothing, 10 turns bring
  // faster music but no warning yet.
  send(SScTurnOwner{.turnsLeft = 11, .secondsLeft = 181});
  EXPECT_EQ(music(), BGM::SpaceBoard);
  send(SScTurnOwner{.turnsLeft = 10, .secondsLeft = 181});
  EXPECT_THAT(music(), testing::AnyOf(BGM::Chase, BGM::Parade));
  EXPECT_FALSE(visible("EndWarning_1") || visible("EndWarning_2"));

  // The first record reaches the turn limit with plenty of time left. The second keeps the 3
  // turns, whose warning has been given, so just the 180 seconds can cause a new one.
  for (const auto& [turn, warning] : {std::pair{SScTurnOwner{.turnsLeft = 3, .secondsLeft = 500}, "EndWarning_2"},
                                      std::pair{SScTurnOwner{.turnsLeft = 3, .secondsLeft = 180}, "EndWarning_1"}}) {
    send(turn);
    EXPECT_TRUE(visible(warning));
    send(SScDiceResult{.serverSeat = 1, .stepCount = 2, .steps{1, 2}});  // shows its sum meanwhile
    sleep(700);
    shot(fmt::format("game/{}", warning));
    waitGone(warning);
    // The same record again, after the warning has gone, must not bring it back.
    send(turn);
    sleep(1000);
    EXPECT_FALSE(visible(warning));
  }
}

TEST_F(SceneMessages, AnEndingShowsItsEffectAndItsResultsAreAppliedOnce) {
  startGame();
  GAMEOVERRESULT result{.endKind = EndKind::TourismMonopoly};
  // The rival takes rank 0, the win, and the player rank 1, so the effect is the one for a
  // monopoly of someone else.
  result.rows[0] = {.uid = global().GetPlayerInfo(1)->user.uid, .serverSeat = 1, .rank = 0};
  result.rows[1] = {.uid = myUser().uid, .serverSeat = 0, .rank = 1, .streaks{.losses = 2}, .scoreChange = 9'000'000};
  const int64_t scoreBefore = myUser().weekScore;
  // The new scores come before the result and are held back: weekScore must still be the old one
  // when the result screen shows. They reach the user's record once the room has been left.
  send(CSC_RESULT_PLAYER_EXP_RANKSCORE{.weekScore = 77'000'000, .experience = myUser().experience + 1});
  send(result);
  waitFor("Tourism_other");
  sleep(800);
  shot("game/lost_to_resorts");
  waitUntil(showsResult, "the result screen", 1'000);
  EXPECT_EQ(server().requestCount(CCS_READY::kId), 1);
  EXPECT_EQ(int64_t{myUser().weekScore}, scoreBefore);

  send(RoomLeftReply{});
  EXPECT_EQ(int64_t{myUser().bestWeekScore}, 77'000'000);
  EXPECT_EQ(int64_t{myUser().bestGameScore}, 9'000'000);
  EXPECT_EQ(int{myUser().streaks.losses}, 2);
  // The 5 marks the record. A second application would overwrite it with 77,000,000.
  myUser().weekScore = 5;
  sceneGame().applyResultData();
  EXPECT_EQ(int64_t{myUser().weekScore}, 5);
}

TEST_F(SceneMessages, ADarkenedBoardLightsUpAsSoonAsTheSquareIsPicked) {
  const auto isDark = [] { return inGame().getObjectBoard()->getChildByTag(BoardTag::DarkBackdrop) != nullptr; };
  // The player needs a square of their own, or there would be no host to choose.
  startGame({}, [](server::Game& game) { game.giveSquare(0, 1); });
  serverGame().placePiece(0, inGame().getMapData()->olympicSquare - 3);
  sleep(1'500);
  throwDice(1, 2);
  waitUntil(isDark, "the choice of a host");
  sleep(1'000);
  tapSquare(1);
  // A few frames and one round trip are all the board gets to light up again, so a darkness that
  // waits for a later event fails here.
  step(10);
  waitRoundTrip();
  EXPECT_FALSE(isDark());
}

TEST_F(SceneMessages, ChatShowsOnlyFromThisRoomsPlayers) {
  startGame();
  const int room = global().getRoomInfo()->number;
  const int64_t rival = global().GetPlayerInfo(1)->user.uid;
  send(CSC_CHATDATA{room + 1, rival, ChatKind::Line, "Wrong room"});
  EXPECT_FALSE(shows("Wrong room"));
  send(CSC_CHATDATA{room, rival + 999, ChatKind::Line, "A stranger"});
  EXPECT_FALSE(shows("A stranger"));
  // This line differs from the refused ones just in having the right room and sender. It proves
  // that chat does show, so the two checks above mean something.
  send(CSC_CHATDATA{room, rival, ChatKind::Line, "Good luck"});
  waitText("Good luck");
}

}  // namespace
}  // namespace quenza
