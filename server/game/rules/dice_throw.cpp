/*
 * Turns a throw request into two faces and tells the clients how they came about. throwDice asks
 * for the request and spends an odd or even item before roll runs. roll tries its sources in a
 * fixed order and the first that applies decides, so items and abilities never add up in one
 * throw.
 */
#include "server/game/rules/dice_throw.h"

#include <algorithm>

#include "server/game/rules/computer_player.h"
#include "server/game/rules/questions.h"

namespace quenza::server {
namespace {

constexpr int kFaces = 6;

// The sums that the quarters of the power gauge aim for.
struct SumRange {
  int low;
  int high;
};
constexpr SumRange kGaugeQuarters[] = {{2, 4}, {4, 7}, {7, 10}, {10, 12}};

// Both flags stay false for rigged, odd, even and plain throws; they only feed the result message.
struct Roll {
  Dice dice;
  bool byAbility = false;
  bool byBooster = false;
};

// Throws whole pairs again until one suits, so the pairs that suit keep their natural odds. A
// condition that no pair can meet would loop forever.
Dice rollUntil(Random& random, const std::function<bool(Dice)>& suits) {
  while (true) {
    const Dice dice{random.between(1, kFaces), random.between(1, kFaces)};
    if (suits(dice)) return dice;
  }
}

Dice rollAimed(Random& random, float power) {
  constexpr int kQuarters = std::size(kGaugeQuarters);
  // A power of 0.6 gives 2.4, thus index 2 and the sums 7 to 10. Full power gives 4, which is one
  // past the end and is pulled back to 3.
  const SumRange aim = kGaugeQuarters[std::min(static_cast<int>(power * kQuarters), kQuarters - 1)];
  return rollUntil(random, [&](Dice dice) { return dice.sum() >= aim.low && dice.sum() <= aim.high; });
}

Roll roll(Table& table, Player& player, const CCS_DONE_THROW_DICE& request) {
  Random& random = table.random;
  // Rigged dice leave the booster unspent, but throwDice has already taken off an odd or even
  // item.
  if (const auto loaded = takeRigged(table.rigging.dice)) return {*loaded};
  if (request.mode != ThrowMode::Plain) {
    const int remainder = request.mode == ThrowMode::Odd ? 1 : 0;
    return {rollUntil(random, [&](Dice dice) { return dice.sum() % 2 == remainder; })};
  }
  // The exchange spends the booster. Odd and even throws have returned above, so it waits for a
  // plain one.
  if (std::exchange(player.diceBooster, false)) return {rollUntil(random, &Dice::isDouble), false, true};
  const Ability doubling = player.islandTurns > 0 ? Ability::IslandEscape : Ability::DoubleChance;
  if (table.chancePerMille(player.ability(doubling))) return {rollUntil(random, &Dice::isDouble), true};
  if (table.chancePerMille(player.ability(Ability::DiceControl))) return {rollAimed(random, request.power), true};
  return {rollUntil(random, [](Dice) { return true; })};
}

// The power is checked in every mode, as rollAimed makes an array index of it. A NaN fails both
// comparisons.
bool isValidThrow(const Player& player, const CCS_DONE_THROW_DICE& request) {
  const bool usesItem = request.mode == ThrowMode::Odd || request.mode == ThrowMode::Even;
  return request.power >= 0 && request.power <= 1 &&
         (usesItem ? player.oddEvenUses > 0 : request.mode == ThrowMode::Plain);
}

void useOddEvenItem(Table& table, int seat, ThrowMode mode) {
  Player& player = table.player(seat);
  // The count drops while the record is filled in, so usesLeft is what remains after this throw.
  table.tell(SScDiceItemUsed{.serverSeat = seat,
                             .kind = mode == ThrowMode::Odd ? DiceItemKind::Odd : DiceItemKind::Even,
                             .usesLeft = static_cast<uint8_t>(--player.oddEvenUses),
                             .clovers = player.clovers});
}

}  // namespace

Task<Dice> throwDice(Table& table, SScThrowOffer offer, Millis leadIn) {
  const int seat = offer.serverSeat;
  Player& player = table.player(seat);
  const auto request = co_await ask<CCS_DONE_THROW_DICE>(
      table, {seat, TurnState::Throw, offer, leadIn}, [&](const auto& answer) { return isValidThrow(player, answer); },
      [&] { return computer::chooseThrow(table, seat); });
  if (request.mode != ThrowMode::Plain) useOddEvenItem(table, seat, request.mode);

  const Roll rolled = roll(table, player, request);
  const Dice dice = rolled.dice;
  // The island is only reported on here; islandTurns itself is not changed by the throw.
  const bool onIsland = player.islandTurns > 0;
  table.tell(SScDiceResult{.serverSeat = seat,
                           .stepCount = 2,
                           .steps = {dice.first, dice.second},
                           .kind = onIsland && !dice.isDouble() ? ThrowKind::StaysOnIsland : ThrowKind::Normal,
                           .isDouble = dice.isDouble(),
                           .boosterUsed = rolled.byBooster,
                           .cardThrow = rolled.byAbility,
                           .leftIslandByCard = onIsland && rolled.byAbility && dice.isDouble()});
  co_await awaitAnimation(table, MessageId::DiceEffectDone, pacing::kDice);
  co_return dice;
}

}  // namespace quenza::server
