/*
 * Connects the rules, which run as one coroutine over the table, with the calls from outside.
 * Player requests are offered to the table's clock, on which the coroutine waits, while auto play
 * and conceding act on the table at once. The snapshot functions only read the state, and the
 * setters at the end change it without going through the coroutine.
 */
#include "server/game/rules/game.h"

#include <algorithm>

#include "protocol/requests/game_requests.h"
#include "server/game/rules/effects.h"
#include "server/game/rules/money.h"
#include "server/game/rules/movement.h"
#include "server/game/rules/ownership.h"
#include "server/game/rules/standings.h"
#include "server/game/rules/turns.h"

namespace quenza::server {

// The coroutine works on table_, so table_ has to be declared before flow_: it is then built first
// and destroyed last.
Game::Game(const RuleBook& rules, const GameSetup& setup) : table_(rules, setup), flow_(playGame(table_)) {
  flow_.start();
}

bool Game::submit(int seat, const Message& request) {
  // The test against the order also keeps a seat number that is out of range away from the array
  // access after it.
  if (isOver() || !isAmong(seat, state().order) || state().players[seat].isComputer) return false;
  // Auto play is no answer to a question, so it is handled before the clock sees it and works out
  // of turn as well.
  if (const auto autoPlay = request.as<CCS_AUTOPLAY>()) {
    setAutoPlay(seat, autoPlay->mode == AutoPlayMode::On);
    return true;
  }
  return table_.time.offer({seat, request});
}

void Game::setAutoPlay(int seat, bool on) {
  if (isOver()) return;
  table_.setAutoPlay(seat, on);
  // The new mode has to be set before the wait is broken off, so that the game goes on with it.
  table_.time.interrupt();
}

void Game::comeBack(int seat, bool toSameBoard) {
  Player& player = table_.player(seat);
  // The flag can only be cleared here: a client that has lost sight of the bonus game does not
  // regain it by coming back again.
  player.seesBonusGame = player.seesBonusGame && toSameBoard && !player.missedBonusMessage;
}

void Game::concede(int seat) {
  // With the last enemy bankrupt, the game is about to end in the player's favour.
  if (isOver() || state().enemiesOf(seat).empty()) return;
  // From here on isOver holds, so later requests and a second concession are turned down. The
  // winner is the leader among the enemies only, however well the conceding player stands.
  table_.state.outcome = {EndKind::None, leaderAmong(state(), state().enemiesOf(seat))};
  table_.time.stop();
}

void Game::describe(RoomSnapshot& snapshot) const {
  ROOMINFO& room = snapshot.room;
  room.playerCount = room.playersInGame = static_cast<uint8_t>(state().order.size());
  room.turnsLeft = static_cast<uint16_t>(state().turnsLeft);
  room.turnLimit = static_cast<uint16_t>(state().turnLimit);
  room.secondsLeft = static_cast<uint16_t>(table_.secondsLeft());
  room.timeLimit = static_cast<uint16_t>(state().timeLimitSeconds);

  // The clients stop reading the order at the first "none", so the empty seats are listed too. They stay behind the
  // last seat whoever goes first, since a panel's corner follows from the places between two players.
  Seats order = state().order;
  Seats empty;
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    const Player& player = state().players[seat];
    snapshot.seats[seat] = player.seated ? player.seatState() : SeatState{};
    if (!player.seated) empty.push_back(seat);
  }
  // With seats 0 and 2 taken and 2 going first, the order 2, 0 becomes 2, 1, 3, 0. Occupied and
  // empty seats together fill all the places that are read below.
  order.insert(std::ranges::max_element(order) + 1, empty.begin(), empty.end());
  snapshot.extra = {.prizeMoney = state().prizeMoney, .playOrder = {order[0], order[1], order[2], order[3]}};
}

SScGameState Game::boardState() const {
  SScGameState record{.squares = state().board.squares(), .turnServerSeat = state().turnSeat};
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    const Player& player = state().players[seat];
    record.positions[seat] = player.seated ? player.square : kNoSquare;
    record.laps[seat] = static_cast<int16_t>(player.laps);
  }
  return record;
}

void Game::giveSquare(int seat, int square, enPROPERTY_KIND top) {
  stSTRUCT_INFO& info = table_.board()[square];
  info.owned = true;
  info.owner = seat;
  // Emptying the cell first removes buildings above `top` that stood there before.
  info.cell = {};
  for (const auto kind : kPropertyKinds) {
    if (kind <= top) SetStructBuild(info, kind);
  }
  reportBuilding(table_, seat, square);
  // Monopolies depend on who owns what, so they are worked out after the owner has changed.
  updateMonopolies(table_);
}

void Game::giveCard(int seat, ChanceCard card) { holdCard(table_, seat, card); }

void Game::setCash(int seat, int64_t cash) {
  // Going from 500 to 200 makes the seat pay 300. No change ends up as a payment of 0, which
  // transfer drops.
  const int64_t change = cash - state().players[seat].cash;
  transfer(table_, change > 0 ? Payment{.payee = seat, .amount = change} : Payment{.payer = seat, .amount = -change});
}

void Game::placePiece(int seat, int square) {
  setDown(table_, seat, square);
  table_.tell(SScForcedMove{.serverSeat = seat, .square = square});
}

}  // namespace quenza::server
