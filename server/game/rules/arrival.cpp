/*
 * Picks and plays out the event for a piece that has just stopped. `arrive` is not a coroutine
 * itself: it chooses one and hands its task to the caller. Free building and the olympics share a
 * pattern: work out the squares that qualify, leave with a notice if there are none, ask the
 * player, and act on the answer. Tax goes into the pot on the tax square if the table has one, and
 * the start square pays that pot out.
 */
#include "server/game/rules/arrival.h"

#include <algorithm>

#include "rules/ability.h"
#include "server/game/rules/chance.h"
#include "server/game/rules/computer_player.h"
#include "server/game/rules/money.h"
#include "server/game/rules/movement.h"
#include "server/game/rules/property.h"
#include "server/game/rules/questions.h"
#include "server/game/rules/side_games.h"

namespace quenza::server {
namespace {

constexpr int kTopOlympicCount = 4;
constexpr uint8_t kBlackHoleMark = 1;
constexpr uint8_t kWhiteHoleMark = 2;

// Needs a board with a tax square, so callers first make sure of `hasPot()` or of a pot above
// zero.
void setPot(Table& table, int64_t amount) {
  const int square = table.board().map().taxSquare;
  table.board()[square].potAmount = amount;
  table.tellSquare(square);
}

// Zero without a pot square, so `visitStart` needs no test of its own.
int64_t pot(Table& table) { return table.hasPot() ? +table.board()[table.board().map().taxSquare].potAmount : 0; }

Task<> offerFreeBuild(Table& table, int seat) {
  const GameState& state = table.state;
  const Squares cities = state.board.where([&](int square) {
    return state.sideOwns(seat, square) && state.board.isCity(square) && !state.board.hasLandmark(square);
  });
  // One affordable city is enough for the offer, which then lists the others too, even those the
  // player cannot pay for. With no city at all `none_of` is true, so that case ends here as well.
  if (std::none_of(cities.begin(), cities.end(), [&](int city) { return state.canAffordToBuild(seat, city); })) {
    co_await table.notify(seat, NoticeReason::NoCityToBuildOn);
    co_return;
  }
  table.tell(SScGameNotice{.serverSeat = seat, .reason = NoticeReason::ChoosingFreeBuild});
  const int city = co_await askForSquare<CCS_CHANGE_STRUCT_SHOW>(
      table, {seat, TurnState::PickFreeBuild, SScFreeBuildOffer{.serverSeat = seat}}, cities,
      [&] { return computer::chooseCityToImprove(table, seat, cities); });
  if (city == kNoSquare) co_return;
  if (state.board.buildableKinds(city, state.players[seat].laps).empty()) {
    co_await table.notify(seat, NoticeReason::NoCityToBuildOn);
  }
  co_await offerToBuild(table, seat, city);
}

Task<> visitStart(Table& table, int seat) {
  if (const int64_t amount = pot(table); amount > 0) {
    // Emptied before the awaited payout, so the board does not show money that is already on its
    // way to the player.
    setPot(table, 0);
    co_await showTransfer(table, {.payee = seat, .amount = amount, .kind = MoneyMoveKind::Gain});
  }
  co_await offerFreeBuild(table, seat);
}

Task<> payTax(Table& table, int seat) {
  // The clients work both figures out for themselves, with this rounding.
  const int64_t estate = table.state.estate(seat);
  const auto tax = static_cast<int64_t>(estate * (table.option(OptionId::TaxPercent) / 100.0));
  // The notice states the undiscounted tax, while this is what is collected. With an estate of
  // 2,000,000, 10 percent and a discount of 100 per mille, the tax is 200,000 and 180,000 is due.
  const int64_t due = tax * (kPerMille - table.player(seat).ability(Ability::FeeDiscount)) / kPerMille;
  // Leaving here means no question is asked and the exemption item is not tried for nothing.
  if (tax == 0) co_return;

  const int exemption = table.tryLuckyItem(seat, SkillEffect::TaxExemption);
  // Sent even to an exempt player, since it carries the lucky item to show; the collection below
  // is what an exemption skips.
  const SScTaxDue notice{.serverSeat = seat, .tax = tax, .estate = estate, .luckySkillId = exemption};
  co_await ask(table, {seat, TurnState::Tax, notice}, CCS_TAX_CHECKED{});
  if (exemption > 0) {
    co_await table.pause(pacing::kCardUse);
    co_return;
  }
  // The pot or the prize money grows by what `collect` returns, not by what was due.
  const int64_t paid = co_await collect(table, {.payer = seat, .amount = due, .kind = MoneyMoveKind::Tax});
  if (table.hasPot()) {
    setPot(table, pot(table) + paid);
  } else {
    table.tell(SScPrizeMoney{.prizeMoney = table.state.prizeMoney += paid});
  }
}

void moveOlympics(Table& table, int seat, int host) {
  Board& board = table.board();
  for (int square = 0; square < board.size(); ++square) board[square].olympicCount = 0;
  // `olympicsHeld` itself goes on rising while the mark stops at 4: the fifth olympics makes the
  // counter 5 and marks the host with 4.
  board[host].olympicCount = std::min(++table.state.olympicsHeld, kTopOlympicCount);
  table.tell(SScOlympicChanged{.serverSeat = seat, .square = host, .state = board[host]});
}

Task<> offerOlympics(Table& table, int seat) {
  const Squares candidates = table.state.squaresOfSide(seat);
  const int64_t fee = table.option(OptionId::OlympicPrice);
  if (candidates.empty() || table.player(seat).cash < fee) {
    co_await table.notify(seat, candidates.empty() ? NoticeReason::NoCityForOlympic : NoticeReason::NoMoneyForOlympic);
    co_return;
  }
  const SScOlympicOffer offer{.serverSeat = seat, .level = table.state.olympicsHeld};
  const int host =
      co_await askForSquare<CCS_CREATE_OLYMPIC>(table, {seat, TurnState::PickOlympic, offer, pacing::kStadium},
                                                candidates, [&] { return computer::dearest(table.state, candidates); });
  // A refusal is told with `kNoSquare` and costs nothing; the fee is taken once a host is chosen.
  if (host == kNoSquare) co_return table.tell(SScOlympicChanged{.serverSeat = seat, .square = kNoSquare});

  transfer(table, {.payer = seat, .amount = fee});
  moveOlympics(table, seat, host);
  co_await table.pause(pacing::kCardUse);
}

void setBlackHole(Table& table, std::optional<BlackHole> hole) {
  Board& board = table.board();
  // Old marks are wiped first, so the board shows one hole at most, or none when `hole` is empty.
  for (int square = 0; square < board.size(); ++square) board[square].blackHole = 0;
  table.state.blackHole = hole;
  if (!hole) return table.tell(SScBlackHoleChanged{});
  board[hole->entrance].blackHole = kBlackHoleMark;
  board[hole->exit].blackHole = kWhiteHoleMark;
  table.tell(SScBlackHoleChanged{.whiteHole = hole->exit, .blackHole = hole->entrance});
}

// The next piece to stop on the chosen square is pulled to where this player stands.
Task<> offerBlackHole(Table& table, int seat) {
  const int exit = table.player(seat).square;
  // The exit cannot be the entrance, or a piece would be carried to where it already stands.
  const Squares choices = table.board().where([&](int square) { return square != exit; });
  const int entrance = co_await askForSquare<CCS_BLACKHOLE_CHOOSE>(
      table, {seat, TurnState::PickBlackHole, SScBlackHoleOffer{.serverSeat = seat}}, choices,
      [&] { return computer::chooseBlackHole(table, seat); });
  if (entrance == kNoSquare) co_return;
  setBlackHole(table, BlackHole{entrance, exit});
  co_await table.pause(pacing::kCardUse);
}

Task<> fallThroughBlackHole(Table& table, int seat) {
  // The exit is read from the state, so the hole stays open until the piece has been carried.
  // Closing it afterwards makes a hole serve a single piece.
  co_await carry(table, seat, table.state.blackHole->exit, ForcedMoveKind::Warp);
  setBlackHole(table, std::nullopt);
}

// Both of these corners act on the player's next turn.
Task<> settleIn(Table& table, int seat) {
  const bool opensBlackHole = table.hasBlackHoles() && table.player(seat).islandTurns > 0;
  co_await table.pause(opensBlackHole ? pacing::kIslandNotice : pacing::kCornerArrival);
  if (opensBlackHole) co_await offerBlackHole(table, seat);
}

Task<> nothing() { co_return; }

}  // namespace

Task<> arrive(Table& table, int seat) {
  const int square = table.player(seat).square;
  // Tested before the square's own event, so a piece on the entrance is carried off without the
  // usual visit to a city there.
  if (table.state.blackHole && table.state.blackHole->entrance == square) return fallThroughBlackHole(table, seat);
  if (table.board().isProperty(square)) return visitProperty(table, seat, square);
  switch (table.board().type(square)) {
    case SquareType::Start: return visitStart(table, seat);
    case SquareType::Chance: return drawChanceCard(table, seat);
    case SquareType::Tax: return payTax(table, seat);
    case SquareType::Olympic: return offerOlympics(table, seat);
    case SquareType::BonusGame: return playBonusGame(table, seat);
    case SquareType::DrawGame: return playDrawGame(table, seat);
    case SquareType::Island:
    case SquareType::WorldTour: return settleIn(table, seat);
    default: return nothing();
  }
}

}  // namespace quenza::server
