/*
 * Plays the tutorial from start to finish, then uses its scene as a bench for the script bindings.
 * The first tests follow the shipped lesson and compare the board, the cash and the account with
 * what the coach has just said. The later ones write their own Lua file with replaceScript and
 * only then start a replay, so the new source is what runs. Such a script usually ends in a
 * farewell message, which the test waits for as proof that every earlier wait and assert in it was
 * passed.
 */
#include "board/object_block.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "rules/board_records.h"
#include "rules/table_file.h"
#include "shell/dialogs/message_box.h"
#include "state/room_seats.h"
#include "state/util.h"
#include "tests/journeys/tutorial/coached_journey.h"

namespace quenza {
namespace {

// Indices for getObjectBlock of the squares whose state the lesson's outcome is checked on.
constexpr int kFernley = 3;
constexpr int kAzul = 10;
constexpr int kNordvik = 13;

class TutorialJourney : public CoachedJourney {
 protected:
  // The flag is cleared in the server's account before the login, because the offer accepted here
  // is for a player who has not done the tutorial.
  void acceptTutorial() {
    account().tutorialDone = false;
    logIn();
    tap("<btn>start");
    tap("<btn>yesBtn");
  }

  // Up to the offer of the tutorial.
  void createCharacter() {
    tap("<btn>char2_select");
    tap("<btn>create");
    tap("<text>idinput");
    type("Zoe\n");
    tap("<btn>ok");
    // Several dialogs may stand between the new character and the offer, so each pass tries every
    // button that could dismiss one and stops once the yes button shows.
    waitUntil([&] {
      for (const auto* button : {"<btn>ok", "<btn>okBtn", "<btn>close", "<btn>start"}) tryTap(button);
      return visible("<btn>yesBtn");
    });
  }

  // Opens the offer directly instead of through the start button, so it works for an account whose
  // tutorial is already done. The caller must have logged in.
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

  // Runs the source as the tutorial's main script and expects the game to give up on it. The
  // loading scene is awaited first because the test starts in the lobby, where a wait for the
  // lobby alone could be met before the script had run.
  void expectLobbyAfter(std::string_view source) {
    replaceScript("Tutorial.lua", source);
    cMessageBox::ShowMessageBoxTutorialPopup(false);
    tap("<btn>yesBtn");
    waitScene(SCENE::InGameLoading);
    waitScene(SCENE::Lobby);
    EXPECT_FALSE(scriptMgr().GetUseInGameScirpt());
    sleep(1000);
  }
};

TEST_F(TutorialJourney, ANewPlayerWinsItAndIsRewarded) {
  options.newAccount = true;
  logIn();
  createCharacter();
  const int64_t before = account().money;
  tap("<btn>yesBtn");
  waitScene(SCENE::Game);
  // The first run offers no way out; only a replay has the stop button that the skipping test
  // uses.
  EXPECT_FALSE(visible("<btn>stop"));
  follow([&] { return shows("a festival"); }, "tutorial");
  EXPECT_TRUE(inGame().getObjectBlock(kFernley)->getStructInfo().festival);
  EXPECT_EQ(textOf("<text>money_text"), cUtil::NumToKorAccountMoney(2 * myPlayer().state.cash));
  follow([&] { return shows("Holding this button"); }, "tutorial");
  EXPECT_TRUE(enabled("<btn>roll"));
  follow([&] { return shows("Oops, that's my city"); }, "tutorial");
  // The toll is worked out before it is paid, from the square's own price, so the check further
  // down holds whatever the price table says.
  const int64_t cashAfterToll = myPlayer().state.cash - inGame().getObjectBlock(kFernley)->getBlockRealTollPrice();
  follow([&] { return shows("Here's a trick"); }, "tutorial");
  EXPECT_EQ(+myPlayer().state.cash, cashAfterToll);
  // Read while the square still has its old state, since the takeover that follows changes what is
  // asked for it.
  const int64_t asked =
      global().getRgnInfo()->GetRealTakePrice(0, 0, kFernley, inGame().getObjectBlock(kFernley)->getStructInfo());
  follow([&] { return shows("Your first city"); }, "tutorial");
  EXPECT_EQ(+myPlayer().state.cash, cashAfterToll - asked);
  const int64_t secondsLeft = inGame().getObjectBoard()->getSecondsLeft();
  follow([&] { return visible("victory"); }, "tutorial");
  EXPECT_LT(inGame().getObjectBoard()->getSecondsLeft(), secondsLeft);
  sleep(800);
  shot("script/victory");
  follow([&] { return shows("ready for real rivals"); }, "tutorial");
  EXPECT_TRUE(visible("gift"));
  sleep(600);
  shot("script/gift");

  // Seat 1 is the rival. His bankruptcy must free the square he held, while the one taken over
  // from him stays mine.
  EXPECT_TRUE(inGame().getObjectPlayer(1)->m_bBankrupt);
  EXPECT_FALSE(inGame().getObjectBlock(kAzul)->getStructInfo().owned);
  EXPECT_EQ(+inGame().getObjectBlock(kFernley)->getStructInfo().owner, kMySeat);
  EXPECT_TRUE(IsStructBuild(inGame().getObjectBlock(kNordvik)->getStructInfo(), enPROPERTY_KIND::Hotel));
  followToTheEnd();
  waitScene(SCENE::Lobby);
  EXPECT_TRUE(account().tutorialDone);
  EXPECT_GT(+account().money, before);
  EXPECT_EQ(+myUser().money, +account().money);
  expectOrdinaryGame();
}

// Raises every price tenfold, so a toll of 30 becomes 300, and checks that the lesson still
// reaches its end with neither player in debt. The lesson's money therefore has to follow the
// tables instead of being fixed.
TEST_F(TutorialJourney, BothCanPayWhateverTheTablesAsk) {
  const std::string table = "Data/RgnInfo0.dat";
  auto squares = toRecords<stRGN_INFO>(VxFileUtils::GetFileData(programFolder() + "assets/" + table).value());
  for (stRGN_INFO& square : squares) {
    for (StructPrices& prices : square.pricesByKind) {
      prices = {prices.build * 10, prices.sale * 10, prices.toll * 10, prices.takeOver * 10};
    }
  }
  const std::string_view bytes(reinterpret_cast<const char*>(squares.data()), squares.size() * sizeof(stRGN_INFO));
  // The shipped table is only read; the changed copy goes under the home directory, and before the
  // login, so that the whole session plays with it.
  ASSERT_TRUE(writeFileAtomically(home.path() + table, bytes));

  acceptTutorial();
  waitScene(SCENE::Game);
  // The predicate runs at every glance of follow, so a debt that lasts only a moment between two
  // lessons can still be caught. HasFailure ends the loop at the first one, which would otherwise
  // be reported again at each glance.
  follow([&] {
    for (int seat : {0, 1}) EXPECT_GE(+global().GetPlayerInfo(seat)->state.cash, 0) << seat;
    return HasFailure() || shows("ready for real rivals");
  });
  EXPECT_EQ(+inGame().getObjectBlock(kFernley)->getStructInfo().owner, kMySeat);
  EXPECT_TRUE(IsStructBuild(inGame().getObjectBlock(kNordvik)->getStructInfo(), enPROPERTY_KIND::Hotel));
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
  // Long enough to show that the message neither closes by itself nor is skipped after the return;
  // the lesson must then go on from there.
  sleep(5000);
  EXPECT_TRUE(shows("Welcome to Pelix Quenza"));
  follow([&] { return shows("I go first"); });
}

TEST_F(TutorialJourney, AReplayCanBeSkippedAtAnyStep) {
  const int64_t before = account().money;
  logIn();
  // Each predicate is asked anew during its own replay, so the five replays are cut at different
  // kinds of step: a message, a card, the rival's move, the dice and a takeover popup.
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
    // Declining must leave the lesson running, which is why the stop button is pressed a second
    // time before the skip is confirmed.
    tap("<btn>noBtn");
    EXPECT_TRUE(scriptRuns());
    tap("<btn>stop");
    sleep(600);
    shot("script/skip");
    tap("<btn>yesBtn");
    waitScene(SCENE::Lobby);
    sleep(1000);
  }
  // Five skipped replays must not pay the reward once.
  EXPECT_EQ(+account().money, before);
  expectOrdinaryGame();
}

TEST_F(TutorialJourney, ABrokenScriptLogsWhyAndReturnsToTheLobby) {
  logIn();
  allowMissing("Script/Nowhere.lua");
  // Fails only after a delay, so the error comes out of a script that has already yielded and been
  // resumed, not out of its loading.
  replaceScript("Late.lua", "Zq.DELAY(5) error('late failure')");
  // A valid Update put before the faulty part, so that the case fails for the reason under test
  // and not for lack of an Update.
  const std::string runs = "function Update() return 0 end ";
  // Each pair holds the source of the main script and a text that the log must then contain. The
  // second source begins like a precompiled Lua 5.1 chunk, which has to be refused in favour of
  // plain text.
  const std::pair<std::string, std::string_view> cases[]{
      {"function Load(", "Syntax Error"},
      {"\x1bLuaQ", "bytecode"},
      {runs + "error('early failure')", "early failure"},
      {"function Load() end", "working Update"},
      {"function Update() return nil + 1 end", "Error: Update"},
      {runs + "function Load() error('no start') end", "no start"},
      {runs + "function Load() Zq.REG('Late.lua') end", "late failure"},
      {runs + "function Load() Zq.REG('Nowhere.lua') end", "Script/Nowhere.lua"},
      {runs + "function Load() Zq.REG('../VersionInfo.ini') end", "outside"},
      {"function Update() Zq.SET_CTRL(350, 1) end", "'SET_CTRL' (out of range)"},
      {"function Update() Zq.DELAY(1) end", "yield"},
  };
  for (const auto& [source, cause] : cases) {
    SCOPED_TRACE(source);
    // The cause must be new to the log, or a line left by an earlier case would satisfy the check
    // after the run. A new case therefore needs a text that no earlier one logs.
    EXPECT_FALSE(logged(cause));
    expectLobbyAfter(source);
    EXPECT_TRUE(logged(cause));
  }
  expectOrdinaryGame();
}

TEST_F(TutorialJourney, ABrokenGuideLeavesItsScreenWorking) {
  logIn();
  // The guide fails shortly after it starts, and the taps below must still lead through to the
  // match screen.
  replaceScript("Guide/GuideSteps.lua", "Zq.SMES() Zq.DELAY(5) error('guide failure')");
  tap("<btn>start");
  tap("<btn>econo");
  waitScene(SCENE::Match);
  EXPECT_TRUE(logged("guide failure"));
}

TEST_F(TutorialJourney, OffersMovesThatItsOwnLessonDoesNotUse) {
  logIn();
  // A failed assert would stop the script before its last line, so the farewell awaited below
  // stands for all of them. Each wait lets the board carry out the moves before they are checked.
  replaceScript("TutorialSteps.lua", R"(
    local function wait() Zq.DELAY(90) end
    Zq.STRUCT_BUILD(0, 5, 2) wait() assert(Zq.IS_STRUCT(0, 5, 2) == 1 and Zq.IS_STRUCT(0, 5, 3) == 0)
    Zq.SELECT_BUILD_CLEAR(5) wait() assert(Zq.IS_STRUCT(0, 5, 0) == 0)
    Zq.STRUCT_BUILD(1, 6, 1) Zq.BLOCK_MONOPOLY(2, 1) Zq.CHECK_FINISH(1, 6) wait()
    Zq.ALL_BUILD_CLEAR() wait() assert(Zq.IS_STRUCT(1, 6, 0) == 0)
    Zq.SET_AUTOUI(1) Zq.END_TURN(0) Zq.PLAYER_MOVE(1, 3) wait() assert(Zq.IS_STRUCT(1, 3, 0) == 1)
    Zq.SET_AUTOUI(0) Zq.RGN_CHANGED(0, 4, 1, 1) Zq.DOTAX(1) Zq.FORCE_MOVE(1, 8) Zq.ISLAND_PAY(0) wait()
    Zq.GAUGEBAR_EASYMODE_CHANGE(2, 3) Zq.EXCEPT_NUMBER_DICE_THROW(7) Zq.LINE_MONOPOLY_EFFECT() wait()
    Zq.HUD_SCALE(1) wait() Zq.HUD_SCALE(0) Zq.SET_USER_NICKNAME(1, "coach_skip")
    Zq.CHAR_INFO_POP_VISIBLE(1) Zq.CHAR_INFO_POP() Zq.DICE_CTRL_MAX_GAUGE()
    Coach.say("tut_farewell"))");
  replayTutorial();
  waitText("Good luck out there", 60'000);
  EXPECT_TRUE(popup(PopupType::PlayerInfo));
  // The script passes a text key, and the seat must show the text found under it.
  EXPECT_EQ(global().GetPlayerInfo(1)->user.nickname.str(), "Skip");
}

TEST_F(TutorialJourney, TheGaugeIsFilledOnlyForDiceOfKnownTalents) {
  logIn();
  // The script and the test take turns through control 0: the test sets it to 1, the script fills
  // the gauge and puts it back to 0, ready for the next round.
  replaceScript("TutorialSteps.lua", R"(
    Zq.CHAR_INFO_POP_VISIBLE(1) Zq.CHAR_INFO_POP()
    while true do
      Coach.waitUntil(function() return Zq.CTRL(0) == 1 end)
      Zq.DICE_CTRL_MAX_GAUGE() Zq.SET_CTRL(0, 0)
    end)");
  replayTutorial();
  CCVxUILayer* layout = waitPopup(PopupType::PlayerInfo)->getLayout();
  const auto bonusAfterFilling = [&](int dice) {
    myUser().character.diceItemId = dice;
    // A marker put in by hand. Filling the gauge blanks it, so an empty text means filled and a
    // surviving +1 means that the dice were passed over, as with the unknown id -1.
    layout->setText("<text>diceNum_6", "+1");
    scriptSystem().SetCtrl(ScriptCtrl{0}, 1);
    sleep(500);
    return layout->getText("<text>diceNum_6");
  };
  EXPECT_EQ(bonusAfterFilling(myUser().character.diceItemId), "");
  EXPECT_EQ(bonusAfterFilling(-1), "+1");
}

TEST_F(TutorialJourney, TheIslandAndTheTaxOfficeReportThePlayersAnswers) {
  logIn();
  replaceScript("TutorialSteps.lua", R"(
    local function await(action) Coach.waitUntil(function() return Zq.CHECK_ACT(action) == 1 end) Coach.pause(3) end
    Zq.SET_USER_MONEY(0, 2000) Zq.STRUCT_BUILD(0, 5, 3) Coach.pause(2)
    Zq.ISLAND_OPEN(0, 1, 0) await(2)
    Zq.SET_AUTOUI(1) Zq.DOTAX(0) await(7)
    Coach.say("tut_farewell"))");
  replayTutorial();
  tap("<btn>btn_2");
  waitUntil([] { return myPlayer().state.cash < 2000; }, "the escape fee");
  // Taken between the two payments, so that the next fall in cash can only be the tax. The script
  // does not present the bill until the island has been answered.
  const int64_t afterIsland = myPlayer().state.cash;
  waitUntil([&] { return popup(PopupType::Tax) != nullptr; }, "the tax bill");
  tap("<btn>ok");
  waitText("Good luck out there");
  EXPECT_LT(+myPlayer().state.cash, afterIsland);
}

TEST_F(TutorialJourney, TheScriptOpensTheDiceButtonsOneByOne) {
  logIn();
  replaceScript("TutorialSteps.lua", R"(
    Zq.ENABLE_DICE(1, 1)
    Coach.waitUntil(function() return Zq.CHECK_ACT(0) == 1 end)
    Coach.say("tut_farewell"))");
  replayTutorial();
  // Switches all three controls off before setting the given ones, so nothing carries over from
  // the previous tap.
  const auto tapWith = [this](std::string_view button, std::initializer_list<ScriptCtrl> switchedOn) {
    using enum ScriptCtrl;
    for (const ScriptCtrl control : {Roll, RollRelease, OddEven}) scriptSystem().SetCtrl(control, 0);
    for (const ScriptCtrl control : switchedOn) scriptSystem().SetCtrl(control, 1);
    tap(button);
    sleep(300);
  };
  using enum ScriptCtrl;
  // The first three taps leave the count at 1, and the fourth, made with OddEven alone, brings it
  // to 0.
  tapWith("<btn>odd", {OddEven});
  tapWith("<btn>even", {});
  tapWith("<btn>even", {OddEven, Roll});
  EXPECT_EQ(myPlayer().state.oddEvenUses, 1);
  tapWith("<btn>even", {OddEven});
  EXPECT_EQ(myPlayer().state.oddEvenUses, 0);

  // Either control alone leaves the button enabled and the script waiting. Only with both does the
  // throw go through and the farewell appear.
  tapWith("<btn>roll", {Roll});
  tapWith("<btn>roll", {RollRelease});
  EXPECT_TRUE(enabled("<btn>roll"));
  tapWith("<btn>roll", {Roll, RollRelease});
  waitText("Good luck out there");
}

TEST_F(TutorialJourney, AnyTouchPicksTheSquareOfAFreeBuild) {
  logIn();
  replaceScript("TutorialSteps.lua", R"(
    Zq.STRUCT_BUILD(0, 6, 0) Coach.pause(2)
    Zq.START_STRUCT(0, 6) Zq.SET_CTRL(200, 1)
    Coach.waitUntil(function() return Zq.CTRL(100) == 1 end)
    Zq.SET_CTRL(200, 0)
    Coach.waitUntil(function() return Zq.IS_STRUCT(0, 6, 1) == 1 end)
    Coach.say("tut_farewell"))");
  replayTutorial();
  waitPopup(PopupType::FreeBuild);
  // The script offers square 6, yet a touch on square 20 has to open its purchase, because control
  // 200 is on.
  tapSquare(20);
  waitPopup(PopupType::Purchase);
  EXPECT_FALSE(popup(PopupType::FreeBuild));
  tap("<btn>ok");
  waitText("Good luck out there");
}

TEST_F(TutorialJourney, TheOverlayShowsLayoutsAndFadesItsMessageOut) {
  logIn();
  replaceScript("TutorialSteps.lua", R"(
    Zq.UIPLAY("pop_notice.vxspr", "popTax_1", 0, 0, 0)
    Coach.waitUntil(function() return Zq.CHECK_BTN(100) == 1 end)
    Zq.STOPUI()
    Zq.ANI_PLAY_FROM_FILE("spr/GameTutoIris.vxspr", "sampleCard", "<scene>iris", 1, 7)
    Coach.say("tut_farewell")
    Zq.ANI_STOP(7))");
  replayTutorial();
  waitFor("<text>popText_1");
  tap("<btn>ok");
  waitText("Good luck out there");
  EXPECT_FALSE(visible("<text>popText_1"));
  // The script is held at its message, so the ANI_STOP for tag 7 has not run yet. The tap below
  // lets it go on.
  EXPECT_TRUE(visible("<scene>iris"));

  const Node* coach = find("<scene>coach");
  tap("<btn>ok");
  waitGone("<scene>iris");
  // Catches the message in the middle of its fade: 100 ms after the iris has gone it is still
  // visible but no longer opaque, and 200 ms later it is hidden.
  sleep(100);
  EXPECT_TRUE(coach->isVisibleInTree());
  EXPECT_LT(coach->getOpacity(), kOpaque);
  sleep(200);
  EXPECT_FALSE(coach->isVisibleInTree());
}

TEST_F(TutorialJourney, NoNumberGivenToABindingBringsTheGameDown) {
  logIn();
  allowMissing("");
  // Calls each binding 16 times, with four wild values behind zero to three sound arguments; for
  // 99 and two sound ones that makes 1, 1, 99, 99, 99, 99. The three that would end or replace the
  // script are left out. A Lua error is swallowed by pcall, so only a crash or a hang fails here.
  // The count of 111 must be raised with each new binding, and sorting makes the order the same in
  // every run.
  replaceScript("TutorialSteps.lua", R"(
    local ending = {END = true, REG = true, SEND_RESULT = true}
    local names = {}
    for name in pairs(Zq) do names[#names + 1] = name end
    table.sort(names)
    assert(#names == 111, #names)
    for _, name in ipairs(names) do
      for _, wild in ipairs(ending[name] and {} or {-1, 99, 2e9, -2e9}) do
        for sound = 0, 3 do
          local arguments = {wild, wild, wild, wild, wild, wild}
          for i = 1, sound do arguments[i] = 1 end
          pcall(Zq[name], unpack(arguments))
          Zq.DELAY(1)
        end
      end
    end
    Coach.pause(10)
    Coach.finished = true)");
  replayTutorial();
  waitUntil([] { return !scriptRuns(); }, "the script's end", kLessonPatienceMs);
  EXPECT_FALSE(scriptMgr().lua().getFailed());
  waitScene(SCENE::Lobby);
  expectOrdinaryGame();
}

TEST_F(TutorialJourney, GuidesTheFirstVisitsToTheMatchScreens) {
  logIn();
  tap("<btn>start");
  waitText("Choose your stakes here");
  followToTheEnd("stakes");
  tap("<btn>econo");
  waitText("Choose a board");
  // Stray touches disturb only the first half of this guide; the second is followed calmly while
  // its pictures are taken.
  fidgets = true;
  follow([&] { return shows("find you some rivals"); });
  fidgets = false;
  followToTheEnd("match");
  tap("<btn>lobbyBack");
  waitScene(SCENE::MatchMode);
  // Going back to a screen whose guide has been seen must not start it again.
  EXPECT_FALSE(scriptRuns());
  tap("<btn>lobbyBack");
  waitScene(SCENE::Lobby);
  expectOrdinaryGame();
}

}  // namespace
}  // namespace quenza
