/*
 * Scripted games played directly against Game, with no server or client between them. The fixture
 * builds a game from setup, rigs its chance events and moves pieces, so that each test begins at
 * the situation it is about. Control then alternates: a test submits an answer for the asked seat,
 * and the game runs on until it asks the next question or ends. Changes to setup must be made
 * before start(), since the game is built there. Expected sums are worked out from the board, the
 * rule book and the cash noted at the start.
 */
#include <gtest/gtest.h>

#include "protocol/game/card_records.h"
#include "protocol/game/money_records.h"
#include "protocol/game/turn_records.h"
#include "protocol/requests/game_requests.h"
#include "rules/map_kinds.h"
#include "rules/rule_book.h"
#include "server/game/rules/game.h"
#include "server/game/rules/standings.h"
#include "tests/support/computer_games.h"

namespace quenza::server {
namespace {

using enum enPROPERTY_KIND;

constexpr int kAnn = 0;
constexpr int kBob = 1;
constexpr int kBonusSquare = 2;
constexpr int kResort = 4;
constexpr int kCity = 5;  // with the next two, a colour group
constexpr int kIsland = 8;
constexpr int kChanceSquare = 12;
constexpr int kWorldTour = 24;
constexpr int kTaxSquare = 30;
constexpr int kDearestCity = 31;

// People play, Ann first. Each step runs the game on to its next question.
class GameRules : public testing::Test {
 protected:
  GameRules() { setup.seats[kAnn] = setup.seats[kBob] = PlayerSetup{.isComputer = false, .accountMoney = 1000}; }

  // The rigging is set before the first run, so that the first seat and the festivals are already
  // fixed when the game begins to move. Both people begin with equal setups, which is why Ann's
  // cash also serves as Bob's starting sum.
  void start() {
    game.emplace(bakedRules(), setup);
    game->rigging().firstSeat = kAnn;
    // None of these three squares is named by a test, so a festival does not disturb the tolls
    // compared below.
    game->rigging().festivals = {17, 19, 20};
    runToQuestion();
    startingCash = cash(kAnn);
  }

  // Clearing the old question first keeps it from being taken for a new one. Messages are drained
  // before time moves, and the newest turn change in a batch wins. If the old question is still
  // open and brings no new message, its time runs out here, which the time-out test relies on.
  void runToQuestion() {
    asked = {};
    while (true) {
      for (const Message& message : game->takeMessages()) {
        said.push_back(message);
        const auto turn = message.as<SScTurnChange>();
        // Turn changes to a state before Throw need no answer from a person, so the loop runs past
        // them.
        if (turn && turn->state >= TurnState::Throw) asked = {int{turn->serverSeat}, TurnState{turn->state}};
      }
      if (game->isOver() || asked.second != TurnState{}) return;
      game->advanceTo(game->due());
    }
  }

  // A failed assertion here leaves this helper but not the calling test, and the game then stays
  // at the old question.
  void answer(const Message& request) {
    ASSERT_TRUE(game->submit(asked.first, request)) << toNumber(request.id());
    runToQuestion();
  }

  void roll(int first, int second) {
    game->rigging().dice.push_back({first, second});
    answer(CCS_DONE_THROW_DICE{});
  }

  // The piece is set three squares short and thrown there with 1 and 2, which is no double and so
  // earns no second throw. For square 0 the start is -3, which wrap() brings round to the end of
  // the board, so that such a move also collects the salary.
  void stopOn(int square) {
    game->placePiece(asked.first, state().board.wrap(square - 3));
    roll(1, 2);
  }

  // Bob has his turn without changing anything.
  void passBob() {
    ASSERT_EQ(asked, std::pair(kBob, TurnState::Throw));
    stopOn(kTaxSquare - 1);
    // Accepted is left unset, so nothing is bought, and the square is still free the next time Bob
    // is passed.
    answer(CCS_CHANGE_STRUCT{.square = kTaxSquare - 1});
  }

  void draw(ChanceCard card) {
    game->rigging().chanceCards.push_back(card);
    stopOn(kChanceSquare);
  }

  // A refusal leaves the question open, so several bad requests can be tried in a row before the
  // right answer.
  bool refuses(const Message& request) { return !game->submit(asked.first, request); }
  const GameState& state() const { return game->state(); }
  int64_t cash(int seat) const { return state().players[seat].cash; }
  int64_t option(OptionId id) const { return bakedRules().options.GetOptionData(0, id); }

  // Searches from the newest message back. The list is not emptied between steps, so the record
  // found may come from an earlier step.
  template <class Record>
  std::optional<Record> last() const {
    for (auto message = said.rbegin(); message != said.rend(); ++message) {
      if (message->id() == Record::kId) return message->as<Record>();
    }
    return std::nullopt;
  }

  GameSetup setup;
  // Empty until start(), which gives a test the chance to change setup first.
  std::optional<Game> game;
  std::vector<Message> said;
  // The seat and state of the open question. The state is TurnState{} when the game has ended
  // without asking.
  std::pair<int, TurnState> asked;
  int64_t startingCash = 0;
};

TEST_F(GameRules, APurchaseNeedsLandLapsMoneyAndTheTurn) {
  start();
  stopOn(kCity);
  const CCS_CHANGE_STRUCT order{.square = kCity, .accepted = true, .cell{{1, 1}}};
  EXPECT_FALSE(game->submit(kBob, order));
  EXPECT_TRUE(refuses(CCS_CHANGE_STRUCT{.square = kCity + 1, .accepted = true, .cell{{1}}}));
  // Compared with the accepted {1, 1}, these leave out the land, ask for too many stages on the
  // first lap, jump from the land to the fifth entry, and hold a 2.
  for (const stSTRUCT_CELL cell : {stSTRUCT_CELL{{0, 1}}, {{1, 1, 1, 1}}, {{1, 0, 0, 0, 1}}, {{1, 2}}}) {
    EXPECT_TRUE(refuses(CCS_CHANGE_STRUCT{.square = kCity, .accepted = true, .cell = cell}));
  }
  const int64_t price = state().board.buildPrice(kCity, order.cell);
  // One coin too few is refused, while the exact price is enough and leaves 0.
  game->setCash(kAnn, price - 1);
  EXPECT_TRUE(refuses(order));

  game->setCash(kAnn, price);
  answer(order);
  EXPECT_EQ(cash(kAnn), 0);
  EXPECT_EQ(state().board.topBuilding(kCity), Villa);
  EXPECT_FALSE(game->submit(kAnn, order));
}

TEST_F(GameRules, ACouponHalvesTheTollAndATakeoverMayFollow) {
  start();
  game->giveSquare(kBob, kCity, Building);
  game->giveCard(kAnn, ChanceCard::HalfToll);
  // Read before the visit, while the square is still Bob's.
  const int64_t toll = state().board.toll(kCity);
  stopOn(kCity);
  answer(CCS_KEEP_CHANCE_CARD_USE{.card = static_cast<int>(ChanceCard::HalfToll), .use = true});
  EXPECT_EQ(cash(kBob), startingCash + toll / 2);

  answer(CCS_TAKE_OVER{.square = kCity, .accepted = true});
  EXPECT_TRUE(state().owns(kAnn, kCity));
  // The takeover is paid on top of the halved toll, which Bob had already received when the
  // takeover was offered.
  EXPECT_EQ(cash(kAnn), startingCash - toll / 2 - state().board.takeoverPrice(kCity));
}

TEST_F(GameRules, LandmarksAndResortsCannotBeTakenOverAndVisitsRaiseAResortsToll) {
  start();
  game->giveSquare(kBob, kCity, Landmark);
  game->giveSquare(kAnn, kResort);
  const int64_t firstToll = state().board.toll(kResort);
  stopOn(kCity);
  // The next question is already Bob's throw, so no takeover was offered after the toll. The same
  // holds for the resort below.
  EXPECT_EQ(asked, std::pair(kBob, TurnState::Throw));
  stopOn(kResort);
  EXPECT_EQ(asked, std::pair(kAnn, TurnState::Throw));
  EXPECT_EQ(state().board.toll(kResort), 2 * firstToll);
}

TEST_F(GameRules, ADebtIsMetByASaleThatCoversItOrByOneLoan) {
  start();
  game->giveSquare(kBob, kCity, Landmark);
  game->giveSquare(kAnn, 1);
  game->giveSquare(kAnn, kDearestCity, Landmark);
  // With no cash at all, the whole toll becomes a debt and the game has to ask how it will be met.
  game->setCash(kAnn, 0);
  const int64_t toll = state().board.toll(kCity);
  const int64_t proceeds = state().salePrice(kDearestCity);
  const auto sale = [](int square) {
    CCS_SELL_FOR_TOLL request{.accepted = true};
    request.sell[square] = true;
    return request;
  };
  stopOn(kCity);
  // Square 1 alone brings in less than the toll, and the city is Bob's, so Ann cannot sell it.
  EXPECT_TRUE(refuses(sale(1)));
  EXPECT_TRUE(refuses(sale(kCity)));
  answer(CCS_ADD_LOAN{.accepted = true});
  // The loan covers exactly the missing sum: Bob gets the full toll and Ann still has 0.
  EXPECT_EQ(cash(kAnn), 0);
  EXPECT_EQ(cash(kBob), startingCash + toll);

  passBob();
  stopOn(kCity);
  // The one loan is spent, so this second debt needs a sale. What the sale brings beyond the toll
  // stays with Ann.
  EXPECT_TRUE(refuses(CCS_ADD_LOAN{.accepted = true}));
  answer(sale(kDearestCity));
  EXPECT_EQ(cash(kAnn), proceeds - toll);
  EXPECT_FALSE(state().board[kDearestCity].owned);
}

TEST_F(GameRules, BankruptcyFreesTheSquaresAndLeavesTheCashToTheCreditor) {
  start();
  game->giveSquare(kBob, kCity, Landmark);
  game->giveSquare(kAnn, 1);
  game->setCash(kAnn, 10);
  stopOn(kCity);
  answer(CCS_BANKRUPTCY{.accepted = true});
  // Bob gets the 10 coins that Ann had, not the full toll.
  EXPECT_EQ(cash(kBob), startingCash + 10);
  EXPECT_FALSE(state().board[1].owned);
  EXPECT_EQ(state().outcome->kind, EndKind::LastSurvivor);
  // Ranks are listed by seat, with 0 for the winner. The two empty seats also stay at 0.
  EXPECT_EQ(finalRanks(state()), (std::array{1, 0, 0, 0}));
}

TEST_F(GameRules, AThirdDoubleLeadsToTheIslandWhichHoldsForThreeTurns) {
  start();
  // The first two doubles lead from 0 to 4 and then to 10. Ann owns both squares, with nothing
  // left to build there, so no question comes between the throws. The third double would reach 12
  // but sends her to the island.
  for (const int square : {kResort, 10}) game->giveSquare(kAnn, square, square == kResort ? Land : Landmark);
  roll(2, 2);
  roll(3, 3);
  roll(1, 1);
  for (int turnsLeft = 3; turnsLeft > 0; --turnsLeft) {
    passBob();
    ASSERT_EQ(asked, std::pair(kAnn, TurnState::Island));
    // She holds no card, so this way out is refused, and the question stays open for the next
    // answer.
    EXPECT_TRUE(refuses(CCS_ISLAND_CHARGE_PAY{.choice = IslandChoice::UseCard}));
    answer(CCS_ISLAND_CHARGE_PAY{.choice = IslandChoice::Wait});
    roll(1, 2);
    EXPECT_EQ(state().players[kAnn].square, kIsland);
  }
  passBob();
  EXPECT_EQ(asked, std::pair(kAnn, TurnState::Throw));
}

TEST_F(GameRules, AFlightOverTheStartEarnsASalary) {
  start();
  stopOn(kWorldTour);
  // The flight is not offered on landing but at Ann's next turn, so Bob has to play first.
  passBob();
  EXPECT_TRUE(refuses(CCS_SPACE_TRAVEL{.square = kWorldTour, .accepted = true}));
  answer(CCS_SPACE_TRAVEL{.square = kCity, .accepted = true});
  EXPECT_EQ(asked, std::pair(kAnn, TurnState::Build));
  // Flying from 24 to 5 passes the start. The cash is compared while the building question is
  // open, before anything can be bought.
  EXPECT_EQ(cash(kAnn), startingCash + option(OptionId::Salary) - option(OptionId::TravelPrice));
}

TEST_F(GameRules, OnlyAnOptionalCardCanBePassedAndAShieldStopsAnAttack) {
  start();
  game->giveSquare(kAnn, kCity, Hotel);
  game->giveCard(kAnn, ChanceCard::Shield);
  // Draws move whichever seat is asked, so they alternate: Ann gets the lottery, Bob an
  // earthquake, Ann the blackout and Bob the second earthquake. The lottery pays although its use
  // was not accepted.
  draw(ChanceCard::Lottery);
  answer(CCS_CHANCE_CARD_CHECK{});
  EXPECT_GT(cash(kAnn), startingCash);

  const CCS_ATTACK quake{.chosen = true, .card = static_cast<int>(ChanceCard::Earthquake), .targetSquare = kCity};
  draw(ChanceCard::Earthquake);
  answer(CCS_CHANCE_CARD_CHECK{.use = true});
  answer(quake);
  // Bob attacks, but the question goes to Ann, who owns the target and holds the shield.
  ASSERT_EQ(asked, std::pair(kAnn, TurnState::Defence));
  answer(CCS_KEEP_CHANCE_CARD_USE{.card = static_cast<int>(ChanceCard::Shield), .use = true});
  EXPECT_EQ(state().board.topBuilding(kCity), Hotel);

  draw(ChanceCard::Blackout);
  answer(CCS_CHANCE_CARD_CHECK{});
  draw(ChanceCard::Earthquake);
  answer(CCS_CHANCE_CARD_CHECK{.use = true});
  answer(quake);
  // The first attack used up the shield, so the second one lands and takes the hotel down one
  // stage.
  EXPECT_EQ(state().board.topBuilding(kCity), Building);
}

TEST_F(GameRules, TheBonusGameDoublesTheStakeWithEachRightGuess) {
  start();
  // Throwing 1 and 1 from the start avoids stopOn(), whose three steps would cross the start and
  // add a salary to the sum checked below.
  game->placePiece(kAnn, 0);
  game->rigging().playingCards = {7, 6};
  roll(1, 1);
  ASSERT_EQ(state().players[kAnn].square, kBonusSquare);
  constexpr int kBet = static_cast<int>(OptionId::BonusBetMiddle);
  // Stopping is refused before a first guess, and so is an option that is no bet.
  EXPECT_TRUE(refuses(CCS_BETTING_MACAU{.choice = BetChoice::Stop, .betKey = kBet}));
  EXPECT_TRUE(refuses(CCS_BETTING_MACAU{.choice = BetChoice::High, .betKey = static_cast<int>(OptionId::Salary)}));
  for (const auto choice : {BetChoice::High, BetChoice::Low, BetChoice::Stop}) {
    answer(CCS_BETTING_MACAU{.choice = choice, .betKey = kBet});
  }
  // Two right guesses turn a stake of b into 2b and then 4b. Less the b paid in, the gain is 3b.
  EXPECT_EQ(cash(kAnn), startingCash + 3 * option(OptionId::BonusBetMiddle));
}

TEST_F(GameRules, InSpaceTaxesFillAPotAndTheStrandedOpenBlackHoles) {
  setup.mapKind = kSpaceMap;
  start();
  game->giveSquare(kAnn, kCity, Hotel);
  stopOn(kTaxSquare);
  answer(CCS_TAX_CHECKED{});
  const int64_t tax = state().estate(kAnn) / 10;
  // Bob lands on the start, so he collects both his salary and the pot that Ann's tax has filled.
  stopOn(0);
  EXPECT_EQ(cash(kAnn), startingCash - tax);
  EXPECT_EQ(cash(kBob), startingCash + option(OptionId::Salary) + tax);

  stopOn(kIsland);
  answer(CCS_BLACKHOLE_CHOOSE{.square = kDearestCity, .accepted = true});
  // This is Bob's move. The hole pulls him to the island and closes behind him.
  stopOn(kDearestCity);
  EXPECT_EQ(state().players[kBob].square, kIsland);
  EXPECT_FALSE(state().blackHole);
}

TEST_F(GameRules, ABlackHoleStaysOnShowWhenItsSquareIsSold) {
  setup.mapKind = kSpaceMap;
  start();
  game->giveSquare(kAnn, kCity);
  stopOn(kIsland);
  answer(CCS_BLACKHOLE_CHOOSE{.square = kCity, .accepted = true});

  draw(ChanceCard::SellOut);
  answer(CCS_CHANCE_CARD_CHECK{.use = true});
  CCS_ATTACK pick{.chosen = true, .targetSquare = kCity};
  pick.card = static_cast<int>(ChanceCard::SellOut);
  answer(pick);
  // The record sent with the sale describes the square afresh: the owner is gone, but the mark of
  // the hole must remain.
  const stSTRUCT_INFO shown = last<SScSellOut>().value().state;
  EXPECT_FALSE(shown.owned);
  EXPECT_NE(shown.blackHole, 0);
}

TEST_F(GameRules, TeamMatesPayNoTollAlternateAndWinTogether) {
  constexpr int kMate = 1;
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    setup.seats[seat] = PlayerSetup{.isComputer = false, .team = seat <= kMate ? Team::Red : Team::Blue};
  }
  start();
  // Seats 0 and 1 are one team, 2 and 3 the other, so the turns go to the teams alternately.
  EXPECT_EQ(state().order, (Seats{0, 2, 1, 3}));
  for (const int square : {1, 3, kCity, kCity + 1}) game->giveSquare(kMate, square, Landmark);
  game->giveSquare(kMate, kResort);
  // From 1, a double two leads to the mate's landmark at 5 without a toll. The double also gives
  // Ann another throw, which takes her to 7.
  game->placePiece(kAnn, 1);
  roll(2, 2);
  EXPECT_EQ(cash(kAnn), startingCash);

  roll(1, 1);
  // Her purchase at 7 joins her mate's squares 1, 3, 4, 5 and 6, so the line is completed by two
  // owners together.
  answer(CCS_CHANGE_STRUCT{.square = kCity + 2, .accepted = true, .cell{{1}}});
  EXPECT_EQ(state().outcome->kind, EndKind::TeamLineMonopoly);
  EXPECT_EQ(finalRanks(state()), (std::array{0, 0, 1, 1}));
}

TEST_F(GameRules, TheRichestWinsAtTheTurnLimit) {
  start();
  // One turn left still lets both seats move, so the game ends after Bob's stop. Only the city he
  // was given sets the two apart.
  game->setTurnsLeft(1);
  game->giveSquare(kBob, kCity);
  stopOn(kIsland);
  stopOn(kIsland);
  EXPECT_EQ(state().outcome->kind, EndKind::LimitReached);
  EXPECT_EQ(state().outcome->winner, kBob);
}

TEST_F(GameRules, ATimeOutHandsOverToAutoPlayUntilThePlayerReturns) {
  start();
  game->rigging().dice = {{3, 5}};
  // A moment before the limit nothing is counted yet. The next run passes it, and auto play throws
  // the rigged 3 and 5, which lead to the island at 8.
  game->advanceTo(game->due() - 1);
  EXPECT_EQ(state().players[kAnn].timeouts, 0);
  runToQuestion();
  EXPECT_EQ(state().players[kAnn].timeouts, 1);
  EXPECT_EQ(last<SScAutoPlayChanged>()->mode, AutoPlayMode::On);
  EXPECT_EQ(state().players[kAnn].square, kIsland);

  // Submitted by seat, because the open question is Bob's by now.
  EXPECT_TRUE(game->submit(kAnn, CCS_AUTOPLAY{.mode = AutoPlayMode::Off}));
  passBob();
  answer(CCS_ISLAND_CHARGE_PAY{.choice = IslandChoice::Pay});
}

TEST_F(GameRules, AMoveWaitsForEveryPersonsReportButNotForOneWhoHasLeft) {
  start();
  game->rigging().dice = {{1, 2}};
  // Requests go straight to the game here, since answer() would let time pass and end the wait by
  // itself.
  game->submit(kAnn, CCS_DONE_THROW_DICE{});
  EXPECT_TRUE(game->submit(kAnn, CCS_DONE_THROW_DICE_EFFECT{}));
  // A second report from the same seat does not stand in for Bob's, and a report on the move is
  // too early while the dice are still awaited.
  EXPECT_FALSE(game->submit(kAnn, CCS_DONE_THROW_DICE_EFFECT{}));
  EXPECT_FALSE(game->submit(kBob, CCS_DONE_MOVE_PLAYER{}));
  EXPECT_EQ(state().players[kAnn].square, 0);
  game->setAutoPlay(kBob, true);
  // Handing Bob to auto play ends the wait at once, without the clock moving, and the piece goes
  // from 0 to 3.
  EXPECT_EQ(state().players[kAnn].square, 3);
}

}  // namespace

}  // namespace quenza::server
