/*
 * Draws a chance card, shows it, and carries out what the player decides. drawChanceCard takes a
 * card from the shared deck and asks for an answer, then play() stores the card, applies its
 * effect here, or passes it to aimCard when it needs a target. Effects that move the player end in
 * arrive(), so a single card can set off everything that belongs to landing on a square.
 */
#include "server/game/rules/chance.h"

#include <algorithm>

#include "rules/rule_book.h"
#include "server/game/rules/arrival.h"
#include "server/game/rules/attacks.h"
#include "server/game/rules/effects.h"
#include "server/game/rules/money.h"
#include "server/game/rules/movement.h"
#include "server/game/rules/questions.h"

namespace quenza::server {
namespace {

constexpr int kRepairPercent = 5;    // of the estate
constexpr int kCharityPercent = 50;  // these two of the salary
constexpr int kPresentPercent = 25;

const stGK_TYPE_DATA& rowOf(const Table& table, ChanceCard card) { return table.rules.boards.GetGkTypeData(card); }

void shuffleDeck(Table& table) {
  // Counting starts at 1 to leave out number 0. Each card enters as many times as its deckCount
  // says, so a count of 0 keeps it out of the game.
  for (int number = 1; number < kChanceCardCount; ++number) {
    const auto card = static_cast<ChanceCard>(number);
    table.deck.insert(table.deck.end(), static_cast<size_t>(rowOf(table, card).deckCount), card);
  }
  table.random.shuffle(table.deck);
}

// The top card, or the topmost gold one while the deck has any.
ChanceCard takeFromDeck(Table& table, bool prefersGold) {
  // A rigged card does not come out of the deck, which keeps its contents and order.
  if (const auto loaded = takeRigged(table.rigging.chanceCards)) return *loaded;
  // The deck is refilled only once it has run out, so the cards already drawn stay out until then.
  // It can still be empty afterwards if no card has a count, and the caller then skips the draw.
  if (table.deck.empty()) shuffleDeck(table);
  if (table.deck.empty()) return ChanceCard::None;
  auto taken = std::find_if(table.deck.begin(), table.deck.end(), [&](ChanceCard card) {
    return prefersGold && rowOf(table, card).grade == ChanceCardGrade::Gold;
  });
  // Reached when gold is not wanted, since the search then matches nothing, and also when no gold
  // card is left.
  if (taken == table.deck.end()) taken = table.deck.begin();
  const ChanceCard card = *taken;
  table.deck.erase(taken);
  return card;
}

Task<> goTo(Table& table, int seat, int square) {
  // A map without the wanted square turns the card into a no-op, with no second arrival where the
  // player already stands.
  if (square == kNoSquare) co_return;
  co_await (square == table.board().map().islandSquare ? carry(table, seat, square) : walk(table, seat, square));
  co_await arrive(table, seat);
}

Task<> takeBuff(Table& table, int seat, Buff buff) {
  giveBuff(table, seat, buff);
  co_await table.pause(pacing::kBubble);
}

Task<> keep(Table& table, int seat, ChanceCard card) {
  holdCard(table, seat, card);
  co_await table.pause(pacing::kBubble);
}

Task<> donate(Table& table, int seat) {
  // The gift goes to the poorest enemy, not to the poorest player overall. A salary of 1000 makes
  // it 500.
  const int poorest = table.state.poorest(table.state.enemiesOf(seat));
  co_await collect(table,
                   {seat, poorest, table.option(OptionId::Salary) * kCharityPercent / 100, MoneyMoveKind::Transfer});
}

// Nobody has to sell a city for a present.
Task<> collectPresents(Table& table, int seat) {
  for (const int guest : table.state.enemiesOf(seat)) {
    // With a salary of 1000 a guest gives 250, but one who has only 100 gives 100 and is left with
    // nothing.
    const int64_t present = std::min(table.option(OptionId::Salary) * kPresentPercent / 100, table.player(guest).cash);
    transfer(table, {guest, seat, present, MoneyMoveKind::Transfer});
    co_await table.pause(pacing::kBubble);
  }
  // The last guest's bubble pause already covered part of the money's flight, so only the
  // remainder is waited for.
  co_await table.pause(pacing::kMoneyFlight - pacing::kBubble);
}

Task<> payRepairs(Table& table, int seat) {
  const int64_t bill = table.state.estate(seat) * kRepairPercent / 100;
  co_await collect(table, {.payer = seat, .amount = bill, .kind = MoneyMoveKind::Payment});
}

Task<> play(Table& table, int seat, ChanceCard card) {
  // Cards to be kept leave here, before the switch, so none of the cases below has to deal with
  // them. This function is no coroutine itself: it hands the chosen task to the caller to await.
  if (rowOf(table, card).keep) return keep(table, seat, card);
  const stMapRgnInfo& map = table.board().map();
  switch (card) {
    case ChanceCard::GoToStart: return goTo(table, seat, map.startSquare);
    case ChanceCard::GoToIsland: return goTo(table, seat, map.islandSquare);
    case ChanceCard::GoToWorldTour: return goTo(table, seat, map.worldTourSquare);
    case ChanceCard::GoToOlympic: return goTo(table, seat, map.olympicSquare);
    case ChanceCard::GoToBonusGame: return goTo(table, seat, map.bonusGameSquare);
    case ChanceCard::GoToTax: return goTo(table, seat, map.taxSquare);
    case ChanceCard::RipOff: return takeBuff(table, seat, &SeatBuffs::ripOffPrice);
    case ChanceCard::MoveReverse: return takeBuff(table, seat, &SeatBuffs::moveReverse);
    case ChanceCard::DoubleMove: return takeBuff(table, seat, &SeatBuffs::doubleMove);
    case ChanceCard::Lottery: return awardFromBank(table, seat, table.option(OptionId::Salary));
    case ChanceCard::Charity: return donate(table, seat);
    case ChanceCard::Birthday: return collectPresents(table, seat);
    case ChanceCard::RepairBill: return payRepairs(table, seat);
    default: return aimCard(table, seat, card);
  }
}

}  // namespace

Task<> drawChanceCard(Table& table, int seat) {
  // The result is both the test for a lucky draw and the skill id shown with the card; 0 means
  // that no item helped.
  const int luck = table.tryLuckyItem(seat, SkillEffect::GoldChanceCard);
  const ChanceCard card = takeFromDeck(table, luck > 0);
  if (card == ChanceCard::None) co_return;

  const SScChanceCardOpened opened{.serverSeat = seat, .card = card, .luckySkillId = luck};
  // The suggested answer accepts everything except a card to be kept while an Angel is held.
  const bool wanted = !rowOf(table, card).keep || table.player(seat).heldCard != ChanceCard::Angel;
  const auto answer = co_await ask(table, {seat, TurnState::ChanceCard, opened, pacing::kCardOnShow},
                                   CCS_CHANCE_CARD_CHECK{.use = wanted, .keep = wanted});
  // The OK of a card that acts by itself is the same answer as passing on one that does not.
  const bool mayPass = rowOf(table, card).keep || rowOf(table, card).mode == ChanceCardMode::Optional;
  // A card that is neither kept nor optional is played even when the answer has use set to false.
  if (answer.use || !mayPass) co_await play(table, seat, card);
}

}  // namespace quenza::server
