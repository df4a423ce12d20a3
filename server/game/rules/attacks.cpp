/*
 * Carries out the chance cards that are aimed at squares. `aimCard` sends a card to one of three
 * flows: an exchange, a gift or an attack. Each lists the squares the card may hit, ends with a
 * notice if it lacks them, and asks the player to pick. Attacks and exchanges then let the
 * target's owner repel them before anything changes. The board is altered before the message about
 * it goes out, so clients receive the new state.
 */
#include "server/game/rules/attacks.h"

#include "server/game/rules/computer_player.h"
#include "server/game/rules/defence.h"
#include "server/game/rules/effects.h"
#include "server/game/rules/money.h"
#include "server/game/rules/ownership.h"
#include "server/game/rules/questions.h"

namespace quenza::server {
namespace {

// A square whose top is bare land has nothing left to take down.
bool hasDemolishableBuilding(const Board& board, int square) {
  return !board.hasLandmark(square) && board.topBuilding(square) != enPROPERTY_KIND::Land;
}

// The squares that the clients let a player pick.
bool canTarget(const Board& board, ChanceCard card, int square) {
  // Cards that are not listed, such as Blackout and Epidemic, can hit a landmark too.
  switch (card) {
    case ChanceCard::Earthquake:
    case ChanceCard::AlienInvasion: return hasDemolishableBuilding(board, square);
    case ChanceCard::SellOut:
    case ChanceCard::CityExchange:
    case ChanceCard::CityTransfer: return !board.hasLandmark(square);
    default: return true;
  }
}

Squares enemyTargets(const GameState& state, int seat, ChanceCard card) {
  return state.board.where(
      [&](int square) { return state.enemyOwns(seat, square) && canTarget(state.board, card, square); });
}

// `hitDistrict` also calls this with the victim's seat, to list what the card can hit there.
Squares ownTargets(const GameState& state, int seat, ChanceCard card) {
  return state.board.where(
      [&](int square) { return state.owns(seat, square) && canTarget(state.board, card, square); });
}

Task<CCS_ATTACK> askForTarget(Table& table, int seat, ChanceCard card, std::function<bool(const CCS_ATTACK&)> isValid,
                              std::function<CCS_ATTACK()> advise) {
  // An answer for another card is refused even if its squares would fit.
  co_return co_await ask<CCS_ATTACK>(
      table, {seat, TurnState::PickCardTarget, SScCardTargetOffer{.card = card, .serverSeat = seat}},
      [&](const CCS_ATTACK& pick) { return pick.card == static_cast<int>(card) && isValid(pick); }, advise);
}

Task<bool> isRepelled(Table& table, int attacker, ChanceCard card, int square) {
  const int owner = table.board()[square].owner;
  // The lucky item is tried first, so a block by it leaves the held card out of the matter.
  if (const int block = table.tryLuckyItem(owner, SkillEffect::BlockAttack)) {
    table.tell(SScChanceCardUsed{.serverSeat = owner, .square = square, .attack = card, .luckySkillId = block});
    co_await table.pause(pacing::kCardUse);
    co_return true;
  }
  const ChanceCard held = table.player(owner).heldCard;
  if (held != ChanceCard::Shield && held != ChanceCard::Angel) co_return false;
  co_return co_await offerDefence(
      table, {.serverSeat = owner, .card = held, .attack = card, .square = square, .question = DefenceQuestion::Attack},
      attacker);
}

template <class Report, class Change>
void hitSquare(Table& table, int attacker, int square, Change change) {
  stSTRUCT_INFO& state = table.board()[square];
  // `state` is a reference, so the report below carries the square as changed.
  change(square);
  table.tell(Report{.attacker = attacker, .owner = state.owner, .square = square, .state = state});
}

// A district is what the square's owner has of its colour group. A tourist square is a district by itself.
template <class Report, class Change>
void hitDistrict(Table& table, int attacker, int target, ChanceCard card, Change change) {
  const Board& board = table.board();
  Report report{.attacker = attacker, .owner = board[target].owner};
  for (const int square : ownTargets(table.state, report.owner, card)) {
    // The target passes by itself; another square must be a city of the same colour group. If the
    // owner has 2 cities of a group of 3, those 2 are hit, and the third is not in the list at
    // all.
    if (square != target && (!board.isCity(square) || board.colourGroup(square) != board.colourGroup(target))) continue;
    change(square);
    report.squares[square] = {.changed = true, .state = board[square]};
  }
  table.tell(report);
}

void forceSale(Table& table, int square) {
  const int owner = table.board()[square].owner;
  // Owner and price are read before `vacate` changes the square, since the payment below depends
  // on both.
  const int64_t proceeds = table.state.salePrice(square);
  vacate(table, square);
  table.tell(SScSellOut{.serverSeat = owner, .square = square, .state = table.board()[square]});
  transfer(table, {.payee = owner, .amount = proceeds});
  updateMonopolies(table);
}

// Gives the time that the attack takes to show.
Millis strike(Table& table, int attacker, ChanceCard card, int target) {
  Board& board = table.board();
  // Takes the top building off a square and leaves what is beneath. In a district the top is
  // looked up for each square separately, so different kinds may fall.
  const auto demolish = [&](int square) { SetStructEmpty(board[square], board.topBuilding(square)); };
  switch (card) {
    case ChanceCard::Earthquake:
      hitSquare<SScEarthquake>(table, attacker, target, demolish);
      return pacing::kDemolition;
    case ChanceCard::AlienInvasion:
      hitDistrict<SScAlienInvasion>(table, attacker, target, card, demolish);
      return pacing::kDemolition;
    case ChanceCard::SellOut: forceSale(table, target); return pacing::kAttack;
    default: afflict(table, attacker, target, card); return pacing::kAttack;
  }
}

Task<> attack(Table& table, int seat, ChanceCard card) {
  const Squares targets = enemyTargets(table.state, seat, card);
  if (targets.empty()) {
    co_await table.notify(seat, NoticeReason::NoCityToAttack);
    co_return;
  }
  // Declining is valid with whatever square comes along; otherwise the square must be among those
  // listed.
  const CCS_ATTACK pick = co_await askForTarget(
      table, seat, card, [&](const auto& answer) { return !answer.chosen || isAmong(answer.targetSquare, targets); },
      [&] { return CCS_ATTACK{.chosen = true, .targetSquare = computer::dearest(table.state, targets)}; });
  // A refusal ends here before the owner is asked to defend, and a repelled attack ends before
  // `strike`.
  if (!pick.chosen || co_await isRepelled(table, seat, card, pick.targetSquare)) co_return;
  co_await table.pause(strike(table, seat, card, pick.targetSquare));
}

Task<> swapCities(Table& table, int given, int taken) {
  Board& board = table.board();
  // Both owners are kept before either is overwritten. If seat 0 gives square 3 for square 7 of
  // seat 1, then 7 goes to seat 0 and 3 to seat 1. Just the owner field is swapped, so buildings
  // stay on their squares.
  const int seat = board[given].owner;
  const int rival = board[taken].owner;
  board[taken].owner = seat;
  board[given].owner = rival;
  table.tell(SScCityExchange{seat, rival, taken, board[taken], given, board[given]});
  co_await table.pause(pacing::kAttack);
  // Runs after both owners are set, so it works on the finished swap; the card player's gain is
  // handled first.
  co_await afterGaining(table, seat, taken);
  co_await afterGaining(table, rival, given);
}

Task<> exchangeCity(Table& table, int seat) {
  constexpr auto kCard = ChanceCard::CityExchange;
  const Squares own = ownTargets(table.state, seat, kCard);
  const Squares targets = enemyTargets(table.state, seat, kCard);
  if (own.empty() || targets.empty()) {
    co_await table.notify(seat, NoticeReason::NoCityToExchange);
    co_return;
  }
  const CCS_ATTACK pick = co_await askForTarget(
      table, seat, kCard,
      [&](const auto& answer) {
        return !answer.chosen || (isAmong(answer.ownSquare, own) && isAmong(answer.targetSquare, targets));
      },
      [&] {
        return CCS_ATTACK{.chosen = true,
                          .ownSquare = computer::leastUseful(table.state, seat, own),
                          .targetSquare = computer::mostUseful(table.state, seat, targets)};
      });
  // The defence is asked about the square being taken, so its owner may stop the swap while
  // nothing has moved yet.
  if (!pick.chosen || co_await isRepelled(table, seat, kCard, pick.targetSquare)) co_return;
  co_await swapCities(table, pick.ownSquare, pick.targetSquare);
}

Task<> giveCityAway(Table& table, int seat) {
  const Squares own = ownTargets(table.state, seat, ChanceCard::CityTransfer);
  const Seats rivals = table.state.enemiesOf(seat);
  if (own.empty()) {
    co_await table.notify(seat, NoticeReason::NoCityToGive);
    co_return;
  }
  // Unlike in the other two flows, `chosen` is not looked at: a valid answer has to name an own
  // square and an enemy seat. The receiver is not offered a defence.
  const CCS_ATTACK gift = co_await askForTarget(
      table, seat, ChanceCard::CityTransfer,
      [&](const auto& answer) { return isAmong(answer.ownSquare, own) && isAmong(answer.targetServerSeat, rivals); },
      [&] {
        return CCS_ATTACK{.ownSquare = computer::leastUseful(table.state, seat, own),
                          .targetServerSeat = table.state.poorest(rivals)};
      });
  stSTRUCT_INFO& state = table.board()[gift.ownSquare];
  state.owner = gift.targetServerSeat;
  table.tell(SScCityTransfer{.newOwner = gift.targetServerSeat, .square = gift.ownSquare, .state = state});
  co_await table.pause(pacing::kAttack);
  co_await afterGaining(table, gift.targetServerSeat, gift.ownSquare);
}

}  // namespace

Task<> aimCard(Table& table, int seat, ChanceCard card) {
  if (card == ChanceCard::CityExchange) return exchangeCity(table, seat);
  if (card == ChanceCard::CityTransfer) return giveCityAway(table, seat);
  return attack(table, seat, card);
}

void afflict(Table& table, int attacker, int square, ChanceCard affliction) {
  // Makes the change for one field of a square. `turns` is captured by value because the parameter
  // is gone once `mark` returns. Setting the field instead of adding to it means that a second hit
  // restarts the count.
  const auto mark = [&](uint8_t stSTRUCT_INFO::*turns) {
    return [&table, turns](int hit) { table.board()[hit].*turns = kAfflictionTurns; };
  };
  if (affliction == ChanceCard::Blackout) {
    hitSquare<SScBlackout>(table, attacker, square, mark(&stSTRUCT_INFO::blackout));
  } else if (affliction == ChanceCard::YellowDust) {
    hitSquare<SScSandstorm>(table, attacker, square, mark(&stSTRUCT_INFO::yellowDust));
  } else if (affliction == ChanceCard::Epidemic) {
    // Epidemic spreads over the district, landmarks included, because `canTarget` sets no limit
    // for it; the two cards above mark a single square.
    hitDistrict<SScEpidemic>(table, attacker, square, affliction, mark(&stSTRUCT_INFO::sickness));
  }
}

}  // namespace quenza::server
