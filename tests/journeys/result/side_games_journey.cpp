// The high/low game in its three skins and the draw game, played and watched.
#include <gtest/gtest.h>
#include "board/in_game_data.h"
#include "board/object_board.h"
#include "game/scene_game.h"
#include "result/bonus/bokbulbok.h"
#include "result/bonus/coin.h"
#include "result/bonus/coin_object.h"
#include "rules/map_kinds.h"
#include "rules/skill_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/string_table.h"
#include "state/util.h"
#include "tests/support/game_journey.h"
#include "widgets/popup_x.h"

namespace quenza {
namespace {

// The first card wins for a guess of high, the second for a guess of low.
constexpr int kHighCard = 7;
constexpr int kLowCard = 45;
constexpr int kBonusSquare = 2;
constexpr int kDrawSquare = 21;
constexpr int kRival = 1;
constexpr auto kHigh = "<btn>BtnHigh";
constexpr auto kLow = "<btn>BtnLow";
constexpr auto kStop = "<btn>BtnStop";

// Takes a piece to the square of a side game with a fixed throw and follows the game's layer until
// it has closed. Cards and draws are fixed on the server beforehand, so each guess has a known
// outcome.
class SideGamesJourney : public GameJourney {
 protected:
  // Gives null when no side game is open and also when the open one is of another type, so it
  // serves as a test for both.
  template <class Game>
  static Game* running() {
    return dynamic_cast<Game*>(sceneGame().getChildByFrontBitTag(GameLayer::BonusGame));
  }

  // A throw of 1 and 2 then reaches the square.
  void placeBefore(int seat, int square, server::Game& game) { game.placePiece(seat, (square + 29) % 32); }

  // The piece is placed while the game is being set up, the cards before the throw that leads to
  // them. For square 2 the piece starts on (2 + 29) % 32 = 31, and a throw of 3 carries it across
  // the start. Returns when the buttons are on show.
  void enterBonusGame(int mapKind, std::deque<int> cards) {
    startGame({.mapKind = mapKind}, [&](server::Game& game) { placeBefore(0, kBonusSquare, game); });
    serverGame().rigging().playingCards = std::move(cards);
    throwDice(1, 2);
    waitFor(kHigh);
    sleep(600);
  }

  // Stop is disabled before the first guess and while a card is being opened, so its return marks
  // a round that was won.
  void waitForNextRound() {
    waitUntil([&] { return enabled(kStop); }, "the next round");
  }

  // The layer goes first and the board brightens after it. Waiting for full white keeps later taps
  // and pictures out of the fade.
  void waitForTheBoard() {
    waitUntil([] { return !running<SideGameLayer>(); }, "the game to close");
    waitUntil([] { return inGame().getObjectBoard()->getColor() == Color3{255, 255, 255}; }, "the board to brighten");
  }

  // Waits for both records of the cash to agree on the amount, as they need not change at the same
  // moment.
  void expectCash(int64_t amount) {
    waitUntil([&] { return me().cash == amount && myPlayer().state.cash == amount; }, "the money to be settled");
  }

  // Reads the stakes from the game's option table, so the expectations follow the table if its
  // amounts change.
  static int64_t stake(OptionId bet) { return global().GetOptionData(bet); }
  static std::string digits(int64_t amount) { return cUtil::NumToKorAccountMoney(amount, 4, true); }
};

class BonusSkinJourney : public SideGamesJourney, public testing::WithParamInterface<int> {
 protected:
  // The map kind is part of the picture's name, otherwise the three skins would overwrite each
  // other's pictures.
  void shoot(std::string_view moment) { shot(fmt::format("result/bonus{}_{}", GetParam(), moment)); }
};

// The prize doubles with each right guess: 2, 4, then 8 times the stake. The cash is read before
// the stake is paid, so the gain is 8 - 1 = 7 stakes.
TEST_P(BonusSkinJourney, ThreeRightGuessesPayEightTimesTheStake) {
  enterBonusGame(GetParam(), {kHighCard, kLowCard, kHighCard});
  const int64_t cash = me().cash;
  const int64_t bet = stake(OptionId::BonusBetHigh);
  // The middle stake is chosen when the game opens, and the prize shown is what the next right
  // guess would bring.
  EXPECT_EQ(textOf("<_imgNum>prize"), digits(2 * stake(OptionId::BonusBetMiddle)));
  EXPECT_FALSE(enabled(kStop));
  tap("<btn>BtnBet1");
  shoot("start");

  tap(kHigh);
  sleep(1000);
  shoot("guess");
  waitForNextRound();
  EXPECT_EQ(textOf("<_imgNum>prize"), digits(4 * bet));
  EXPECT_EQ(textOf("<_imgNum>won"), digits(2 * bet));
  // The stake is fixed once the first card has been opened.
  EXPECT_FALSE(enabled("<btn>BtnBet2"));
  tap(kLow);
  waitForNextRound();
  sleep(300);
  shoot("round");
  tap(kHigh);
  waitFor("<_imgNum>MoneyWin");
  EXPECT_EQ(textOf("<_imgNum>MoneyWin"), digits(8 * bet));
  sleep(600);
  shoot("win");
  waitForTheBoard();
  expectCash(cash + 7 * bet);
}

TEST_P(BonusSkinJourney, AWrongGuessLosesTheStake) {
  // A single card is enough, since a wrong guess ends the game.
  enterBonusGame(GetParam(), {kHighCard});
  const int64_t cash = me().cash;
  tap(kLow);
  waitUntil([&] { return textOf("<_imgNum>prize") == "0"; }, "the loss");
  sleep(500);
  shoot("loss");
  waitForTheBoard();
  expectCash(cash - stake(OptionId::BonusBetMiddle));
}

// One right guess makes the prize two stakes, of which one was the player's own, so the cash rises
// by one.
TEST_P(BonusSkinJourney, StoppingCollectsThePrize) {
  enterBonusGame(GetParam(), {kLowCard});
  const int64_t cash = me().cash, bet = stake(OptionId::BonusBetMiddle);
  tap(kLow);
  tap(kStop);
  EXPECT_EQ(textOf("<_imgNum>MoneyWin"), digits(2 * bet));
  sleep(600);
  shoot("stop");
  waitForTheBoard();
  expectCash(cash + bet);
}

TEST_P(BonusSkinJourney, AWatcherCanPressNothing) {
  startGame({.mapKind = GetParam()}, [&](server::Game& game) { placeBefore(kRival, kBonusSquare, game); });
  throwDice(1, 2);
  // Pushed after the player's own throw, so these dice are left for the rival and take him from
  // square 31 to 2.
  serverGame().rigging().dice.push_back({1, 2});
  playUntil([&] { return visible("<text>userName"); }, "the rival's game");
  EXPECT_EQ(textOf("<text>userName"), global().GetPlayerInfo(kRival)->user.nickname.str());
  sleep(2400);
  shoot("watched");
  // Looks at the buttons on every step until the game closes, so that one enabled for just a
  // moment is found too.
  for (; running<BonusGame>(); step()) ASSERT_FALSE(enabled(kHigh) || enabled(kStop) || enabled("<btn>BtnBet3"));
  waitForTheBoard();
}

INSTANTIATE_TEST_SUITE_P(Maps, BonusSkinJourney, testing::Values(kWorldMap, kSpaceMap, kParkMap));

TEST_F(SideGamesJourney, TheCoinShowsTheCardAndStoppingCollects) {
  enterBonusGame(kWorldMap, {kLowCard, kHighCard});
  const int64_t cash = me().cash;
  // The upright part of the coin's own axis: 1 with the high side up, -1 when it is turned over.
  const auto highFaceUpwards = [] { return running<cCoin>()->getCoinObj()->getTransform()[1][1]; };
  tap("<btn>BtnBet3");
  tap(kLow);
  waitForNextRound();
  EXPECT_NEAR(highFaceUpwards(), -1, 0.01);
  tap(kHigh);
  waitForNextRound();
  EXPECT_NEAR(highFaceUpwards(), 1, 0.01);
  tap(kStop);
  waitForTheBoard();
  // Two right guesses make four stakes, less the one that was paid.
  expectCash(cash + 3 * stake(OptionId::BonusBetLow));
}

TEST_F(SideGamesJourney, AfterAnAbsenceThePlayerEndsTheGameOnlyIfItIsStillOnShow) {
  server().line().roundTripMs = 0;  // On a slow line auto play may be done before the player is back.
  // Replaces the dice instead of adding to them, so nothing left from an earlier turn can spoil
  // the way to the square.
  const auto reach = [&] {
    placeBefore(0, kBonusSquare, serverGame());
    serverGame().rigging().dice = {{1, 2}};
    throwDice(1, 2);
  };
  // Goes away only when the game is already on show, stays away for the given time and then
  // presses the auto button on return.
  const auto leaveFor = [&](int ms) {
    reach();
    waitFor(kHigh);
    sleep(600);
    background();
    sleep(ms);
    foreground();
    tap("<btn>auto");
  };
  // Must be in place before startGame, which builds the game from this setup.
  games().adjustSetup = [](server::GameSetup& setup) {
    setup.seats[0]->abilities[static_cast<size_t>(Ability::BonusGameLuck)] = kPerMille;
  };
  // The rival's turn shows that the side game is over on the server; playing on to the player's
  // next throw makes the board ready for another visit.
  const auto expectItToEnd = [&] {
    waitUntil([&] { return serverGame().state().turnSeat == kRival; }, "the rival's turn", 15'000);
    playUntilMyThrow();
  };
  startGame();
  // After 1,200 ms no tap is needed for the game to end, whereas after 200 ms it is still on show
  // and the player has to stop it.
  leaveFor(1200);
  expectItToEnd();
  leaveFor(200);
  tap(kStop);
  expectItToEnd();

  // Here the player leaves before the game has appeared, so its beginning is missed altogether,
  // and the turn must still pass on.
  reach();
  background();
  waitUntil([&] { return me().missedBonusMessage; }, "the beginning");
  foreground();
  tap("<btn>auto");
  expectItToEnd();
}

TEST_F(SideGamesJourney, ALuckyRoundShowsWhatHelped) {
  enterBonusGame(kWorldMap, {});
  // Hands the outcome straight to the layer, so no card is needed on the server. The first skill
  // of the catalogue serves because any existing id will do.
  running<BonusGame>()->SetBettingResult({.won = true,
                                          .showsCardEffect = true,
                                          .card = kHighCard,
                                          .round = 1,
                                          .betKey = static_cast<int>(OptionId::BonusBetHigh),
                                          .luckySkillId = skillCatalogue().skills().begin()->first});
  waitForNextRound();
  sleep(400);
  shot("result/bonus_lucky");
  EXPECT_NE(textOf("<_text>itemname"), "");
  EXPECT_EQ(find("<layer>cardbuff")->getChildrenCount(), 1);
  EXPECT_EQ(textOf("<_imgNum>prize"), digits(4 * stake(OptionId::BonusBetHigh)));
}

TEST_F(SideGamesJourney, AStakeBeyondTheCashIsRefusedAndALateTurnIsWarnedOf) {
  enterBonusGame(kWorldMap, {});
  // One short of the high stake. The tap is refused and the middle stake stays chosen.
  myPlayer().state.cash = stake(OptionId::BonusBetHigh) - 1;
  tap("<btn>BtnBet1");
  EXPECT_EQ(running<BonusGame>()->getBettingType(), OptionId::BonusBetMiddle);
  EXPECT_EQ(find("<layer>dTimer")->getChildrenCount(), 0);
  // The timer layer stays empty for most of the turn; by now it counts down and has reached 3.
  sleep(14'000);
  EXPECT_EQ(find("<layer>dTimer")->getChildrenCount(), 1);
  EXPECT_EQ(textOf("<_imgNum>timer"), "3");
  shot("result/bonus_late");
}

TEST_F(SideGamesJourney, TheDrawGameShowsItsFateAndStopsOnItsTarget) {
  startGame({.mapKind = kParkMap}, [&](server::Game& game) { placeBefore(0, kDrawSquare, game); });
  serverGame().rigging().draws.push_back({DrawKind::Windfall, DrawTarget::Everyone});
  const int64_t cash = me().cash;
  throwDice(1, 2);
  waitText(tr("s2625"));
  sleep(1200);
  shot("result/draw_fate");
  waitFor("<btn>start");
  shot("result/draw_ready");
  tap("<btn>start");
  waitFor("<scene>Anitype_Roulette");
  sleep(3000);
  shot("result/draw_stopped");
  EXPECT_TRUE(shows(tr("s2625")));
  // The wheel may have turned any number of times. The remainder takes off whole turns, so only a
  // final angle of 90 degrees passes.
  EXPECT_NEAR(std::remainder(find("<scene>Anitype_Roulette")->getRotation() - 90, 360), 0, 0.1);
  waitForTheBoard();
  expectCash(cash + global().GetOptionData(OptionId::DrawGameLargePrize));
  // The client reported the end in time, so no wait on the server ran out.
  EXPECT_EQ(games().timeouts(), 0);
}

TEST_F(SideGamesJourney, TwoDrawsThatAreHeardOfAtOnceBothEnd) {
  startGame();
  // Both draws are pushed without a pause, so the second arrives while the first is still open.
  // Neither may keep the layer or the turn blocked, which the enabled roll button confirms at the
  // end.
  for (const DrawKind kind : {DrawKind::Windfall, DrawKind::Fine}) {
    server().push(SScBokbulbokCardOpen{.serverSeat = kRival, .kind = kind, .target = DrawTarget::Everyone});
    server().push(SScBokbulbokTargetMakeStart{});
  }
  waitFor("<scene>Anitype_Roulette#1");
  sleep(1000);
  shot("result/two_draws");
  waitForTheBoard();
  EXPECT_TRUE(enabled("<btn>roll"));
}

TEST_F(SideGamesJourney, ADrawOfAnUnknownKindAndTargetStillEnds) {
  startGame();
  auto* draw = cBokbulbok::node();
  // Both values lie outside the known kinds and targets. The layer must open without a penalty
  // text and still close when the wheel is set going with an empty message.
  draw->InitBokbulbok({.serverSeat = kRival, .kind = DrawKind{99}, .target = DrawTarget{-5}});
  sceneGame().addChildWithZorderTag(draw, GameLayer::BonusGame);
  waitFor("<text>ID");
  EXPECT_FALSE(enabled("<btn>start"));
  EXPECT_FALSE(visible("<scene>panaltyText"));
  draw->playRoulette({});
  waitForTheBoard();
}

}  // namespace

}  // namespace quenza
