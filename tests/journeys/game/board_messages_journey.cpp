// Loaded dice and a loaded deck bring every message about the board from the real server. Before each of the player's
// throws the board is compared with the server's.
#include <set>

#include "net/net.h"
#include "protocol/packet.h"
#include "rules/map_kinds.h"
#include "shell/shell_net_listener.h"
#include "tests/support/game_journey.h"

namespace quenza {
namespace {

using enum enPROPERTY_KIND;
using enum MessageId;

// The tests play loaded rounds against the server and then check which message ids reached the
// client. The listener notes the id of a packet before passing it on to the usual handling, so the
// game runs normally while the record grows. A test calls start() once, then playRound() for a
// pair of stops at a time, and expectReceived() at the end. The record is a set that covers the
// whole test, so neither the order nor the number of messages is checked. The last test looks at
// the count of an item instead.
class RecordingListener : public ShellNetListener {
 public:
  void onPacket(Packet& packet) override {
    received.insert(packet.id());
    ShellNetListener::onPacket(packet);
  }

  std::set<MessageId> received;
};

class BoardMessagesJourney : public GameJourney {
 protected:
  static constexpr int kMe = 0, kRival = 1;
  static constexpr int kStart = 0, kBonusGame = 2, kResort = 4, kIsland = 8, kChance = 12, kStadium = 16;
  static constexpr int kDrawGame = 21, kAirport = 24, kTaxOffice = 30;
  // A player's own landmark asks nothing.
  static constexpr int kMyHome = 5, kRivalHome = 29;

  // The recorder takes over after the login but before the game starts, so messages from the
  // opening count too.
  void start(int mapKind) {
    logIn();
    cNet::sharedClass()->setListener(&listener_);
    startGame({.mapKind = mapKind}, [](server::Game& game) {
      game.rigging().festivals = {1, 3, 31};
      game.giveSquare(kMe, kMyHome, Landmark);
      game.giveSquare(kRival, kRivalHome, Landmark);
    });
  }

  // The connection keeps a plain pointer to listener_, which dies with the fixture. It is cleared
  // before the base class tears down, so that no late packet reaches a destroyed listener.
  void TearDown() override {
    cNet::sharedClass()->setListener(nullptr);
    GameJourney::TearDown();
  }

  // Plays one round in which each of the two stops on that square.
  void playRound(int mine, int rivals, int64_t rivalsCash = 3000) {
    server::Game& game = serverGame();
    // Set afresh in each round, so that a long list of rounds, such as the fifteen cards, doesn't
    // run the game out of turns.
    game.setTurnsLeft(20);
    game.setCash(kMe, 3000);
    game.setCash(kRival, rivalsCash);
    // Both pieces start three squares short, because 1 + 2 takes them to the stop. For kStart that
    // is 0 - 3 = -3, which wrap() brings back on to the board.
    game.placePiece(kMe, state().board.wrap(mine - 3));
    game.placePiece(kRival, state().board.wrap(rivals - 3));
    game.rigging().dice = {{1, 2}};
    sleep(2500);
    throwDice(1, 2);
    // The turn has to leave the player first. Otherwise the next wait could be met by the question
    // that was open before this throw.
    playUntil([&] { return state().turnSeat != kMe; }, "the rival's turn");
    playUntil([&] { return me().question == TurnState::Throw || game.isOver(); }, "the end of the round");
    // A bankruptcy can end the game within the round, and then there is no further throw to wait
    // for.
    if (game.isOver()) return;
    playUntilMyThrow();
    expectBoardMatchesServer();
  }

  void expectReceived(std::initializer_list<MessageId> ids) const {
    // A missing message doesn't stop the loop, so one run names all that are absent.
    for (const MessageId id : ids) EXPECT_TRUE(listener_.received.contains(id)) << "message " << toNumber(id);
  }

  const server::GameState& state() { return serverGame().state(); }

 private:
  RecordingListener listener_;
};

TEST_F(BoardMessagesJourney, BothPlayersDrawEveryCardThatAttacksDefendsOrPays) {
  using enum ChanceCard;
  start(kWorldMap);
  // Earthquake comes a second time straight after Shield, so that the attack can meet a card held
  // in defence.
  for (const ChanceCard card : {Earthquake, CityExchange, SellOut, Blackout, YellowDust, Epidemic, AlienInvasion,
                                CityTransfer, Lottery, Charity, Birthday, RepairBill, Shield, Earthquake, RipOff}) {
    SCOPED_TRACE(static_cast<int>(card));
    // The cities are handed out again for each card, since the card before may have sold, swapped
    // or flattened them.
    for (const int city : {10, 13}) serverGame().giveSquare(kMe, city, Building);
    for (const int city : {19, 22}) serverGame().giveSquare(kRival, city, Building);
    // One card for each of the two players, who both stop on the chance square.
    serverGame().rigging().chanceCards = {card, card};
    playRound(kChance, kChance);
  }
  shot("messages/after_the_cards");
  expectReceived({ChanceCardOpened, HeldCardChanged, CardTargetOffer, DefenceOffer, ChanceCardUsed, CardSellOut,
                  CardEarthquake, CardAlienInvasion, CardCityExchange, CardCityTransfer, CardBlackout, CardSandstorm,
                  CardEpidemic, BuffsChanged, Festivals, MoneyMovement});
}

TEST_F(BoardMessagesJourney, PropertyIsBoughtTakenOverAndLost) {
  start(kWorldMap);
  playRound(kResort, kStadium);
  // The player holds 10 and the rival 11, so taking over 11 in the next round completes the
  // monopoly that is checked on 10.
  serverGame().giveSquare(kMe, 10);
  serverGame().giveSquare(kRival, 11);
  playRound(11, kTaxOffice);
  EXPECT_TRUE(state().board[10].monopoly);
  // With square 4 from the first round, 9 and 14 bring the player to three resorts, so stopping on
  // 18 makes the fourth.
  for (const int square : {9, 13, 14}) serverGame().giveSquare(kMe, square);
  playRound(kStart, kRivalHome);
  playRound(18, kRivalHome);  // the fourth resort of five
  serverGame().giveSquare(kMe, 31, Landmark);
  // With 1 in cash the rival can't pay for the landmark on 31. The game ends there, and
  // playRound() returns early.
  playRound(kMyHome, 31, 1);
  waitUntil(showsResult, "the result");
  expectReceived({BuildOffer, StructureChanged, LandChanged, OlympicOffer, OlympicChanged, TakeoverOffer,
                  SquareTakenOver, Monopoly, TaxDue, PrizeMoney, FreeBuildOffer, MoneyState, EndThreat, SellOffer,
                  SquaresChanged, OlympicRemoved, Bankruptcy, GameNotice});
}

TEST_F(BoardMessagesJourney, CornersSendPiecesAwayOnTheSpaceMap) {
  start(kSpaceMap);
  playRound(kMyHome, kAirport);
  // The rival is placed at 27 - 3 = 24, so it begins this turn on the airport itself.
  playRound(kMyHome, kAirport + 3);
  playRound(kIsland, kRivalHome);
  expectReceived({TravelOffer, TravelResult, BlackHoleOffer, BlackHoleChanged, IslandOffer, PieceNotice, GameRemark});
}

TEST_F(BoardMessagesJourney, TheRivalPlaysTheSideGames) {
  start(kParkMap);
  playRound(kMyHome, kBonusGame);
  // The draw sends everyone to the start, which is why the player is found on square 0 after
  // having stopped on 5.
  serverGame().rigging().draws = {{DrawKind::ToStart, DrawTarget::Everyone}};
  playRound(kMyHome, kDrawGame);
  EXPECT_EQ(me().square, kStart);
  expectReceived({BonusGameStart, BonusGameResult, DrawGameStart, DrawGameResult, GroupMove});
}

TEST_F(BoardMessagesJourney, AnOddThrowUsesUpAnItem) {
  // Must be set before start(), because it changes the setup from which the game is made.
  games().adjustSetup = [](server::GameSetup& setup) { setup.seats[kMe]->oddEvenUses = 3; };
  start(kWorldMap);
  tap("<btn>odd");
  // 1 + 2 = 3 is odd, so one of the three uses goes and both the label and the server must say 2.
  throwDice(1, 2);
  EXPECT_THAT(textOf("<_text>itemnum"), testing::HasSubstr("2"));
  sleep(400);
  shot("messages/dice_item");
  EXPECT_EQ(me().oddEvenUses, 2);
}

}  // namespace
}  // namespace quenza
