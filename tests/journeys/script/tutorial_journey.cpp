/*
 * Runs scripted lessons in the real client and checks where they leave the player. The tutorial is
 * taken once as a new player, through the offer behind the start button, and otherwise as a replay
 * opened from a message box. Scripts written into the writable folder stand in for the tutorial to
 * show that a faulty one ends in the lobby with its cause logged. Several tests finish with an
 * ordinary game, so a script that left something behind would be noticed there.
 */
#include "board/object_block.h"
#include "board/pieces/object_player.h"
#include "shell/dialogs/message_box.h"
#include "tests/journeys/script/coached_journey.h"

namespace quenza {
namespace {

class TutorialJourney : public CoachedJourney {
 protected:
  // The mark is taken off the server's account before the login, so that the client learns of it
  // there and offers the tutorial on start.
  void acceptTutorial() {
    account().tutorialDone = false;
    logIn();
    tap("<btn>start");
    tap("<btn>yesBtn");
  }

  void replayTutorial() {
    cMessageBox::ShowMessageBoxTutorialPopup(false);
    tap("<btn>yesBtn");
    waitScene(SCENE::Game);
  }

  // As a patch would.
  void replaceScript(const std::string& name, std::string_view source) {
    ASSERT_TRUE(writeFileAtomically(VxFileUtils::GetWritablePath() + "Script/" + name, source));
    VxFileUtils::ClearSearchPath();
  }

  void expectLobbyAfter(std::string_view source) {
    replaceScript("Tutorial.lua", source);
    cMessageBox::ShowMessageBoxTutorialPopup(false);
    tap("<btn>yesBtn");
    // The loading screen has to be seen first. The player is already in the lobby, so waiting for
    // the lobby alone would succeed at once.
    waitScene(SCENE::InGameLoading);
    waitScene(SCENE::Lobby);
    EXPECT_FALSE(scriptMgr().GetUseInGameScirpt());
    sleep(1000);
  }
};

TEST_F(TutorialJourney, ANewPlayerWinsItAndIsRewarded) {
  const int64_t before = account().money;
  acceptTutorial();
  waitScene(SCENE::Game);
  // A first tutorial has no stop button, while a replay can be left through it.
  EXPECT_FALSE(visible("<btn>stop"));
  follow([&] { return shows("You're ready"); }, "tutorial");

  // The script's last words are not enough: the rival must be bankrupt, square 7 the player's, and
  // a hotel on square 3.
  EXPECT_TRUE(inGame().getObjectPlayer(1)->m_bBankrupt);
  EXPECT_EQ(+inGame().getObjectBlock(7)->getStructInfo().owner, kMySeat);
  EXPECT_TRUE(IsStructBuild(inGame().getObjectBlock(3)->getStructInfo(), enPROPERTY_KIND::Hotel));
  followToTheEnd();
  waitScene(SCENE::Lobby);
  EXPECT_TRUE(account().tutorialDone);
  EXPECT_GT(+account().money, before);
  EXPECT_EQ(+myUser().money, +account().money);
  expectOrdinaryGame();
}

TEST_F(TutorialJourney, CannotBeJammedByStrayTouches) {
  acceptTutorial();
  fidgets = true;
  followToTheEnd();
  waitScene(SCENE::Lobby);
  EXPECT_TRUE(account().tutorialDone);
}

TEST_F(TutorialJourney, KeepsItsPlaceInTheBackground) {
  acceptTutorial();
  waitText("Welcome to Pelix Quenza");
  background();
  sleep(2000);
  foreground();
  sleep(5000);
  // The text is the same after five seconds back in front, so the time away did not carry the
  // script onwards.
  EXPECT_TRUE(shows("Welcome to Pelix Quenza"));
  follow([&] { return shows("I go first"); });
}

TEST_F(TutorialJourney, AReplayCanBeSkippedAtAnyStep) {
  const int64_t before = account().money;
  logIn();
  // The script waits for something different at each of these points, and stopping has to work out
  // of every one.
  const std::function<bool()> moments[]{
      [&] { return shows("Welcome"); },
      [&] { return visible("<btn>card0"); },
      [&] { return inGame().getObjectPlayer(1)->m_destPos != 0; },
      [&] { return enabled("<btn>roll"); },
      [&] { return popup(PopupType::TakeOver) != nullptr; },
  };
  for (const auto& moment : moments) {
    replayTutorial();
    follow(moment);
    tap("<btn>stop");
    // No must leave the script running. The second stop is the one that is confirmed.
    tap("<btn>noBtn");
    EXPECT_TRUE(scriptRuns());
    tap("<btn>stop");
    sleep(600);
    shot("script/skip");
    tap("<btn>yesBtn");
    waitScene(SCENE::Lobby);
    sleep(1000);
  }
  // Five replays were begun and skipped, and none of them paid a reward.
  EXPECT_EQ(+account().money, before);
  expectOrdinaryGame();
}

TEST_F(TutorialJourney, ABrokenScriptLogsWhyAndReturnsToTheLobby) {
  logIn();
  allowMissing("Script/Nowhere.lua");
  // Fails only after a delay, when loading is over. The case that registers this file needs it.
  replaceScript("Late.lua", "Zq.DELAY(5) error('late failure')");
  // A working Update, put in front where a case is meant to fail for another reason than lacking
  // one.
  const std::string runs = "function Update() return 0 end ";
  const std::pair<std::string, std::string_view> cases[]{
      {"function Load(", "Syntax Error"},
      {"\x1bLuaQ", "bytecode"},
      {runs + "error('early failure')", "early failure"},
      {"function Load() end", "working Update"},
      {"function Update() return nil + 1 end", "Error: Update"},
      {runs + "function Load() Zq.REG('Late.lua') end", "late failure"},
      {runs + "function Load() Zq.REG('Nowhere.lua') end", "Script/Nowhere.lua"},
      {runs + "function Load() Zq.REG('../VersionInfo.ini') end", "outside"},
      {runs + "function Load() Zq.SET_CTRL(350, 1) end", "'SET_CTRL' (out of range)"},
      {runs + "function Load() Zq.DELAY(1) end", "yield"},
  };
  for (const auto& [source, cause] : cases) {
    SCOPED_TRACE(source);
    // The cause must not be in the log yet, or the check after the run would prove nothing. Each
    // case therefore needs a text that no earlier one has logged.
    EXPECT_FALSE(logged(cause));
    expectLobbyAfter(source);
    EXPECT_TRUE(logged(cause));
  }
  expectOrdinaryGame();
}

TEST_F(TutorialJourney, GuidesTheFirstVisitsToTheMatchScreens) {
  logIn();
  tap("<btn>start");
  waitText("pick your table");
  followToTheEnd("stakes");
  tap("<btn>econo");
  waitText("Choose a board");
  // Stray touches are made only up to this message, and stop before the guide is followed to its
  // end.
  fidgets = true;
  follow([&] { return shows("solo or as a team"); });
  fidgets = false;
  followToTheEnd("match");
  tap("<btn>lobbyBack");
  waitScene(SCENE::MatchMode);
  EXPECT_FALSE(scriptRuns());
  tap("<btn>lobbyBack");
  waitScene(SCENE::Lobby);
  expectOrdinaryGame();
}

}  // namespace
}  // namespace quenza
