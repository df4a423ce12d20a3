/*
 * Plays one draw, from the choice of kind and target to its effect. playDrawGame shows the draw to
 * the clients first and works out who is hit only after the roulette and its pause. Kinds with a
 * destination move all the seats in one go and end there; the others are applied seat by seat
 * through hit.
 */
#include <algorithm>

#include "server/game/rules/attacks.h"
#include "server/game/rules/computer_player.h"
#include "server/game/rules/effects.h"
#include "server/game/rules/money.h"
#include "server/game/rules/movement.h"
#include "server/game/rules/questions.h"
#include "server/game/rules/side_games.h"

namespace quenza::server {
namespace {

Draw spin(Table& table) {
  if (const auto loaded = takeRigged(table.rigging.draws)) return *loaded;
  // The casts need both enums to run from 1 up to their counts without a gap.
  return {static_cast<DrawKind>(table.random.between(1, kDrawKindCount)),
          static_cast<DrawTarget>(table.random.between(1, kDrawTargetCount))};
}

// Wealth is cash plus estate, and on a tie the seat that comes first in play order is taken. The
// drawer can be the richest or the poorest too.
Seats seatsHit(const GameState& state, int drawer, DrawTarget target) {
  switch (target) {
    case DrawTarget::Richest: return {state.richest()};
    case DrawTarget::Poorest: return {state.poorest(state.playing())};
    case DrawTarget::Everyone: return state.playing();
    default: return {drawer};
  }
}

// kNoSquare tells playDrawGame that this kind moves nobody.
int destinationOf(const stMapRgnInfo& map, DrawKind kind) {
  switch (kind) {
    case DrawKind::ToIsland: return map.islandSquare;
    case DrawKind::ToStart: return map.startSquare;
    case DrawKind::ToWorldTour: return map.worldTourSquare;
    default: return kNoSquare;
  }
}

// Hits one square of the seat, and does nothing when the seat owns none. The drawer is passed on
// to afflict as the one who caused it.
void hitDearestSquare(Table& table, int drawer, int seat, DrawKind kind) {
  const Squares squares = table.state.squaresOf(seat);
  if (squares.empty()) return;
  const int square = computer::dearest(table.state, squares);
  switch (kind) {
    case DrawKind::Blackout: return afflict(table, drawer, square, ChanceCard::Blackout);
    case DrawKind::Epidemic: return afflict(table, drawer, square, ChanceCard::Epidemic);
    case DrawKind::Sandstorm: return afflict(table, drawer, square, ChanceCard::YellowDust);
    // hit sends only four kinds here, so the default stands for TollDoubler.
    default: table.board()[square].tollDoubler = true; return table.tellSquare(square);
  }
}

void hit(Table& table, int drawer, int seat, DrawKind kind) {
  const int64_t prize = table.option(OptionId::DrawGameLargePrize);
  // The fine stops at the player's cash, so it cannot lead to a forced sale or bankruptcy: with a
  // fine of 500 and 300 in cash, 300 is paid. Without cash it is 0, which transfer ignores.
  const int64_t fine = std::min(table.option(OptionId::DrawGameSmallPrize), table.player(seat).cash);
  switch (kind) {
    case DrawKind::Windfall: return transfer(table, {.payee = seat, .amount = prize, .kind = MoneyMoveKind::Payment});
    case DrawKind::Fine: return transfer(table, {.payer = seat, .amount = fine, .kind = MoneyMoveKind::Payment});
    // Holding None is how a card is taken away.
    case DrawKind::LoseCard: return holdCard(table, seat, ChanceCard::None);
    case DrawKind::RipOff: return giveBuff(table, seat, &SeatBuffs::ripOffPrice);
    case DrawKind::ReverseMove: return giveBuff(table, seat, &SeatBuffs::moveReverse);
    case DrawKind::DoubleMove: return giveBuff(table, seat, &SeatBuffs::doubleMove);
    case DrawKind::Blackout:
    case DrawKind::Epidemic:
    case DrawKind::Sandstorm:
    case DrawKind::TollDoubler: return hitDearestSquare(table, drawer, seat, kind);
    default: return;
  }
}

}  // namespace

Task<> playDrawGame(Table& table, int seat) {
  const Draw draw = spin(table);
  const SScBokbulbokCardOpen opened{.serverSeat = seat, .kind = draw.kind, .target = draw.target};
  co_await ask(table, {seat, TurnState::DrawGame, opened, pacing::kDrawIntroduction}, CCS_BOKBULBOK_CARD_OK{});
  table.tell(SScBokbulbokTargetMakeStart{});
  co_await awaitAnimation(table, MessageId::ConfirmDraw, pacing::kDrawRoulette, {seat});
  co_await table.pause(pacing::kDrawClosing);

  const Seats seats = seatsHit(table.state, seat, draw.target);
  const int destination = destinationOf(table.board().map(), draw.kind);
  if (destination != kNoSquare) co_return co_await carryAll(table, seats, destination);
  // The list was fixed before the first hit, so money that changes hands in this loop does not
  // alter who is hit.
  for (const int victim : seats) {
    hit(table, seat, victim, draw.kind);
    co_await table.pause(pacing::kBubble);
  }
  co_await table.pause(pacing::kCardUse);
}

}  // namespace quenza::server
