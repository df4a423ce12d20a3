/*
 * Settles a debt that is larger than the player's cash. raiseMoney offers a sale of squares, a
 * loan or surrender, checks the answer against terms fixed beforehand, and brings the cash up to
 * at least the debt without paying it. When it returns false nothing has changed, and goBankrupt
 * is the separate step that removes the player. Both sales and bankruptcy hand squares back
 * through returnToBank.
 */
#include "server/game/rules/debts.h"

#include <algorithm>

#include "server/game/rules/computer_player.h"
#include "server/game/rules/money.h"
#include "server/game/rules/ownership.h"
#include "server/game/rules/questions.h"

namespace quenza::server {
namespace {

constexpr int kLoansPerGame = 1;
// A loan is never repaid. Its price, in account money, is this share of what it brings in cash.
constexpr int64_t kLoanPricePercent = 60;

SScSellOffer termsFor(Table& table, int seat, int64_t debt) {
  const Player& player = table.player(seat);
  // The debt has to exceed the cash, since the loan price and the advice both build on a positive
  // shortfall.
  const int64_t shortfall = debt - player.cash;
  const bool withinLimit = shortfall <= table.option(OptionId::LoanLimit);
  return {.serverSeat = seat,
          .debt = debt,
          .loanPrice = (shortfall * kLoanPricePercent + 99) / 100,
          .loansLeft = static_cast<uint8_t>(withinLimit ? kLoansPerGame - player.loansTaken : 0)};
}

bool canBorrow(const Player& player, const SScSellOffer& terms) {
  // Fees of earlier loans are only noted in loanFees, so they are subtracted here to keep the same
  // account money from being promised twice.
  return terms.loansLeft > 0 && terms.loanPrice <= player.accountMoney - player.loanFees;
}

Squares markedSquares(const CCS_SELL_FOR_TOLL& sale) {
  Squares squares;
  for (int square = 0; square < kSellFlagCount; ++square) {
    if (sale.sell[square]) squares.push_back(square);
  }
  return squares;
}

int64_t proceedsOf(const GameState& state, const Squares& squares) {
  int64_t total = 0;
  for (const int square : squares) total += state.salePrice(square);
  return total;
}

bool isValidAnswer(const GameState& state, const SScSellOffer& terms, const Message& answer) {
  const Player& player = state.players[terms.serverSeat];
  if (const auto loan = answer.as<CCS_ADD_LOAN>()) return loan->accepted && canBorrow(player, terms);
  if (const auto surrender = answer.as<CCS_BANKRUPTCY>()) return surrender->accepted;
  const auto sale = answer.as<CCS_SELL_FOR_TOLL>();
  if (!sale || !sale->accepted) return false;
  const Squares squares = markedSquares(*sale);
  // Ownership is tested before the proceeds, so squares of others are never priced. A sale with no
  // squares marked passes this test but fails the next one, as the cash alone does not cover the
  // debt.
  return std::all_of(squares.begin(), squares.end(),
                     [&](int square) { return state.owns(terms.serverSeat, square); }) &&
         player.cash + proceedsOf(state, squares) >= terms.debt;
}

Message adviceOn(const GameState& state, const SScSellOffer& terms) {
  const Player& player = state.players[terms.serverSeat];
  const Squares squares = computer::squaresToSell(state, terms.serverSeat, terms.debt - player.cash);
  // An empty list means that even selling everything falls short, which leaves a loan for a
  // computer player and bankruptcy for anyone else.
  if (!squares.empty()) {
    CCS_SELL_FOR_TOLL sale{.accepted = true};
    for (const int square : squares) sale.sell[square] = true;
    return sale;
  }
  // A person's account money is never spent behind their back.
  if (player.isComputer && canBorrow(player, terms)) return CCS_ADD_LOAN{.accepted = true};
  return CCS_BANKRUPTCY{.accepted = true};
}

void returnToBank(Table& table, int seat, const Squares& squares) {
  for (const int square : squares) vacate(table, square);
  table.tell(SScSquaresChanged{.serverSeat = seat, .squares = table.board().squares()});
  // Vacated squares still carry their monopoly mark, so the marks are worked out again once all of
  // them are free.
  updateMonopolies(table);
}

}  // namespace

Task<bool> raiseMoney(Table& table, int seat, int64_t debt) {
  Player& player = table.player(seat);
  const SScSellOffer terms = termsFor(table, seat, debt);
  const Message answer = co_await askAny(
      table, {seat, TurnState::Debt, terms, pacing::kBubble},
      [&](const Message& message) { return isValidAnswer(table.state, terms, message); },
      [&] { return adviceOn(table.state, terms); });
  if (answer.id() == MessageId::DeclareBankruptcy) co_return false;

  if (const auto sale = answer.as<CCS_SELL_FOR_TOLL>()) {
    const Squares squares = markedSquares(*sale);
    // The proceeds have to be added up before the squares go back, because the sale price depends
    // on the buildings that vacating removes.
    const int64_t proceeds = proceedsOf(table.state, squares);
    returnToBank(table, seat, squares);
    transfer(table, {.payee = seat, .amount = proceeds});
  } else {
    ++player.loansTaken;
    player.loanFees += terms.loanPrice;
    // Lends exactly what is missing, so the cash then equals the debt.
    lend(table, seat, debt - player.cash);
  }
  co_await table.pause(pacing::kBuilding);
  co_return true;
}

Task<> goBankrupt(Table& table, int seat) {
  GameState& state = table.state;
  // The number gives the order of falling out: with four players in the game and three still
  // playing, the next one gets 2.
  table.player(seat).bankruptcyNumber = static_cast<int>(state.order.size() - state.playing().size()) + 1;
  table.tell(SScBankruptcy{.serverSeat = seat, .state = table.player(seat).seatState()});
  returnToBank(table, seat, state.squaresOf(seat));
  co_await table.pause(pacing::kBankruptcy);

  const int survivor = state.playing().front();
  // The game ends when the first remaining player has no enemies, which need not mean that only
  // one player is left.
  if (state.enemiesOf(survivor).empty()) co_await table.finish({EndKind::LastSurvivor, survivor});
}

}  // namespace quenza::server
