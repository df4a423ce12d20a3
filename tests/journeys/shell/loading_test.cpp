/*
 * Covers the loading screen before a game: lost connections, a game that ends during a rejoin,
 * damaged board files, late news and the wait for an easy match. The fixture enters the loading
 * scene through the room, damages the board files and checks the way out that follows from them.
 * Tests that damage the board do so before the game is started, so that loading meets the bad
 * files. The others change the connection or the server's state on the way and check which scene
 * the player ends up in.
 */
#include "base/files.h"
#include "engine/director.h"
#include "protocol/replies/friend_replies.h"
#include "rules/room_rules.h"
#include "server/practice_server.h"
#include "shell/dialogs/message_box.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "tests/support/match_journey.h"
#include "widgets/pre_load_manager.h"

namespace quenza {
namespace {

class BoardLoading : public MatchJourney {
 protected:
  // The room is not a stop of its own here: with the map set beforehand it moves on to the loading
  // scene by itself. The function returns once the loading text is up.
  void startLoading() {
    logIn();
    global().getRoomInfo()->mapKind = 0;
    changeScene(SCENE::Room);
    waitScene(SCENE::InGameLoading);
    waitText("Loading...");
  }

  void damageTheBoard() {
    // The board is looked for in more than one folder, so a damaged copy goes into each of the
    // three; an intact one could otherwise let the game start.
    for (const char* board : {"", "m1/", "m2/"}) {
      writeFileAtomically(home.path() + "spr/" + board + "GameBoardBlock.vxspr", "damaged");
    }
    VxFileUtils::ClearSearchPath();
    allowMissing("");
  }

  void expectTheWayOut() {
    waitText("damaged", 60'000);
    sleep(10'000);  // whatever goes on without a board leaves the box alone
    shot("shell/damaged_board");
    tap("<btn>okBtn");
    waitScene(SCENE::Intro);
    waitScene(SCENE::Patch);
  }
};

TEST_F(BoardLoading, ALostConnectionEndsInTheLobbyWithItsBox) {
  startLoading();
  shot("shell/loading");
  EXPECT_NE(textOf("<text>tip"), "");
  // Loading runs at 20 frames a second and the lobby at 50. The second check below makes sure that
  // leaving through a lost connection restores the faster rate.
  EXPECT_DOUBLE_EQ(Director::shared().getAnimationInterval(), 1.0 / 20);
  server().dropConnections();
  waitScene(SCENE::Lobby);
  waitFor("<text>notice1");
  EXPECT_DOUBLE_EQ(Director::shared().getAnimationInterval(), 1.0 / 50);
}

TEST_F(BoardLoading, AConnectionLostJustBeforeAComputerGameIsReportedToo) {
  goToComputerMatch();
  tap("<btn>startSingle");
  // The connection goes right after the tap, before the loading scene is reached. That scene must
  // still appear and then lead to the lobby with the box.
  server().dropConnections();
  waitScene(SCENE::InGameLoading);
  waitScene(SCENE::Lobby);
  waitFor("<text>notice1");
}

TEST_F(BoardLoading, AGameThatEndsWhileItIsRejoinedLeadsToTheHub) {
  logIn();
  // The server now claims that a game is running, so reconnecting leads into its loading scene.
  // Taking the claim back during loading is what makes the game end meanwhile.
  server().player().runningGameMap = 0;
  server().dropConnections();
  waitText("Connection lost");
  sleep(5'000);
  touch(kWorldCenter);
  waitScene(SCENE::InGameLoading);
  server().player().runningGameMap.reset();
  waitScene(SCENE::Lobby);
  waitText("Ends in");
}

TEST_F(BoardLoading, NothingDoneReadsNoPerCent) {
  logIn();
  global().getRoomInfo()->mapKind = 0;
  changeScene(SCENE::Room);
  waitText("Loading...(0/");
  // The space matters: "10%" and "100%" also end in "0%".
  EXPECT_TRUE(textOf("<text>loading").ends_with(" 0%"));
}

TEST_F(BoardLoading, AGameWithoutABoardSaysWhyAndLeadsToThePatches) {
  goToComputerMatch();
  damageTheBoard();
  tap("<btn>startSingle");
  expectTheWayOut();
}

TEST_F(BoardLoading, ATutorialWithoutABoardDoesTheSame) {
  logIn();
  damageTheBoard();
  cMessageBox::ShowMessageBoxTutorialPopup(false);
  tap("<btn>yesBtn");
  expectTheWayOut();
}

TEST_F(BoardLoading, NewsOfABookmarkWaitsUntilItIsOver) {
  startLoading();
  setPlaying({.kind = Play::Easy, .stake = kEasyStake});
  server().push(BookmarkEventReply{{.uid = -1, .nickname = "Zed", .state = BookmarkState::AddedMe}});
  // Waits until the client has taken in the news. Otherwise the next check would pass merely
  // because nothing had arrived yet.
  waitUntil([] { return global().getBookMarkFriendInfo(-1) != nullptr; }, "the news");
  EXPECT_FALSE(shows("Zed"));
  waitText("Zed added you");
  EXPECT_TRUE(shows("Game Matching"));
}

TEST_F(BoardLoading, TheEasyWaitOffersAnExitAfterTenSecondsAndGivesUpAfterSixty) {
  startLoading();
  setPlaying({.kind = Play::Easy, .stake = kEasyStake});
  waitText("Game Matching");
  EXPECT_NE(cPreLoadManager::sharedClass()->GetPreLoad("spr/hud.vxspr"), nullptr);
  sleep(9500);
  EXPECT_FALSE(visible("<btn>Exit"));
  sleep(2000);
  shot("shell/easy_wait");
  EXPECT_TRUE(visible("<btn>Exit"));
  // Counted from the matching text, the looks fall at 9.5 and 11.5 seconds for the exit button and
  // at 59.5 and 60.5 for the request to leave.
  sleep(48'000);
  EXPECT_EQ(server().requestCount(MessageId::LeaveRoom), 0);
  sleep(1000);
  waitRoundTrip();
  EXPECT_EQ(server().requestCount(MessageId::LeaveRoom), 1);
}

}  // namespace
}  // namespace quenza
