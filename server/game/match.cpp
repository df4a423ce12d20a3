/*
 * Ties one game to the clock and to its players' accounts. Requests go into the game by seat;
 * `update` advances it, sends out the messages it has produced and, once it is over, settles the
 * accounts a single time. `audience` and `seatOf` both leave out people who have left, so these
 * hear nothing more and hold no seat.
 */
#include "server/game/match.h"

#include "base/clock.h"
#include "protocol/game/money_records.h"
#include "server/account/account.h"
#include "server/game/settlement.h"

namespace quenza::server {

Match::Match(const RuleBook& rules, MatchPlan plan, const GameSetup& setup)
    : rules_(rules), plan_(std::move(plan)), game_(rules, setup), startedAt_(Clock::nowMs()) {
  // Both branches must end up as `Message`, hence the explicit conversion of the first.
  const Message start = isAgainstComputers() ? Message(SScGameStart{snapshot()}) : SScRoomGameStart{snapshot()};
  for (Account* account : audience()) {
    account->runningGameMap = setup.mapKind;
    account->send(start);
    // Somebody already offline at the start gets automatic play here, since no logout will follow
    // to switch it on.
    if (!account->online()) disconnect(*account);
  }
}

int Match::seatOf(const Account& account) const {
  for (const int seat : game_.state().order) {
    if (plan_.seats[seat].account == &account && !hasLeft_[seat]) return seat;
  }
  return kUnseated;
}

void Match::update() {
  if (settled_) return;
  // Game time is counted from the start: begun at 5000 and polled at 7500, the game is advanced to
  // 2500.
  game_.advanceTo(Clock::nowMs() - startedAt_);
  deliver();
  if (game_.isOver()) finish();
}

void Match::submit(const Account& account, const Message& request) { game_.submit(seatOf(account), request); }

void Match::giveUp(const Account& account) { game_.concede(seatOf(account)); }

void Match::disconnect(const Account& account) { game_.setAutoPlay(seatOf(account), true); }

void Match::rejoin(Account& account) {
  game_.comeBack(seatOf(account), false);
  deliver(&account);  // what is still unsent is older than the records below
  account.send(SScGameStart{snapshot()});
  account.send(game_.boardState());
  account.send(game_.turnOwner());  // a new board shows the full limits until it hears this
  // Marks the panel of the player whose turn it is, without a timer.
  account.send(SScTurnChange{.serverSeat = game_.state().turnSeat, .state = TurnState::Playing});
  for (const int seat : game_.state().order) {
    const Player& player = game_.state().players[seat];
    if (player.bankrupt()) account.send(SScBankruptcy{.serverSeat = seat, .state = player.seatState()});
  }
}

void Match::leave(Account& account) {
  if (isAgainstComputers()) giveUp(account);
  disconnect(account);
  // Set after the calls above, because `seatOf` gives `kUnseated` from here on and they need the
  // real seat.
  hasLeft_[seatOf(account)] = true;
  account.runningGameMap.reset();
}

std::vector<Account*> Match::audience() const {
  std::vector<Account*> accounts;
  for (const int seat : game_.state().order) {
    if (!plan_.seats[seat].isComputer && !hasLeft_[seat]) accounts.push_back(plan_.seats[seat].account);
  }
  return accounts;
}

void Match::deliver(const Account* except) {
  for (const Message& message : game_.takeMessages()) {
    for (const Account* account : audience()) {
      if (account != except) account->send(message);
    }
  }
}

RoomSnapshot Match::snapshot() const {
  RoomSnapshot snapshot{.room = plan_.room};
  snapshot.room.slots = {};
  for (const int seat : game_.state().order) {
    snapshot.users[seat] = plan_.seats[seat].account->user;
    snapshot.room.slots[seat] = RoomSlot::of(snapshot.users[seat]);
  }
  game_.describe(snapshot);
  return snapshot;
}

void Match::finish() {
  // Set first, so that `onEnd` finds the match no longer running and may start the next game for
  // the same people.
  settled_ = true;
  for (Account* account : audience()) account->runningGameMap.reset();
  settle(rules_, plan_, game_.state(), hasLeft_);
  if (plan_.onEnd) plan_.onEnd();
}

}  // namespace quenza::server
