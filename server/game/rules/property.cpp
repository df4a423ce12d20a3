/*
 * Plays out a visit to a city or tourist square. An enemy's square first costs a toll, which is
 * worked out from items and discounts, lowered by a held card and then collected, possibly at the
 * price of bankruptcy. After that comes one of three things: an owned resort grows, the visitor
 * may build, or the visitor may take the square over. Squares gained by purchase or takeover pass
 * through afterGaining, which can end the game, so ownership and payment are settled before it.
 */
#include "server/game/rules/property.h"

#include <utility>

#include "rules/fixed_limits.h"
#include "server/game/rules/computer_player.h"
#include "server/game/rules/defence.h"
#include "server/game/rules/effects.h"
#include "server/game/rules/money.h"
#include "server/game/rules/ownership.h"
#include "server/game/rules/questions.h"

namespace quenza::server {
namespace {

bool isValidOrder(const GameState& state, int seat, int square, const stSTRUCT_CELL& order) {
  stSTRUCT_CELL allowed;
  for (const auto kind : state.board.buildableKinds(square, state.players[seat].laps)) {
    if (IsStructBuild(order, kind)) SetStructBuild(allowed, kind);
  }
  // On a free square the order has to include the land; on an owned one it need not.
  const bool hasLand = state.board[square].owned || IsStructBuild(order, enPROPERTY_KIND::Land);
  // The full price must be at hand, even if a lucky item lowers it when it is paid.
  return IsStructSame(order, allowed) && hasLand && state.buildPrice(seat, square, order) <= state.players[seat].cash;
}

void build(Table& table, int seat, int square, const stSTRUCT_CELL& order) {
  stSTRUCT_INFO& state = table.board()[square];
  // The owner is set only on a free square, so building on a team mate's square leaves it with the
  // team mate.
  if (!state.owned) state.owner = seat;
  state.owned = true;
  for (const auto kind : kPropertyKinds) {
    if (IsStructBuild(order, kind)) SetStructBuild(state, kind);
  }
  reportBuilding(table, seat, square);
  payPrice(table, {.payer = seat, .amount = table.state.buildPrice(seat, square, order)}, SkillEffect::BuildDiscount);
}

// What the visitor owes before any card is played.
Payment tollDue(Table& table, int seat, int square) {
  const Player& visitor = table.player(seat);
  const int owner = table.board()[square].owner;
  const LuckyItem bonus = table.player(owner).luckyItem(SkillEffect::TollBonus);
  // The owner's bonus comes first, the halving last: a toll of 1000 with a 20 percent bonus is
  // 1200, doubled by the buff 2400, and halved by the item 1200 again, if no ability lowers it.
  int64_t amount = table.board().toll(square) * (100 + bonus.percent) / 100;
  amount = visitor.discounted(amount, Ability::TollDiscount);
  if (table.board().hasLandmark(square)) amount = visitor.discounted(amount, Ability::TopGradeDiscount);
  if (spendBuff(table, seat, &SeatBuffs::ripOffPrice)) amount *= 2;

  if (const int halving = table.tryLuckyItem(seat, SkillEffect::HalfToll)) {
    // A payment names a single lucky item. When the visitor's halving works, it is named instead
    // of the owner's bonus, although that bonus is still part of the amount.
    return {seat, owner, amount / 2, MoneyMoveKind::Toll, halving, seat};
  }
  return {seat, owner, amount, MoneyMoveKind::Toll, bonus.skillId, owner};
}

Task<int64_t> tollAfterCards(Table& table, Payment toll, int square) {
  const ChanceCard card = table.player(toll.payer).heldCard;
  // Used without asking, unlike the two cards below.
  if (card == ChanceCard::FreePass) {  // the clients have no question for this one
    useHeldCard(table, toll.payer, square);
    co_await table.pause(pacing::kBubble);
    co_return 0;
  }
  if (card != ChanceCard::Angel && card != ChanceCard::HalfToll) co_return toll.amount;
  const SScDefenceOffer offer{
      .serverSeat = toll.payer, .card = card, .square = square, .question = DefenceQuestion::Toll, .toll = toll.amount};
  if (!co_await offerDefence(table, offer, toll.payee)) co_return toll.amount;
  // The card comes on top of the lucky item: 2000 halved by the item is offered as 1000 and
  // becomes 500 here. The other card leaves nothing to pay.
  co_return card == ChanceCard::HalfToll ? toll.amount / 2 : 0;
}

Task<> payToll(Table& table, int seat, int square) {
  // Without a toll neither items, buffs nor cards are touched.
  if (table.board().toll(square) == 0) co_return;
  Payment toll = tollDue(table, seat, square);
  toll.amount = co_await tollAfterCards(table, toll, square);
  co_await collect(table, toll);
  // The doubler is cleared even if a card brought the toll down to nothing, and the square is
  // reported only when there was one to clear.
  if (std::exchange(table.board()[square].tollDoubler, 0)) table.tellSquare(square);
}

// Every visit makes a resort dearer.
Task<> growResort(Table& table, int square) {
  stSTRUCT_INFO& state = table.board()[square];
  if (state.resortLevel >= kTopResortLevel) co_return;
  ++state.resortLevel;
  table.tellSquare(square);
  co_await table.pause(pacing::kBuilding);
}

Task<> offerTakeover(Table& table, int seat, int square) {
  // Worked out while the seller still owns the square, and kept for the payment after the owner
  // has changed.
  const int64_t price = table.state.takeoverPrice(seat, square);
  if (table.player(seat).cash < price) {
    co_await table.notify(seat, NoticeReason::NoMoneyForTakeover);
    co_return;
  }
  const int taken = co_await askForSquare<CCS_TAKE_OVER>(
      table, {seat, TurnState::Takeover, SScTakeoverOffer{.serverSeat = seat}, pacing::kTakeoverPopup}, {square},
      [&] { return computer::wantsTakeover(table, seat, square) ? square : kNoSquare; });
  if (taken == kNoSquare) co_return;

  // Has to be read before the next line overwrites it.
  const int seller = table.board()[square].owner;
  table.board()[square].owner = seat;
  table.tell(SScSquareTakenOver{.newOwner = seat, .oldOwner = seller, .square = square});
  payPrice(table, {seat, seller, price, MoneyMoveKind::Transfer}, SkillEffect::TakeOverDiscount);
  co_await table.pause(pacing::kDeed);
  co_await afterGaining(table, seat, square);
  // Asked only when affordable, since offerToBuild would otherwise send a notice about missing
  // money.
  if (table.state.canAffordToBuild(seat, square)) co_await offerToBuild(table, seat, square);
}

}  // namespace

Task<> visitProperty(Table& table, int seat, int square) {
  const Board& board = table.board();
  const bool isEnemys = table.state.enemyOwns(seat, square);
  if (isEnemys) co_await payToll(table, seat, square);

  // An owned resort grows whoever visits it, and is never offered for takeover.
  if (board.isTourist(square) && board[square].owned) {
    co_await growResort(table, square);
  } else if (!isEnemys) {
    co_await offerToBuild(table, seat, square);
  } else if (table.player(seat).isPlaying() && !board.hasLandmark(square)) {
    co_await offerTakeover(table, seat, square);
  }
}

Task<> offerToBuild(Table& table, int seat, int square) {
  // Read before building, which makes the square owned.
  const bool wasFree = !table.board()[square].owned;
  if (table.board().buildableKinds(square, table.player(seat).laps).empty()) co_return;
  if (!table.state.canAffordToBuild(seat, square)) {
    co_await table.notify(seat, wasFree ? NoticeReason::NoMoneyToBuy : NoticeReason::NoMoneyToBuild);
    co_return;
  }
  const auto answer = co_await ask<CCS_CHANGE_STRUCT>(
      table, {seat, TurnState::Build, SScBuildOffer{.serverSeat = seat, .square = square}},
      [&](const auto& order) {
        // A refusal needs only the right square. The computer's own choice does not pass through
        // this check, so chooseBuildings has to keep to the same rules.
        return order.square == square && (!order.accepted || isValidOrder(table.state, seat, square, order.cell));
      },
      [&] { return CCS_CHANGE_STRUCT{.accepted = true, .cell = computer::chooseBuildings(table, seat, square)}; });
  // An accepted order with nothing in it counts as a refusal.
  if (!answer.accepted || IsEmptyStruct(answer.cell)) co_return;

  build(table, seat, square, answer.cell);
  co_await table.pause(pacing::kBuilding);
  // Building on a square the side already holds completes no set.
  if (wasFree) co_await afterGaining(table, seat, square);
}

}  // namespace quenza::server
