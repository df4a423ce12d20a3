// Keeps the books of a game from its messages alone, taking from each only what a client takes.
#pragma once

#include <gtest/gtest.h>
#include <cstring>
#include <set>

#include "protocol/game/card_records.h"
#include "protocol/game/money_records.h"
#include "protocol/game/turn_records.h"
#include "protocol/message_table.h"
#include "server/game/rules/game.h"

namespace quenza::server {

// Feed it the messages in the order they were sent, then ask difference(). Handlers update the
// books and check on the way that each message agrees with what earlier ones led to. The game
// itself is consulted only for the layout of the board and for the final comparison.
class GameOnlooker {
 public:
  // Has to be created at the start of a game: the snapshot supplies cash, cards and prize money,
  // but pieces, laps and squares begin at zero. The game must outlive this object.
  explicit GameOnlooker(const Game& game) : game_(game) { game.describe(start_); }

  void follow(const std::vector<Message>& messages) {
    using Self = GameOnlooker;
    // Shared by all onlookers, since it holds only member functions; the books come in through
    // dispatch().
    static const MessageTable<Self> table{&Self::onMoney,
                                          &Self::onPrize,
                                          &Self::onMoneyState,
                                          &Self::onBankruptcy,
                                          &Self::onDice,
                                          &Self::onWalk,
                                          &Self::onCarry,
                                          &Self::onGroupMove,
                                          &Self::onBuilt,
                                          &Self::onSquares,
                                          &Self::onTakeover,
                                          &Self::onMonopoly,
                                          &Self::onOlympics,
                                          &Self::onFestivals,
                                          &Self::onBlackHole,
                                          &Self::onExchange,
                                          &Self::onHeldCard,
                                          &Self::onCardUsed,
                                          &Self::onBuffs,
                                          &Self::onSquare<SScLandChanged>,
                                          &Self::onSquare<SScOlympicRemoved>,
                                          &Self::onSquare<SScSellOut>,
                                          &Self::onSquare<SScEarthquake>,
                                          &Self::onSquare<SScBlackout>,
                                          &Self::onSquare<SScSandstorm>,
                                          &Self::onSquare<SScCityTransfer>,
                                          &Self::onArea<SScAlienInvasion>,
                                          &Self::onArea<SScEpidemic>};
    for (const Message& message : messages) {
      // Noted before the dispatch, so it includes messages that have no handler here.
      seen.insert(message.id());
      Packet packet = message.packet();
      EXPECT_NE(table.dispatch(*this, packet), Dispatch::Dropped);
    }
  }

  // Empty when the books agree with the game.
  std::string difference() const {
    const GameState& state = game_.state();
    for (const int seat : state.order) {
      const Player& player = state.players[seat];
      const SeatState& seen = start_.seats[seat];
      // Negative cash counts as a difference even when the books agree on it.
      if (player.cash < 0 || seen.cash != player.cash) return "cash";
      if (positions_[seat] != player.square || laps_[seat] != player.laps) return "piece";
      if (seen.heldCard != static_cast<int>(player.heldCard)) return "held card";
    }
    if (start_.extra.prizeMoney != state.prizeMoney) return "prize money";
    // Compares bytes, so a field that no handler follows also shows up as soon as the game changes
    // it.
    return std::memcmp(&squares_, &state.board.squares(), sizeof squares_) == 0 ? "" : "squares";
  }

  std::set<MessageId> seen;

 private:
  const Board& board() const { return game_.state().board; }

  // Checks the sent balance against the books before adopting it, so one missing or repeated
  // payment shows at the next message. The bank has no seat and must be left out before the array
  // is indexed.
  void moveCash(int seat, int64_t change, int64_t balance) {
    if (seat == kBankSeat) return;
    EXPECT_TRUE(start_.seats[seat].cash + change == balance);
    start_.seats[seat].cash = balance;
  }
  void onMoney(const SScPlayMoneyState& money) {
    moveCash(money.payer, -money.amount, money.payerCash);
    moveCash(money.payee, money.amount, money.payeeCash);
    // A payment from the bank to itself is the sign of money going into the prize pot.
    if (money.payer == kBankSeat && money.payee == kBankSeat) start_.extra.prizeMoney += money.amount;
  }
  void onMoneyState(const SScUserMoneyState& money) {
    moveCash(money.serverSeat, money.change, money.cash);
    // Laps are not sent as such: a client counts one for each message that shows a salary.
    laps_[money.serverSeat] += money.showsSalary;
    start_.extra.prizeMoney = money.prizeMoney;
  }
  void onPrize(const SScPrizeMoney& prize) { start_.extra.prizeMoney = prize.prizeMoney; }
  // The payments that emptied the seat have to come before this news.
  void onBankruptcy(const SScBankruptcy& news) { EXPECT_TRUE(start_.seats[news.serverSeat].cash == 0); }

  void onDice(const SScDiceResult& dice) {
    const SeatBuffs buffs = start_.seats[dice.serverSeat].buffs;
    // Reverse wins over double when a seat has both. From square 10 a sum of 5 leads to 5 in
    // reverse and to 20 when doubled, before wrapping around the board.
    const int factor = buffs.moveReverse ? -1 : buffs.doubleMove ? 2 : 1;
    // Other kinds of throw set no expectation, so the next walk goes unchecked.
    marked_ =
        dice.kind == ThrowKind::Normal ? board().wrap(positions_[dice.serverSeat] + factor * dice.sum()) : kNoSquare;
  }
  void onWalk(const SScPieceMove& move) {
    // Has to come before onCarry, which clears the mark.
    EXPECT_TRUE(marked_ == kNoSquare || marked_ == move.square);
    onCarry({.serverSeat = move.serverSeat, .square = move.square});
  }
  // Also ends the expectation of a throw, because a piece carried off no longer walks to the
  // marked square.
  void onCarry(const SScForcedMove& move) {
    positions_[move.serverSeat] = move.square;
    marked_ = kNoSquare;
  }
  void onGroupMove(const SScGroupMove& move) {
    for (int seat = 0; seat < kMaxSeats; ++seat) {
      // A negative square means that the seat stays put; 0 is a real square.
      if (move.squares[seat] >= 0) positions_[seat] = move.squares[seat];
    }
  }

  template <class Record>
  void onSquare(const Record& update) {
    // Takes the whole state; at() throws for a square outside the board.
    squares_.at(update.square) = update.state;
  }
  template <class Record>
  void onArea(const Record& attack) {
    for (int square = 0; square < board().size(); ++square) {
      // Entries not marked as changed carry nothing to rely on and are skipped.
      if (attack.squares[square].changed) squares_[square] = attack.squares[square].state;
    }
  }
  void onBuilt(const SScStructureChanged& update) {
    // For squares that are not cities the state in this message is not taken over.
    if (board().isCity(update.square)) onSquare(update);
  }
  void onSquares(const SScSquaresChanged& update) {
    for (int square = 0; square < board().size(); ++square) {
      // Goes by the owner in these books, so changes of ownership have to arrive first. Squares of
      // other seats are ignored even though the message has entries for them.
      if (squares_[square].owner == update.serverSeat) squares_[square] = update.squares[square];
    }
  }
  // Takes only the owner. Any other change to the square has to come in a message of its own.
  void onTakeover(const SScSquareTakenOver& deed) { squares_.at(deed.square).owner = deed.newOwner; }
  void onMonopoly(const SScMonopoly& news) {
    for (int square = 0; square < board().size(); ++square) {
      if (board().colourGroup(square) == news.colorGroup) squares_[square].monopoly = news.held;
    }
  }
  void onOlympics(const SScOlympicChanged& update) {
    if (update.square == kNoSquare) return;
    // At most one square has a count, so the old one is cleared first. Clearing afterwards would
    // wipe out the state just received.
    for (auto& square : squares_) square.olympicCount = 0;
    onSquare(update);
  }
  void onFestivals(const SScFestivals& news) {
    for (int i = 0; i < SScFestivals::kCount; ++i) squares_.at(news.squares[i]) = news.states[i];
  }
  void onBlackHole(const SScBlackHoleChanged& holes) {
    for (auto& square : squares_) square.blackHole = 0;
    // Equal squares mean that there are no holes, and clearing the old marks was all there was to
    // do.
    if (holes.blackHole == holes.whiteHole) return;
    squares_.at(holes.blackHole).blackHole = 1;
    squares_.at(holes.whiteHole).blackHole = 2;
  }
  void onExchange(const SScCityExchange& swap) {
    // The seat listed with each square is its owner after the exchange.
    EXPECT_TRUE(swap.firstState.owner == swap.firstServerSeat && swap.secondState.owner == swap.secondServerSeat);
    squares_.at(swap.firstSquare) = swap.firstState;
    squares_.at(swap.secondSquare) = swap.secondState;
  }

  void onHeldCard(const SScHeldCardChanged& news) { start_.seats[news.serverSeat].heldCard = news.card; }
  void onCardUsed(const SScChanceCardUsed& use) {
    uint8_t& held = start_.seats[use.serverSeat].heldCard;
    // Using a card other than the held one leaves the held one in place.
    if (held == static_cast<int>(use.card)) held = 0;
  }
  // onDice reads these, so a change has to arrive before the throw that it affects.
  void onBuffs(const SScBuffsChanged& news) { start_.seats[news.serverSeat].buffs = news.buffs; }

  const Game& game_;
  // Starts as the snapshot but is updated by the handlers, so it holds the current books.
  RoomSnapshot start_;
  BoardSquares squares_{};
  std::array<int, kMaxSeats> positions_{};
  std::array<int, kMaxSeats> laps_{};
  int marked_ = kNoSquare;  // where a client expects the last throw to lead
};

}  // namespace quenza::server
