// Connections that break at awkward moments. Whatever the moment, the player is told, and gets back to playing.
#include "game/scene_game.h"
#include "net/net.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/login_replies.h"
#include "protocol/requests/login_requests.h"
#include "protocol/requests/room_requests.h"
#include "protocol/result_code.h"
#include "server/account/account.h"
#include "server/world.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "tests/support/long_run.h"
#include "tests/support/match_journey.h"

namespace quenza {
namespace {

// The text of the box that reports a lost connection. The tests take it as the sign that the box
// is open.
constexpr auto kBox = "<text>notice1";

class BrokenLine : public MatchJourney {
 protected:
  // An open socket alone will not do, as the login over it may still be under way.
  static bool isConnected() { return cNet::sharedClass()->checkServerScoket() && global().getIsLogin(); }

  // Hands a reply straight to the client as if it had come over the line, for moments when the
  // server has been told to keep quiet.
  void receive(const Message& message) {
    Packet packet = message.packet();
    sceneManager().RecvPacketProcess(packet);
  }
};

TEST_F(BrokenLine, TheBoxStaysUntilItIsAnsweredWhateverTheScreen) {
  goToStakes();
  server().dropConnections();
  waitFor(kBox);
  // Changes the screen while the box is still opening. The height checked below shows that it did
  // not stay stuck at a tiny size.
  back();
  waitScene(SCENE::Lobby);
  sleep(5'000);
  shot("shell/connection_lost_hub");
  EXPECT_GT(find(kBox)->worldBoundingBox().size.height, 10) << "the screen changed while it was opening";
  EXPECT_TRUE(visible(kBox));
  EXPECT_EQ(server().requestCount(MessageId::AskGameServer), 1) << "no login behind the box";
  touch(kWorldCenter);
  waitFor("Loading_touch");
  EXPECT_FALSE(visible("<btn>menu")) << "a button of the hub, over the login";
  EXPECT_TRUE(isConnected());
}

TEST_F(BrokenLine, OfTheBoxAndAQuestionTheOneOnTopTakesTheTouches) {
  logIn();
  // Three boxes lie on top of each other: this one, the lost connection, and the question whether
  // to quit. Once No has closed the topmost, the touch must reach the middle one and start the
  // login.
  cMessageBox::ShowMessageBox(BoxType::Ok, "Hidden by the box", {}, {}, sceneManager().currentRoot());
  loseConnection();
  back();  // asks over the box whether to quit
  tap("<btn>noBtn");
  touch(kWorldCenter);
  waitFor("Loading_touch");
}

TEST_F(BrokenLine, AGameThatStartedBeforeTheLossIsRejoined) {
  enterRoom();
  waitUntil([&] { return serverRoom()->canStart(); });
  background();
  // These pile up for the client in the background, ahead of the news that the game has started.
  for (int i = 0; i < 20; ++i) server().push(HeartbeatAnswerRecord{});
  const Message start = CCS_ASK_STARTGAME{};
  Packet packet = start.packet();
  // The start is given to the server as if the player's connection had sent it, since nobody can
  // press a button in the background.
  server().world().dispatch(*server().player().connection, packet);
  sleep(15'000);
  server().dropConnections();
  foreground();
  // Both have to come: the box, and the game whose start was still waiting to be handled. The
  // touch then leads through Reconnect into the same game.
  waitFor(kBox);
  waitScene(SCENE::Game);
  sleep(3'000);
  shot("shell/connection_lost_game");
  ASSERT_TRUE(visible(kBox));
  touch(kWorldCenter);
  waitScene(SCENE::Reconnect);
  waitScene(SCENE::Game);
  EXPECT_TRUE(isConnected());
}

TEST_F(BrokenLine, TheBoxOutlastsWhatAGameHasStillToShow) {
  startGame();
  serverGame().setTurnsLeft(1);
  playUntil([] { return sceneGame().getGameOver(); }, "the end");
  server().dropConnections();
  // Time for all that follows a game's end to be shown, with the box still there afterwards.
  sleep(10'000);
  ASSERT_TRUE(visible(kBox));
  touch(kWorldCenter);
  waitScene(SCENE::Lobby);
  waitFor("<btn>start");
  EXPECT_TRUE(isConnected());
}

TEST_F(BrokenLine, NobodyPlaysTheTutorialWithoutALine) {
  server().player().user.tutorialDone = false;
  logIn();
  tap("<btn>start");
  tap("<btn>yesBtn");
  waitScene(SCENE::InGameLoading);
  // Breaks during loading, so the player must land in the lobby with the box and not in the
  // tutorial. After a new login the same two taps lead into it.
  server().dropConnections();
  waitScene(SCENE::Lobby);
  waitFor(kBox);
  touch(kWorldCenter);
  waitFor("Loading_touch");
  touch(kWorldCenter);
  tap("<btn>start");
  tap("<btn>yesBtn");
  waitScene(SCENE::Game);
  EXPECT_TRUE(isConnected());
}

TEST_F(BrokenLine, ADailyCardThatCameWithALoginIntoAGameIsShownAfterwards) {
  startGame();
  // Pushed during a game, where it is not shown. It has to outlast the loss of the line and the
  // rejoining, and appears once the lobby is reached.
  server().push(SC_RESULT_DEAILY_CHARACTER_CARD_ZANTORQ{1000, 200, {.uid = 77, .itemId = 40001}, 20});
  waitRoundTrip();
  loseConnection();
  touch(kWorldCenter);
  waitScene(SCENE::Reconnect);
  waitScene(SCENE::Game);
  changeScene(SCENE::Lobby);
  waitText("Flip it");
}

TEST_F(BrokenLine, ALoginThatIsRefusedWhileReconnectingHasAWayOut) {
  // Compares with the count from before, since earlier logins have used the same request. The
  // ASSERT leaves only this lambda, not the test.
  const auto reconnectUntil = [&](MessageId request) {
    const int before = server().requestCount(request);
    loseConnection();
    touch(kWorldCenter);
    waitUntil([&] { return server().requestCount(request) > before; });
    ASSERT_EQ(sceneId(), static_cast<int>(SCENE::Reconnect));
  };
  goToStakes();
  server().ignore(ASK_LOGININFO_ZANTORQ::kId);
  reconnectUntil(ASK_LOGININFO_ZANTORQ::kId);
  // The server listens again before the client hears the refusal, so that the login which follows
  // is answered.
  server().ignore(ASK_LOGININFO_ZANTORQ::kId, false);
  receive(RequestResultReply{ResultCode::WithdrawalPending});
  tap("<btn>yesBtn");
  waitScene(SCENE::MatchMode);
  EXPECT_TRUE(isConnected());
  sleep(3'000);
  shot("shell/account_kept");
  EXPECT_TRUE(shows("just as you left it"));
  tap("<btn>okBtn");

  // Either refusal leads back to the login and the hub. Each round ends at the stakes, where the
  // next one has to begin.
  for (const ResultCode refusal : {ResultCode::AccountWithdrawn, ResultCode::ChannelFull}) {
    server().ignore(ASK_LOGININFO_ZANTORQ::kId);
    reconnectUntil(ASK_LOGININFO_ZANTORQ::kId);
    server().ignore(ASK_LOGININFO_ZANTORQ::kId, false);
    receive(RequestResultReply{refusal});
    tap("<btn>okBtn");
    waitFor("Loading_touch");
    touch(kWorldCenter);
    waitFor("<btn>start");
    sleep(2'000);
    goToStakes();
  }
}

TEST_F(BrokenLine, ANewVersionIsStillOfferedWhileReconnecting) {
  goToStakes();
  server().ignore(MessageId::AskGameServer);
  loseConnection();
  touch(kWorldCenter);
  waitScene(SCENE::Reconnect);
  // The first request belongs to the ordinary login, so the second is the one made while
  // reconnecting. It gets no answer, and both addresses must be known all the same.
  waitUntil([&] { return server().requestCount(MessageId::AskGameServer) > 1; });
  EXPECT_FALSE(global().getPackageDownloadURL().empty());
  EXPECT_FALSE(global().getGOOGLE_ReviewURL().empty());
}

// Breaks the line at one moment after the other of what a player does.
class BrokenMoment : public BrokenLine {
 protected:
  // Repeats begin() and cuts the line a little later each time. With a first seed of 0 and a
  // length of 6000, the breaks come after 0, 1150, 2300, 3450, 4600 and 5750 ms. A first seed of 1
  // moves them all by 20 ms, so other seeds reach the moments in between.
  void breakAtEveryMomentOf(const std::function<void()>& begin, int lengthMs) {
    const int interval = numberFromEnvironment("QUENZA_BREAK_EVERY", kBriefIntervalMs);
    logIn();
    for (int moment = firstSeed() * kFrameMs; moment < lengthMs; moment += interval) {
      // Refilled on both sides, because rounds that start a game use clovers up.
      myUser().clovers = server().player().user.clovers = kEnoughClovers;
      begin();
      sleep(moment);
      logInfo("The line breaks after {} ms, in scene {}", moment, sceneId());
      server().dropConnections();
      // A player who is looking elsewhere has to find the box all the same.
      if (moment / interval % 2 == 1) sleep(kAbsentMindedMs);
      findTheWayOn();
      returnToTheHub();
    }
  }

  // Up to the player's first throw.
  void startFromRoom() {
    enterRoom();
    tap("<btn>start");
    waitScene(SCENE::Game);
    playUntilMyThrow();
  }

  void reconnectFrom(SCENE screen) {
    waitScene(screen);
    loseConnection();
    touch(kWorldCenter);
  }

 private:
  static constexpr int kFrameMs = 20;
  static constexpr int kBriefIntervalMs = 1'150;
  static constexpr int kEnoughClovers = 5;
  static constexpr int kAbsentMindedMs = 5'000;

  // With what a player would press who has no idea.
  void findTheWayOn() {
    constexpr int kPatienceMs = 120'000;
    constexpr int kGlanceMs = 500;
    constexpr int kLastingMs = 3'000;
    int playableFor = 0;
    for (int waited = 0; playableFor < kLastingMs; waited += kGlanceMs) {
      if (waited > kPatienceMs) fail("there is no way on");
      sleep(kGlanceMs);
      // Counts an unbroken stretch. Six playable glances in a row make the 3000 ms, and a single
      // unplayable one sets it back to 0, so a screen that only flashes by does not pass.
      playableFor = isPlayable() ? playableFor + kGlanceMs : 0;
      // The box and the touch prompt come before the buttons, and at most one thing is pressed per
      // glance.
      if (visible(kBox) || visible("Loading_touch")) {
        touch(kWorldCenter);
      } else if (!tryTap("<btn>okBtn")) {
        tryTap("<btn>brisel1");
      }
    }
  }

  bool isPlayable() {
    constexpr std::array kOnTheWay{SCENE::Intro, SCENE::Patch, SCENE::InGameLoading, SCENE::Reconnect};
    const SCENE scene = currentSceneId();
    // The lobby counts only once its start button shows. The scenes listed above are stops on the
    // way and never count.
    return isConnected() && !visible(kBox) && std::ranges::count(kOnTheWay, scene) == 0 &&
           (scene != SCENE::Lobby || visible("<btn>start"));
  }

  void returnToTheHub() {
    if (currentSceneId() == SCENE::Game) {
      // Leaves the game on the server first and gives the request half a second to get there. The
      // login after the break then need not lead back into that game.
      cNet::sharedClass()->SendCS_ASK_OUTROOM();
      sleep(500);
      loseConnection();
      findTheWayOn();
    }
    // Looks before it presses, so a player already in the lobby is not taken any further.
    for (; currentSceneId() != SCENE::Lobby; sleep(1'000)) back();
    sleep(2'000);
  }
};

TEST_F(BrokenMoment, OfTheLogin) {
  breakAtEveryMomentOf([this] { loseConnection(), touch(kWorldCenter), waitScene(SCENE::Lobby); }, 6'000);
}

TEST_F(BrokenMoment, OfAPurchase) {
  const auto& account = server().player().user;
  breakAtEveryMomentOf(
      [&] {
        // Judges the round before: whatever the break did to that purchase, client and server must
        // agree on money and coins.
        EXPECT_EQ(+myUser().money, +account.money);
        EXPECT_EQ(myUser().coins(), account.coins());
        tap("<btn>Shop");
        waitFor("<btn>category");
        sleep(500);
        tap("<btn>category#1");
        waitFor("<btn>slotShop");
        sleep(500);
        tap("<btn>slotShop#0");
        tap("<btn>okBtn");
      },
      3'000);
}

TEST_F(BrokenMoment, OfMatching) {
  breakAtEveryMomentOf([this] { goToMatch(), askForMatch({}); }, 6'000);
}

TEST_F(BrokenMoment, OfTheStart) {
  breakAtEveryMomentOf([this] { enterRoom(), tap("<btn>start"); }, 6'000);
}

TEST_F(BrokenMoment, OfReconnecting) {
  breakAtEveryMomentOf([this] { goToStakes(), reconnectFrom(SCENE::MatchMode); }, 5'000);
}

TEST_F(BrokenMoment, OfLoadingTheTutorial) {
  breakAtEveryMomentOf([this] { cMessageBox::ShowMessageBoxTutorialPopup(false), tap("<btn>yesBtn"); }, 6'000);
}

TEST_F(BrokenMoment, BetweenATollAndATakeover) {
  constexpr int kCity = 5;
  // Holds for every game the rounds start. The seats are 0 and 1, so 1 - mySeat() is the rival,
  // who owns square 5 from the beginning.
  games().onGameStart = [](server::Game& game) { game.giveSquare(1 - mySeat(), kCity); };
  breakAtEveryMomentOf(
      [this] {
        startFromRoom();
        const int64_t cash = me().cash;
        // 2 + 3 leads from square 0 to the rival's square 5. The round's delay starts when the
        // toll has left the player's cash.
        throwDice(2, 3);
        waitUntil([&] { return me().cash < cash; }, "the toll");
      },
      4'000);
}

TEST_F(BrokenMoment, OfAGamesEnd) {
  breakAtEveryMomentOf(
      [this] {
        startFromRoom();
        // Set after the player's first throw has come round, so that the game ends soon and the
        // breaks fall into what follows.
        serverGame().setTurnsLeft(1);
        playUntil([] { return sceneGame().getGameOver(); }, "the end");
      },
      6'000);
}

TEST_F(BrokenMoment, OfRejoiningAGame) {
  // The line breaks twice a round: here on reaching the game, and again at the round's moment
  // while the client is finding its way back. That way is long, hence the 12 seconds.
  breakAtEveryMomentOf([this] { enterRoom(), tap("<btn>start"), reconnectFrom(SCENE::Game); }, 12'000);
}

}  // namespace
}  // namespace quenza
