// The screens between the lobby and a room.
#include "protocol/replies/account_replies.h"
#include "protocol/replies/room_replies.h"
#include "rules/rule_book.h"
#include "server/world.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/string_table.h"
#include "tests/support/match_journey.h"

namespace quenza {
namespace {

constexpr Vec2 kCarousel{235, 220};
constexpr Vec2 kLeftArrow{34, 220};
constexpr Vec2 kRightArrow{436, 220};
// Sleeps of this length let the carousel come to rest before a text is read or a picture taken.
constexpr int kRollMs = 700;

class Matching : public MatchJourney {
 protected:
  USERINFO& account() { return server().player().user; }

  void expectBoard(std::string_view infoText) {
    sleep(kRollMs);
    EXPECT_EQ(textOf("<text>mapinfo"), tr(infoText));
  }

  void settleAndShoot(const std::string& name) {
    sleep(kRollMs);
    shot("matching/" + name);
  }
};

TEST_F(Matching, ComputerGameCostsOneCloverAndHasTheChosenBoardAndDifficulty) {
  account().clovers = 5;
  goToStakes();
  settleAndShoot("stakes");
  tap("<btn>single");
  tap("<btn>Lv_L");
  EXPECT_EQ(textOf("<_text>level"), "Hard");
  touch(kLeftArrow);
  settleAndShoot("computer");

  tap("<btn>startSingle");
  // Neither a second tap nor the back button may disturb a start that is under way: of 5 clovers
  // one is taken, and the game still opens.
  tryTap("<btn>startSingle");
  back();
  EXPECT_EQ(+myUser().clovers, 4);
  waitScene(SCENE::Game);
  playUntilMyThrow();
  const auto request = server().lastRequest<CCS_SINGLE_MATCH>();
  EXPECT_EQ(+request->mapKind, 2);
  EXPECT_EQ(+request->difficulty, 3);
  EXPECT_EQ(+account().clovers, 4);
  EXPECT_EQ(+myUser().clovers, 4);

  // With the client's own copy overwritten, the 3 expected below can only have come back with the
  // resumed game.
  global().setAiDifficulty(1);  // as if the app had been started anew
  server().dropConnections();
  waitText("Connection lost");
  sleep(500);
  touch(kWorldCenter);
  waitScene(SCENE::Reconnect);
  waitScene(SCENE::Game);
  EXPECT_EQ(global().getAiDifficulty(), 3) << "the result lists its rewards";
}

TEST_F(Matching, AStakeIsNotTakenWithoutItsTicket) {
  // Entry 0 belongs to the business stake, whose count the screen shows as myticket_1. Without a
  // ticket the player is told so and stays on this screen.
  account().seedTickets[0] = 0;
  goToStakes();
  EXPECT_EQ(textOf("<_text>myticket_1"), "Your tickets: 0");
  tap("<btn>business");
  waitText(tr("s1940"));
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::MatchMode));
}

TEST_F(Matching, TheHomeButtonLeadsStraightToTheLobby) {
  for (const char* further : {"", "<btn>econo", "<btn>plus3"}) {
    goToStakes();
    if (*further) tap(further);
    sleep(kRollMs);
    tap("<btn>lobbyExit");
    waitScene(SCENE::Lobby);
  }
}

// Two wishes make six requests. Requests 1 and 4 come from taps, and after each the client repeats
// itself twice on its own. Only the third refusal in a row brings up the dialog, which is closed
// after requests 3 and 6.
TEST_F(Matching, ARoomThatIsGoneIsAskedForTwiceMoreEachTime) {
  goToMatch();
  // The server keeps quiet, so that the refusals pushed below are the only answers.
  server().ignore(MessageId::AutoMatch);
  const auto requests = [&] { return server().requestCount(MessageId::AutoMatch); };
  for (int sent = 1; sent <= 6; ++sent) {
    if (sent == 1) askForMatch({.players = 3});
    if (sent == 4) {
      tap("<btn>PlaySolo1");
      tap("<btn>3p");
    }
    waitUntil([&] { return requests() == sent; }, "a match request");
    // A repeated request has to carry the same wish as the first, here three players.
    EXPECT_EQ(+server().lastRequest<CCS_ASK_AUTO_MATCH>()->maxPlayers, 3);
    EXPECT_FALSE(visible("<btn>okBtn"));
    server().push(RequestResultReply{.code = ResultCode::MatchedRoomGone});
    if (sent % 3 == 0) tap("<btn>okBtn");
  }
  EXPECT_EQ(requests(), 6);
}

TEST_F(Matching, VeteransSeeNoEasyModeAndBonusEventsTakeTurns) {
  // The experience is set before the login, so that the client learns of the high level from the
  // server.
  account().experience = server().world().rules().boards.GetLevelToMaxExp(20);
  logIn();
  // The percentage is what comes on top: 50 is shown as x1.5 and 100 as x2.0. The end time lies so
  // far off that no event runs out during the test.
  const auto run = [](int64_t uid, EventKind kind, int percent) {
    inventory().AddEventInfo(
        {.uid = uid, .kind = kind, .state = EventState::Running, .value = percent, .endTime = INT64_MAX});
  };
  run(901, EventKind::MoneyIncrease, 50);
  run(902, EventKind::BonusTime, 100);
  goToStakes();
  // A badge counts only at full opacity. While one fades into the other neither may be readable,
  // so the waits below ask for one badge and the absence of the other.
  const auto readable = [&](std::string_view factor) {
    bool found = false;
    waitFor("<btn>econo")->forEachInTree([&](Node& node) {
      found |= node.displayedText() == factor && node.getOpacity() == kOpaque;
    });
    return found;
  };
  waitUntil([&] { return readable("x1.5") && !readable("x2.0"); }, "the first badge");
  EXPECT_FALSE(visible("<btn>easy"));
  waitUntil([&] { return readable("x2.0") && !readable("x1.5"); }, "the second badge");
  shot("matching/stakes_veteran");
  // Seeing the first badge return proves that the two alternate, rather than the second replacing
  // the first for good.
  waitUntil([&] { return readable("x1.5"); }, "the first badge again");
}

TEST_F(Matching, BoardsRollByTapAndDrag) {
  goToMatch();
  expectBoard("s2258");
  EXPECT_FALSE(visible("<btn>mapHelp"));
  shot("matching/match");

  // A drag of 50 is too short and the board springs back, while the drag of 70 below rolls on by
  // one.
  drag(kCarousel, kCarousel - Vec2{50, 0});
  expectBoard("s2258");
  touch(TouchPhase::Began, kCarousel);
  touch(TouchPhase::Moved, kCarousel - Vec2{30, 0});
  // The second finger taps the arrow in the middle of the drag. If it counted, the carousel would
  // end up two boards further, at s2260 instead of s2259.
  touch(TouchPhase::Began, kRightArrow, 1);  // the other thumb
  touch(TouchPhase::Ended, kRightArrow, 1);
  touch(TouchPhase::Moved, kCarousel - Vec2{70, 0});
  touch(TouchPhase::Ended, kCarousel - Vec2{70, 0});
  expectBoard("s2259");
  // A tap on the board itself, without any movement, does not roll it.
  touch(kCarousel);
  expectBoard("s2259");
  touch(kRightArrow);
  expectBoard("s2260");

  tap("<btn>mapHelp");
  waitText("black hole that");
  settleAndShoot("map_help");
  tap("<btn>close");
  waitGone("<btn>close");

  tap("<btn>Match1");
  tap("<btn>PlaySolo1");
  waitFor("<btn>3p");
  settleAndShoot("player_count");
  // A touch beside the player count menu closes it without choosing.
  touch(Vec2{235, 30});
  EXPECT_FALSE(visible("<btn>3p"));

  // Without an answer no room follows, and the request can be examined at leisure.
  server().ignore(MessageId::AutoMatch);
  tap("<btn>PlaySolo1");
  tap("<btn>3p");
  sleep(kRollMs);
  waitRoundTrip();
  const auto request = server().lastRequest<CCS_ASK_AUTO_MATCH>();
  ASSERT_TRUE(request);
  EXPECT_EQ(+request->mapKind, 1);
  EXPECT_EQ(+request->maxPlayers, 3);
}

TEST_F(Matching, RefusedChannelIsToldAndABadRoomRecordIsLeft) {
  goToMatch();
  server().ignore(MessageId::AutoMatch);
  askForMatch({});
  sleep(200);
  // The request has to reach the server first, or the answer pushed next would come before the
  // question.
  waitRoundTrip();
  server().push(CSC_AUTO_MATCH_ROOM_INFO{.createRoom = true, .channel = 99});
  waitText(tr("s2122"));
  // The refusal also ends the waiting, otherwise the client would go on expecting a room.
  EXPECT_EQ(global().getAwaitedRoomAnswer(), MessageId::None);

  // Both records reach a client that is in no room. The first names a seat there that does not
  // exist for it, the second is an empty room, which the client answers by leaving.
  server().push(ReadyChangedReply{.serverSeat = 7, .state = ReadyState::Ready});
  server().push(RoomEnteredReply{});
  waitUntil([&] { return server().requestCount(MessageId::LeaveRoom) == 1; }, "the client to leave");
}

}  // namespace
}  // namespace quenza
