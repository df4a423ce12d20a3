/*
 * Sets up the state of one game from its setup and the rule book, and holds small helpers for
 * options, luck, messages and the end of the game. The constructor seats the players first,
 * because the order, and from it the first turn, is derived from who is seated.
 */
#include "server/game/rules/table.h"

#include <algorithm>

#include "protocol/game/turn_records.h"
#include "rules/map_kinds.h"
#include "rules/rule_book.h"

namespace quenza::server {
namespace {

// Team mates never move one after the other.
Seats seatingOrder(const GameState& state) {
  Seats order;
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    if (state.players[seat].seated) order.push_back(seat);
  }
  // Only a full table is rearranged. With teams 0, 1 and 2, 3 the first swap gives 0, 2, 1, 3;
  // with teams 0, 3 and 1, 2 the second gives 0, 1, 3, 2.
  if (order.size() == kMaxSeats) {
    if (state.allied(order[0], order[1])) std::swap(order[1], order[2]);
    if (state.allied(order[0], order[3])) std::swap(order[2], order[3]);
  }
  return order;
}

}  // namespace

Table::Table(const RuleBook& rules, const GameSetup& setup)
    : rules(rules),
      mapKind(setup.mapKind),
      stake(setup.stake),
      autoPlayAfterTimeout(setup.autoPlayAfterTimeout),
      state{.board{rules.boards, setup.mapKind, setup.stake}},
      random(setup.seed) {
  const int64_t startingMoney = option(OptionId::StartingMoney);
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    if (!setup.seats[seat]) continue;
    // The assignment replaces the whole player, so the fields below have to be set after it.
    Player& joined = player(seat) = Player{*setup.seats[seat]};
    joined.seated = true;
    joined.square = board().map().startSquare;
    joined.cash = startingMoney + startingMoney * joined.luckyItem(SkillEffect::StartingCashBonus).percent / 100;
    // The prize money grows by the plain starting money; a lucky bonus is left out.
    state.prizeMoney += startingMoney;
  }
  state.order = seatingOrder(state);
  state.turnSeat = state.order.front();
  state.turnsLeft = state.turnLimit = static_cast<int>(option(OptionId::TurnLimit));
  state.timeLimitSeconds = static_cast<int>(option(OptionId::TimeLimitSeconds));
}

int64_t Table::option(OptionId id) const { return rules.options.GetOptionData(stake, id); }

int Table::secondsLeft() const { return std::max(0, state.timeLimitSeconds - static_cast<int>(time.now() / kSecond)); }

bool Table::hasPot() const { return mapKind == kSpaceMap && state.board.map().taxSquare != kNoSquare; }

bool Table::hasBlackHoles() const { return mapKind == kSpaceMap; }

int Table::tryLuckyItem(int seat, SkillEffect effect) {
  const LuckyItem item = player(seat).luckyItem(effect);
  // Chance is drawn only if the player has such an item. The skill id serves both as a yes and as
  // the item to report.
  return item.skillId > 0 && random.percent(item.percent) ? item.skillId : 0;
}

void Table::tellSquare(int square) {
  tell(SScLandChanged{.serverSeat = board()[square].owner, .square = square, .state = board()[square]});
}

// The notice goes out at the call; the caller has to await the result for the pause to happen.
Timeline::Wait Table::notify(int seat, NoticeReason reason) {
  tell(SScGameNotice{.serverSeat = seat, .reason = reason});
  return pause(player(seat).isComputer ? pacing::kBubble : pacing::kNoticePopup);
}

void Table::setAutoPlay(int seat, bool on) {
  player(seat).autoPlay = on;
  tell(SScAutoPlayChanged{.serverSeat = seat, .mode = on ? AutoPlayMode::On : AutoPlayMode::Off});
}

// To be awaited: the result suspends the calling coroutine, so the rules after it do not run on.
// The outcome is stored before time stops.
std::suspend_always Table::finish(Outcome outcome) {
  state.outcome = outcome;
  time.stop();
  return {};
}

}  // namespace quenza::server
