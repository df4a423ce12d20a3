/*
 * Settles who moves first, runs the picking of the order cards and places the festivals. The first
 * seat is drawn and the order rotated before any card is offered, so the picking is only a wait
 * with messages. The festival step does not wait itself but returns the time it needs.
 */
#include "server/game/rules/opening.h"

#include <algorithm>
#include <numeric>

#include "server/game/rules/questions.h"

namespace quenza::server {
namespace {

// The face-down cards. The first player is drawn beforehand, so it does not matter who picks which.
class OrderCards {
 public:
  // As many cards as players, numbered from 0. The card list takes its size from waiting_, which
  // therefore has to be declared before it. The seats are a copy, so picking leaves the table's
  // order alone.
  explicit OrderCards(Table& table) : table_(table), waiting_(table.state.order), free_(waiting_.size()) {
    std::iota(free_.begin(), free_.end(), 0);
  }

  const Seats& waiting() const { return waiting_; }

  bool isPick(const SeatRequest& request) const {
    const auto pick = request.message.as<CCS_DECIDED_PLAY_TURN>();
    return pick && isAmong(request.seat, waiting_) && isAmong(pick->card, free_);
  }

  void take(int seat, int card) {
    std::erase(waiting_, seat);
    std::erase(free_, card);
    table_.tell(SScOrderCardPicked{.serverSeat = seat, .card = card});
  }

  void takeAny(int seat) { take(seat, table_.random.pick(free_)); }

 private:
  Table& table_;
  Seats waiting_;
  std::vector<int> free_;
};

// People pick first: a client takes the last card without asking.
Task<> pickOrderCards(Table& table) {
  OrderCards cards(table);
  // One deadline for all the people together; a pick does not extend it.
  const Millis deadline = table.time.now() + pacing::kOrderPickSeconds * kSecond;
  Millis computerPick = table.time.now() + pacing::kFirstComputerPick;
  while (!cards.waiting().empty()) {
    // A person scores higher than a seat that is played for, so computers get their turn only when
    // no person is still waiting.
    const int next = bestOf(cards.waiting(), [&](int seat) { return !table.player(seat).isPlayedFor(); });
    const Millis due = table.player(next).isPlayedFor() ? computerPick : deadline;
    // Any waiting seat may pick here, not just the next one.
    const auto pick = co_await table.time.listen(due, [&](const auto& request) { return cards.isPick(request); });
    if (pick) {
      cards.take(pick->seat, pick->message.as<CCS_DECIDED_PLAY_TURN>()->card);
      // If the wait ends early without a pick, no card is taken and the loop chooses the seat and
      // its time anew, since a person may have gone over to auto play.
      computerPick = table.time.now() + pacing::kNextComputerPick;
    } else if (table.time.now() >= due) {
      cards.takeAny(next);
      computerPick = table.time.now() + pacing::kNextComputerPick;
    }
  }
}

}  // namespace

Task<> drawPlayOrder(Table& table) {
  Seats& order = table.state.order;
  // The random pick is an argument, so it is drawn even when the first seat is rigged.
  const int first = table.state.turnSeat = table.rigging.firstSeat.value_or(table.random.pick(order));
  // With the order 0, 2, 1, 3 and seat 1 first, this gives 1, 3, 0, 2.
  std::rotate(order.begin(), std::find(order.begin(), order.end(), first), order.end());

  table.tell(
      SScTurnChange{.serverSeat = first, .state = TurnState::OrderOffered, .seconds = pacing::kOrderPickSeconds});
  table.tell(SScOrderCardsOffered{.firstServerSeat = first});
  co_await pickOrderCards(table);
  table.tell(SScTurnChange{.serverSeat = first, .state = TurnState::OrderDecided, .stopsTimers = true});
  co_await table.pause(pacing::kOrderReveal);
}

Millis openFestivals(Table& table) {
  Board& board = table.board();
  Squares hosts = table.rigging.festivals;
  if (hosts.empty()) {
    hosts = board.where([&](int square) { return board.isProperty(square); });
    table.random.shuffle(hosts);
  }
  SScFestivals festivals;
  for (int i = 0; i < SScFestivals::kCount; ++i) {
    // The checked access throws if there are fewer hosts than festivals. The flag has to be set
    // before the state is copied into the message below.
    board[hosts.at(i)].festival = true;
    festivals.squares[i] = hosts[i];
    festivals.states[i] = board[hosts[i]];
  }
  table.tell(festivals);
  return table.stake == kEconomyStake ? pacing::kFestivalTour : pacing::kFestivals;
}

}  // namespace quenza::server
