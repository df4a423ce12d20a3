/*
 * Runs a game as nested coroutines: playGame awaits one turn after another, and each turn awaits
 * its offers, throws, walks and arrivals. A turn tries a pending flight first, then the ways off
 * the island, and only then the ordinary throws. The steps pass control on through the player's
 * state, above all awaitsFlight and islandTurns, which are read again after each step that may
 * change them.
 */
#include "server/game/rules/turns.h"

#include "server/game/rules/arrival.h"
#include "server/game/rules/computer_player.h"
#include "server/game/rules/dice_throw.h"
#include "server/game/rules/effects.h"
#include "server/game/rules/money.h"
#include "server/game/rules/movement.h"
#include "server/game/rules/opening.h"
#include "server/game/rules/questions.h"
#include "server/game/rules/standings.h"

namespace quenza::server {
namespace {

constexpr int kDoublesToIsland = 3;

bool isValidEscape(const Player& player, int64_t charge, IslandChoice choice) {
  return choice == IslandChoice::Wait || (choice == IslandChoice::Pay && player.cash >= charge) ||
         (choice == IslandChoice::UseCard && player.heldCard == ChanceCard::Escape);
}

Task<> offerEscape(Table& table, int seat) {
  Player& player = table.player(seat);
  // The discounted charge is worked out once, so the amount checked against the cash is also the
  // amount paid.
  const int64_t charge = player.discounted(table.option(OptionId::EscapeCharge), Ability::FeeDiscount);
  const auto answer = co_await ask<CCS_ISLAND_CHARGE_PAY>(
      table, {seat, TurnState::Island, SScIslandOffer{.serverSeat = seat, .turnsLeft = player.islandTurns}},
      [&](const auto& escape) { return isValidEscape(player, charge, escape.choice); },
      [&] { return CCS_ISLAND_CHARGE_PAY{.choice = computer::chooseEscape(table, seat, charge)}; });
  if (answer.choice == IslandChoice::Wait) co_return;

  // Zero here sends playTurn on to the ordinary throws. Waiting returns earlier and keeps the
  // count, which leads to throwFromIsland instead.
  player.islandTurns = 0;
  if (answer.choice == IslandChoice::Pay) {
    transfer(table, {.payer = seat, .amount = charge});
    table.tell(SScPieceNotice{.serverSeat = seat});
    table.tell(SScGameRemark{.serverSeat = seat});
  } else {
    useHeldCard(table, seat, player.square);
  }
  co_await table.pause(pacing::kBubble);
}

// True when the player flew, which takes the place of a throw.
Task<bool> offerFlight(Table& table, int seat) {
  Player& player = table.player(seat);
  // Cleared before the offer, so the flight is offered once, whether it is taken, declined or too
  // expensive.
  player.awaitsFlight = false;
  const int64_t fare = table.option(OptionId::TravelPrice);
  int destination = kNoSquare;
  if (player.cash < fare) {
    co_await table.notify(seat, NoticeReason::NoMoneyToTravel);
  } else {
    const Squares choices = table.board().where([&](int square) { return square != player.square; });
    destination = co_await askForSquare<CCS_SPACE_TRAVEL>(
        table, {seat, TurnState::PickTravel, SScTravelOffer{.serverSeat = seat}}, choices,
        [&] { return computer::chooseFlight(table, seat, choices); });
  }
  // Sent without a flight too, with kNoSquare as the square. No fare is taken then, and playTurn
  // goes on with the rest of the turn.
  table.tell(SScTravelResult{.serverSeat = seat, .square = destination});
  if (destination == kNoSquare) co_return false;

  transfer(table, {.payer = seat, .amount = fare});
  co_await walk(table, seat, destination, MoveKind::Flight);
  co_await arrive(table, seat);
  co_return true;
}

// The clients mark the destination by the same rule: going backwards wins, and leaves the doubling for later.
Task<> walkThrow(Table& table, int seat, int sum) {
  const Player& player = table.player(seat);
  // This function is no coroutine: the buff is spent at the call, while the walk starts when the
  // caller awaits the returned task.
  if (spendBuff(table, seat, &SeatBuffs::moveReverse)) {
    return walkBackwards(table, seat, table.board().wrap(player.square - sum));
  }
  // A throw of 7 gives 14 steps with the buff.
  const int steps = spendBuff(table, seat, &SeatBuffs::doubleMove) ? 2 * sum : sum;
  return walk(table, seat, table.board().wrap(player.square + steps));
}

// One throw a turn: a double moves the player but earns no further throw. Any other throw uses up
// one island turn, so a count of 1 drops to 0.
Task<> throwFromIsland(Table& table, int seat) {
  const Dice dice = co_await throwDice(table, {.serverSeat = seat});
  if (dice.isDouble()) {
    co_await walkThrow(table, seat, dice.sum());
    co_await arrive(table, seat);
  } else {
    --table.player(seat).islandTurns;
    co_await table.pause(pacing::kBubble);
  }
}

Task<> throwWhileDoubles(Table& table, int seat, Millis leadIn) {
  const Player& player = table.player(seat);
  const int island = table.board().map().islandSquare;
  // The lead-in delays the first throw only.
  for (int doubles = 0;; leadIn = 0) {
    const SScThrowOffer offer{.serverSeat = seat, .leftIsland = player.square == island, .afterDouble = doubles > 0};
    const Dice dice = co_await throwDice(table, offer, leadIn);
    // The count rises only on a double. The third sends the player to the island instead of
    // walking; on a map without an island the throw is walked like any other.
    if (dice.isDouble() && ++doubles == kDoublesToIsland && island != kNoSquare) {
      co_await table.notify(seat, NoticeReason::ThirdDouble);
      co_return co_await carry(table, seat, island);
    }
    co_await walkThrow(table, seat, dice.sum());
    co_await arrive(table, seat);
    // The arrival may have taken the player out of the game, stranded them or booked a flight, and
    // each of these forfeits the extra throw.
    if (!dice.isDouble() || !player.isPlaying() || player.islandTurns > 0 || player.awaitsFlight) co_return;
  }
}

Task<> playTurn(Table& table, int seat, Millis leadIn) {
  const Player& player = table.player(seat);
  // Must come before turnOwner(), which reads the seat from the state.
  table.state.turnSeat = seat;
  table.tell(table.turnOwner());
  easeAfflictions(table, seat);

  if (player.awaitsFlight && co_await offerFlight(table, seat)) co_return;
  if (player.islandTurns > 0) co_await offerEscape(table, seat);
  // Asked again because offerEscape may have set the count to zero.
  if (player.islandTurns > 0) co_return co_await throwFromIsland(table, seat);
  co_await throwWhileDoubles(table, seat, leadIn);
}

}  // namespace

Task<> playGame(Table& table) {
  GameState& state = table.state;
  co_await table.pause(pacing::kBoardEntrance);
  co_await drawPlayOrder(table);
  Millis leadIn = openFestivals(table);
  // turnsLeft counts whole rounds, not single turns. The clock is also checked before each
  // player's turn, so a turn that has begun is played out.
  for (; state.turnsLeft > 0 && table.secondsLeft() > 0; --state.turnsLeft) {
    for (const int seat : state.order) {
      if (table.player(seat).isPlaying() && table.secondsLeft() > 0) {
        // The exchange hands the lead-in to the first turn played and 0 to all later ones.
        co_await playTurn(table, seat, std::exchange(leadIn, 0));
      }
    }
  }
  co_await table.finish({EndKind::LimitReached, leaderAmong(state, state.playing())});
}

}  // namespace quenza::server
